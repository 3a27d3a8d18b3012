/*
 * Checks how star and box flags are read, which level comes next, and how daily rewards are
 * grouped. The tell helper feeds layers into the shared TrialData as a message would, and the
 * functions of guMoLevels read them from there. The tables are loaded once, the player's data is
 * switched before each test.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { PB_GuMoPagodaLayer, PB_SCGuMoPagodaLayerInfo } from '#proto';
import { loadTables } from '#server/tables';
import { TrialData } from '../trial/TrialData';
import {
  CfgGuMoRewardShowList,
  GetGuMoPagodaLayerInfo,
  GetGuMoPagodaLayerStars,
  GetGuMoPagodaLevelStars,
  GetGuMoPagodaRewardGet,
  GetGuMoPagodaSel,
  hasBoxToClaim,
} from './guMoLevels';

const data = TrialData.Inst();
/**
 * Fifteen bits, three for each of five levels, the lowest for level 1.
 */
const allStars = 0x7fff;

/** Layers as a message tells them, by their stars; the boxes are unclaimed. */
const tell = (layer: number, ...stars: number[]) =>
  data.SetGuMoPagodaLayerInfo(
    PB_SCGuMoPagodaLayerInfo.create({
      layer,
      layerInfo: stars.map((starFlag) => PB_GuMoPagodaLayer.create({ starFlag })),
    }),
  );

beforeAll(loadTables);
beforeEach(() => data.onSwitch());

test('a message replaces all layers, or those from one on', () => {
  // Layer -1 replaces everything: 15 + 15 + 3 + 3 = 36 stars.
  tell(-1, allStars, allStars, 7, 7);
  expect(data.GetTrailAllStarNum()).toBe(36);
  // Layers 1 and 2 stay, 3 and 4 are replaced. Layer 4 has bits 0 to 2 for level 1 and bit 12 for
  // level 5, so the total is 15 + 15 + 15 + 4 = 49.
  tell(3, allStars, 0b1000000000111);
  expect([1, 2, 3, 4].map(GetGuMoPagodaLayerStars)).toEqual([15, 15, 15, 4]);
  expect([GetGuMoPagodaLevelStars(4, 1), GetGuMoPagodaLevelStars(4, 5)]).toEqual([3, 1]);
  expect(data.GetTrailAllStarNum()).toBe(49);
  data.onSwitch();
  expect([data.GetTrailAllStarNum(), GetGuMoPagodaLayerInfo(1)]).toEqual([0, undefined]);
});

test('the level to fight next is the first one without a victory', () => {
  const layers = Cfg.CfgShiLianGuMoData!.layer.length / 5;
  // A victory is the lowest of a level's three bits. Bits 0, 3 and 9 leave level 3 open, although
  // level 4 is won. With all layers full, the last layer's level 1 is chosen.
  const cases: [stars: number[], layer: number, level: number][] = [
    [[], 1, 1],
    [[0], 1, 1],
    [[allStars, 0b1000001001], 2, 3],
    [[allStars, 0b1001001001], 2, 5],
    [[allStars, allStars], 3, 1],
    [Array(layers).fill(allStars), layers, 1],
  ];
  for (const [stars, layer, level] of cases) {
    tell(-1, ...stars);
    expect(GetGuMoPagodaSel()).toEqual({ layer, level });
  }
});

test('a box can be claimed once its stars are there, and only once', () => {
  // Twelve stars reach the boxes for 5 and 10 but not 15; flag 0b10 marks the second as taken.
  tell(-1, 0b111111111111);
  GetGuMoPagodaLayerInfo(1)!.boxFlag = 0b10;
  expect([5, 10, 15].map((stars) => GetGuMoPagodaRewardGet(stars, 1))).toEqual([
    { is_get: false, can_get: true },
    { is_get: true, can_get: true },
    { is_get: false, can_get: false },
  ]);
  expect(hasBoxToClaim(1)).toBe(true);
  // Both boxes within reach are now taken, and the third still lacks stars.
  GetGuMoPagodaLayerInfo(1)!.boxFlag = 0b11;
  expect(hasBoxToClaim(1)).toBe(false);
});

test('levels that bring the same every day stand together, ten at most', () => {
  const table = Cfg.CfgShiLianGuMoData!;
  const { layer } = table;
  const groups = (...counts: number[]) => {
    // Each count becomes the daily reward of one level, on a copy of a real row.
    table.layer = counts.map((num, index) => ({ ...layer[index]!, day: [{ item_id: 40001, num }] }));
    return CfgGuMoRewardShowList().map(({ start, end }) => [start, end]);
  };
  expect(groups(5, 5, 5, 8, 8)).toEqual([
    [1, 3],
    [4, 5],
  ]);
  // Fifteen equal levels break after the tenth.
  expect(groups(...Array(15).fill(5))).toEqual([
    [1, 10],
    [11, 15],
  ]);
  // The table is shared, so its own rows are put back.
  table.layer = layer;
});
