/** What the lines of a battle report tell, by their first number. */
export enum ENUM_BATTLE_EVENT {
  ROUND_BEGIN = 1,
  CHARACTER_INFO = 2,
  SKILL = 3,
  PASSIVE = 4,
  INJURED = 5,
  ADD_SHIELD = 6,
  HP_CHANGE = 7,
  ROUND_END = 8,
  FIGHT_OVER = 9,
  REWARD = 10,
  ADD_BUFF = 11,
  IMMUNE_DAMAGE = 12,
  ROLE_APPEARANCE_1 = 13,
  ROLE_APPEARANCE_2 = 14,
  EVENT_ATTACK = 15,
  EVENT_PET_CLOTH = 16,
  EVENT_PASSIVE_EFFECT = 17,
  EVENT_SHI_INFO = 18,
  EVENT_SHI_SKILL = 19,
  EVENT_SHI_AVOID = 20,
  /** In no report: a passive that revives its owner. */
  EVENT_ALIVE = 999,
}

export enum ENUM_BATTLE_END {
  WIN = 1,
  LOSE = 2,
  OVERTIME = 3,
}

/** Those of the buffs that the replay shows. */
export enum ENUM_BATTLE_BUFF {
  BUFF_TYPE_CHANGE_ATTR = 1,
  BUFF_TYPE_STUN = 2,
  BUFF_TYPE_FOX_HIT = 18,
}

/** What kind of attack a blow belongs to. */
export enum ENUM_BATTLE_EVENT_ATTACK {
  NORMAL = 0,
  /** A counter-attack. */
  FANJI = 1,
  /** A combo. */
  LIANJI = 2,
  /** A heavy strike that stuns. */
  THUMP = 3,
}

/** The fonts of floating numbers, and the letters in them that are words. */
export enum ENUM_BATTLE_FONT {
  N = 'BattleFont-N',
  K = 'BattleFont-K',
  A = 'BattleFont-A',
  F = 'f',
  L = 'l',
  S = 's',
  Z = 'z',
}
