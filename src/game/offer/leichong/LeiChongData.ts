import { DataBase } from '#framework/DataBase';
import { ACTIVITY_ENTER_TYPE } from '#game/role/activity/ACTIVITY_ENTER_TYPE';
import type { ActivityEntry } from '#game/role/activity/ActivityRandData';
import { hubTabs } from '../hub/hubTabs';

/** The hub of recharge offers. */
export class LeiChongData extends DataBase {
  GetOpenActivityList(): ActivityEntry[] {
    return hubTabs(ACTIVITY_ENTER_TYPE.LeiChong);
  }

  GetLeiChongIsOPen(): boolean {
    return this.GetOpenActivityList().length > 0;
  }
}
