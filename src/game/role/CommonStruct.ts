import { DataHelper } from '#config/helpers/DataHelper';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_Appearance, PB_RoleInfo } from '#proto';

/** What a character wears: ids of costumes, mount and angel from the server, of their resources in a drawer's record. */
export class TYPE_APPEARANCE {
  @smartdata surfaceWeapon: number | undefined;
  @smartdata surfaceShield: number | undefined;
  @smartdata surfaceHead: number | undefined;
  @smartdata surfaceMount: number | undefined;
  @smartdata surfaceBody: number | undefined;
  @smartdata surfaceAngel: number | undefined;
}

/** A role's identity, its texts decoded. */
export class RoleInfo {
  roleId = 0;
  name = '';
  level = 0;
  cap = 0;
  headPicId = 0;
  /** The worn title's item id, 0 for none. */
  titleId = 0;
  guildName = '';
  /** The number of a head picture, or the address of an avatar. */
  headChar = '';
  isFirstRename = false;
}

type Source<T> = { readonly [Field in keyof T]?: T[Field] | null };

export const CommonStruct = {
  /** Without a source the record stays as it is. */
  AppearanceParam(
    source?: Source<PB_Appearance> | Source<TYPE_APPEARANCE> | null,
    record = CreateSMD(TYPE_APPEARANCE),
  ): TYPE_APPEARANCE {
    if (!source) return record;
    record.surfaceWeapon = source.surfaceWeapon ?? 0;
    record.surfaceShield = source.surfaceShield ?? 0;
    record.surfaceHead = source.surfaceHead ?? 0;
    record.surfaceMount = source.surfaceMount ?? 0;
    record.surfaceBody = source.surfaceBody ?? 0;
    record.surfaceAngel = source.surfaceAngel ?? -1;
    return record;
  },

  RoleInfoParam(source?: Source<PB_RoleInfo> | null): RoleInfo {
    const info = new RoleInfo();
    if (!source) return info;
    info.roleId = source.roleId ?? 0;
    info.name = DataHelper.BytesToString(source.name);
    info.level = source.level ?? 0;
    info.cap = Number(source.cap ?? 0);
    info.headPicId = source.headPicId ?? 0;
    info.titleId = source.titleId ?? 0;
    info.guildName = DataHelper.BytesToString(source.guildName);
    info.headChar = DataHelper.BytesToString(source.headChar);
    info.isFirstRename = source.isFirstRename ?? false;
    return info;
  },
};
