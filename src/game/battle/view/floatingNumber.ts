import type { BattleEventData } from '../report/BattleEventData';
import { ENUM_BATTLE_EVENT_ATTACK, ENUM_BATTLE_FONT } from '../report/BattleEvents';

const { N, K, A, F, L, S, Z } = ENUM_BATTLE_FONT;

/** A text with the font of the package "Battle" that it is written in. */
export interface FloatingNumber {
  font: ENUM_BATTLE_FONT;
  text: string;
}

/** What floats up from a fighter for a blow, a dodge, healing or a heavy strike. */
export function floatingNumber({ p2, p3, event_attack }: BattleEventData): FloatingNumber {
  if (event_attack === ENUM_BATTLE_EVENT_ATTACK.THUMP) return { font: N, text: Z };
  if (p3 === 1) return { font: K, text: `${p2}k` };
  if (p2 > 0) return { font: A, text: `+${p2}` };
  if (p2 === 0) return { font: N, text: S };
  if (event_attack === ENUM_BATTLE_EVENT_ATTACK.LIANJI) return { font: N, text: p2 + L };
  if (event_attack === ENUM_BATTLE_EVENT_ATTACK.FANJI) return { font: N, text: p2 + F };
  return { font: N, text: String(p2) };
}
