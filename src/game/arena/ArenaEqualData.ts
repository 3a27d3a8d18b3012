import { DataHelper } from '#config/helpers/DataHelper';
import type { BattleTarget } from '#game/battle/BATTLE_INFO';
import type { PB_RoleInfo } from '#proto';

/** One opponent as the arenas and their fights show it. Robots have no avatar. */
export class ArenaEqualData {
  role_id?: number;
  name?: string;
  level?: number;
  /** Fighting power. */
  cap?: number;
  head_pic?: number;
  score?: number;
  /** The place in the server's list, by which the opponent is challenged. */
  index = 0;
  /** 0 is not ranked. */
  rank?: number;
  headChar?: string;

  static ofPlayer(role: PB_RoleInfo, score: number, rank: number, index: number): ArenaEqualData {
    return Object.assign(new ArenaEqualData(), {
      role_id: role.roleId,
      name: DataHelper.BytesToString(role.name),
      level: role.level,
      cap: Number(role.cap),
      head_pic: role.headPicId,
      score,
      index,
      rank,
      headChar: DataHelper.BytesToString(role.headChar),
    });
  }
}

export function battleTarget(opponent: ArenaEqualData | undefined): BattleTarget | undefined {
  if (opponent === undefined) return undefined;
  const { name = '', score = 0, head_pic = 1, headChar, level = 0 } = opponent;
  return { name, score, head_pic: headChar || String(head_pic), level };
}
