import { CommonStruct } from '#game/role/CommonStruct';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { UIText } from '#platform/ui/UIText';
import type { PB_RoleInfo } from '#proto';
import { UH } from '#ui/UH';

/** Who somebody in or before the guild is. */
export function showMember(
  { NameShow, AvatarShow }: { NameShow: UIText; AvatarShow: AvatarCell },
  role: PB_RoleInfo | null | undefined,
): void {
  const { name, headPicId, headChar, level } = CommonStruct.RoleInfoParam(role);
  UH.SetText(NameShow, name);
  AvatarShow.SetData({ headPicId, avatarUrl: headChar, level });
}
