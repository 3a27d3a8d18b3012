/*
 * Draws one monthly card and acts on its single button, which buys the card, takes today's gift or
 * explains why neither is possible. SetData stores the card, finds its table row, switches the
 * groups for a running or an idle card, and then fills gifts and button. The getters work out row,
 * lock and sale state on each read from the stored card and the shared data, so drawing and
 * tapping follow the same rules. Nothing changes here after a tap: the new state comes with the
 * next SetData.
 */
import { Language } from '#config/Language';
import type { MonthlyCardRow } from '#config/tables/cards';
import { Format } from '#framework/helpers/Format';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import { FunOpen } from '#game/unlocks/FunOpen';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_RaMonthCardData } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { MonthlyCard_OP_TYPE } from './MonthlyCard_OP_TYPE';
import { MonthlyCardCtrl } from './MonthlyCardCtrl';
import { DIGGING_CARD, MonthlyCardData } from './MonthlyCardData';

/** One monthly card: what it brings, and the button that buys it or takes today's gift. */
export class MonthlyCardCell extends BaseItem<PB_RaMonthCardData> {
  override viewNode = {
    BtnBuy: child<CommonButtonBuy>(),
    Reward1: child<ItemCell>(),
    Reward2: child<UIList>(),
    Receive: child<UIList>(),
    FirstActiveReward: child<ItemCell>(),
    GpFistActive: child<UIObject>(),
    GpReward: child<UIObject>(),
    GpReceive: child<UIObject>(),
    GpTime: child<UIObject>(),
    TxtTime: child<UIText>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnBuy.onClick(this.OnClickBuy, this);
  }

  /**
   * Undefined before the first SetData, and when the table has no row for the card at the level in
   * question.
   */
  private get row(): MonthlyCardRow | undefined {
    return this._data && MonthlyCardData.Inst().GetMonthlyCardInfo(this._data.cardType);
  }

  /**
   * Only the digging card can be locked; for other types, or without a row, this is false.
   */
  private get isLocked(): boolean {
    const { _data, row } = this;
    return (
      _data?.cardType === DIGGING_CARD &&
      row !== undefined &&
      !FunOpen.Inst().GetFunIsOpen(row.mod_key).is_open
    );
  }

  private get isForSale(): boolean {
    return MonthlyCardData.Inst().IsForSale(this.GetData());
  }

  override SetData(card: PB_RaMonthCardData): void {
    // Has to come first: the getters below read the card that it stores.
    super.SetData(card);
    const { row } = this;
    // Without a row the cell keeps what it drew before.
    if (row === undefined) return;
    const { GpFistActive, GpReward, GpReceive, GpTime } = this.viewNode;
    const isRunning = card.haveDays > 0;
    // The first-purchase gift is offered just while the card is idle and has never been bought;
    // null hides its group.
    const firstGift = isRunning || card.firstBuyMark !== 0 ? null : row.first_buy_reward_item;
    GpTime.visible = isRunning;
    GpReceive.visible = isRunning;
    GpReward.visible = !isRunning;
    GpFistActive.visible = firstGift !== null;
    this.showGifts(card, row);
    this.showButton(card, row);
  }

  /**
   * Fills all groups whether they are seen or not, since SetData has already settled their
   * visibility.
   */
  private showGifts({ haveDays }: PB_RaMonthCardData, row: MonthlyCardRow): void {
    const { Reward1, Reward2, Receive, FirstActiveReward, TxtTime } = this.viewNode;
    const { buy_reward_item, day_reward_item, first_buy_reward_item } = row;
    UH.SetText(TxtTime, haveDays + Language.Date.day);
    Reward1.SetData(Item.Create(buy_reward_item, { is_num: true }));
    Reward2.SetData(Item.DefaultCreateListItem(day_reward_item));
    Receive.SetData(Item.DefaultCreateListItem(day_reward_item));
    FirstActiveReward.SetData(first_buy_reward_item && Item.Create(first_buy_reward_item, { is_num: true }));
  }

  private showButton({ fetchMark }: PB_RaMonthCardData, { buy_money }: MonthlyCardRow): void {
    const { BtnBuy } = this.viewNode;
    const { WeiJieSuo, YiLingQu, LingQu } = Language.ActCommon;
    const { isLocked, isForSale } = this;
    // A set mark alone does not mean taken: with two days left it does, but with one day left the
    // card is for sale again and shows its price.
    const isTaken = !isForSale && fetchMark !== 0;
    const isPriced = !isLocked && isForSale;
    BtnBuy.SetIcon(isPriced, 'RenMinBiZhongHuang', 'CommonButton');
    // Grey is a matter of looks: the button still takes taps, and OnClickBuy answers them with a
    // message.
    BtnBuy.greyed = isLocked || isTaken;
    if (isLocked) BtnBuy.SetTitle(WeiJieSuo);
    else if (isPriced) BtnBuy.SetTitle(RechargeData.UnitStrByGold(buy_money));
    else BtnBuy.SetTitle(isTaken ? YiLingQu : LingQu);
  }

  /**
   * Asks in the same order as showButton, lock, then sale, then gift, so that a tap does what the
   * title says. Keep the two in step.
   */
  private OnClickBuy(): void {
    const { row, _data: card } = this;
    if (row === undefined || card === undefined) return;
    const { LevelToFish, MonthlyCard, Tip } = Language.MonthlyCard;
    const popups = PublicPopupCtrl.Inst();
    if (this.isLocked) {
      popups.Center(Format(LevelToFish, FunOpen.Inst().GetFunOpenCfg(row.mod_key)?.level));
    } else if (this.isForSale) {
      buyOffer(ACTIVITY_TYPE.MonthlyCard, row.buy_money, MonthlyCard, card.cardType);
    } else if (card.fetchMark === 0) {
      const data = MonthlyCardData.Inst();
      // The key holds the card type, so the two cards do not block each other. The mark is looked
      // up afresh because a new message replaces the whole list, and `card` would still show the
      // old one; a card that has vanished counts as done.
      askOnce(
        `monthly card ${card.cardType}`,
        data.ResultData,
        () => data.GetMonthlyCardInfo2(card.cardType)?.fetchMark !== 0,
        () => MonthlyCardCtrl.Inst().SendReq(MonthlyCard_OP_TYPE.FETCH, card.cardType),
      );
    } else {
      popups.Center(Tip);
    }
  }
}
