import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { ItemColor } from '#framework/enums/ItemColor';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { Item } from '#game/bag/Item';
import { firstMountSkin, GetCFGFashionClothesId } from '#game/battle/bodies/looks';
import type { PB_SCGetOtherRoleRet, PB_SCOtherPet } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { RoleData } from '../RoleData';
import { roleSources } from '../roleSources';
import type { OTHER_ROLE_REQ_TYPE } from './OTHER_ROLE_REQ_TYPE';

/** Whom the comparison is about. */
export enum CompareTab {
  Role = 0,
  Pet = 1,
}

/** A line of the comparison; nothing is a gap between two groups. */
export type CompareRow = { type: BATTLE_ATTR; my_num: number; other_num: number } | null;

/** The worn mount's picture; without a mount the id is -1. */
export interface MountBadge {
  id: number;
  color: number;
}

const noMount: MountBadge = { id: -1, color: 0 };
/** The attributes before which a group begins. */
const groupStarts: ReadonlySet<BATTLE_ATTR> = new Set([
  BATTLE_ATTR.TRUE_DAMAGE,
  BATTLE_ATTR.VAMPIRIC_IMMUNITY,
]);

export class OtherRoleResuleData {
  /** Grows when another record is to be shown in the open window. */
  @smartdata is_change = 0;
}

/** The player whom the information window is about. */
export class OtherRoleData extends DataBase {
  readonly ResultData = CreateSMD(OtherRoleResuleData);
  /** Where the last request came from, with the value that was shown there. */
  type_data: { type: OTHER_ROLE_REQ_TYPE | undefined; value: number | undefined } | undefined;
  private other_role_info: PB_SCGetOtherRoleRet | undefined;

  SetTypeData(type: OTHER_ROLE_REQ_TYPE | undefined, value: number | undefined): void {
    this.type_data = { type, value };
  }

  SetOtherRoleRet(answer: PB_SCGetOtherRoleRet): void {
    this.other_role_info = answer;
    if (ViewManager.Inst().IsOpen('OrterRoleInfoView')) {
      this.ResultData.is_change++;
    } else {
      ViewManager.Inst().OpenView('OrterRoleInfoView');
    }
  }

  GetOtherRoleRet(): PB_SCGetOtherRoleRet | undefined {
    return this.other_role_info;
  }

  /** The other's pet in battle. */
  GetOtherPet(): PB_SCOtherPet | undefined {
    return this.other_role_info?.petList.find(({ petId }) => petId > 0);
  }

  IsOtherPetEmbattle(): boolean {
    return this.GetOtherPet() !== undefined;
  }

  /** The attributes of both players, or of their pets, side by side. */
  GetAttrInfo(tab: CompareTab): CompareRow[] {
    const own = tab === CompareTab.Role ? RoleData.Inst().BaseAttribute : roleSources.embattledPet()?.attrs;
    const other =
      tab === CompareTab.Role ? this.other_role_info?.roleAttrList : this.GetOtherPet()?.petAttrList;
    const rows: CompareRow[] = [];
    for (let type = BATTLE_ATTR.HP; type <= BATTLE_ATTR.STUN_IMMUNITY; type++) {
      if (groupStarts.has(type)) rows.push(null);
      rows.push({ type, my_num: own?.get(type) ?? 0, other_num: other?.[type]?.attrValue ?? 0 });
    }
    return rows;
  }

  GetMountInfo(): MountBadge {
    const id = this.other_role_info?.appearance?.surfaceMount ?? noMount.id;
    const { mount_res = [], mount_jihuo = [] } = Cfg.CfgMountData ?? {};
    if (id >= firstMountSkin) {
      const skin = mount_res.find(({ mount_skin_seq }) => mount_skin_seq === id - firstMountSkin);
      return skin ? { id: skin.icon_id, color: Item.GetColor(skin.jihuo_item_id) } : noMount;
    }
    const mount = mount_jihuo.find(({ mount_id }) => mount_id === id);
    return mount ? { id: mount.icon_id, color: mount.color } : noMount;
  }

  /** The best quality among the costume pieces; the usual clothes count as blue. */
  GetShiZhuangLevel(): number {
    const { surfaceBody, surfaceHead, surfaceShield, surfaceWeapon } = this.other_role_info?.appearance ?? {};
    const qualities = [surfaceBody, surfaceHead, surfaceShield, surfaceWeapon].map((id) =>
      Item.GetQuality(GetCFGFashionClothesId(id ?? 0)?.clothes_item ?? 0),
    );
    return Math.max(ItemColor.Blue, ...qualities);
  }

  override onSwitch(): void {
    this.type_data = undefined;
    this.other_role_info = undefined;
  }
}
