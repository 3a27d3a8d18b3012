/*
 * Fixes which rule of floatingNumber wins when several fit a blow: THUMP comes before a critical
 * hit, a critical hit before the sign, and the letters for LIANJI and FANJI appear just on a loss.
 */
import { expect, test } from 'vitest';
import { BattleEventData } from '../report/BattleEventData';
import { ENUM_BATTLE_EVENT_ATTACK as Attack, ENUM_BATTLE_EVENT } from '../report/BattleEvents';
import { floatingNumber } from './floatingNumber';

interface Blow {
  change: number;
  critical?: number;
  attack?: Attack;
}

test.each<[Blow, string]>([
  [{ change: -120 }, 'BattleFont-N -120'],
  [{ change: -120, critical: 1, attack: Attack.LIANJI }, 'BattleFont-K -120k'],
  [{ change: 80, critical: 1 }, 'BattleFont-K 80k'],
  [{ change: 80, attack: Attack.FANJI }, 'BattleFont-A +80'],
  [{ change: 0, attack: Attack.FANJI }, 'BattleFont-N s'],
  [{ change: -120, attack: Attack.LIANJI }, 'BattleFont-N -120l'],
  [{ change: -120, attack: Attack.FANJI }, 'BattleFont-N -120f'],
  [{ change: 0, critical: 1, attack: Attack.THUMP }, 'BattleFont-N z'],
])('%o floats up as %s', ({ change, critical = 0, attack = Attack.NORMAL }, expected) => {
  // The change and the critical flag are what floatingNumber reads as p2 and p3; the kind of
  // attack is set on the record afterwards.
  const blow = new BattleEventData([ENUM_BATTLE_EVENT.INJURED, 3, change, critical, 0, 0]);
  blow.event_attack = attack;
  const { font, text } = floatingNumber(blow);
  expect(`${font} ${text}`).toBe(expected);
});
