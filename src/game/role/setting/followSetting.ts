import type { ROLE_SETTING_TYPE } from '#framework/enums/ROLE_SETTING_TYPE';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import { RoleData } from '../RoleData';

const on = 0;
const off = 1;

export function showSetting(button: UIButton, type: ROLE_SETTING_TYPE): void {
  button.selected = RoleData.Inst().GetRoleSystemSetInfo(type) === on;
}

/** Ties a switch to one of the role's settings; one that the server has not told of stays as it is. */
export function followSetting(button: UIButton, setting: () => ROLE_SETTING_TYPE): void {
  button.on(UIEvent.Changed, () => {
    RoleData.Inst().ChangeRoleSystemSetInfo(setting(), button.selected ? on : off);
    showSetting(button, setting());
  });
}
