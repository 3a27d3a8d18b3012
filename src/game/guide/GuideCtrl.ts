import type { GuideListRow, GuideRow } from '#config/tables/role';
import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';
import { Mod } from '#framework/mod/Mod';
import { BOX_STATUS } from '#game/box/BOX_STATUS';
import { BoxData } from '#game/box/BoxData';
import { boxSources } from '#game/box/boxSources';
import type { UIObject } from '#platform/ui/UIObject';
import { ViewKey } from '#ui/ViewKey';
import { ViewManager } from '#ui/ViewManager';
import { GuideButton } from './GuideButton';
import { GuideData, type GuideShow } from './GuideData';
import { GuideTypeToId } from './GuideTypeToId';
import type { GuideView } from './GuideView';
import { LetterData } from './LetterData';
import { StepType } from './StepType';

/** A new role is led through so many boxes. */
const guidedBoxes = 3;
/** In these states the box waits for a tap, or will at once. */
const boxAtRest: ReadonlySet<BOX_STATUS> = new Set([
  BOX_STATUS.CLOSEED,
  BOX_STATUS.CLOSEING,
  BOX_STATUS.Init,
]);

/** Leads the player through the steps of guides, and a new role through its first ones. */
export class GuideCtrl extends BaseCtrl {
  private readonly guide_button_list = new Map<string, UIObject>();
  private readonly click_button = new GuideButton();
  private guide_view: GuideView | undefined;
  private shown: GuideShow | undefined;
  private cur_guide: GuideListRow | undefined;
  private step_list: readonly GuideRow[] = [];
  /** The current step's number, from 1; 0 while no guide runs. */
  private step = 0;
  private step_cfg: GuideRow | undefined;
  private is_novice_end = false;
  /** The guide that starts once nothing covers the main screen. */
  private awaited: number | undefined;

  protected override initCtrl(): void {
    GuideData.Inst();
    boxSources.stopGuide = () => this.ForceStop();
    boxSources.startAutoGuide = () => this.StartOnMain(GuideTypeToId.AtuoBox);
    boxSources.checkGuide = () => this.CheckNoviceGuide();
  }

  // ---- the buttons that guides point at, by name

  /** Screens tell of their buttons when they build them, and take them back (null) at their end. */
  SetGuideUi(name: string, component: UIObject | null): void {
    if (component === null) this.guide_button_list.delete(name);
    else this.guide_button_list.set(name, component);
  }

  GetGuideUi(name: string): UIObject | undefined {
    return this.guide_button_list.get(name);
  }

  // ---- running a guide

  /** Starts a guide in place of the one that runs. */
  Start(guideId: number): void {
    if (this.cur_guide?.id === guideId && this.step === 1) return;
    this.Stop();
    this.cur_guide = GuideData.Inst().GetGuideCfg(guideId);
    if (this.cur_guide === undefined) return;
    this.step_list = GuideData.Inst().GetStepCfg(guideId);
    this.Continue();
  }

  /** Points to the current quest; whoever reads or follows the finger needs no hint. */
  HintTask(): void {
    if (this.shown === undefined) this.Start(GuideTypeToId.Task);
  }

  /** Starts a guide of the main screen, if need be once the player has closed what lies above it. */
  StartOnMain(guideId: number): void {
    this.awaited = guideId;
    this.startAwaited();
  }

  private startAwaited(): void {
    const { awaited } = this;
    if (awaited === undefined || !ViewManager.Inst().CurViewOnlyMain()) return;
    this.awaited = undefined;
    this.Start(awaited);
  }

  /** Goes on to the next step. With a guide's id only when the current step is one of that guide. */
  Continue(guideId?: number): void {
    if (this.step >= this.step_list.length) {
      this.Stop();
      if (guideId === GuideTypeToId.Box_3) this.Start(GuideTypeToId.FulibiView);
      return;
    }
    if (guideId !== undefined && guideId !== this.step_cfg?.step_id) return;
    this.step_cfg = this.step_list[this.step];
    this.step++;
    this.Execute();
  }

  Execute(): void {
    const { step_cfg } = this;
    if (step_cfg === undefined) return;
    this.click_button.Stop();
    if (step_cfg.step_type === StepType.AutoOpenView) this.Continue();
    else if (step_cfg.step_type === StepType.ClickButton) this.click_button.Start();
    else if (step_cfg.step_type === StepType.LeaderDialog) this.Show({ leader: step_cfg.arrow_tip });
    else console.error('Unknown step type ', step_cfg.step_type);
  }

