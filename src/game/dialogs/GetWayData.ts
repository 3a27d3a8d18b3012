import type { GetWayRow } from '#config/tables/bag';
import type { IdList } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { Common } from '#config/texts/shared';
import { DataBase } from '#framework/DataBase';
import { Mod, type ModGroup } from '#framework/mod/Mod';
import { FunOpen } from '#game/unlocks/FunOpen';

/** A way to get an item, as windows list it; a module key of 0 leads nowhere. */
export type GetWay = Pick<GetWayRow, 'desc' | 'open_panel'>;

/** Whether the events that some ways lead to are running. The events' own features answer here. */
export const eventSources = {
  /** By activity type. */
  isActivityOpen: (_type: number): boolean => false,
  isOpenServerEventRunning: (): boolean => false,
};

/** The way to the events of a new server, which is not tied to one activity. */
const openServerWay = 69;

/** Knows by which ways the player can get an item now. */
export class GetWayData extends DataBase {
  /** The open ways in the order in which the item names them. */
  GetWayList(get_way: IdList): GetWay[] {
    const ids = String(get_way).split('|');
    const rows = ids.flatMap((id) => Cfg.CfgGetWayData?.get_way[id] ?? []);
    const open = rows.filter((row) => this.isOpen(row));
    if (open.length > 0 || !rows.some(({ act_type }) => act_type > 0)) return open;
    // An event gives the item from time to time.
    return [{ desc: Common.ActShow, open_panel: 0 }];
  }

  /** The group whose window shows the module key; the first one that holds it. */
  getModGroup(modKey: number): ModGroup | undefined {
    return Object.values<ModGroup>(Mod).find((group) => Object.values(group).includes(modKey));
  }

  private isOpen({ id, open_panel, act_type }: GetWayRow): boolean {
    if (id === openServerWay && !eventSources.isOpenServerEventRunning()) return false;
    const group = open_panel ? this.getModGroup(open_panel) : undefined;
    if (group === undefined) return false;
    if (group.View !== undefined && !FunOpen.Inst().GetFunIsOpen(group.View).is_open) return false;
    return act_type === 0 || eventSources.isActivityOpen(act_type);
  }
}
