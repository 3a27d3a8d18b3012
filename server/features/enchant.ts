/*
 * Gives each equipment slot a level that players raise by paying, and a timed bonus on top of the
 * piece worn there. Requests arrive through the operations map of the equipment bag, change the
 * slot's state and end in a message for that slot plus new attributes. The bonus is not stored:
 * the attribute source works it out from level and end time whenever it is asked, so an effect
 * ends by the clock alone. Converting powder uses the same map but touches no slot.
 */
import type { EquipFumoRow } from '#config/tables/advance';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { EnchantCost } from '#game/enchant/EnchantCost';
import { EQUIP_OP_TYPE } from '#game/equip/EQUIP_OP_TYPE';
import { PB_EquipFuMoData, PB_SCEquipFuMoListInfo, PB_SCEquipFuMoOneInfo } from '#proto';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { tellProgress } from '../progress';
import { time } from '../time';
import { addItems, pay } from './bag';
import { attributesOf, wornEquip } from './equip';
import { equipOperations } from './equipBag';
import { attributeSources, sendAttributes } from './roleGrowth';

const slots = 12;
const mostLevel = 25;
const mostRunning = 3;
const expOfOne = 10;

enum Refusal {
  NoPiece = 113,
  BadRequest = 100_012,
  HighestLevel = 100_029,
  NotRunning = 100_031,
}

/**
 * The index is the slot, 0 to 11, the same number that keys the worn pieces. Level and experience
 * belong to the slot, so they survive a change of piece.
 */
const enchant = new PlayerState('enchant', () =>
  Array.from({ length: slots }, () => ({ level: 0, exp: 0, endTime: 0 })),
);

function rowOf(slot: number, level: number): EquipFumoRow {
  return Cfg.CfgEnchantData!.equip_fumo.find((row) => row.part === slot && row.fumo_level === level)!;
}

function tell(player: Player, slot: number): void {
  const fumoData = PB_EquipFuMoData.create(enchant.of(player)[slot]);
  player.send(PB_SCEquipFuMoOneInfo.create({ equipType: slot, fumoData }));
  sendAttributes(player);
}

/**
 * A slot gains experience each time; it is active for a while unless too many others are. What would change neither is
 * refused.
 */
function start(player: Player, slot = 0): void {
  const state = enchant.of(player)[slot];
  if (state === undefined || !wornEquip(player).has(slot)) {
    player.refuse(Refusal.NoPiece);
    return;
  }
  // The slot itself is left out, so one of three active slots can be renewed: it sees only two
  // others.
  const others = enchant.of(player).filter((other) => other !== state && other.endTime > player.now());
  const mayRun = others.length < mostRunning;
  if (state.level >= mostLevel && !mayRun) {
    player.refuse(Refusal.HighestLevel);
    return;
  }
  const row = rowOf(slot, state.level);
  const costs = [
    { item_id: row.cost1, num: row.num1 },
    { item_id: row.cost2, num: row.num2 },
    { item_id: row.cost3, num: row.num3 },
    { item_id: row.cost4, num: row.num4 },
  ];
  // The slot's state may change only below this line, since an unpaid start has to leave it as it
  // was.
  if (!pay(player, costs)) return;
  if (mayRun) {
    state.endTime = player.now() + row.time;
    // Nothing else happens when the effect runs out, so this timer is what brings the client the
    // lower attributes. After a renewal or a cancel the old timer still fires and merely sends the
    // current values.
    time.later(row.time, () => sendAttributes(player));
  }
  if (state.level < mostLevel) state.exp += expOfOne;
  // Experience restarts at 0 without the surplus: with 25 needed, three starts give 10, 20 and 30,
  // and the third raises the level and drops 5.
  if (state.exp >= row.fumo_exp) Object.assign(state, { level: state.level + 1, exp: 0 });
  tell(player, slot);
  tellProgress(player, TaskCondition.Enchant);
}

function cancel(player: Player, slot = 0): void {
  const state = enchant.of(player)[slot];
  if (state === undefined || state.endTime <= player.now()) player.refuse(Refusal.NotRunning);
  else {
    state.endTime = 0;
    tell(player, slot);
  }
}

/** Turns magic powder into other materials, in amounts by the order of the table. */
function convert(player: Player, ...amounts: number[]): void {
  // Amounts match rows by index, and a missing one counts as 0. With item_num 2 and 5, amounts of
  // 3 and 1 cost 2 * 3 + 5 * 1 = 11 powder.
  const rows = Cfg.CfgEnchantData!.change.map((row, index) => ({ ...row, num: amounts[index] ?? 0 }));
  const price = rows.reduce((sum, { item_num, num }) => sum + item_num * num, 0);
  if (price === 0) player.refuse(Refusal.BadRequest);
  else if (pay(player, [{ item_id: EnchantCost.MOFEN, num: price }])) {
    const gains = rows.map(({ target_item, num }) => ({ item_id: target_item, num }));
    addItems(player, gains, PUT_REASON_TYPE.PUT_REASON_FU_MO_TRANSFORM);
  }
}

equipOperations.set(EQUIP_OP_TYPE.Enchant, start);
equipOperations.set(EQUIP_OP_TYPE.CancelEnchant, cancel);
equipOperations.set(EQUIP_OP_TYPE.CHange, convert);

/** An active slot makes an attribute of its piece stronger, or gives one that its piece need not have. */
function bonusOf(player: Player, slot: number, level: number): AttrAmount[] {
  const { is_own, att_type, parm } = rowOf(slot, level);
  if (is_own === 0) return [{ type: att_type, add: parm }];
  const piece = wornEquip(player).get(slot);
  const own = piece === undefined ? [] : attributesOf(piece);
  // Type 0 selects every type up to SPEED, so it depends on the order of the enum. Only the
  // increase is returned, as the piece's own values come from the source in equip: 250 with a parm
  // of 1500 gives 37.5, rounded down to 37.
  const raised = own.filter(({ type }) => (att_type === 0 ? type <= BATTLE_ATTR.SPEED : type === att_type));
  return raised.map(({ type, add }) => ({ type, add: Math.floor((add * parm) / 10_000) }));
}

attributeSources.push((player) =>
  enchant
    .of(player)
    .flatMap(({ level, endTime }, slot) => (endTime > player.now() ? bonusOf(player, slot, level) : [])),
);

export const enchantFeature: Feature = {
  name: 'enchant',
  handlers: [],
  onLogin(player) {
    const fumoList = enchant.of(player).map((slot) => PB_EquipFuMoData.create(slot));
    player.send(PB_SCEquipFuMoListInfo.create({ fumoList }));
  },
};
