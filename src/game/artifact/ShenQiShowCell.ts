/*
 * Draws one artifact with its quality, picture, level, name, worn mark and red dot. The wheel row
 * serves only to give the artifact's id in pram; the details come from the configuration row for
 * its present level. The wearing page passes isAlone for its featured artifact, which hides the
 * info group and the red dot.
 */
import type { ShenQiTurntableRow } from '#config/tables/collections';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { levelText, nextStep, presentRow } from './artifacts';
import { ShenQiData } from './ShenQiData';

/** An artifact with its level; alone it shows its picture only. */
export class ShenQiShowCell extends BaseItem<ShenQiTurntableRow> {
  override viewNode = {
    QuaIcon: child<UILoader>(),
    Icon: child<UILoader>(),
    LevelShow: child<UIText>(),
    NameShow: child<UIText>(),
    GpInfo: child<UIObject>(),
    WearingShow: child<UIObject>(),
    RedPointShow: child<RedPoint>(),
  };

  override SetData(cell: ShenQiTurntableRow, isAlone = false): void {
    super.SetData(cell);
    const { QuaIcon, Icon, LevelShow, NameShow, GpInfo, WearingShow, RedPointShow } = this.viewNode;
    const data = ShenQiData.Inst();
    const row = presentRow(cell.pram);
    // Set in both directions and before the early return, so a cell without a row shows nothing
    // left over from an earlier one.
    for (const part of [QuaIcon, Icon]) part.visible = row !== undefined;
    GpInfo.visible = !isAlone && row !== undefined;
    WearingShow.visible = data.GetShenQiIsWearing(cell.pram);
    // At the highest level nextStep gives undefined, which counts as no dot.
    RedPointShow.SetNum(!isAlone && nextStep(cell.pram)?.isCovered === true);
    if (row === undefined) return;
    UH.SpriteName(QuaIcon, 'CommonAtlas', `PinZhi${row.quality}`);
    UH.SetIcon(Icon, row.icon, ICON_TYPE.ShenQi);
    UH.SetText(LevelShow, levelText(data.GetShenQiInfoById(cell.pram).level));
    UH.SetText(NameShow, row.name);
  }
}
