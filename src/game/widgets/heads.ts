import { DataHelper } from '#config/helpers/DataHelper';
import { RoleData } from '#game/role/RoleData';
import type { PB_RoleInfo } from '#proto';
import type { AvatarData } from './AvatarCell';

type Role = PB_RoleInfo | null | undefined;

/** What an `AvatarCell` shows of a role. */
export const headOf = (role: Role): AvatarData => ({
  headPicId: role?.headPicId,
  avatarUrl: DataHelper.BytesToString(role?.headChar),
});

export const headWithLevel = (role: Role): AvatarData => ({ ...headOf(role), level: role?.level ?? 0 });

/** The player's own head, with the level. */
export function ownHead(): AvatarData {
  const role = RoleData.Inst();
  return { headPicId: role.GetRoleHeadPic(), avatarUrl: role.GetRoleHeadUrl(), level: role.GetRoleLevel() };
}
