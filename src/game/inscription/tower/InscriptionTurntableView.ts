/*
 * Runs the tower's wheel, where draws are paid with an item or granted by an advert. A tap passes
 * the idle check, then a batch asks for one draw at a time: the answer tells the won cell, the
 * pointer turns there, and its stop either asks for the next draw or ends the batch and shows the
 * prizes. The count of draws left, the answer flag and the snapshot of won cells tie these steps
 * together, so they must change in this order. Cell redraws wait while a batch runs.
 */
import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { bit } from '#framework/helpers/bit';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RoleData } from '#game/role/RoleData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { openHelp } from '#ui/frames/openHelp';
import { child, childList } from '#ui/nodes';
import { askOnce, isUnanswered } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { InscriptionCtrl } from '../InscriptionCtrl';
import { InscriptionData } from '../InscriptionData';
import { RUNE_REQ_TYPE } from '../RUNE_REQ_TYPE';
import {
  AdvertDisplay,
  advertsPerDay,
  isAdvertOffered,
  isAdvertUnderWay,
  watchAdvert,
} from './inscriptionAdvert';
import {
  CfgTowerPriceCost,
  CfgTowerRatePrizeGrid,
  CfgTowerTurntableShow,
  turntableRounds,
} from './towerRows';
import { WheelPointer } from './WheelPointer';

const helpText = 24;
const cellCount = 8;
const manyDraws = 10;
/**
 * The draw request and the idle check must use the same key, or whenIdle would not notice a draw
 * that is still unanswered.
 */
const drawRequest = 'inscription wheel';

