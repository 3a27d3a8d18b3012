import { ROLE_SETTING_TYPE } from '#framework/enums/ROLE_SETTING_TYPE';
import { ConstValue } from '#framework/helpers/ConstValue';
import { RoleData } from '#game/role/RoleData';
import { PackageData } from '#launch/PackageData';
import { environment } from '#platform/env/Environment';
import { UIComponent } from '#platform/ui/UIComponent';
import type { TouchPoint } from '#platform/ui/UIObject';

/** How a hit test tells that the touch ends. */
const touchEnd = 2;

/** Lies unseen over a button and lets the phone vibrate when a touch ends there; the touch goes on to the button. */
export class WxVibrate extends UIComponent {
  override hitTest(point: TouchPoint): null {
    if (point.type === touchEnd && super.hitTest(point) !== null && this.isWanted()) {
      environment().vibrate?.(PackageData.Inst().getWxVibrate());
    }
    return null;
  }

  private isWanted(): boolean {
    const isSpared = this.parent?.data?.includes(ConstValue.UIBaseUserData.WxVibrate) ?? false;
    return !isSpared && RoleData.Inst().GetRoleSystemSetInfo(ROLE_SETTING_TYPE.SettingVibrate) === 0;
  }
}
