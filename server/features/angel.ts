/*
 * Raises the angel's level and grade, its four pieces and its appearances. A request passes the
 * unlock check and is dispatched through `operations`; the chosen function refuses it or pays,
 * changes the `angel` state and reports through `tell`. Pieces also come in as items or with a new
 * level, both by way of `takePiece`. Attributes, tasks and the ranking read the same state, so it
 * has to be changed before they are told.
 */
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Mod } from '#framework/mod/Mod';
import { AngelReqType } from '#game/angel/AngelReqType';
import { AngelRetType } from '#game/angel/AngelRetType';
import { angelAttrs, appearanceLevels } from '#game/angel/angelAttrs';
import { PB_AngelAppearanceData, PB_CSAngelReq, PB_SCAngelInfo, PB_SCAngelOpRet } from '#proto';
import { between, happens } from '../chance';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { tellProgress } from '../progress';
import { itemStores, pay } from './bag';
import { rankGrowth } from './rank';
import { isUnlocked, role, sendRole } from './role';
import { attributeSources, levelListeners, sendAttributes } from './roleGrowth';
import { taskStates } from './task';

enum Refusal {
  BadRequest = 100_012,
  Highest = 100_029,
  NotActivated = 100_031,
  Locked = 100_036,
}

/** How likely a level-up brings several levels, and how many at most. */
const luck = { chance: 0.12, most: 5 };

/**
 * The position in `angelEquipId` is the slot, and 0 marks an empty one. `angelLevel` counts the
 * rows of `angel_cfg` already reached.
 */
const angel = new PlayerState('angel', () => ({
  angelLevel: 0,
  angelGrade: 0,
  angelEquipId: [0, 0, 0, 0],
  appearanceData: [] as PB_AngelAppearanceData[],
}));

const table = () => Cfg.CfgAngelData!;

/** The pieces that come with the angel; the quest's rewards fill the other slots. */
const firstPieces = [31001, 31101];

/**
 * Call this after the state has changed, as the attributes sent here are derived from it.
 */
function tell(player: Player, retType: AngelRetType, param1: number, param2 = 0): void {
  player.send(PB_SCAngelOpRet.create({ retType, param1, param2 }));
  sendAttributes(player);
}

/** The grade that has to be bought before the level rises further. */
function dueGrade(player: Player) {
  const { angelLevel, angelGrade } = angel.of(player);
  // A grade is due at exactly its level: at level 10 with grade 0, a row for level 10 and stage 1
  // is found, and buying it clears the way.
  return table().angel_up.find(
    ({ angle_level, angle_stage }) => angle_level === angelLevel && angle_stage > angelGrade,
  );
}

function levelUp(player: Player): void {
  const state = angel.of(player);
  // Rows count from 0, so the current level is the index of the next row; past the last row there
  // is none.
  const next = table().angel_cfg[state.angelLevel];
  if (next === undefined) player.refuse(Refusal.Highest);
  else if (dueGrade(player) !== undefined) player.refuse(Refusal.BadRequest);
  else if (pay(player, [{ item_id: next.up_item_id, num: next.up_item_num }])) {
    const gained = happens(luck.chance) ? between(2, luck.most) : 1;
    // One price covers the whole run. The due grade is checked before each step, so 4 levels
    // gained at level 8 end at 10 if a grade is due there.
    for (let left = gained; left > 0 && dueGrade(player) === undefined; left--) {
      if (state.angelLevel < table().angel_cfg.length) state.angelLevel++;
    }
    tell(player, AngelRetType.LEVEL, state.angelLevel);
    tellProgress(player, TaskCondition.AngelLevel);
  }
}

function gradeUp(player: Player): void {
  const grade = dueGrade(player);
  if (grade === undefined) player.refuse(Refusal.BadRequest);
  else if (pay(player, [{ item_id: grade.stage_item_id, num: grade.stage_item_num }])) {
    angel.of(player).angelGrade = grade.angle_stage;
    tell(player, AngelRetType.GRADE, grade.angle_stage);
  }
}

function raisePiece(player: Player, slot: number): void {
  const { angelEquipId } = angel.of(player);
  // An empty slot and a slot out of range both look up id 0.
  const row = Cfg.CfgEquipAngleData![angelEquipId[slot] ?? 0];
  if (row === undefined) player.refuse(Refusal.NotActivated);
  else if (row.up === 0) player.refuse(Refusal.Highest);
  else {
    const costs = [
      { item_id: row.up_item_id_0, num: row.up_item_num_0 },
      { item_id: row.up_item_id_1, num: row.up_item_num_1 },
    ];
    // The raised piece is a new item id in the same slot, so it skips the comparison in
    // `takePiece`.
    if (pay(player, costs)) putPiece(player, slot, row.up);
  }
}

