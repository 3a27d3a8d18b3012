import { Language } from '#config/Language';
import type { OrbAdvanceRow, OrbUpgradeRow } from '#config/tables/collections';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { QualityColor, QualityColorOL } from '#framework/enums/QualityColor';
import { Format } from '#framework/helpers/Format';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { Currency } from '#game/widgets/Currency';
import type { ItemCellFishEquip } from '#game/widgets/ItemCellFishEquip';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { FishData, ToolRed } from '../FishData';
import type { ToolAttrRow } from './FishToolUpViewAttrItem';

const successEffect = 4164134;
const outlineWidth = 2;

/** A tool as the server last told it, with its rows. */
export interface ToolState {
  seq: number;
  level: number;
  grade: number;
  /** How far the condition of the next grade is met. */
  progress: number;
  levelRow: OrbUpgradeRow | undefined;
  gradeRow: OrbAdvanceRow | undefined;
}

export const toolNodes = () => ({
  CurrencyShow1: child<Currency>(),
  CurrencyShow2: child<Currency>(),
  CellShow: child<ItemCellFishEquip>(),
  NameShow: child<UIText>(),
  LevelShow: child<UIText>(),
  AttrList: child<UIList>(),
  BtnUp: child<CommonButtonBuy>(),
  max: child<UIObject>(),
  gp_tip: child<UIObject>(),
  redPoint: child<RedPoint>(),
  redPoint2: child<RedPoint>(),
});

/** A page on which the tool that was chosen on the digging screen is raised. */
export abstract class FishToolUpPanel extends BasePanel {
  protected abstract override viewNode: ReturnType<typeof toolNodes>;

  override InitPanelData(): void {
    const { CurrencyShow1, CurrencyShow2, BtnUp } = this.viewNode;
    const data = FishData.Inst();
    CurrencyShow1.SetCurrencyId(CommonId.Diamond);
    CurrencyShow2.SetCurrencyId(data.CfgOtherUpItemId(), true);
    for (const currency of [CurrencyShow1, CurrencyShow2]) currency.BtnAddShow(false);
    BtnUp.onClick(() => this.OnClickUp(this.tool));
    this.AddSmartDataCare(data.ResultData, () => this.InitPanel(), 'WaBaoToolInfo');
  }

  override InitPanel(): void {
    const { tool } = this;
    if (tool.levelRow !== undefined) this.showTool(tool, tool.levelRow);
    const code = FishData.Inst().GetWabaoToolUpRedPointByItemSeq(tool.seq);
    this.viewNode.redPoint.SetNum(code === ToolRed.Level);
    this.viewNode.redPoint2.SetNum(code === ToolRed.Grade);
    this.show(tool);
  }

  protected abstract show(tool: ToolState): void;
  protected abstract OnClickUp(tool: ToolState): void;

  protected get tool(): ToolState {
    const data = FishData.Inst();
    const { toolLevel, toolGrade, conditionNum } = data.ResultData.WaBaoToolInfo;
    const seq = data.FishViewInfo.itemSeq;
    const level = toolLevel[seq] ?? 1;
    const grade = toolGrade[seq] ?? 0;
    return {
      seq,
      level,
      grade,
      progress: conditionNum[seq] ?? 0,
      levelRow: data.CfgUpgradInfo(seq, level),
      gradeRow: data.CfgAdvanceInfo(seq, grade),
    };
  }

  /** The highest level and grade. */
  protected get limits(): { max_level: number; max_advance: number } {
    return Cfg.CfgOrbData?.other[0] ?? { max_level: 0, max_advance: 0 };
  }

  private showTool({ level, grade }: ToolState, row: OrbUpgradeRow): void {
    const { NameShow, LevelShow, CellShow } = this.viewNode;
    UH.SetText(NameShow, row.item_name, QualityColor[row.item_color]);
    NameShow.outline = { color: QualityColorOL[row.item_color] ?? 0, width: outlineWidth };
    UH.SetText(LevelShow, Format(Language.Fish.FishToolUp.LevelShow, grade, level));
    CellShow.SetData(row);
    CellShow.LevelShow(false);
  }

  protected showAttrs(rows: readonly ToolAttrRow[]): void {
    this.viewNode.AttrList.SetData(rows);
    this.viewNode.max.visible = rows.some(({ data }) => data === 'max');
  }

  protected playSuccess(): void {
    this.stopSuccess();
    this.viewNode.CellShow.effShow(true, successEffect);
  }

  protected stopSuccess(): void {
    this.viewNode.CellShow.effShow(false, successEffect);
  }
}

/** The tool is in its last grade. */
export function isLastGrade({ seq, grade }: Pick<ToolState, 'seq' | 'grade'>): boolean {
  return FishData.Inst().CfgAdvanceInfo(seq, grade + 1) === undefined;
}

/** The tool can't be levelled further in its grade. */
export function isAtLevelCap({ level, gradeRow }: Pick<ToolState, 'level' | 'gradeRow'>): boolean {
  return gradeRow !== undefined && level >= gradeRow.advance_need;
}
