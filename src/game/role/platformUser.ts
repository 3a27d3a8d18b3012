import { resources } from '#platform/assets/Resources';
import { ResPath } from '#ui/ResPath';
import { RoleCtrl } from './RoleCtrl';
import { RoleData } from './RoleData';

/** The player as a mini-game platform knows them. */
export interface PlatformUser {
  nickName: string;
  avatarUrl: string;
}

/** The role, and what the platform calls the player, for which the server was last asked to take it over. */
let told = '';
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
    role.ResultData.val++;
  });
}

/** Asked once only, since the server may change or refuse it. A name that the player has chosen stays. */
function takeOverUser(role: RoleData): void {
  const { wx_User: user, ResultData } = role;
  const { roleId, name, headChar, isFirstRename } = ResultData.roleinfo;
  if (user === undefined || roleId === 0 || role.IsCustomRoleHeadPic()) return;
  const { nickName, avatarUrl } = user;
  const nextName = isFirstRename ? nickName : name;
  const offer = JSON.stringify([roleId, nickName, avatarUrl]);
  if (told === offer || (name === nextName && headChar === avatarUrl)) return;
  told = offer;
  RoleCtrl.Inst().SendOutUserInfo(nextName, avatarUrl);
  ResultData.roleinfo.name = nextName;
  ResultData.roleinfo.headChar = avatarUrl;
}
