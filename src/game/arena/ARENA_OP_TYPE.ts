/** What an arena request asks for; `p1` says which opponent, record or box. */
export enum ARENA_OP_TYPE {
  FIGHT = 0,
  REFRESH = 1,
  REPORT = 2,
  BOX_REWARD = 3,
  REVEBGE = 4,
  ARENA_OP_INFO = 5,
}
