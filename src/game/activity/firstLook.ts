import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import type { ACTIVITY_TYPE } from './ACTIVITY_TYPE';
import { ActivityData } from './ActivityData';
import { ActivityRandData } from './ActivityRandData';

/** Whether the player has not looked at the activity since its present period began: its red dot shows until then. */
export function isNewPeriod(type: ACTIVITY_TYPE): boolean {
  return ActivityData.Inst().GetStartStampTime(type) !== ActivityRandData.Inst().GetRemind(type);
}

/** The player looks at the activity now; who counts red dots by its record counts again. */
export function markPeriodSeen(type: ACTIVITY_TYPE, record: object): void {
  if (!isNewPeriod(type)) return;
  ActivityRandData.Inst().SetRemind(type, ActivityData.Inst().GetStartStampTime(type));
  SMDTriggerNotify(record);
}
