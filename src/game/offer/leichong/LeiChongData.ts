/*
 * Keeps no state: each call asks `hubTabs` anew, and the hub counts as open while it has at least
 * one entry.
 */
import { DataBase } from '#framework/DataBase';
import { ACTIVITY_ENTER_TYPE } from '#game/activity/ACTIVITY_ENTER_TYPE';
import type { ActivityEntry } from '#game/activity/ActivityRandData';
import { hubTabs } from '#game/activity/hub/hubTabs';

/** The hub of recharge offers. */
export class LeiChongData extends DataBase {
  GetOpenActivityList(): ActivityEntry[] {
    return hubTabs(ACTIVITY_ENTER_TYPE.LeiChong);
  }

  GetLeiChongIsOPen(): boolean {
    return this.GetOpenActivityList().length > 0;
  }
}
