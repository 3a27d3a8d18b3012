import { DataHelper } from '#config/helpers/DataHelper';
import type { AvatarData } from '#game/widgets/AvatarCell';
import type { PB_RoleInfo } from '#proto';

/** What a head cell shows of a role. */
export function headOf(role: PB_RoleInfo | null | undefined): AvatarData {
  const { headPicId = 0, level = 0, headChar } = role ?? {};
  return { headPicId, level, avatarUrl: DataHelper.BytesToString(headChar) };
}
