/** What a request about the cores asks for. */
export enum LIMIT_CORE_OP_TYPE {
  LEVEL_UP = 0,
  DRAW = 1,
}
