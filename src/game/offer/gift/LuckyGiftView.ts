import { Language } from '#config/Language';
import type { LuckyGiftRow } from '#config/tables/offers';
import { TimeHelper } from '#config/time/TimeHelper';
import { LooperHandle } from '#framework/handles/LooperHandle';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import type { CfgItem } from '#game/bag/CfgItem';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { currencyOf, PriceType } from '../PriceType';
import { flyToEntry } from './flyToEntry';
import { LuckyGift_OP_TYPE } from './LuckyGift_OP_TYPE';
import { LuckyGiftCtrl } from './LuckyGiftCtrl';
import { type LuckyGift, LuckyGiftData } from './LuckyGiftData';

const nameSize = { short: 26, long: 22, mostShort: 5 };

class LuckyGiftViewRewardItem extends BaseItem<CfgItem> {
  override viewNode = { CellShow: child<ItemCell>(), NameShow: child<UIText>() };

  override SetData(reward: CfgItem): void {
    super.SetData(reward);
    const { CellShow, NameShow } = this.viewNode;
    const name = Item.GetName(reward.item_id);
    CellShow.SetData(Item.Create(reward, { is_num: true }));
    NameShow.fontSize = name.length > nameSize.mostShort ? nameSize.long : nameSize.short;
    UH.SetText(NameShow, name);
  }
}

/** Sells the lucky packs, one at a time. The parameter is the key of the pack to begin with. */
@registView
export class LuckyGiftView extends BaseView<string | number | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'LuckyGift',
    ViewName: 'LuckyGiftView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'LuckyGiftViewRewardItem', ExtendsClass: LuckyGiftViewRewardItem },
  ];
  protected override viewNode = {
    TxtValue: child<UIText>(),
    TxtDesc1: child<UIText>(),
    TxtDesc2: child<UIText>(),
    TxtDesc3: child<UIText>(),
    TxtTime: child<UIText>(),
    List: child<UIList>(),
    BtnLeft: child<UIObject>(),
    BtnRight: child<UIObject>(),
    BtnBuy: child<CommonButtonBuy>(),
    StyleLoder: child<UILoader>(),
  };
  private key: string | number | undefined;
  private gift: LuckyGift | undefined;

  override InitData(key: string | number | undefined): void {
    const { BtnLeft, BtnRight, BtnBuy } = this.viewNode;
    this.key = key;
    BtnLeft.onClick(() => this.turn(-1));
    BtnRight.onClick(() => this.turn(1));
    BtnBuy.onClick(() => this.buy());
    this.AddSmartDataCare(LuckyGiftData.Inst().ResultData, () => this.FlushData(), 'is_gift_change');
    this.handleCollector.Add(LooperHandle.Create(() => this.showTime()));
    this.FlushData();
  }

  private turn(step: number): void {
    const gifts = LuckyGiftData.Inst().GetGiftData();
    this.key = gifts[gifts.findIndex(({ key }) => key === this.key) + step]?.key;
    this.FlushData();
  }

  private FlushData(): void {
    const data = LuckyGiftData.Inst();
    const gifts = data.GetGiftData();
    const index = Math.max(
      0,
      gifts.findIndex(({ key }) => key === this.key),
    );
    this.gift = gifts[index];
    const row = this.gift && data.GetGiftRow(this.gift);
    if (this.gift === undefined || row === undefined) {
      ViewManager.Inst().CloseView(this);
      return;
    }
    this.key = this.gift.key;
    this.viewNode.BtnLeft.visible = index > 0;
    this.viewNode.BtnRight.visible = index < gifts.length - 1;
    this.show(row);
    this.showTime();
  }

  private show(row: LuckyGiftRow): void {
    const { TxtValue, TxtDesc1, TxtDesc2, TxtDesc3, List, BtnBuy, StyleLoder } = this.viewNode;
    const recharge = RechargeData.Inst();
    const value = RechargeData.GoldToMoney(row.original_price);
    UH.SetText(TxtValue, Format(Language.LuckyGift.value, recharge.GetLocalSign(), value));
    UH.SetText(TxtDesc1, row.desc1);
    UH.SetText(TxtDesc2, row.desc2);
    UH.SetText(TxtDesc3, row.desc3);
    UH.SpriteName(StyleLoder, 'LuckyGift', `HengFu${row.show_style}`);
    List.SetData(row.reward_item);
    if (row.price_type === PriceType.Money) {
      BtnBuy.SetIcon(true, 'RenMinBiDaLv', 'CommonButton');
      BtnBuy.SetTitle(String(RechargeData.GoldToMoney(row.buy_money)));
    } else {
      BtnBuy.SetIcon(true, `Item${currencyOf(row.price_type)}`);
      BtnBuy.SetTitle(String(row.buy_money));
    }
  }

  /** In the last minute also hundredths of a second. */
  private showTime(): void {
    const left = (this.gift?.info.endTimestamp ?? 0) - gameClock.server;
    if (left < 0) return;
    const hundredths = String(Math.floor((left % 1) * 100)).padStart(2, '0');
    const time = TimeHelper.TimeformatDHMS(left);
    UH.SetText(this.viewNode.TxtTime, left < 60 ? `${time}:${hundredths}` : time);
  }

  private buy(): void {
    const { gift } = this;
    const row = gift && LuckyGiftData.Inst().GetGiftRow(gift);
    if (gift === undefined || row === undefined) return;
    if (row.price_type === PriceType.Money) {
      buyOffer(ACTIVITY_TYPE.LuckyGift, row.buy_money, Language.LuckyGift.LuckyGift, gift.index);
    } else if (Item.GetNum(currencyOf(row.price_type)) >= row.buy_money) {
      LuckyGiftCtrl.Inst().SendReq(LuckyGift_OP_TYPE.Buy, gift.index);
    } else {
      PublicPopupCtrl.Inst().ItemNotEnoughNotice(currencyOf(row.price_type));
    }
  }

  override closeView(): void {
    flyToEntry(this, ACTIVITY_TYPE.LuckyGift);
  }
}
