/*
 * Lets players activate costume pieces, raise their levels and wear them, and activate
 * achievements for the sum of all levels. The first two kinds of request come through the knapsack
 * operations, those about achievements through a message of their own. What is owned is stored
 * here, but what is worn lies in the appearance of the role, so the attribute source combines
 * both. A second source adds the activated achievements.
 */
import { Cfg } from '#config/tables/index';
import { KNAPSACK_REQ_TYPE } from '#game/bag/KNAPSACK_REQ_TYPE';
import { ClothAchievementConfig } from '#game/fashion/ClothAchievementConfig';
import { FASHION_TYPE } from '#game/fashion/FASHION_TYPE';
import {
  PB_CSClothAchievementReq,
  PB_SCAllShiZhuangInfo,
  PB_SCClothAchievementInfo,
  PB_SCShiZhuangInfo,
  PB_ShiZhuangData,
} from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { knapsackOperations, pay } from './bag';
import { role, sendRole } from './role';
import { attributeSources, sendAttributes } from './roleGrowth';

enum Refusal {
  Highest = 100_029,
  NotReached = 100_026,
  NotActivated = 100_031,
}

/**
 * Maps the type of a piece to its field in the role's appearance. Its values also serve as the
 * list of parts that the attribute source goes through.
 */
const partOf = {
  [FASHION_TYPE.HU_DUN]: 'surfaceShield',
  [FASHION_TYPE.KAI_JIA]: 'surfaceBody',
  [FASHION_TYPE.WU_QI]: 'surfaceWeapon',
  [FASHION_TYPE.TOU_KUI]: 'surfaceHead',
} as const;

/** The levels of the owned pieces, and the last activated row of the ladder of achievements. */
const fashion = new PlayerState('fashion', () => ({ levels: new Map<number, number>(), activeSeq: 0 }));

const pieceOf = (id: number) => Cfg.CfgFashion!.clothes.find(({ clothes_id }) => clothes_id === id);
/**
 * Undefined past the highest level and for an unknown piece; raise relies on that to refuse both.
 */
const levelRow = (id: number, level: number) =>
  Cfg.CfgFashion!.clothes_up.find((row) => row.clothes_id === id && row.level === level);

function sendAchievement(player: Player): void {
  const { levels, activeSeq } = fashion.of(player);
  const totalLevel = [...levels.values()].reduce((sum, level) => sum + level, 0);
  player.send(PB_SCClothAchievementInfo.create({ activeSeq, totalLevel }));
}

/** Activates a piece or raises it by a level. */
function raise(player: Player, id = 0): void {
  const { levels } = fashion.of(player);
  const level = levels.get(id) ?? 0;
  const next = levelRow(id, level + 1);
  // The material is named by the row of the present level, the amount by the next one: from level
  // 2 to 3, the item comes from row 2 and the number from row 3. A piece without a row for level 0
  // takes both from row 1.
  const material = (levelRow(id, level) ?? next)?.up_item;
  if (next === undefined || material === undefined) player.refuse(Refusal.Highest);
  else if (pay(player, [{ item_id: material, num: next.up_item_num }])) {
    levels.set(id, next.level);
    player.send(PB_SCShiZhuangInfo.create({ shizhuang: PB_ShiZhuangData.create({ id, level: next.level }) }));
    sendAttributes(player);
    sendAchievement(player);
  }
}

/** Puts a piece on, or takes it off when the role wears it. */
function wear(player: Player, id = 0): void {
  const piece = pieceOf(id);
  // An entry appears only with the first paid level, so its presence means that the piece is
  // activated.
  if (piece === undefined || !fashion.of(player).levels.has(id)) {
    player.refuse(Refusal.NotActivated);
    return;
  }
  const { appearance } = role.of(player);
  const part = partOf[piece.clothes_type as FASHION_TYPE];
  // A part holds one id, so a new piece replaces the former, and 0 leaves the part bare.
  appearance[part] = appearance[part] === id ? 0 : id;
  sendRole(player);
  sendAttributes(player);
}

knapsackOperations.set(KNAPSACK_REQ_TYPE.SHI_ZHUANG_LEVEL_UP, raise);
knapsackOperations.set(KNAPSACK_REQ_TYPE.SHI_ZHUANG_USE, wear);

/** A row brings those before it along. */
function activate(player: Player, seq: number): void {
  const state = fashion.of(player);
  const row = Cfg.CfgAchieveData!.achieve_task.find((achievement) => achievement.seq === seq);
  const total = [...state.levels.values()].reduce((sum, level) => sum + level, 0);
  // Only the chosen row's own threshold is checked. Going from 2 straight to 5 activates 3 and 4
  // too, so thresholds should not fall as seq rises.
  if (row === undefined || seq <= state.activeSeq || total < row.param) player.refuse(Refusal.NotReached);
  else {
    state.activeSeq = seq;
    sendAchievement(player);
    sendAttributes(player);
  }
}

// The pieces that the role wears.
attributeSources.push((player) => {
  const { appearance } = role.of(player);
  return Object.values(partOf).flatMap((part) => {
    const id = appearance[part];
    // A bare part has id 0, which has no level and so gives nothing. Level 1 takes its attributes
    // from the piece itself, higher levels from their row.
    const level = fashion.of(player).levels.get(id) ?? 0;
    if (level === 0) return [];
    return level === 1 ? pieceOf(id)!.jihuo_att : levelRow(id, level)!.dangqian_att;
  });
});
attributeSources.push((player) =>
  Cfg.CfgAchieveData!.achieve_task.filter(({ seq }) => seq <= fashion.of(player).activeSeq).flatMap(
    ({ att }) => att,
  ),
);

/** The costume pieces, and the achievements for their levels. */
export const fashionFeature: Feature = {
  name: 'fashion',
  handlers: [
    on(PB_CSClothAchievementReq, (player, { type, p1 }) => {
      // Any other type counts as a question for the current state.
      if (type === ClothAchievementConfig.ReqType.active) activate(player, p1);
      else sendAchievement(player);
    }),
  ],
  onLogin(player) {
    const pieces = [...fashion.of(player).levels].map(([id, level]) =>
      PB_ShiZhuangData.create({ id, level }),
    );
    player.send(PB_SCAllShiZhuangInfo.create({ shizhuangList: pieces }));
    sendAchievement(player);
  },
};
