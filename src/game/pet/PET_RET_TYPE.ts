/** What the server tells of a pet request's result. */
export enum PET_RET_TYPE {
  FIGHT = 0,
  DISCARD = 1,
  DISCARD_TS_GEM = 2,
  GEM_UP = 3,
  UP_EVO = 4,
  CLOTH_UP = 5,
  CLOTH_WEAR = 6,
  SKILL_UNLOCK = 7,
  TS_GEM_COMPOSE_BEGIN = 8,
  TS_GEM_COMPOSE_END = 9,
}
