/** The attribute types: 1 to 30 count in battle, `FISH_ATTR_1` to `FISH_ATTR_5` in digging. */
export enum BATTLE_ATTR {
  /**
   * A bound, not an attribute, like `BATTLE_ATTR_MAX`, which is one past the last battle type.
   */
  BATTLE_ATTR_MIN = 0,
  HP = 1,
  ATTACK = 2,
  ARMOR = 3,
  SPEED = 4,
  TRUE_DAMAGE = 5,
  VAMPIRIC = 6,
  COUNTER = 7,
  COMBO = 8,
  EVASION = 9,
  CRITICAL = 10,
  STUN = 11,
  /**
   * Each immunity is its attribute's number plus 6: `VAMPIRIC` 6 gives 12, `STUN` 11 gives 17.
   */
  VAMPIRIC_IMMUNITY = 12,
  COUNTER_IMMUNITY = 13,
  COMBO_IMMUNITY = 14,
  EVASION_IMMUNITY = 15,
  CRITICAL_IMMUNITY = 16,
  STUN_IMMUNITY = 17,
  TYRANNY = 18,
  BENEVOLENCE = 19,
  MUDDY = 20,
  INTERDICTION = 21,
  REJUVENATION = 22,
  BULLYING = 23,
  PILLAGE = 24,
  GLADIATUS = 25,
  MONEY_ADD = 26,
  /**
   * Unlike `HP`, a percentage: a value of 250 means 2.5%.
   */
  HP_PER = 27,
  ATTACK_PER = 28,
  ARMOR_PER = 29,
  SPEED_PER = 30,
  BATTLE_ATTR_MAX = 31,
  FISH_ATTR_1 = 101,
  FISH_ATTR_2 = 102,
  FISH_ATTR_3 = 103,
  FISH_ATTR_4 = 104,
  FISH_ATTR_5 = 105,
}

/**
 * The exceptions from which `IsPercent` is derived: a member not listed here counts as a
 * percentage, as `TRUE_DAMAGE` and the five `FISH_ATTR` types do. A new attribute with plain
 * values must be added, or it will be taken for hundredths of a percent.
 */
const PLAIN: readonly BATTLE_ATTR[] = [
  BATTLE_ATTR.BATTLE_ATTR_MIN,
  BATTLE_ATTR.HP,
  BATTLE_ATTR.ATTACK,
  BATTLE_ATTR.ARMOR,
  BATTLE_ATTR.SPEED,
  BATTLE_ATTR.GLADIATUS,
  BATTLE_ATTR.BATTLE_ATTR_MAX,
];

/** The attributes whose values are hundredths of a percent. */
export const IsPercent: ReadonlySet<BATTLE_ATTR> = new Set(
  Object.values(BATTLE_ATTR).filter(
    (type): type is BATTLE_ATTR => typeof type === 'number' && !PLAIN.includes(type),
  ),
);

/** The attribute columns of monster rows. */
export const BATTLE_ATTR_CFG = {
  speed: BATTLE_ATTR.SPEED,
  hp: BATTLE_ATTR.HP,
  attack: BATTLE_ATTR.ATTACK,
  defense: BATTLE_ATTR.ARMOR,
  xixue: BATTLE_ATTR.VAMPIRIC,
  fanji: BATTLE_ATTR.COUNTER,
  lianji: BATTLE_ATTR.COMBO,
  shanbi: BATTLE_ATTR.EVASION,
  baoji: BATTLE_ATTR.CRITICAL,
  jiyun: BATTLE_ATTR.STUN,
  de_xixue: BATTLE_ATTR.VAMPIRIC_IMMUNITY,
  de_fanji: BATTLE_ATTR.COUNTER_IMMUNITY,
  de_lianji: BATTLE_ATTR.COMBO_IMMUNITY,
  de_shanbi: BATTLE_ATTR.EVASION_IMMUNITY,
  de_baoji: BATTLE_ATTR.CRITICAL_IMMUNITY,
  de_jiyun: BATTLE_ATTR.STUN_IMMUNITY,
} as const;
