/*
 * Shows what a tool's next level brings and costs, and asks the server for that level. The base
 * class redraws it when the tool info changes, and this class adds the bag as a second trigger.
 * `showCost` decides whether the button can be pressed, and `OnClickUp` then checks the grade's
 * level cap before anything is sent.
 */
import { Language } from '#config/Language';
import { COLORS } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';
import { FishToolUpPanel, isAtLevelCap, isLastGrade, type ToolState, toolNodes } from './FishToolUpPanel';

const outlineWidth = 2;

/** Raises a tool level by level, up to what its grade allows. */
export class FishToolUpLevelPanel extends FishToolUpPanel {
  protected override viewNode = {
    ...toolNodes(),
    CostIcon: child<UILoader>(),
    CostNum: child<UIText>(),
    LbTips: child<UIText>(),
    gp_grade: child<UIObject>(),
  };

  override InitPanelData(): void {
    super.InitPanelData();
    // The cost colours and the button depend on item counts, which can change while the tool info
    // stays the same.
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.InitPanel(), 'OtherChange');
  }

  override OnVisible(): void {
    // Clears a success effect left from an earlier visit before the page is seen again.
    this.stopSuccess();
  }

  protected override show({ seq, level, levelRow }: ToolState): void {
    const { LbTips, gp_tip, gp_grade } = this.viewNode;
    // Both nodes are hidden before the row is checked, so they are hidden even for a tool without
    // a level row.
    gp_tip.visible = false;
    gp_grade.visible = false;
    if (levelRow === undefined) return;
    const { item_type, up_item } = levelRow;
    // At `max_level` no further row is looked up, and the second entry becomes 'max' with the type
    // of the current row.
    const next = level === this.limits.max_level ? undefined : FishData.Inst().CfgUpgradInfo(seq, level + 1);
    UH.SetText(LbTips, FishData.Inst().GetArrTipByType(item_type));
    this.showAttrs([
      { index: 1, data: levelRow },
      next === undefined ? { index: 2, data: 'max', type: item_type } : { index: 2, data: next },
    ]);
    if (up_item[0] !== undefined) this.showCost(up_item[0]);
  }

  private showCost({ item_id, num }: { item_id: number; num: number }): void {
    const { CostIcon, CostNum, BtnUp } = this.viewNode;
    // Exactly enough is enough: for a cost of 5, owning 5 gives white text and a live button,
    // owning 4 gives red text and a grey one.
    const isEnough = Item.GetNum(item_id) >= num;
    UH.SetIcon(CostIcon, Item.GetIconId(item_id), ICON_TYPE.ITEM);
    UH.SetText(CostNum, num, isEnough ? COLORS.White : COLORS.Red1);
    CostNum.outline = { color: isEnough ? COLORS.Black : COLORS.Red2, width: outlineWidth };
    BtnUp.greyed = !isEnough;
    BtnUp.touchable = isEnough;
  }

  protected override OnClickUp(tool: ToolState): void {
    const { UpLevelFail, UpLevelSucc, MaxLevel } = Language.Fish.FishToolUp;
    const { seq, level, grade } = tool;
    // At the cap a higher grade is needed first: a tool in grade 2 is told about grade 3, unless
    // no further grade exists, when it gets the `MaxLevel` text.
    if (isAtLevelCap(tool)) {
      PublicPopupCtrl.Inst().Center(isLastGrade(tool) ? MaxLevel : Format(UpLevelFail, grade + 1));
      return;
    }
    const record = FishData.Inst().ResultData;
    // Compares the live record with the level at the click, so going from 7 to 8 counts as raised.
    const isRaised = () => (record.WaBaoToolInfo.toolLevel[seq] ?? 0) > level;
    const send = () => FishCtrl.Inst().SendWaBaoReqToolUpLevel(seq);
    askOnce(`digging tool level ${seq}`, record, isRaised, send, (isDone) => {
      if (!isDone) return;
      PublicPopupCtrl.Inst().Center(UpLevelSucc);
      // The view may have been disposed while the answer was on its way.
      if (!this.view.isDisposed) this.playSuccess();
    });
  }
}
