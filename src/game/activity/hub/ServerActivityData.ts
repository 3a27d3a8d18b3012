import { DataBase } from '#framework/DataBase';
import { ACTIVITY_ENTER_TYPE } from '../ACTIVITY_ENTER_TYPE';
import type { ActivityEntry } from '../ActivityRandData';
import { hubTabs } from './hubTabs';

export class ServerActivityData extends DataBase {
  GetOpenActivityList(): ActivityEntry[] {
    return hubTabs(ACTIVITY_ENTER_TYPE.DAILY);
  }

  GetServerIsOPen(): boolean {
    return this.GetOpenActivityList().length > 0;
  }
}
