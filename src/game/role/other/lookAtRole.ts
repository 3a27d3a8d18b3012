import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { OTHER_ROLE_REQ_TYPE } from './OTHER_ROLE_REQ_TYPE';
import { OtherRoleCtrl } from './OtherRoleCtrl';

/** A tap on somebody's head tells who it is; robots have nothing to tell. `value` is what the source ranks by. */
export function lookAtRole(roleId: number, source?: OTHER_ROLE_REQ_TYPE, value?: number): void {
  if (DataHelper.IsRobot(roleId)) PublicPopupCtrl.Inst().Center(Language.Arena.tip2);
  else OtherRoleCtrl.Inst().SendGetOtherRoleInfo(source, value, roleId);
}
