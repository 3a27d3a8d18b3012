import { ModManger } from '#framework/mod/ModManger';
import { ACTIVITY_ENTER_TYPE } from '#game/activity/ACTIVITY_ENTER_TYPE';
import { type ActivityEntry, ActivityRandData } from '#game/activity/ActivityRandData';
import { hubPage } from '#game/activity/hub/hubPages';
import { hubTabs, pageName } from '#game/activity/hub/hubTabs';
import { ViewManager } from '#ui/ViewManager';
import { type ViewClass, viewRegistry } from '#ui/ViewRegistry';
import { windowParams } from './windowParams';

const hubs = [ACTIVITY_ENTER_TYPE.DAILY, ACTIVITY_ENTER_TYPE.MORE, ACTIVITY_ENTER_TYPE.LeiChong];

/**
 * Opens a window by its key, or by the module key or the name of one of its pages. Answers the window's key,
 * nothing when there is none.
 */
export function openAny(name: string): string | undefined {
  const views = ViewManager.Inst();
  if (viewRegistry.has(name)) {
    const param = windowParams[name]?.();
    if (!views.IsOpened(name)) views.OpenView(name, param, true);
    return name;
  }
  const page = entryOf(name);
  const modKey = Number(page?.mod_key ?? name);
  const { key } = ModManger.Inst().ParseKey(modKey);
  const view = ModManger.Inst().GetView(key) as ViewClass | undefined;
  if (view === undefined) return undefined;
  windowParams[view.name]?.();
  if (page !== undefined && !(hubPage(name) && ActivityRandData.Inst().IsRandOpen(page))) return undefined;
  views.OpenViewByKey(modKey, undefined, true);
  return view.name;
}

/** The windows, and the pages of the hubs that are open now. */
export function allNames(): string[] {
  return [...viewRegistry.keys(), ...hubs.flatMap((hub) => hubTabs(hub).map(({ view_name }) => view_name))];
}

/** The entry of a hub's page. */
function entryOf(name: string): ActivityEntry | undefined {
  const entries = hubs.flatMap((hub) => ActivityRandData.Inst().GetRandList(hub));
  return entries.find(({ row }) => pageName(row) === name)?.row;
}
