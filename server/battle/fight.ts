import Long from 'long';
import type { ItemAmount } from '#config/tables/cells';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { BATTLE_INFO } from '#game/battle/BATTLE_INFO';
import type { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { ENUM_BATTLE_END } from '#game/battle/report/BattleEvents';
import { PB_SCBattleReport, PB_SCBattleReward } from '#proto';
import { addItems } from '../features/bag';
import type { Player } from '../Player';
import { saveRecord } from '../services/battleRecords';
import { Battle } from './Battle';
import { type Fighter, fightersOf, monstersOf } from './Fighter';

/** How a fight went for the one who asked for it. */
export interface FightResult {
  won: boolean;
  rounds: number;
  /** All that the player's side did to the other one. */
  damage: number;
  /** The share of its life that the role has left, 1 for all of it. */
  life: number;
  /** What the player is told; its `scoreChange` may still be set while the reward is decided. */
  report: PB_SCBattleReport;
}

let records = 0;

/**
 * Fights against a monster group or another player and sends the report. `reward` says what the result is worth: the
 * player gets it and sees it at the end. Send what else has changed afterwards, so that it does not give the end away.
 * `rule` changes who fights, for this fight only.
 */
export function fight(
  player: Player,
  mode: ENUM_BATTLE,
  opponent: number | Player,
  reward: (result: FightResult) => readonly ItemAmount[] = () => [],
  rule: (one: Fighter, isEnemy: boolean) => Fighter = (one) => one,
): FightResult {
  const enemies = typeof opponent === 'number' ? monstersOf(opponent) : fightersOf(opponent);
  const { outcome, rounds, damage, life, text } = new Battle(
    fightersOf(player).map((one) => rule(one, false)),
    enemies.map((one) => rule(one, true)),
  );
  records++;
  const battleFileName = `${player.now()}_${player.roleId}_${records}`;
  saveRecord(player.serverId, BATTLE_INFO[mode].isPvP ?? false, mode, battleFileName, text);
  const report = PB_SCBattleReport.create({ battleModeType: mode, battleFileName, totalDamage: damage });
  const result: FightResult = { won: outcome === ENUM_BATTLE_END.WIN, rounds, damage, life, report };
  const items = reward(result);
  report.rewardList = items.map(({ item_id, num }) =>
    PB_SCBattleReward.create({ itemId: item_id, itemNum: Long.fromNumber(num) }),
  );
  player.send(report);
  addItems(player, items, GET_TYPE.PUT_REASON_NO_NOTICE);
  return result;
}
