import Long from 'long';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { showCostume } from '#game/fashion/showCostume';
import { BagData } from '#game/main/bag/BagData';
import { RoleData } from '#game/role/RoleData';
import { ShopData } from '#game/shop/ShopData';
import { PB_ItemData, PB_SCShopInfo } from '#proto';
import { BuyConfirmView } from '#ui/dialogs/BuyConfirmView';
import { CommGetData } from '#ui/dialogs/CommGetData';
import { CommonGetView } from '#ui/dialogs/CommonGetView';
import { CommonRateView } from '#ui/dialogs/CommonRateView';
import { CommonRewardView } from '#ui/dialogs/CommonRewardView';
import { FastBuyCtrl } from '#ui/dialogs/FastBuyCtrl';
import { FastData } from '#ui/dialogs/FastData';
import { FastUseView } from '#ui/dialogs/FastUseView';
import { HelpView } from '#ui/dialogs/HelpView';
import { ItemInfoUseView } from '#ui/dialogs/ItemInfoUseView';
import { ItemInfoView } from '#ui/dialogs/ItemInfoView';
import { ItemOptionalGiftView } from '#ui/dialogs/ItemOptionalGiftView';
import { LevelupView } from '#ui/dialogs/LevelupView';
import { PublicPopupCtrl } from '#ui/dialogs/PublicPopupCtrl';
import { ShopBuyConfirmView } from '#ui/dialogs/ShopBuyConfirmView';
import { ShopConfirmData } from '#ui/dialogs/ShopConfirmData';
import { SkillInfoView } from '#ui/dialogs/SkillInfoView';
import { TopLayerView } from '#ui/dialogs/TopLayerView';
import { UpLevelShowView } from '#ui/dialogs/UpLevelShowView';
import { WanNengKaView } from '#ui/dialogs/WanNengKaView';
import { AgeTipView } from '#ui/popups/AgeTipView';
import { CommonConfirmTipData, CommonConfirmTipView } from '#ui/popups/CommonConfirmTipView';
import { CommonTipData, CommonTipView } from '#ui/popups/CommonTipView';
import { MaskView } from '#ui/popups/MaskView';
import { ViewManager } from '#ui/ViewManager';
import type { ViewClass } from '#ui/ViewRegistry';
import type { Group } from './Group';

const sentence = '亲爱的冒险者，欢迎来到大陆！这里有数不清的宝箱等着你去打开，也有许多伙伴愿意与你同行。';
const hourglass = 40010;
const ids = [40000, 40001, 40004, 1012, 1024, 1036, 57000, 40065, 40087, 40088, 2045, 3056];
const attr = [1, 2, 3, 4].map((type) => ({ type, add: type * 120 }));

const open = (view: ViewClass, param?: unknown) => () => void ViewManager.Inst().OpenView(view, param, true);
const rewards = (count: number) => ({
  reward_data: ids.slice(0, count).map((itemId, index) => ({ itemId, num: 1 + index * 300 })),
});
const own = (itemId: number, num: number) =>
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId, num: Long.fromNumber(num) }));
const gift = (type: number) =>
  Object.values(Cfg.CfgGiftData!).find(({ gift_type }) => gift_type === type)!.id;

/** What each button shows. */
const samples: Record<string, () => void> = {
  提问: () =>
    PublicPopupCtrl.Inst().DialogTips2({
      desc: sentence,
      not_tips: true,
      hasCancel: true,
      confirmText: '使用',
    }),
  确认: open(CommonConfirmTipView, new CommonConfirmTipData('提示', '确定要解散骑士团吗？')),
  告知: open(
    CommonTipView,
    new CommonTipData('提示', '账号在别处登陆，\n点击确定退出。', null, undefined, false),
  ),
  适龄提示: open(AgeTipView),
  等待: () => {
    PublicPopupCtrl.Inst().ShowWait('请稍后…');
    setTimeout(() => PublicPopupCtrl.Inst().HideWait(), 3000);
  },
  飘字: () => {
    for (const text of ['道具数量不足', '购买次数已达上限', sentence]) PublicPopupCtrl.Inst().Center(text);
    PublicPopupCtrl.Inst().CenterAttr2({ type: 2, add: 120 }, 1);
    PublicPopupCtrl.Inst().CenterAttr2({ type: 3, add: 20 }, 0);
  },
  公告: () =>
    PublicPopupCtrl.Inst().Marquee(`恭喜玩家<color=#ffd15c>小明</color>获得了传说装备！${sentence}`),
  战力: () => RoleData.Inst().SetCapability(RoleData.Inst().GetCapability() + 600),
  道具: open(ItemInfoView, { item_id: hourglass }),
  使用礼包: () => open(ItemInfoUseView, { itemId: gift(1) })(),
  自选礼包: () => open(ItemOptionalGiftView, { itemId: gift(3) })(),
  技能: open(SkillInfoView, 3),
  说明: open(HelpView, 1),
  概率: open(CommonRateView, {
    list: ids.map((item_id, index) => ({ reward: [{ item_id, num: 1 }], rate: 33 + index * 120 })),
  }),
  少量奖励: open(CommonRewardView, rewards(3)),
  大量奖励: open(CommonRewardView, rewards(12)),
  新伙伴: open(CommonGetView, new CommGetData('青羽精灵', attr, 5, 7001)),
  新时装: () => showCostume(Cfg.CfgFashion!.clothes[3]!.clothes_item),
  角色升级: () => {
    RoleData.Inst().SetRoleLevel(9);
    open(LevelupView)();
  },
  数字升级: open(UpLevelShowView, { level_before: 9, level_after: 10 }),
  单个购买: () =>
    open(BuyConfirmView, new ShopConfirmData(CommonId.Box, 10, CommonId.Diamond, 150, () => {}, 2))(),
  批量购买: () =>
    open(ShopBuyConfirmView, new ShopConfirmData(CommonId.Box, 10, CommonId.Diamond, 15000, () => {}))(),
  快捷使用: open(FastUseView, new FastData(13, hourglass, () => {})),
  快捷购买: () => FastBuyCtrl.Inst().checkFastBuy(Cfg.CfgShopData!.shop[0]!.item_id),
  万能卡: open(WanNengKaView, { cost_num: 6 }),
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
    open(MaskView)();
    open(TopLayerView)();
    RoleData.Inst().SetCapability(5000);
    ShopData.Inst().SetSCShopInfo(PB_SCShopInfo.create());
    for (const itemId of [CommonId.Diamond, CommonId.WanNengKa, hourglass, gift(1), gift(3)])
      own(itemId, 10_000);
    for (const [name, show] of Object.entries(samples)) sample.getChild(name)!.onClick(show);
  },
};
