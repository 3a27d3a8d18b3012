/*
 * Compares a tool's present grade with the next one and asks the server to raise it. `show`
 * redraws from the `ToolState` that the base class builds, while `OnClickUp` sends the request and
 * reports success through `askOnce`. The outcome is read from `ResultData`, not assumed when the
 * request is sent.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIText } from '#platform/ui/UIText';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';
import { FishToolUpPanel, isAtLevelCap, isLastGrade, type ToolState, toolNodes } from './FishToolUpPanel';

/** Raises a tool's grade, which lets its level rise further. */
export class FishToolUpGradePanel extends FishToolUpPanel {
  protected override viewNode = { ...toolNodes(), gp_tip: child<UIText>(), TaskShow: child<UIText>() };

  override OnUnVisible(): void {
    // Ends the success effect when the page is hidden, so it isn't still on when the page returns.
    this.stopSuccess();
  }

  protected override show(tool: ToolState): void {
    const { seq, grade, progress, gradeRow } = tool;
    if (gradeRow === undefined) return;
    const { item_type, condition, param } = gradeRow;
    const { max_advance } = this.limits;
    // At the highest grade there is no next row. The 'max' entry then has to bring its own `type`,
    // because it has no row to read one from.
    const next = grade === max_advance ? undefined : FishData.Inst().CfgAdvanceInfo(seq, grade + 1);
    this.showAttrs([
      { index: 1, data: gradeRow },
      next === undefined ? { index: 2, data: 'max', type: item_type } : { index: 2, data: next },
    ]);
    const { gp_tip, TaskShow } = this.viewNode;
    const { ConditionShow, TaskUpNo } = Language.Fish.FishToolUp;
    // With `advance_need` 20, a tool at level 19 shows `gp_tip`; at level 20 it shows the
    // condition and its progress, such as 3/5.
    const isReady = isAtLevelCap(tool);
    gp_tip.visible = !isReady;
    TaskShow.visible = isReady;
    UH.SetText(gp_tip, TaskUpNo);
    UH.SetText(TaskShow, `${Format(ConditionShow[condition] ?? '', param)}：${progress}/${param}`);
  }

  protected override OnClickUp(tool: ToolState): void {
    const { seq, grade } = tool;
    if (isLastGrade(tool)) {
      PublicPopupCtrl.Inst().Center(Language.Fish.FishToolUp.MaxLevel);
      return;
    }
    const record = FishData.Inst().ResultData;
    // `grade` is the value at the click, while `record` is read anew at each call: from grade 2
    // this turns true at 3.
    const isRaised = () => (record.WaBaoToolInfo.toolGrade[seq] ?? 0) > grade;
    const send = () => FishCtrl.Inst().SendWaBaoReqToolUpGrade(seq);
    askOnce(`digging tool grade ${seq}`, record, isRaised, send, (isDone) => {
      if (!isDone) return;
      PublicPopupCtrl.Inst().Center(Language.Fish.FishToolUp.UpGradeSucc);
      // The answer can come after the page is gone; the message still shows, but the effect needs
      // a living node.
      if (!this.view.isDisposed) this.playSuccess();
    });
  }
}
