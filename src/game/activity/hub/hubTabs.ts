import type { ACTIVITY_ENTER_TYPE } from '../ACTIVITY_ENTER_TYPE';
import { type ActivityEntry, ActivityRandData } from '../ActivityRandData';
import { hubPage } from './hubPages';
import { LeiChongPanelRes } from './LeiChongPanelRes';

/** The name of an entry's page. */
export function pageName({ view_name, act_type }: ActivityEntry): string {
  return view_name || (LeiChongPanelRes[Number(act_type)] ?? '');
}

/** The tabs of a hub: the open entries of its list, in the table's order. */
export function hubTabs(list: ACTIVITY_ENTER_TYPE): ActivityEntry[] {
  return ActivityRandData.Inst()
    .GetActBtnList(list)
    .map((entry) => ({ ...entry, view_name: pageName(entry) }))
    .filter(({ view_name }) => hubPage(view_name) !== undefined);
}

/** The pages of activities that joined the hub, but not with a row in `hubPages`. */
export function forgottenPages(list: ACTIVITY_ENTER_TYPE): string[] {
  const activities = ActivityRandData.Inst();
  return activities
    .GetRandList(list)
    .filter(({ row }) => activities.GetOriginList(Number(row.mod_key)) !== undefined)
    .map(({ row }) => pageName(row))
    .filter((name) => hubPage(name) === undefined);
}
