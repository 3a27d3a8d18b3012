import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { GetHeChengCfg, type MountRow } from './mountList';

/** A mount's picture in a frame of its quality. */
export function showMount(frame: UILoader, icon: UILoader, id: number, color: number): void {
  UH.SpriteName(frame, 'CommonAtlas', `PinZhi${color}`);
  UH.SetIcon(icon, Item.GetIconId(GetHeChengCfg(id)?.hecheng_item_id ?? 0), ICON_TYPE.ITEM);
}

/** A mount in a list, under a lock until it is unlocked. Its dot tells of an awakening. */
export class MountShowCell extends BaseItemGB<MountRow> {
  override viewNode = {
    QuaIcon: child<UILoader>(),
    Icon: child<UILoader>(),
    ImgLock: child<UIObject>(),
    RedPoint: child<RedPoint>(),
  };

  override SetData(row: MountRow): void {
    super.SetData(row);
    const { QuaIcon, Icon, ImgLock, RedPoint } = this.viewNode;
    showMount(QuaIcon, Icon, row.id, row.color);
    ImgLock.visible = row.grade === 0;
    RedPoint.SetNum(this.hasDot(row));
  }

  protected hasDot({ awake_red }: MountRow): boolean {
    return awake_red;
  }
}

/** Here the dot tells of everything that can be done for the mount. */
export class MountShowCellMain extends MountShowCell {
  protected override hasDot({ main_red, awake_red }: MountRow): boolean {
    return main_red || awake_red;
  }
}
