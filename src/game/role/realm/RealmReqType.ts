export enum RealmReqType {
  /** Claims a task. */
  Task = 1,
  /** Rises from a realm to the next. */
  LevelUp = 2,
}
