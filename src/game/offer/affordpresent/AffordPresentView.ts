/*
 * Draws the present that is bought once and then brings a gift a day: a buy button, a timer and
 * five day cells. Flush redraws them all from AffordPresentData, on each show and when ResultData
 * changes. The cells keep no state of their own: a tap on BtnGet sends a claim through
 * AffordPresentCtrl, and the changed record leads back to Flush.
 */
import { Language } from '#config/Language';
import { TimeFormatType } from '#config/time/TimeFormat';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { HubPanel } from '#game/activity/hub/HubPanel';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { AffordPresentCtrl } from './AffordPresentCtrl';
import { AffordPresentData, type PresentEntry } from './AffordPresentData';

const buyEffect = 4164100;
const captionEffect = 4164099;

/** A day with its gift. */
class AffordPresentCell extends BaseItem<PresentEntry> {
  override viewNode = {
    ItemCell: child<ItemCell>(),
    DayTime: child<UIText>(),
    num_show: child<UIText>(),
    GotShow: child<UIObject>(),
    BtnGet: child<CommonButtonBuy>(),
    BtnWait: child<CommonButtonBuy>(),
  };
  /**
   * Typed as number because the literal alone would become the field's type and forbid the other
   * value in AffordPresentBCell. onConstruct reads it, so it must run after the fields are
   * initialised.
   */
  protected readonly claimEffect: number = 4164097;

  override onConstruct(): void {
    super.onConstruct();
    const { BtnGet, BtnWait } = this.viewNode;
    BtnGet.playEffect(this.claimEffect);
    // The entry is looked up at the tap, since SetData gives the cell a new one with each Flush.
    BtnGet.onClick(() => AffordPresentCtrl.Inst().SendAffordPresentReq(this.GetData().row.seq));
    BtnWait.onClick(() => PublicPopupCtrl.Inst().Center(Language.AffordPresent.BuyWait));
  }

  override SetData(entry: PresentEntry): void {
    super.SetData(entry);
    const { ItemCell, DayTime, num_show, GotShow, BtnGet, BtnWait } = this.viewNode;
    const { row, got_flag, can_get } = entry;
    const { Days, NumShow } = Language.AffordPresent;
    ItemCell.SetData(Item.Create(row));
    UH.SetText(DayTime, Format(Days, row.active_times));
    // Shows a range such as 5~8 before the claim and the amount received, say 6, after it.
    UH.SetText(num_show, NumShow + entry.num_show);
    // Exactly one of the three is visible. For a bought present with active_times 3, day 2 shows
    // BtnWait, day 3 shows BtnGet, and a received gift shows GotShow. Before the purchase can_get
    // is false, so unclaimed days show BtnWait.
    GotShow.visible = got_flag;
    BtnGet.visible = can_get && !got_flag;
    BtnWait.visible = !can_get && !got_flag;
  }
}

/** The last day stands out. */
class AffordPresentBCell extends AffordPresentCell {
  protected override readonly claimEffect = 4164096;
}

/** The page of the present that brings a gift a day. */
class AffordPresentView extends HubPanel {
  override viewNode = {
    need_show: child<UIText>(),
    timer: child<TimeMeter>(),
    BtnBuy: child<CommonButtonBuy>(),
    cell_1: child<AffordPresentCell>(),
    cell_2: child<AffordPresentCell>(),
    cell_3: child<AffordPresentCell>(),
    cell_4: child<AffordPresentCell>(),
    cell_5: child<AffordPresentCell>(),
    EffWenZi: child<UIEffectShow>(),
  };

  protected override InitPanel(): void {
    const { BtnBuy, EffWenZi } = this.viewNode;
    EffWenZi.PlayEff(captionEffect);
    BtnBuy.playEffect(buyEffect);
    BtnBuy.onClick(() => this.buy());
    this.AddSmartDataCare(AffordPresentData.Inst().ResultData, () => this.Flush());
  }

  /** Another day may have begun meanwhile. */
  override OnShow(): void {
    this.Flush();
  }

  private Flush(): void {
    const { need_show, timer, BtnBuy, cell_1, cell_2, cell_3, cell_4, cell_5 } = this.viewNode;
    const data = AffordPresentData.Inst();
    const offer = data.GetBuyCfg();
    const days = data.GetPresentDetail();
    // Cells and gifts are paired by position, in the order of seq. With three gifts cell_4 and
    // cell_5 are hidden; a sixth gift would have no cell.
    for (const [index, cell] of [cell_1, cell_2, cell_3, cell_4, cell_5].entries()) {
      const day = days[index];
      cell.visible = day !== undefined;
      if (day !== undefined) cell.SetData(day);
    }
    UH.SetText(need_show, offer?.buy_reward_item.num);
    BtnBuy.SetIcon(true, 'RenMinBiDaLv', 'CommonButton');
    // Without an offer the title is made from 0, but the button is hidden right after.
    BtnBuy.SetTitle(String(RechargeData.GoldToMoney(offer?.price ?? 0)));
    // Gone once the present is bought, the activity is closed or the buying days are over: with
    // buy_times 3 it shows on day 3 and no longer on day 4.
    BtnBuy.visible = offer !== undefined && data.GetCanBuy();
    const end = ActivityData.Inst().GetEndStampTime(ACTIVITY_TYPE.ChaoZhiXianLi);
    // An end equal to the server's time already counts as over.
    timer.visible = end > gameClock.server;
    timer.StampTime(end, TimeFormatType.TYPE_TIME_3, Language.WeekHaoLi.TimeLimit);
  }

  private buy(): void {
    const data = AffordPresentData.Inst();
    const offer = data.GetBuyCfg();
    // Checked again at the tap, because the page may have stood open past the last buying day.
    // Flush then takes the outdated button away.
    if (offer !== undefined && data.GetCanBuy())
      buyOffer(ACTIVITY_TYPE.ChaoZhiXianLi, offer.price, '', offer.type);
    else this.Flush();
  }
}

/** For the hub that shows the page. */
export const affordPresentComponents: ExtendCfg[] = [
  { ResName: 'AffordPresentView', ExtendsClass: AffordPresentView },
  { ResName: 'AffordPresentCell', ExtendsClass: AffordPresentCell },
  { ResName: 'AffordPresentBCell', ExtendsClass: AffordPresentBCell },
];
