import Long from 'long';
import { Cfg } from '#config/tables/index';
import { Debugger } from '#framework/Debugger';
import { CommonId } from '#framework/enums/CommonId';
import { BagData } from '#game/bag/BagData';
import { BuyConfirmView } from '#game/dialogs/BuyConfirmView';
import { CommonGetView } from '#game/dialogs/CommonGetView';
import { CommonGetView2 } from '#game/dialogs/CommonGetView2';
import { CommonRateView } from '#game/dialogs/CommonRateView';
import { CommonRewardView } from '#game/dialogs/CommonRewardView';
import { FastBuyView } from '#game/dialogs/FastBuyView';
import { FastUseView } from '#game/dialogs/FastUseView';
import { HelpView } from '#game/dialogs/HelpView';
import { ItemInfoUseView } from '#game/dialogs/ItemInfoUseView';
import { ItemInfoView } from '#game/dialogs/ItemInfoView';
import { ItemOptionalGiftView } from '#game/dialogs/ItemOptionalGiftView';
import { LevelupView } from '#game/dialogs/LevelupView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ShopBuyConfirmView } from '#game/dialogs/ShopBuyConfirmView';
import { SkillInfoView } from '#game/dialogs/SkillInfoView';
import { TopLayerView } from '#game/dialogs/TopLayerView';
import { UpLevelShowView } from '#game/dialogs/UpLevelShowView';
import { WanNengKaView } from '#game/dialogs/WanNengKaView';
import { FishInfoView } from '#game/digging/FishInfoView';
import { FashionInfoView } from '#game/fashion/FashionInfoView';
import { showCostume } from '#game/fashion/showCostume';
import { ShopData } from '#game/offer/shop/ShopData';
import { RoleData } from '#game/role/RoleData';
import { PB_ItemData, PB_SCShopInfo } from '#proto';
import { windowParams } from '#tests/windowParams';
import { AgeTipView } from '#ui/popups/AgeTipView';
import { CommonConfirmTipView } from '#ui/popups/CommonConfirmTipView';
import { CommonTipView } from '#ui/popups/CommonTipView';
import { MaskView } from '#ui/popups/MaskView';
import { ViewManager } from '#ui/ViewManager';
import type { ViewClass } from '#ui/ViewRegistry';
import type { Group } from './Group';

const sentence = '亲爱的冒险者，欢迎来到大陆！这里有数不清的宝箱等着你去打开，也有许多伙伴愿意与你同行。';
const popups = PublicPopupCtrl.Inst();

function open(view: ViewClass): void {
  ViewManager.Inst().OpenView(view, windowParams[view.name]?.(), true);
}

/** What each button shows. */
const samples: Record<string, ViewClass | { show(): void }> = {
  提问: {
    show: () => popups.DialogTips2({ desc: sentence, not_tips: true, hasCancel: true, confirmText: '使用' }),
  },
  确认: CommonConfirmTipView,
  告知: CommonTipView,
  适龄提示: AgeTipView,
  等待: {
    show() {
      popups.ShowWait('请稍候…');
      setTimeout(() => popups.HideWait(), 3000);
    },
  },
  飘字: {
    show() {
      for (const text of ['道具数量不足', '购买次数已达上限', sentence]) popups.Center(text);
      popups.CenterAttr2({ type: 2, add: 120 }, 1);
      popups.CenterAttr2({ type: 3, add: 20 }, 0);
    },
  },
  公告: { show: () => popups.Marquee(`恭喜玩家<color=#ffd15c>小明</color>获得了传说装备！${sentence}`) },
  战力: { show: () => RoleData.Inst().SetCapability(RoleData.Inst().GetCapability() + 600) },
  道具: ItemInfoView,
  时装: FashionInfoView,
  坐骑皮肤: { show: () => ViewManager.Inst().OpenView(FashionInfoView, { item_id: 40407 }) },
  宠物皮肤: { show: () => ViewManager.Inst().OpenView(FashionInfoView, { item_id: 40228 }) },
  宝物: FishInfoView,
  使用礼包: ItemInfoUseView,
  自选礼包: ItemOptionalGiftView,
  技能: SkillInfoView,
  说明: HelpView,
  概率: CommonRateView,
  奖励: CommonRewardView,
  新伙伴: CommonGetView,
  新坐骑: CommonGetView2,
  新时装: { show: () => showCostume(Cfg.CfgFashion!.clothes[3]!.clothes_item) },
  角色升级: LevelupView,
  数字升级: UpLevelShowView,
  单个购买: BuyConfirmView,
  批量购买: ShopBuyConfirmView,
  快捷使用: FastUseView,
  快捷购买: FastBuyView,
  万能卡: WanNengKaView,
};

export const dialogs: Group = {
  name: 'Dialogs',
  title: '弹窗',
  package: {
    components: {
      Sample: {
        children: Object.fromEntries(
          Object.keys(samples).map((name) => [name, `CommonButton/ButtonSmallYellow ${name}`]),
        ),
      },
    },
  },
  fill(sample) {
    // With "debug" in the page's address the testers' commands are there too.
    Debugger.isDebug = new URLSearchParams(location.search).has('debug');
    open(MaskView);
    open(TopLayerView);
    RoleData.Inst().SetRoleLevel(9);
    RoleData.Inst().SetCapability(5000);
    ShopData.Inst().SetSCShopInfo(PB_SCShopInfo.create());
    for (const itemId of [CommonId.Diamond, CommonId.WanNengKa, 40010, 60001, 60006]) {
      BagData.Inst().setItemNum(PB_ItemData.create({ itemId, num: Long.fromNumber(10_000) }));
    }
    for (const [name, shown] of Object.entries(samples)) {
      sample.getChild(name)!.onClick(() => ('show' in shown ? shown.show() : open(shown)));
    }
  },
};
