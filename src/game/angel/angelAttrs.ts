import { AttrHelper } from '#config/helpers/AttrHelper';
import { sumAttrs } from '#config/helpers/sumAttrs';
import type { AttrAmount } from '#config/tables/cells';
import type { AngelResUpRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';

type Attrs = readonly AttrAmount[];

/** What the angel's strength consists of, as the server tells it. */
export interface AngelState {
  angelLevel: number;
  angelGrade: number;
  angelEquipId: readonly number[];
  appearanceData: readonly { id: number; level: number }[];
}

/** All that a level gives, not what it adds to the one before. */
export const levelAttrs = (level: number): Attrs => Cfg.CfgAngelData?.angel_cfg[level - 1]?.up_att ?? [];
export const gradeAttrs = (grade: number): Attrs => Cfg.CfgAngelData?.angel_up[grade - 1]?.stage_att ?? [];
export const pieceAttrs = (itemId: number): Attrs => Cfg.CfgEquipAngleData?.[itemId]?.stage_att ?? [];

/** An appearance's levels from the first to its last. */
export function appearanceLevels(appearance: number): AngelResUpRow[] {
  return Cfg.CfgAngelData?.angel_res_up.filter((row) => row.angle_skin_seq === appearance) ?? [];
}

/** What an appearance gives at a level; the first row of its levels is that of one that is not owned. */
export function appearanceAttrs(appearance: number, level: number): Attrs {
  if (level === 1) return Cfg.CfgAngelData?.angel_res[appearance]?.jihuo_att ?? [];
  return appearanceLevels(appearance)[Math.max(0, level - 1)]?.jihuo_att ?? [];
}

/** All that the angel gives the role. Appearances count once they are owned, whichever is worn. */
export function angelAttrs({
  angelLevel,
  angelGrade,
  angelEquipId,
  appearanceData,
}: AngelState): AttrAmount[] {
  return sumAttrs([
    ...levelAttrs(angelLevel),
    ...gradeAttrs(angelGrade),
    ...angelEquipId.flatMap(pieceAttrs),
    ...appearanceData.flatMap(({ id, level }) => appearanceAttrs(id, level)),
  ]);
}

/** Attributes now and after a step, by type; without a step only those now. */
export function attrChanges(current: Attrs, next?: Attrs) {
  const changes = AttrHelper.AttrChangeData(sumAttrs(current), next && sumAttrs(next));
  return changes.sort((a, b) => a.type - b.type);
}
