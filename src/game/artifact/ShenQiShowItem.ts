/*
 * Draws one cell of the draw wheel from its configuration row: a backing by colour, a picture by
 * type and a glow from orange upwards.
 */
import type { ShenQiTurntableRow } from '#config/tables/collections';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { ItemColor } from '#framework/enums/ItemColor';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { WheelCell } from './ShenQiConfig';

const glow = 4169058;

/** A cell of the draw wheel. */
export class ShenQiShowItem extends BaseItem<ShenQiTurntableRow> {
  override viewNode = {
    QuaIcon: child<UILoader>(),
    Icon: child<UILoader>(),
    UIEffectShow: child<UIEffectShow>(),
  };

  override SetData(cell: ShenQiTurntableRow): void {
    super.SetData(cell);
    const { QuaIcon, Icon, UIEffectShow } = this.viewNode;
    const isArtifact = cell.type === WheelCell.Artifact;
    UH.SpriteName(QuaIcon, 'ShenQi', `PinZhiDi${cell.color}`);
    // The type decides which set of icons the number is looked up in.
    UH.SetIcon(Icon, cell.icon, isArtifact ? ICON_TYPE.ShenQi : ICON_TYPE.ITEM);
    // Stopped for every row, because an item that is given a new row would otherwise keep the glow
    // of an orange cell under a lesser one.
    UIEffectShow.StopEff(glow);
    if (cell.color >= ItemColor.Orange) UIEffectShow.PlayEff(glow);
  }
}
