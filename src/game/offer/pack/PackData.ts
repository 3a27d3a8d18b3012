import { DataBase } from '#framework/DataBase';
import { doneLast } from '#framework/helpers/doneLast';
import { CreateSMD, ResetSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import type { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { ActivityData } from '#game/activity/ActivityData';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { mayPay } from '#game/bag/lacks';
import { BuyConfirmView } from '#game/dialogs/BuyConfirmView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ShopConfirmData, unlimited } from '#game/dialogs/ShopConfirmData';
import { buyOffer } from '#game/orders/buyOffer';
import { askOnce } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import { isSoldOut, type Pack, type PackOffer, type PackRow, packsLeft } from './Pack';
import { watchForPack } from './watchForPack';

class PackResultData {
  @smartdata info: object | undefined;
}

/**
 * The data of an offer that sells packs. A new offer needs
 * - a data object on this class: its activity, and its table's columns as `PackRow`;
 * - a controller that hands the offer's message to `SetInfo` and joins the hub (`joinHub`);
 * - a page on `PackPanel` whose list has rows of "CommonItem/PackCell": they draw a pack and buy it;
 * - `servePacks` on the local server.
 * `WeekHaoLiData` with what stands around it is the pattern.
 */
export abstract class PackData<Info extends object> extends DataBase implements PackOffer {
  readonly ResultData = CreateSMD(PackResultData) as { info: Info | undefined };

  abstract readonly type: ACTIVITY_TYPE;
  /** The operation that buys a pack without money. */
  protected readonly operation: number = 1;
  /** Sold-out packs stand behind the others with the last one first, or in the table's order. */
  protected readonly isReversed: boolean = false;
  /** A window asks before currency is spent, and lets the player buy on. */
  protected readonly isConfirmed: boolean = false;
  /** What a tap on a sold-out pack tells. */
  protected readonly soldOutTip: string = '';
  private expiry: TimerHandle | undefined;

  /** The packs for what the server has told, in the order of the table. */
  protected abstract packs(info: Info): readonly PackRow[];

  SetInfo(message: Info): void {
    this.ResultData.info = message;
    this.awaitEnd();
  }

  /** The record changes when a pack's time is over: pages, entries and red dots follow. */
  private awaitEnd(): void {
    Timer.Inst().CancelTimer(this.expiry);
    const ends = this.GetPackList().flatMap(({ end }) => end ?? []);
    if (ends.length === 0) return;
    const tell = () => {
      SMDTriggerNotify(this.ResultData);
      this.awaitEnd();
    };
    this.expiry = Timer.Inst().AddServerTimer(tell, Math.min(...ends));
  }

  /** The packs in the order in which they are shown; none before the server has told of them. */
  GetPackList(): Pack[] {
    const { info } = this.ResultData;
    const rows = info === undefined ? [] : this.packs(info);
    const present = rows.filter(({ end }) => end === undefined || gameClock.server < end);
    return doneLast(present, isSoldOut, this.isReversed).map((row) => ({ ...row, offer: this }));
  }

  /** Whether a free pack waits. */
  HasFree(): boolean {
    return this.GetPackList().some((pack) => pack.price === 0 && !isSoldOut(pack));
  }

  /** The one way to buy a pack: it must still be on sale, at the price that was shown. */
  Buy(shown: Pack): void {
    const pack = this.onSaleAs(shown);
    if (pack === undefined) return;
    const { price, currency, advert } = pack;
    if (isSoldOut(pack)) {
      if (this.soldOutTip) PublicPopupCtrl.Inst().Center(this.soldOutTip);
    } else if (price > 0 && currency === 0) this.order(pack);
    else if (price === 0 && advert !== undefined) watchForPack(advert, pack.id);
    else if (price > 0 && this.isConfirmed) this.confirm(pack);
    else if (mayPay(currency, price)) this.request(pack);
  }

  /** The pack as it is now, if it is still sold at the price that was shown. */
  private onSaleAs({ id, price, currency }: Pack): Pack | undefined {
    const pack = this.GetPackList().find((one) => one.id === id);
    return pack?.price === price && pack.currency === currency && this.IsOnSale() ? pack : undefined;
  }

  /** Nothing is sold past the end, also when the server's word of it is late. */
  protected IsOnSale(): boolean {
    const end = ActivityData.Inst().GetEndStampTime(this.type);
    return ActivityRandData.Inst().IsACtOpen(this.type) && (end === 0 || gameClock.server < end);
  }

  /** Has the player pay with money. */
  protected order({ price, id }: Pack): void {
    buyOffer(this.type, price, '', id);
  }

  private confirm(pack: Pack): void {
    const { rewards, currency, price } = pack;
    const [{ item_id, num } = { item_id: 0, num: 0 }] = rewards;
    const left = pack.limit === 0 ? unlimited : packsLeft(pack);
    const buy = () => this.request(pack);
    const offer = { data: this.ResultData, isSame: () => this.onSaleAs(pack) !== undefined };
    ViewManager.Inst().OpenView(
      BuyConfirmView,
      new ShopConfirmData(item_id, num, currency, price, buy, left, offer),
    );
  }

  /** Buys without money, once the player has agreed. */
  protected request({ id }: Pack): void {
    const bought = () => this.GetPackList().find((pack) => pack.id === id)?.bought;
    const before = bought();
    askOnce(
      `pack ${this.type} ${id}`,
      this.ResultData,
      () => bought() !== before,
      () => ActivityCtrl.Inst().SendAngelReq(this.type, this.operation, id),
    );
  }

  override onSwitch(): void {
    Timer.Inst().CancelTimer(this.expiry);
    ResetSMD(this.ResultData);
  }
}