function putPiece(player: Player, slot: number, itemId: number): void {
  angel.of(player).angelEquipId[slot] = itemId;
  tell(player, AngelRetType.EQUIP_LEVEL, itemId, slot);
}

/** A piece goes into the slot of its kind, unless there is a better one. */
function takePiece(player: Player, id: number): void {
  // The hundreds digit is the slot: 31001 gives 310 and slot 0, 31101 gives 311 and slot 1.
  const slot = Math.floor(id / 100) % 10;
  // The higher id counts as the better piece. For a slot that does not exist, `?? id` compares the
  // id with itself, so nothing is put.
  if ((angel.of(player).angelEquipId[slot] ?? id) < id) putPiece(player, slot, id);
}

itemStores.set(ITEM_BIG_TYPE.EQUIP_ANGEL, takePiece);
// Runs at each new level, but repeating it changes nothing, since pieces that are no better are
// left out.
levelListeners.push((player) => {
  if (isUnlocked(player, Mod.Angel.View)) for (const id of firstPieces) takePiece(player, id);
});

function raiseAppearance(player: Player, id: number): void {
  const { appearanceData } = angel.of(player);
  const owned = appearanceData.find((appearance) => appearance.id === id);
  const level = owned?.level ?? 0;
  // An appearance not yet owned has level 0, so the first row is the price of activating it; at
  // level 2 the third row is due.
  const next = appearanceLevels(id)[level];
  if (next === undefined) player.refuse(Refusal.Highest);
  else if (id === 0 && level === 0) {
    // Everybody has the usual one.
    appearanceData.push(PB_AngelAppearanceData.create({ id, level: 1 }));
    tell(player, AngelRetType.APPEAEANCE_LEVEL, id, 1);
  } else if (pay(player, [{ item_id: next.up_item_id, num: next.up_item_num }])) {
    if (owned === undefined) appearanceData.push(PB_AngelAppearanceData.create({ id, level: 1 }));
    else owned.level++;
    // `level` was read before the change, so `level + 1` is right for a new appearance and for a
    // raised one.
    tell(player, AngelRetType.APPEAEANCE_LEVEL, id, level + 1);
  }
}

function wear(player: Player, id: number): void {
  // Even appearance 0 has to be in the list first, which happens in `raiseAppearance`.
  if (!angel.of(player).appearanceData.some((appearance) => appearance.id === id)) {
    player.refuse(Refusal.NotActivated);
    return;
  }
  // The choice is kept with the role and not in the angel's state, hence the extra `sendRole`.
  role.of(player).appearance.surfaceAngel = id;
  tell(player, AngelRetType.USED_APPEARANCE, id);
  sendRole(player);
}

rankGrowth(RANK_TYPE.BiPinFaZhenZhuangBei, 0.8, (player) => angelLevels(player).attire);

/** The level as players see it, and that of all pieces of holy attire together. */
export function angelLevels(player: Player): { level: number; attire: number } {
  // Before the first level there is no row at index -1, and the shown level is 1. Empty slots add
  // nothing to the attire.
  const { angelLevel, angelEquipId } = angel.of(player);
  return {
    level: table().angel_cfg[angelLevel - 1]?.show_angle_level ?? 1,
    attire: angelEquipId.reduce((sum, id) => sum + (Cfg.CfgEquipAngleData![id]?.level ?? 0), 0),
  };
}

attributeSources.push((player) => angelAttrs(angel.of(player)));
taskStates.set(TaskCondition.AngelLevel, (player) => angelLevels(player).level);

const operations: Record<AngelReqType, (player: Player, param: number) => void> = {
  [AngelReqType.LEVEL_UP]: levelUp,
  [AngelReqType.GRADE_UP]: gradeUp,
  [AngelReqType.EQUIP_LEVEL_UP]: raisePiece,
  [AngelReqType.APPEARANCE_LEVEL_UP]: raiseAppearance,
  [AngelReqType.USE_APPEARANCE]: wear,
};

/** The magic circle beneath the role. */
export const angelFeature: Feature = {
  name: 'angel',
  handlers: [
    on(PB_CSAngelReq, (player, { reqType, param }) => {
      // A request type without an entry is ignored without an answer.
      if (isUnlocked(player, Mod.Angel.View)) operations[reqType as AngelReqType]?.(player, param);
      else player.refuse(Refusal.Locked);
    }),
  ],
  onLogin(player) {
    const useAppearance = role.of(player).appearance.surfaceAngel;
    player.send(PB_SCAngelInfo.create({ ...angel.of(player), useAppearance }));
  },
};
