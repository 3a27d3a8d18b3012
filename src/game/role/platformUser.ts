import { resources } from '#platform/assets/Resources';
import { ResPath } from '#ui/ResPath';
import { RoleCtrl } from './RoleCtrl';
import { RoleData } from './RoleData';

/** The player as a mini-game platform knows them. */
export interface PlatformUser {
  nickName: string;
  avatarUrl: string;
}

/** The record and the role for which the server was last asked to take over the platform's names. */
let told: { user: PlatformUser; roleId: number } | undefined;
/** The avatar that is shown or on its way; an answer for another one comes too late. */
let shownAddress = '';

/** Takes over the platform's name and avatar, and gets the picture of the role's avatar. */
export function checkAvatar(): void {
  const role = RoleData.Inst();
  takeOverUser(role);
  const address = role.IsCustomRoleHeadPic() ? '' : role.GetRoleHeadUrl();
  if (address === shownAddress && role.avatar_out_texture !== undefined) return;
  shownAddress = address;
  if (role.avatar_out_texture) resources.decRef(role.avatar_out_texture);
  role.avatar_out_texture = 0;
  if (address === '') return;
  resources.loadRemotePicture(ResPath.WxAvatar(address), (_error, picture) => {
    if (picture === null) return;
    if (address !== shownAddress) {
      resources.decRef(picture);
      return;
    }
    role.avatar_out_texture = picture;
    role.ResultData.val = !role.ResultData.val;
  });
}

/** Asked once only: the server may change or refuse the name, and the player may have paid for another one. */
function takeOverUser(role: RoleData): void {
  const { wx_User: user, ResultData } = role;
  const { roleId, name, headChar } = ResultData.roleinfo;
  if (user === undefined || roleId === 0 || role.IsCustomRoleHeadPic()) return;
  if (told?.user === user && told.roleId === roleId) return;
  if (name === user.nickName && headChar === user.avatarUrl) return;
  told = { user, roleId };
  RoleCtrl.Inst().SendOutUserInfo(user.nickName, user.avatarUrl);
  ResultData.roleinfo.name = user.nickName;
  ResultData.roleinfo.headChar = user.avatarUrl;
}
