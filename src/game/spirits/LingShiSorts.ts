import type { LingShiRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import type { PB_SCLingShiNode } from '#proto';
import { LingShiData } from './LingShiData';

/** The orders in which spirits are listed. */
export enum SpiritOrder {
  Star = 0,
  Level = 1,
  Newest = 2,
}

/** Leaves a filter of `GetLingShiShowList` open. */
export const anySpirit = 6;

const keys: Record<SpiritOrder, (info: PB_SCLingShiNode) => number> = {
  [SpiritOrder.Star]: ({ star }) => star,
  [SpiritOrder.Level]: ({ level }) => level,
  [SpiritOrder.Newest]: ({ getTime }) => getTime,
};

/** Worn ones first, by slot, then those that the player has; the order decides among them, quality and id among equals. */
function compare(order: SpiritOrder) {
  const data = LingShiData.Inst();
  const slotOf = ({ id }: LingShiRow) => {
    const slot = data.GetLingShiWearingIndex(id);
    return slot < 0 ? Number.MAX_SAFE_INTEGER : slot;
  };
  const keyOf = ({ id }: LingShiRow) => {
    const info = data.GetLingShiInfo(id);
    return info === undefined ? -1 : keys[order](info);
  };
  return (a: LingShiRow, b: LingShiRow): number =>
    slotOf(a) - slotOf(b) || keyOf(b) - keyOf(a) || b.color - a.color || a.id - b.id;
}

/** The spirits of a field with so many stars; those that are not owned have none. */
export function GetLingShiShowList(
  order = SpiritOrder.Level,
  field = anySpirit,
  star = anySpirit,
): LingShiRow[] {
  const data = LingShiData.Inst();
  const rows = Cfg.CfgLingShiData?.lingshi ?? [];
  return rows
    .filter(({ att_field }) => field === anySpirit || att_field === field)
    .filter(({ id }) => star === anySpirit || (data.GetLingShiInfo(id)?.star ?? 0) === star)
    .sort(compare(order));
}
