import { ROLE_SETTING_TYPE } from '#framework/enums/ROLE_SETTING_TYPE';
import { AudioManager } from '#game/audio/AudioManager';
import { RoleCtrl } from './RoleCtrl';
import { RoleData } from './RoleData';

/** What a setting changes at once. The others are read when they matter. */
export function applySetting(type: ROLE_SETTING_TYPE): void {
  const isOn = RoleData.Inst().GetRoleSystemSetInfo(type) === 0;
  const audio = AudioManager.Inst();
  if (type === ROLE_SETTING_TYPE.SettingMusic) {
    if (isOn) audio?.RePlayBg();
    else audio?.StopBg();
  } else if (type === ROLE_SETTING_TYPE.SettingAudio) {
    if (isOn) audio?.ReEffect();
    else audio?.StopEffect();
  }
}

/** Does nothing for a setting that the server has not told. */
export function changeSetting(type: ROLE_SETTING_TYPE, value: number): void {
  const setting = RoleData.Inst().ResultData.RoleSystemSetInfo?.systemSetList[type];
  if (setting === undefined) return;
  setting.systemSetParam = value;
  RoleCtrl.Inst().SendRoleSystemSetReq([setting]);
  applySetting(type);
}
