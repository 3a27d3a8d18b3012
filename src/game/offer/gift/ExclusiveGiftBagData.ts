/*
 * Turns the server's list of exclusive packs into packs for sale and opens the window when a new
 * one turns up. A message replaces the stored info, and the packs it yields are compared with
 * `known`, the ids left by the message before. A newcomer opens the window at once or after the
 * level-up window closes. The entry's dot works apart from this: it depends on whether the player
 * has looked in this period.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { isNewPeriod, markPeriodSeen } from '#game/activity/firstLook';
import { LevelupView } from '#game/dialogs/LevelupView';
import { RechargeData } from '#game/orders/RechargeData';
import type { PB_SCRaExclusiveGift } from '#proto';
import { afterClose } from '#ui/afterClose';
import { ViewManager } from '#ui/ViewManager';
import type { Pack, PackRow } from '../pack/Pack';
import { ExclusiveGiftBagView } from './ExclusiveGiftBagView';
import { GiftData } from './GiftData';
import { keyOf } from './GiftView';

/** Packs that the server offers this player for a limited time. */
export class ExclusiveGiftBagData extends GiftData<PB_SCRaExclusiveGift> {
  readonly type = ACTIVITY_TYPE.ZhuanShuLiBaoRuKou;
  protected override readonly soldOutTip = Language.Common.buy_limit;
  /** What was on offer by the last message; nothing before the first one. */
  private known: ReadonlySet<number> | undefined;

  protected packs({ gifts }: PB_SCRaExclusiveGift): PackRow[] {
    const rows = Cfg.CfgExclusiveGiftBagData?.gift_configuration ?? [];
    return gifts.flatMap(({ seq, endTimestamp, alreadyBuyTimes }) => {
      // The server's seq is matched with the row's type. An offer without a row is dropped, as
      // flatMap adds nothing for an empty array.
      const row = rows.find(({ type }) => type === seq);
      if (row === undefined) return [];
      return {
        id: seq,
        name: '',
        rewards: row.reward_item,
        price: row.recharge_equal_diamond_num,
        currency: 0,
        bought: alreadyBuyTimes,
        limit: row.limit_num,
        value: String(RechargeData.GoldToMoney(row.value)),
        end: endTimestamp,
      };
    });
  }

  /** A pack that was not there before shows itself; what is there at login doesn't. */
  OnExclusiveInfo(message: PB_SCRaExclusiveGift): void {
    // Kept aside before `known` is replaced below; otherwise no pack could count as new.
    const { known } = this;
    this.SetInfo(message);
    const packs = this.GetPackList();
    // Recorded before the checks that may return early, so a pack that arrives while the activity
    // is closed isn't announced by a later message. Ids that have left the list are forgotten and
    // count as new if they return.
    this.known = new Set(packs.map(({ id }) => id));
    // With 1 and 2 known and 1, 2, 3 on offer this finds pack 3. Of several new packs the first in
    // the list is taken.
    const newcomer = known && packs.find(({ id }) => !known.has(id));
    const activities = ActivityRandData.Inst();
    if (
      newcomer === undefined ||
      !activities.IsACtOpen(this.type) ||
      !activities.CheckRightActivity(this.type)
    )
      return;
    // A new level brings most packs; they leave its celebration alone.
    if (ViewManager.Inst().IsOpen(LevelupView)) afterClose(LevelupView, () => this.show(newcomer));
    else this.show(newcomer);
  }

  private show(pack: Pack): void {
    const isOpen = ViewManager.Inst().IsOpen(ExclusiveGiftBagView);
    // Checked here because the call may come long after the message, when the packs may be gone. A
    // window that is already open is left on the pack the player is looking at.
    if (this.IsGiftBagActShow() && !isOpen) ViewManager.Inst().OpenView(ExclusiveGiftBagView, keyOf(pack));
  }

  IsGiftBagActShow(): boolean {
    return this.isShown;
  }

  GetAllRed(): number {
    // Gives 1 or 0, however many packs there are. The window clears it through ClearFirstRemind
    // when it opens.
    return Number(isNewPeriod(this.type));
  }

  ClearFirstRemind(): void {
    markPeriodSeen(this.type, this.ResultData);
  }

  override onSwitch(): void {
    super.onSwitch();
    // Makes the next message count as the first one, so its packs are taken as already there and
    // open no window.
    this.known = undefined;
  }
}
