/*
 * Turns the id of a mount, skin or item into what the player gets to see: an icon with its
 * quality, a mount's row, or the window that presents a gain. The rows are looked up anew at each
 * call, and when none fits the result is undefined or no window opens.
 */
import type { MountJihuoRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import { ItemColor } from '#framework/enums/ItemColor';
import { firstMountSkin } from '#game/battle/bodies/looks';
import { CommGetData, CommGetType } from '#game/dialogs/CommGetData';
import { CommonGetView } from '#game/dialogs/CommonGetView';
import type { WornItem } from '#game/main/hubSources';
import { ViewManager } from '#ui/ViewManager';
import { MountData } from './MountData';
import { GetMountDetail, gradeRow } from './mountList';
import { skinRow } from './mountSkins';

/** What stands for the mount or skin on show. */
export function GetAppearanceIdMount(): WornItem | undefined {
  const { appearance_id } = MountData.Inst();
  if (appearance_id >= firstMountSkin) {
    // Mounts and skins share one range of ids, with skins from firstMountSkin on, so the offset
    // must come off before the lookup: firstMountSkin + 2 is skin 2.
    const skin = skinRow(appearance_id - firstMountSkin);
    return skin && { icon: skin.icon_id, quality: ItemColor.Yellow };
  }
  const mount = GetMountDetail(appearance_id)?.cur_g_cfg;
  return mount && { icon: mount.icon_id, quality: mount.color };
}

/** The mount that an item unlocks. */
export function GetAwakeCfgByItemid(itemId: number): MountJihuoRow | undefined {
  return Cfg.CfgMountData?.mount_jihuo.find(({ up_id }) => up_id === itemId);
}

/** Presents the mount that the player has made of fragments. */
export function TryOpenFixGetMountAwake(itemId: number): void {
  const made = Cfg.CfgMountData?.hecheng.find(({ hecheng_item_id }) => hecheng_item_id === itemId);
  // Grade 0 is a mount still locked, so grade 1 is the first one to present.
  const row = made && gradeRow(made.mount_id, 1);
  if (row === undefined) return;
  const gain = new CommGetData(row.name, row.up_att, row.color, row.mount_res, CommGetType.Ride);
  ViewManager.Inst().OpenView(CommonGetView, gain);
}
