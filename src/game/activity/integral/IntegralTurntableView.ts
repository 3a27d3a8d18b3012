/*
 * Draws the wheel's page and plays each win as a light running round the slots. A tap sends a
 * request; the answer changes ResultData, which calls FlushDrawInfo and through it Draw. Draw
 * starts the run, and showPrizes at its end opens the reward window and asks the server to hand
 * the prizes out. IsDrawing in the shared data blocks taps meanwhile, while areShown keeps a win
 * from being played twice.
 */
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import type { IntegralSlotRow } from '#config/tables/events';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child, childList } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { CellRun } from '../draws/CellRun';
import { HubPanel } from '../hub/HubPanel';
import { IntegralSourceView } from './IntegralSourceView';
import { IntegralTurntableCtrl } from './IntegralTurntableCtrl';
import { IntegralTurntableData, slots } from './IntegralTurntableData';
import { TurntableView } from './TurntableView';

const effects = { one: 4164137, ten: 4164138, source: 4164139, turn: 4164136, stop: 4164135 };
/** Seconds that the light stays on a slot. */
const stepTime = 0.2;
const manyDraws = 10;

class TurntableAwardCell extends BaseItem<IntegralSlotRow> {
  override viewNode = { Cell: child<ItemCell>(), Pu_bg: child<UIObject>(), Effect: child<UIEffectShow>() };

  override SetData(slot: IntegralSlotRow): void {
    super.SetData(slot);
    this.viewNode.Cell.SetData(Item.Create(slot.reward, { is_num: true, is_click: true }));
    this.viewNode.Pu_bg.visible = !IntegralTurntableData.Inst().getIsBigPrize(slot.seq);
  }

  turnEffect(): void {
    this.viewNode.Effect.PlayEff(effects.turn);
  }

  /**
   * The running effect is ended first, so that the two do not overlap on the slot where the light
   * rests.
   */
  pitchOnEffect(): void {
    this.viewNode.Effect.StopEff(effects.turn);
    this.viewNode.Effect.PlayEff(effects.stop);
  }
}

/** The hub's page of the wheel for points. */
class IntegralTurntableView extends HubPanel {
  override viewNode = {
    Node_: childList<TurntableAwardCell>(slots),
    BtnGailv: child<UIObject>(),
    BtnSoure: child<UIObject>(),
    BtnOne: child<UIObject>(),
    BtnTen: child<UIObject>(),
    BtnJump: child<UIButton>(),
    OneText: child<UIText>(),
    TenText: child<UIText>(),
    OneRedPoint: child<RedPoint>(),
    TenRedPoint: child<RedPoint>(),
    Integral: child<UIText>(),
    MustNum: child<UIText>(),
    MustItem: child<ItemCell>(),
    EffShowOne: child<UIEffectShow>(),
    EffShowTen: child<UIEffectShow>(),
    EffShowSource: child<UIEffectShow>(),
    timer: child<TimeMeter>(),
  };
  /**
   * The callback looks the node up at each step, by the slot the light has reached.
   */
  private readonly run = new CellRun(slots, stepTime, (slot) => this.viewNode.Node_[slot]!.turnEffect());
  /** The player has seen the prizes that wait: only the server still has to hand them out. */
  private areShown = false;

  protected override InitPanel(): void {
    const { viewNode: nodes } = this;
    const views = ViewManager.Inst();
    nodes.BtnGailv.onClick(() => views.OpenView(TurntableView));
    nodes.BtnSoure.onClick(() => views.OpenView(IntegralSourceView));
    nodes.BtnOne.onClick(() => this.OnClickChou(1));
    nodes.BtnTen.onClick(() => this.OnClickChou(manyDraws));
    // Switching the button on cuts short a run that is under way; switching it off leaves the run
    // alone.
    nodes.BtnJump.onClick(() => nodes.BtnJump.selected && this.run.skip());
    nodes.EffShowOne.PlayEff(effects.one);
    nodes.EffShowTen.PlayEff(effects.ten);
    nodes.EffShowSource.PlayEff(effects.source);
    this.AddSmartDataCare(IntegralTurntableData.Inst().ResultData, () => this.FlushDrawInfo());
    // Called directly as well, because a state may have arrived before the page was built,
    // including prizes that still wait.
    this.FlushDrawInfo();
  }

  override OnShow(): void {
    IntegralTurntableData.Inst().ClearFirstRemind();
  }

