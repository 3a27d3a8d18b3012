import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import type { CfgItem } from '#game/bag/CfgItem';
import { Item } from '#game/bag/Item';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ExclusiveGiftBagData } from './ExclusiveGiftBagData';
import { flyToEntry } from './flyToEntry';

const boxEffect = 4164146;
const buttonEffect = 4164144;

class ExclusiveItem extends BaseItem<CfgItem> {
  override viewNode = { Name: child<UIText>(), Cell: child<ItemCell>() };

  override SetData(reward: CfgItem): void {
    super.SetData(reward);
    this.viewNode.Cell.SetData(Item.Create(reward, { is_num: true, is_click: true }));
    UH.SetText(this.viewNode.Name, Item.GetName(reward.item_id));
  }
}

/** Sells the packs that are on offer for this player only, one at a time. */
@registView
export class ExclusiveGiftBagView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ExclusiveGiftBag',
    ViewName: 'ExclusiveGiftBagView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [{ ResName: 'ExclusiveItem', ExtendsClass: ExclusiveItem }];
  protected override viewNode = {
    Purchase: child<UIText>(),
    Price: child<UIText>(),
    list: child<UIList>(),
    BtnBuy: child<UIObject>(),
    BtnLeft: child<UIObject>(),
    BtnRight: child<UIObject>(),
    BtnClose: child<UIObject>(),
    EffShowBox: child<UIEffectShow>(),
    EffShowBtn: child<UIEffectShow>(),
  };
  private index = 0;

  override InitData(): void {
    const { BtnBuy, BtnLeft, BtnRight, BtnClose, EffShowBox, EffShowBtn } = this.viewNode;
    const data = ExclusiveGiftBagData.Inst();
    BtnClose.onClick(() => flyToEntry(this, ACTIVITY_TYPE.ZhuanShuLiBaoRuKou));
    BtnLeft.onClick(() => this.turn(-1));
    BtnRight.onClick(() => this.turn(1));
    BtnBuy.onClick(() => this.buy());
    EffShowBox.PlayEff(boxEffect);
    EffShowBtn.PlayEff(buttonEffect);
    this.AddSmartDataCare(data.ResultData, () => this.FlushData(), 'ExclusiveInfoFlush');
    this.FlushData();
    data.ClearFirstRemind();
  }

  private turn(step: number): void {
    this.index += step;
    this.FlushData();
  }

  private FlushData(): void {
    const data = ExclusiveGiftBagData.Inst();
    const gifts = data.getGiftBag();
    if (gifts[this.index] === undefined) this.index = 0;
    const gift = gifts[this.index];
    if (gift === undefined) {
      this.closeEmpty();
      return;
    }
    const { Purchase, Price, list, BtnLeft, BtnRight } = this.viewNode;
    BtnLeft.visible = this.index > 0;
    BtnRight.visible = this.index < gifts.length - 1;
    const row = data.getGiftBagConfig(gift.seq);
    if (row === undefined) return;
    const texts = Language.ExclusiveGift;
    const value = RechargeData.GoldToMoney(row.value);
    UH.SetText(Purchase, Format(texts.Purchase, row.limit_num - gift.alreadyBuyTimes, value));
    UH.SetText(Price, Format(texts.Price, RechargeData.GoldToMoney(row.recharge_equal_diamond_num)));
    list.SetData(row.reward_item);
  }

  private buy(): void {
    const data = ExclusiveGiftBagData.Inst();
    const gift = data.getGiftBag()[this.index];
    const row = gift && data.getGiftBagConfig(gift.seq);
    if (gift === undefined || row === undefined || gift.endTimestamp <= gameClock.server) {
      this.FlushData();
      return;
    }
    buyOffer(ACTIVITY_TYPE.ZhuanShuLiBaoRuKou, row.recharge_equal_diamond_num, '', row.type);
  }

  override CloseCallBack(): void {
    ActivityData.Inst().CheckRandOpenData();
  }
}
