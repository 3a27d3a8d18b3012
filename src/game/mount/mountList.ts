import type { AttChangeData } from '#config/helpers/AttrEntry';
import type { AttrAmount } from '#config/tables/cells';
import type { MountCfgRow, MountHechengRow, MountJihuoRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import type { DebrisItemRow } from '#config/tables/items';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { CfgItem } from '#game/bag/CfgItem';
import { Item } from '#game/bag/Item';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { MountData } from './MountData';

/** The items of mounts that are not on offer: they are shown nowhere. */
const MountShield: ReadonlySet<number> = new Set([40082, 40084, 40085]);

export function levelRow(mountId: number, level: number): MountCfgRow | undefined {
  return Cfg.CfgMountData?.mount_cfg.find((row) => row.mount_id === mountId && row.level === level);
}

export function gradeRow(mountId: number, grade: number): MountJihuoRow | undefined {
  return Cfg.CfgMountData?.mount_jihuo.find((row) => row.mount_id === mountId && row.level === grade);
}

/** The mount's own item, and the fragments that make one. */
export function GetHeChengCfg(mountId: number): MountHechengRow | undefined {
  return Cfg.CfgMountData?.hecheng.find((row) => row.mount_id === mountId);
}

/** A mount as it stands, with its rows of now and after the next step. */
export interface MountDetail {
  id: number;
  level: number;
  grade: number;
  cur_cfg: MountCfgRow | undefined;
  next_cfg: MountCfgRow | undefined;
  cur_g_cfg: MountJihuoRow;
  next_g_cfg: MountJihuoRow | undefined;
  /** What the next level takes. */
  levelCost: CfgItem;
  /** What unlocks or awakens the mount. */
  gradeCost: CfgItem;
  /** The fragments that make the mount's own item. */
  pieceCost: CfgItem;
  /** The bag has what the step takes. */
  level_red: boolean;
  awake_red: boolean;
  pice_red: boolean;
}

const isHeld = ({ item_id, num }: CfgItem) => Item.GetNum(item_id) >= num;

export function GetMountDetail(mountId: number): MountDetail | undefined {
  const { level, grade } = MountData.Inst().GetMountNetInfo(mountId) ?? {};
  if (level === undefined || grade === undefined) return undefined;
  const cur_cfg = levelRow(mountId, level);
  const next_cfg = levelRow(mountId, level + 1);
  // The first level costs what the second does.
  const costRow = cur_cfg ?? next_cfg;
  const cur_g_cfg = gradeRow(mountId, grade);
  const next_g_cfg = gradeRow(mountId, grade + 1);
  if (costRow === undefined || cur_g_cfg === undefined) return undefined;
  const levelCost = new CfgItem(costRow.up_item_id, costRow.up_item_num);
  const gradeCost = new CfgItem(cur_g_cfg.up_id, cur_g_cfg.up_num);
  const pieceCost = fragmentsOf(mountId);
  const isHeldBack =
    next_cfg !== undefined && CoreCrisisData.Inst().CheckIsCoreLimiting(CoreCrisisType.Mount, next_cfg.level);
  return {
    id: mountId,
    level,
    grade,
    cur_cfg,
    next_cfg,
    cur_g_cfg,
    next_g_cfg,
    levelCost,
    gradeCost,
    pieceCost,
    level_red: next_cfg !== undefined && isHeld(levelCost) && !isHeldBack,
    awake_red: next_g_cfg !== undefined && isHeld(gradeCost),
    pice_red: pieceCost.num > 0 && isHeld(pieceCost),
  };
}

function fragmentsOf(mountId: number): CfgItem {
  const id = GetHeChengCfg(mountId)?.hecheng_id ?? 0;
  return new CfgItem(id, Item.GetConfig<DebrisItemRow>(id)?.param_0 ?? 0);
}

/** A mount in a list. */
export interface MountRow {
  id: number;
  color: number;
  grade: number;
  /** What it brings home, and how much an hour. */
  explore_item_id: number;
  explore_num: number;
  main_red: boolean;
  awake_red: boolean;
}

/** The mounts that the player may see: the ridden one first, then those of higher grades. */
export function GetMainMountList(): MountRow[] {
  const data = MountData.Inst();
  const details = [...data.mount_info.keys()].flatMap((id) => GetMountDetail(id) ?? []);
  const order = ({ id }: MountDetail) => Number(!data.GetMountIsRideOn(id));
  return details
    .filter(({ cur_g_cfg }) => !MountShield.has(cur_g_cfg.up_id))
    .sort((a, b) => order(a) - order(b) || b.grade - a.grade || a.level - b.level)
    .map(({ id, level, grade, cur_g_cfg, next_g_cfg, level_red, pice_red, awake_red }) => ({
      id,
      color: cur_g_cfg.color,
      grade,
      explore_item_id: cur_g_cfg.explore_item_id || (next_g_cfg?.explore_item_id ?? 0),
      explore_num: cur_g_cfg.explore_item_num,
      main_red: pice_red || (grade > 0 && level_red),
      awake_red: awake_red && level === 0,
    }));
}

/** What the mount's level gives and will give; only one of them before the first level and at the last. */
export function GetMountLevelChange({ cur_cfg, next_cfg }: MountDetail): AttChangeData[] {
  if (cur_cfg === undefined) return changes(next_cfg?.up_att ?? []);
  return changes(cur_cfg.up_att, next_cfg?.up_att);
}

/** The same for its grade. */
export function GetMountGradeChange({ cur_g_cfg, next_g_cfg }: MountDetail): AttChangeData[] {
  if (next_g_cfg === undefined) return changes(cur_g_cfg.up_att);
  return next_g_cfg.up_att.map(({ type, add }, index) => {
    return { type, cur_num: cur_g_cfg.up_att[index]?.add ?? 0, next_num: add };
  });
}

function changes(current: readonly AttrAmount[], next: readonly AttrAmount[] = []): AttChangeData[] {
  return current.map(({ type, add }, index) => ({ type, cur_num: add, next_num: next[index]?.add ?? 0 }));
}

/** What such a step adds. */
export function gains(rows: readonly AttChangeData[]): AttrAmount[] {
  return rows.map(({ type, cur_num, next_num }) => {
    return { type, add: next_num > 0 ? next_num - cur_num : cur_num };
  });
}

export function GetTotalGrade(): number {
  return GetMainMountList().reduce((sum, { grade }) => sum + grade, 0);
}

export function GetRedNum(): number {
  if (!hooks.isFunctionOpen(Mod.Mount.View).isOpen) return 0;
  return Number(GetMainMountList().some(({ main_red, awake_red }) => main_red || awake_red));
}
