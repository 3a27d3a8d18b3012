import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type {
  InscriptionTowerBoxRow,
  InscriptionTowerClearanceRow,
  InscriptionTowerDayRewardRow,
  InscriptionTowerPriceRow,
  InscriptionTowerTurntableRow,
} from '#config/tables/stages';

export const turntableRounds = 50;

const table = () => Cfg.CfgInscriptionTowerData;

export const CfgTowerClearanceLevel = (level: number): InscriptionTowerClearanceRow | undefined =>
  table()?.clearance.find((row) => row.level === level);

/** The daily reward of a floor; above the last row's floor it stays that of the last row. */
export function CfgTowerDayRewardLevel(level: number): InscriptionTowerDayRewardRow | undefined {
  const rows = table()?.day_reward ?? [];
  return rows.find(({ level_clear }) => level_clear >= level) ?? rows.at(-1);
}

export const CfgTowerDayRewardIndex = (index: number): InscriptionTowerDayRewardRow | undefined =>
  table()?.day_reward[index];

/** The cells of a round, which is counted from 1. */
export const CfgTowerTurntableShow = (round: number): InscriptionTowerTurntableRow[] =>
  table()?.turntable.filter(({ cur_round }) => cur_round === round) ?? [];

/** The cell with the grand prize. */
export const CfgTowerRatePrizeGrid = (): number =>
  table()?.rate.find(({ cur_prize }) => cur_prize === 1)?.eight_grid ?? 1;

export const towerPrices = (): InscriptionTowerPriceRow | undefined => table()?.price[0];

/** What a turn of the wheel costs. */
export const CfgTowerPriceCost = (): ItemAmount => towerPrices()?.cost[0] ?? { item_id: 0, num: 0 };

/** What a box can hold, with the odds. */
export const GetBoxDrawRateShow = (box: number): InscriptionTowerBoxRow[] =>
  (table()?.box ?? []).filter(({ type, rate }) => type === box && rate > 0).sort((a, b) => a.sort - b.sort);
