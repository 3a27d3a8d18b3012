/** What players help each other with. */
export enum ZhuZhanType {
  /** A boss that one attribute beats. */
  TYPE_BOSS = 0,
  /** The inscription tower. */
  TYPE_TOWER = 1,
}

/** An invitation has the number of its kind. */
export enum ZhuZhanReqType {
  TYPE_BOSS = 0,
  TYPE_TOWER = 1,
  TYPE_HELP_BOSS = 2,
  TYPE_HELP_TOWER = 3,
}