  Stop(): void {
    this.click_button.Stop();
    this.cur_guide = undefined;
    this.step_list = [];
    this.step_cfg = undefined;
    this.step = 0;
  }

  /** Also takes what the guide shows from the screen. */
  ForceStop(): void {
    this.Stop();
    this.Hide();
  }

  IsEndStep(): boolean {
    return this.step === this.step_list.length;
  }

  CurGuide(): GuideListRow | undefined {
    return this.cur_guide;
  }

  CurStepCfg(): GuideRow | undefined {
    return this.step_cfg;
  }

  /** A window was opened: by the current step's button, or with it; else the player goes another way. */
  OnViewRequested(viewKey: string): void {
    // A slow connection makes the player wait, not go another way.
    if (this.step_cfg === undefined || viewKey === ViewKey.Wait) return;
    const isNext = this.step_list[this.step]?.step_param_2 === viewKey;
    if (isNext || (this.step_cfg.step_param_2 === viewKey && this.click_button.isOnShow)) this.Continue();
    else if (this.step_cfg.step_param_2 !== viewKey) this.ForceStop();
    else this.Execute();
  }

  // ---- what the overlay shows

  SetGuideView(view: GuideView): void {
    this.guide_view = view;
    view.Flush(this.shown);
  }

  /** The overlay shows it as soon as it is there. */
  Show(shown: GuideShow): void {
    this.shown = shown;
    this.guide_view?.Flush(shown);
  }

  Hide(): void {
    this.shown = undefined;
    this.guide_view?.Flush(undefined);
  }

  /** The player has tapped what the overlay shows, or has read for long enough. */
  OnTap(): void {
    const { shown } = this;
    this.Hide();
    if (shown === undefined) return;
    if ('finger' in shown) this.click_button.OnClick();
    else this.Continue();
  }

  // ---- a new role's way: the letter, three boxes, the wheel

  IsNoviceGuideEnd(): boolean {
    return this.is_novice_end;
  }

  IsTaskGuideStart(): boolean {
    return this.is_novice_end;
  }

  /** Goes on with a new role's way when nothing but the main screen is open. */
  CheckNoviceGuide(): void {
    this.startAwaited();
    const boxes = BoxData.Inst().GetBoxInfo();
    const isKnown = boxes !== undefined && LetterData.Inst().LetterData !== undefined;
    const views = ViewManager.Inst();
    // Without the common packages its windows would fail and come again at once.
    if (this.is_novice_end || !isKnown || !views.commonPkgLoaded || !views.CurViewOnlyMain()) return;
    this.click_button.Check();
    const isBoxAtRest = boxAtRest.has(BoxData.Inst().GetBoxStatus());
    // A box at rest brings no piece any more: the answer was lost, and the player opens it again.
    const isBoxLost = this.step_cfg?.step_param_1 === 'BoxEquipButton' && isBoxAtRest;
    if (this.step > 0 && !isBoxLost) return;
    const stored = LocalStorageHelper.PrefsInt(LocalStorageHelper.NoviceGuideStepId());
    if (!LetterData.Inst().IsFetched()) {
      this.reach(GuideTypeToId.Letter);
      ViewManager.Inst().OpenViewByKey(Mod.Letter.View);
    } else if (boxes.openNum < guidedBoxes && stored < GuideTypeToId.Box_3) {
      if (!isBoxAtRest) return;
      const guideId = GuideTypeToId.Box_1 + boxes.openNum;
      this.reach(guideId);
      this.Start(guideId);
    } else {
      const next = (stored || GuideTypeToId.Box_3) + 1;
      if (next < GuideTypeToId.NoviceEnd) this.reach(next);
      else this.is_novice_end = true;
    }
  }

  private reach(guideId: GuideTypeToId): void {
    LocalStorageHelper.PrefsInt(LocalStorageHelper.NoviceGuideStepId(), guideId);
  }

  /** The next role has its own way to go. */
  Forget(): void {
    this.ForceStop();
    this.awaited = undefined;
    this.is_novice_end = false;
  }
}