/** The tower's wheel. A won cell is out until the grand prize brings all that is left and ends the round. */
@registView
export class InscriptionTurntableView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'InscriptionTurntable',
    ViewName: 'InscriptionTurntableView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    BtnClose: child<UIObject>(),
    BtnHelp: child<UIObject>(),
    BtnAd: child<CommonButtonBuy>(),
    BtnDraw1: child<UIObject>(),
    BtnDraw10: child<UIObject>(),
    CellShow: childList<ItemCell>(cellCount),
    IconCost1: child<UILoader>(),
    NumShow1: child<UIText>(),
    IconCost2: child<UILoader>(),
    NumShow2: child<UIText>(),
    TimesShow: child<UIText>(),
    RoundShow: child<UIText>(),
    NumShow: child<UIText>(),
    DescShow1: child<UIText>(),
    DescShow2: child<UIText>(),
    PointerShow: child<UIObject>(),
  };
  /** The draws that the running batch still has. */
  private draw_num = 0;
  /** The cells that were won when the pointer last stood still. */
  private draw_flag = 0;
  /** The server has told which cell the draw has won. */
  private isAnswered = false;
  private pointer: WheelPointer | undefined;
  private advert: AdvertDisplay | undefined;

  override InitData(): void {
    const { viewNode: nodes } = this;
    const data = InscriptionData.Inst();
    const { flush_info } = data;
    // Prizes that came while the window was closed would keep the wheel busy.
    data.TurntableRewardsShow();
    nodes.BtnClose.onClick(() => this.closeView());
    nodes.BtnHelp.onClick(() => openHelp(helpText));
    nodes.BtnAd.onClick(() => this.whenIdle(watchAdvert));
    nodes.BtnDraw1.onClick(() => this.whenIdle(() => this.OnClickDraw(1)));
    nodes.BtnDraw10.onClick(() => this.whenIdle(() => this.OnClickDraw(manyDraws)));
    this.pointer = new WheelPointer(nodes.PointerShow);
    this.advert = new AdvertDisplay(nodes.BtnAd, nodes.TimesShow);
    // While this is 0, turn() leaves the pointer still, so a flag change outside a batch does not
    // move it.
    this.draw_num = 0;
    this.isAnswered = false;
    this.AddSmartDataCare(flush_info, () => this.FlushNum(), 'turntable_num_flush', 'flushneed');
    this.AddSmartDataCare(flush_info, () => this.onResult(), 'turntable_flag_flush');
    this.AddSmartDataCare(flush_info, () => this.onGranted(), 'ad_auto_draw1');
    this.AddSmartDataCare(flush_info, () => this.onState(), 'inscription_info_flush');
    this.AddSmartDataCare(RoleData.Inst().AdFlush, () => this.FlushAdvert());
    this.FlushStatic();
    this.FlushAdvert();
  }

  // ---- display

  private FlushStatic(): void {
    const { viewNode: nodes } = this;
    const { DescShow1, DescShow2 } = Language.Inscription.Turntable;
    const { item_id, num } = CfgTowerPriceCost();
    UH.SetText(nodes.DescShow1, Format(DescShow1, advertsPerDay()));
    UH.SetText(nodes.DescShow2, DescShow2);
    UH.GoldIcon(nodes.IconCost1, item_id);
    UH.GoldIcon(nodes.IconCost2, item_id);
    UH.SetText(nodes.NumShow1, num);
    UH.SetText(nodes.NumShow2, num * manyDraws);
    this.FlushCells();
    this.FlushNum();
  }

  /** While draws run, their end shows what the server has told. */
  private onState(): void {
    if (this.draw_num === 0) this.FlushCells();
  }

  private FlushCells(): void {
    const { RoundShow, CellShow } = this.viewNode;
    const data = InscriptionData.Inst();
    data.NextTurntableRound(turntableRounds);
    const { turntable_flag, turntable_round } = data.RuneInfo();
    // This snapshot is what wonCell compares with. Taken between an answer and the turn, it would
    // already hold the new cell, and the pointer would go to the grand prize instead. That is why
    // onState skips the redraw during a batch.
    this.draw_flag = turntable_flag;
    UH.SetText(RoundShow, Format(Language.Inscription.Turntable.RoundShow, turntable_round + 1));
    for (const { cur_index, win } of CfgTowerTurntableShow(turntable_round + 1)) {
      // cur_index counts from 1 and the nodes from 0, while the flag helper takes cur_index as it
      // is.
      const cell = CellShow[cur_index - 1];
      const isWon = bit.hasflag(turntable_flag, cur_index);
      cell?.SetData(win[0] && Item.Create(win[0], { is_num: true }));
      if (cell) cell.greyed = isWon;
    }
  }

  private FlushNum(): void {
    const { turntable_num } = InscriptionData.Inst().RuneInfo();
    const color = turntable_num > 0 ? COLORSTR.Yellow1 : COLORSTR.Red1;
    UH.SetText(this.viewNode.NumShow, Format(Language.Inscription.Turntable.NumShow, color, turntable_num));
  }

  private FlushAdvert(): void {
    this.view!.getController('Advert')!.selectedPage = isAdvertOffered() ? 'offered' : 'none';
    this.advert?.flush();
  }

  // ---- drawing

  /** One draw at a time, whatever pays for it, also when the window was closed and opened anew meanwhile. */
  private whenIdle(action: () => void): void {
    const isDrawing = this.draw_num > 0 || InscriptionData.Inst().turntable_drawing;
    if (!isDrawing && !isUnanswered(drawRequest) && !isAdvertUnderWay()) action();
    else PublicPopupCtrl.Inst().Center(Language.Inscription.Turntable.DrawingTips);
  }

  private OnClickDraw(count: number): void {
    const { item_id, num } = CfgTowerPriceCost();
    // The whole batch must be affordable at the start: at a price of 3, ten draws need 30.
    if (Item.GetNum(item_id) >= num * count) {
      InscriptionData.Inst().ClearTurntableRewards();
      this.FlushCells();
      // Set before the request, because turn() ignores an answer while no draws are left.
      this.draw_num = count;
      this.draw();
    } else if (count === 1) PublicPopupCtrl.Inst().ItemNotEnoughNotice(item_id);
    else {
      const { DrawNumTips } = Language.Inscription.Turntable;
      PublicPopupCtrl.Inst().Center(Format(DrawNumTips, Item.GetName(item_id)));
    }
  }

  /** Asks for one draw. When it is refused, the batch ends with what it has brought. */
  private draw(): void {
    const { flush_info } = InscriptionData.Inst();
    // The flush value marks the answer, not the won cells: a grand prize on the first draw of a
    // round leaves turntable_flag at 0 as before, and comparing that would miss it.
    const { turntable_flag_flush: before } = flush_info;
    this.isAnswered = false;
    askOnce(
      drawRequest,
      flush_info,
      () => flush_info.turntable_flag_flush !== before,
      () => InscriptionCtrl.Inst().SendCSRuneReq(RUNE_REQ_TYPE.TURNTABLE, 1),
      (isDrawn) => {
        // Closing the window ends the batch and sets draw_num to 0, so a refusal that comes later
        // does not end it twice.
        if (!isDrawn && this.draw_num > 0) this.endBatch();
      },
    );
  }

  /** An advert's draw tells its prize and its cell in either order. */
  private onGranted(): void {
    this.draw_num = 1;
    this.turn();
  }

  private onResult(): void {
    this.isAnswered = true;
    this.turn();
  }

  private turn(): void {
    // Both halves of an advert's draw end up here, and the one that comes second starts the
    // pointer.
    if (this.draw_num === 0 || !this.isAnswered || this.pointer?.isTurning) return;
    this.isAnswered = false;
    // Cell 3 lies at 45 * 3 - 20 = 115 degrees. Targets run from 25 to 340 for the eight cells,
    // all multiples of 5, so a pointer that starts on such a multiple meets them exactly.
    this.pointer?.turnTo(this.wonCell(), () => this.onStopped());
  }

  private wonCell(): number {
    const { turntable_flag, turntable_round } = InscriptionData.Inst().RuneInfo();
    // With cell 2 in the snapshot and cells 2 and 5 now won, the result is 5. A grand prize clears
    // the flags, so no new cell is found and the grand prize's own cell is used.
    const won = CfgTowerTurntableShow(turntable_round + 1).findLast(
      ({ cur_index }) => bit.hasflag(turntable_flag, cur_index) && !bit.hasflag(this.draw_flag, cur_index),
    );
    return won?.cur_index ?? CfgTowerRatePrizeGrid();
  }

  private onStopped(): void {
    // Read before FlushCells, which calls NextTurntableRound on the same data.
    const isGrand = InscriptionData.Inst().RuneInfo().turntable_flag === 0;
    this.FlushCells();
    this.draw_num--;
    // A grand prize on the fourth of ten draws leaves draw_num at 6, yet the batch ends. Those six
    // were not asked for, since each request waits for the pointer to stop.
    if (isGrand || this.draw_num <= 0) this.endBatch();
    else this.draw();
  }

  private endBatch(): void {
    this.draw_num = 0;
    InscriptionData.Inst().TurntableRewardsShow();
  }

  /** The prizes of a draw that was cut short are shown all the same. */
  override CloseCallBack(): void {
    // Cancels the pointer's timer, so onStopped cannot ask for another draw after the close.
    this.pointer?.stop();
    this.advert?.stop();
    if (this.draw_num > 0) this.endBatch();
  }
}
