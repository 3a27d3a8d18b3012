import type { MountJihuoRow, MountResRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import { Item } from '#game/main/bag/Item';
import type { WornItem } from '#game/main/hub/hubSources';
import { CommGetData, CommGetType } from '#ui/dialogs/CommGetData';
import { CommonGetView } from '#ui/dialogs/CommonGetView';
import { ViewManager } from '#ui/ViewManager';
import { firstSkin, MountData } from './MountData';
import { GetMountDetail, gradeRow } from './mountList';
import { skinRow } from './mountSkins';

/** What stands for the mount or skin on show. */
export function GetAppearanceIdMount(): WornItem | undefined {
  const { appearance_id } = MountData.Inst();
  if (appearance_id >= firstSkin) {
    const skin = skinRow(appearance_id - firstSkin);
    return skin && { icon: skin.icon_id, quality: Item.GetColor(skin.jihuo_item_id) };
  }
  const mount = GetMountDetail(appearance_id)?.cur_g_cfg;
  return mount && { icon: mount.icon_id, quality: mount.color };
}

/** What an item unlocks: a mount, or a skin. */
export function CfgMountJiHuoItemLevel1(itemId: number): MountJihuoRow | MountResRow | undefined {
  const { mount_jihuo = [], mount_res = [] } = Cfg.CfgMountData ?? {};
  return (
    mount_jihuo.find(({ level, up_id }) => level === 1 && up_id === itemId) ??
    mount_res.find(({ jihuo_item_id }) => jihuo_item_id === itemId)
  );
}

/** The mount that an item unlocks. */
export function GetAwakeCfgByItemid(itemId: number): MountJihuoRow | undefined {
  return Cfg.CfgMountData?.mount_jihuo.find(({ up_id }) => up_id === itemId);
}

/** Presents the mount that the player has made of fragments. */
export function TryOpenFixGetMountAwake(itemId: number): void {
  const made = Cfg.CfgMountData?.hecheng.find(({ hecheng_item_id }) => hecheng_item_id === itemId);
  const row = made && gradeRow(made.mount_id, 1);
  if (row === undefined) return;
  const gain = new CommGetData(row.name, row.up_att, row.color, row.mount_res, CommGetType.Ride);
  ViewManager.Inst().OpenView(CommonGetView, gain);
}
