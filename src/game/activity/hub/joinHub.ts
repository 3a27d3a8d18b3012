import type { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { RoleData } from '#game/role/RoleData';
import type { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityData } from '../ActivityData';
import { ActivityRandData } from '../ActivityRandData';

/** What an activity's data tell the hub that lists it. */
export interface HubActivity {
  readonly ResultData: object;
  /** Whether the player can take part now. */
  IsDailyGidtOpen(): boolean;
  GetRed(): number;
}

/**
 * Joins an activity to its hub: its page shows while it is open, with a red dot. Both follow its record, which is
 * also told to have changed when the activity closes or a period of it begins.
 */
export function joinHub(
  handles: HandleCollector,
  modKey: number,
  type: ACTIVITY_TYPE,
  activity: HubActivity,
): void {
  const { ResultData } = activity;
  const periodNow = () =>
    activity.IsDailyGidtOpen() ? ActivityData.Inst().GetStartStampTime(type) : undefined;
  let period: number | undefined;
  const follow = () => {
    if (periodNow() === period) return;
    period = periodNow();
    SMDTriggerNotify(ResultData);
  };
  ActivityRandData.Inst().Register(modKey, () => activity.IsDailyGidtOpen(), ResultData);
  handles.Add(RemindRegister.Create(modKey, ResultData, () => activity.GetRed()));
  handles.Add(SMDHandle.Create(ActivityData.Inst().ResuleData, follow, 'is_activity_status_change'));
  handles.Add(SMDHandle.Create(RoleData.Inst().ResultData, follow, 'roleLevel'));
}
