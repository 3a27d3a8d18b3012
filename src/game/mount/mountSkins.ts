import type { AttChangeData } from '#config/helpers/AttrEntry';
import { Language } from '#config/Language';
import type { AttrAmount } from '#config/tables/cells';
import type { MountResRow, MountResUpRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { attrChanges } from '#game/angel/angelAttrs';
import { CfgItem } from '#game/bag/CfgItem';
import { Item } from '#game/bag/Item';
import { firstMountSkin } from '#game/battle/bodies/looks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { askOnce } from '#ui/popups/askOnce';
import { MOUNR_REQ_TYPE } from './MOUNR_REQ_TYPE';
import { MountCtrl } from './MountCtrl';
import { MountData } from './MountData';

const noSkin = -1;

export function skinRow(skin: number): MountResRow | undefined {
  return Cfg.CfgMountData?.mount_res.find(({ mount_skin_seq }) => mount_skin_seq === skin);
}

/** A skin's levels from the first to the last. */
function skinLevels(skin: number): MountResUpRow[] {
  return Cfg.CfgMountData?.mount_res_up.filter(({ mount_skin_seq }) => mount_skin_seq === skin) ?? [];
}

/** What a skin gives at a level. The first level's attributes stand with the skin itself. */
export function skinAttrs(skin: number, level: number): readonly AttrAmount[] {
  if (level === 1) return skinRow(skin)?.jihuo_att ?? [];
  return skinLevels(skin)[Math.max(0, level - 1)]?.jihuo_att ?? [];
}

/** The skins that the player may see. */
export function GetResList(): MountResRow[] {
  return Cfg.CfgMountData?.mount_res.filter(({ is_show }) => Boolean(is_show)) ?? [];
}

/** 0 while the player lacks the skin. */
export function GetResLevel(skin: number): number {
  return MountData.Inst().pifu_list[skin] ?? 0;
}

/** What is shown of the next level: of the first one the skin itself. */
function nextRow(skin: number, level: number): MountResRow | MountResUpRow | undefined {
  return level === 0 ? skinRow(skin) : skinLevels(skin)[level];
}

/** What raises a skin from a level, nothing at the last; one item activates it. */
export function stepCost(skin: number, level: number): CfgItem | undefined {
  const next = level >= skinLevels(skin).length ? undefined : nextRow(skin, level);
  if (next === undefined) return undefined;
  return 'up_item_id' in next
    ? new CfgItem(next.up_item_id, next.up_item_num)
    : new CfgItem(next.jihuo_item_id, 1);
}

export function GetResUpCost(skin: number): CfgItem | undefined {
  return stepCost(skin, GetResLevel(skin));
}

export function GetHuanHuaResUpRed(skin: number): number {
  const cost = GetResUpCost(skin);
  return Number(cost !== undefined && Item.GetNum(cost.item_id) >= cost.num);
}

export function GetAngelResAllRed(): number {
  if (!hooks.isFunctionOpen(Mod.Mount.View).isOpen) return 0;
  return Number(GetResList().some(({ mount_skin_seq }) => GetHuanHuaResUpRed(mount_skin_seq) > 0));
}

export function GetNextAppearanceAtt(skin: number): AttChangeData[] {
  const level = GetResLevel(skin);
  return attrChanges(skinAttrs(skin, level), nextRow(skin, level)?.jihuo_att);
}

/** Shows a skin in place of the mount. */
export function sendHuanHua(skin: number): void {
  const { tip2, tip3 } = Language.Angel;
  if (GetResLevel(skin) === 0) PublicPopupCtrl.Inst().Center(tip2);
  else if (!isShown(skin)) askForSkin(skin, () => isShown(skin), tip3);
}

/** Takes the skin off. */
export function cancelHuanHua(): void {
  askForSkin(noSkin, () => MountData.Inst().appearance_id < firstMountSkin, Language.Mount.HuanHuaTip);
}

export function isShown(skin: number): boolean {
  return MountData.Inst().appearance_id === firstMountSkin + skin;
}

function askForSkin(skin: number, isAnswered: () => boolean, text: string): void {
  askOnce(
    `mount skin ${skin}`,
    MountData.Inst().flush_info,
    isAnswered,
    () => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.SET_PIFU, skin),
    (isDone) => isDone && PublicPopupCtrl.Inst().Center(text),
  );
}
