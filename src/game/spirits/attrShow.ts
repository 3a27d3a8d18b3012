import type { AttrAmount } from '#config/tables/cells';
import type { LingShiRow } from '#config/tables/growth';
import type { PB_SCLingShiNode } from '#proto';
import { LingShiData } from './LingShiData';

/** An attribute of a spirit, and what the next upgrade adds. */
export interface SpiritAttr {
  type: number;
  add: number;
  /** What the next level adds. */
  next1: number;
  /** What the next star adds, where one is due. */
  next2: number;
}

/** All attributes that a spirit gives, with its level and its stars; in the order of the table. */
export function GetLingShiAttrShow(
  { id, up_att }: LingShiRow,
  info: PB_SCLingShiNode | undefined,
  withNext = false,
): SpiritAttr[] {
  const attrs = new Map<number, SpiritAttr>();
  const sum = (list: readonly AttrAmount[] | undefined, apply: (attr: SpiritAttr, value: number) => void) => {
    for (const { type, add } of list ?? []) {
      const attr = attrs.get(type) ?? { type, add: 0, next1: 0, next2: 0 };
      attrs.set(type, attr);
      apply(attr, add);
    }
  };
  sum(up_att, (attr, value) => {
    attr.add += value;
  });
  if (info === undefined) return [...attrs.values()];
  const data = LingShiData.Inst();
  const { level, star } = info;
  // The tables hold whole bonuses: what an upgrade adds is the next one less the present one.
  sum(data.GetLingShiUpInfoByColorLevel(id, level)?.up_att, (attr, value) => {
    attr.add += value;
    attr.next1 -= value;
  });
  sum(data.GetLingShiUpStarInfoByColorStar(id, star)?.up_att, (attr, value) => {
    attr.add += value;
    attr.next2 -= value;
  });
  if (withNext) {
    sum(data.GetLingShiUpInfoByColorLevel(id, level + 1)?.up_att, (attr, value) => {
      attr.next1 += value;
    });
    if (data.GetLingShiUpStarInfoByColorLevel(id, level) !== undefined) {
      sum(data.GetLingShiUpStarInfoByColorStar(id, star + 1)?.up_att, (attr, value) => {
        attr.next2 += value;
      });
    }
  }
  return [...attrs.values()].map((attr) => ({
    ...attr,
    next1: Math.max(0, attr.next1),
    next2: Math.max(0, attr.next2),
  }));
}