  private FlushDrawInfo(): void {
    const { viewNode: nodes } = this;
    const { UseNum, current, must } = Language.IntegralTurntable;
    const data = IntegralTurntableData.Inst();
    const points = data.GetScoreNum();
    const guarantee = data.GetMinimumGuarantee();
    // Rows beyond the 14 nodes are passed over.
    for (const [index, slot] of data.getLuckydrawConfig().entries()) nodes.Node_[index]?.SetData(slot);
    UH.SetText(nodes.OneText, Format(UseNum, points, data.GetCost(1)));
    UH.SetText(nodes.TenText, Format(UseNum, points, data.GetCost(manyDraws)));
    nodes.OneRedPoint.SetNum(data.GetScoreRed(1));
    nodes.TenRedPoint.SetNum(data.GetScoreRed(manyDraws));
    UH.SetText(nodes.Integral, Format(current, points));
    UH.SetText(nodes.MustNum, Format(must, data.GetMustNum()));
    // Without a guaranteed row the cell receives undefined instead of an item.
    nodes.MustItem.SetData(guarantee && Item.Create(guarantee.reward, { is_num: true, is_click: true }));
    this.showTimeLeft(nodes.timer, ACTIVITY_TYPE.JiFenChouJiang);
    this.Draw();
  }

  private OnClickChou(count: number): void {
    const { DrawingTips, onScore } = Language.IntegralTurntable;
    const data = IntegralTurntableData.Inst();
    // Pending prizes block a new draw even when nothing spins. Draw then moves the old win on: it
    // starts the spin, or repeats the collect request if the prizes were already shown.
    if (data.IsDrawing || data.Pending.length > 0) {
      PublicPopupCtrl.Inst().Center(DrawingTips);
      this.Draw();
    } else if (data.GetScoreRed(count) === 0) PublicPopupCtrl.Inst().Center(onScore);
    else IntegralTurntableCtrl.Inst().SendChouJiang(count);
  }

  /**
   * Spins to the first of the slots that were won, also to those of an earlier visit. What was shown is only collected,
   * again if the line has lost the request.
   */
  private Draw(): void {
    const data = IntegralTurntableData.Inst();
    const [first] = data.Pending;
    // Falls back to false once the server lists no more slots, so the next win is played again.
    this.areShown &&= first !== undefined;
    if (this.areShown) IntegralTurntableCtrl.Inst().SendGetAward();
    // States also arrive during a run, for example when points change; they must not start a
    // second one.
    if (first === undefined || this.areShown || this.run.isRunning) return;
    data.IsDrawing = true;
    // Steps forward from the resting slot. From 5 to 17 it is (17 - 5 + 14) % 14 = 12, and from 13
    // to 0 it is 1. Adding 14 keeps the remainder from going negative. From 5 to 5 it gives 0,
    // which becomes a full turn of 14 so that the light still moves.
    const way = (first - this.run.cell + slots) % slots || slots;
    // Fixed before the run, so a state that comes meanwhile cannot change what is shown at its
    // end.
    const prizes = data.GetSeqReward(data.Pending);
    this.run.run(way, () => this.showPrizes(prizes));
    // The run has to exist before it can be skipped; the prizes then still come through its own
    // callback.
    if (this.viewNode.BtnJump.selected) this.run.skip();
  }

  private showPrizes(reward_data: readonly ItemAmount[]): void {
    const data = IntegralTurntableData.Inst();
    this.viewNode.Node_[this.run.cell]!.pitchOnEffect();
    data.IsDrawing = false;
    // Must be set before the request: a state that still lists the slots would otherwise make Draw
    // spin for them again.
    this.areShown = true;
    ViewManager.Inst().OpenView('CommonRewardView', { reward_data });
    IntegralTurntableCtrl.Inst().SendGetAward();
  }

  /**
   * Stops the run so that its callbacks do not reach nodes of a closed page. IsDrawing outlives
   * the page in the shared data, and left set it would refuse every tap on the next one.
   */
  override onDestroy(): void {
    super.onDestroy();
    this.run.stop();
    IntegralTurntableData.Inst().IsDrawing = false;
  }
}

/** For the hub that shows the page. */
export const integralTurntableComponents: ExtendCfg[] = [
  { ResName: 'IntegralTurntableView', ExtendsClass: IntegralTurntableView },
  { ResName: 'TurntableAwardCell', ExtendsClass: TurntableAwardCell },
];
