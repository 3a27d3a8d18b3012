/*
 * Shows the idle boxes that have gathered since the last collection, with a progress bar, the
 * elapsed time and buttons to collect them or to open the quick collection. Flush redraws the
 * whole window when the stage or privilege data changes, while a timer repeats only FlushBoxes,
 * the part that moves with the clock. FlushBoxes also leaves its count in a field that the collect
 * button tests. The timer starts in InitData and has to be cancelled on closing.
 */
import { Language } from '#config/Language';
import { TimeFormatType, timeText } from '#config/time/TimeFormat';
import { COLORSTR } from '#framework/enums/COLORS';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { RichTextOutLine } from '#framework/helpers/richText';
import { Mod } from '#framework/mod/Mod';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import { PrivilegeData } from '#game/offer/privilege/PrivilegeData';
import { FunOpen } from '#game/unlocks/FunOpen';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { ADVENTURE_OP_TYPE } from './ADVENTURE_OP_TYPE';
import { AdventureData } from './AdventureData';
import { askStages } from './askStages';
import { dailyBoxes, idleBoxes, idleSeconds } from './idleIncome';
import { MingXiangFastFetchView } from './MingXiangFastFetchView';

/** The boxes that come in by themselves. */
@registView
export class MingXiangView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'MingXiang',
    ViewName: 'MingXiangView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Title: child<UIText>(),
    Cell: child<ItemCell>(),
    ProBar: child<UIProgressBar>(),
    TxtTime: child<UIText>(),
    TxtNum: child<UIText>(),
    BtnFetch: child<CommonButtonBuy>(),
    BtnFastFetch: child<CommonButtonBuy>(),
    PrivilegeTip: child<UIText>(),
    GpPrivilegeTip: child<UIObject>(),
    PrivilegeActiveTip: child<UIText>(),
  };
  private timer: TimerHandle | undefined;
  /**
   * The count from the latest FlushBoxes, which OnClickFetch uses to decide whether there is
   * anything to collect.
   */
  private boxes = 0;

  override InitData(): void {
    const { Cell, BtnFetch, BtnFastFetch } = this.viewNode;
    Cell.SetData(Item.Create({ item_id: CommonId.Box }));
    BtnFetch.onClick(this.OnClickFetch, this);
    BtnFastFetch.onClick(() => ViewManager.Inst().OpenView(MingXiangFastFetchView));
    this.AddSmartDataCare(AdventureData.Inst().ResultData, () => this.Flush(), 'main_fb_info');
    this.AddSmartDataCare(PrivilegeData.Inst().FlushData, () => this.Flush(), 'flush');
    this.Flush();
    // Started after the first Flush, so the window is filled at once and does not wait for the
    // first tick.
    this.timer = Timer.Inst().AddRunTimer(() => this.FlushBoxes(), 1);
  }

  private Flush(): void {
    const { Title, BtnFetch, BtnFastFetch } = this.viewNode;
    const data = AdventureData.Inst();
    const row = data.GetCurLvCfg();
    if (row !== undefined) {
      // Splits the daily number into the stage's own boxes and the bonus from cards: with a
      // now_box of 100 and dailyBoxes giving 120, the title reads 100+20.
      const more = dailyBoxes(row, data.GetGuajiRewardAdd()) - row.now_box;
      const text = Format(Language.MingXiang.Box, `${row.now_box}+${more}`);
      UH.SetText(Title, RichTextOutLine(text, COLORSTR.Yellow2, 2));
    }
    // Stands outside the row check, since FlushBoxes copes with a missing row itself by showing 0
    // boxes.
    this.FlushBoxes();
    this.FlushPrivilege();
    // The timer does not refresh this dot. When the boxes fill up while the window is open,
    // AdventureData triggers main_fb_info at that time, and the resulting Flush turns it on.
    BtnFetch.ShowRedPoint(data.IsMingXiangFull());
    // Lit for a count of exactly 0; before the first server message the count is undefined and the
    // dot stays off.
    BtnFastFetch.ShowRedPoint(data.ResultData.main_fb_info?.diaFetchNum === 0);
  }

  private FlushBoxes(): void {
    const { ProBar, TxtTime, TxtNum } = this.viewNode;
    const data = AdventureData.Inst();
    // The || is deliberate in effect: a time of 0 falls back to now just as a missing one does.
    // With ?? a 0 would count as a real start and the whole server time would pass for idle time.
    const lastFetchTime = data.ResultData.main_fb_info?.lastFetchTime || gameClock.server;
    const row = data.GetCurLvCfg();
    // Boxes, bar and time text all use this one value, so they agree with each other within a
    // tick.
    const seconds = idleSeconds(lastFetchTime, gameClock.server);
    this.boxes = row === undefined ? 0 : idleBoxes(row, data.GetGuajiRewardAdd(), seconds);
    // The bar's full length is the idle cap in seconds, the same unit as its value.
    ProBar.max = data.GetMingXiangMax();
    ProBar.value = seconds;
    UH.SetText(TxtNum, this.boxes);
    UH.SetText(TxtTime, timeText(seconds, TimeFormatType.TYPE_TIME_0));
  }

  /** Names the card that brings more boxes, or what the player's cards bring. */
  private FlushPrivilege(): void {
    const { PrivilegeTip, GpPrivilegeTip, PrivilegeActiveTip } = this.viewNode;
    const data = PrivilegeData.Inst();
    const { card_type, param } = data.GetPrivilegeParamByType(PRIVILEGE_TYPE.GUAJI);
    const card = data.GetPrivilegeRewardCfgByCardType(card_type);
    // A tip needs both a card in the configuration and an opened privilege feature; without
    // either, both tips stay hidden.
    const isOffered = card !== undefined && FunOpen.Inst().GetFunIsOpen(Mod.Privilege.View).is_open;
    const isActive = data.IsPrivilegeActive(card_type);
    GpPrivilegeTip.visible = isOffered && !isActive;
    PrivilegeActiveTip.visible = isOffered && isActive;
    // Also guards card.name below, as isOffered can only be true when card is defined.
    if (!isOffered) return;
    const text = Format(Language.MingXiang.PrivilegeTip, card.name, param);
    // Both states use the same sentence; only the text field that receives it differs, matching
    // the one made visible above.
    UH.SetText(isActive ? PrivilegeActiveTip : PrivilegeTip, text);
  }

  private OnClickFetch(): void {
    // With 0 boxes no request is sent and the player gets NoTip instead. After a request the count
    // drops only when new stage data arrives, not here.
    if (this.boxes > 0) askStages(ADVENTURE_OP_TYPE.FETCH_GUAJI);
    else PublicPopupCtrl.Inst().Center(Language.MingXiang.NoTip);
  }

  override CloseCallBack(): void {
    // Without this the timer would go on calling FlushBoxes on the nodes of a closed window.
    Timer.Inst().CancelTimer(this.timer);
  }
}
