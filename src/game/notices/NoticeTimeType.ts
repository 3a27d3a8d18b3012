export enum NoticeTimeType {
  Closed = 0,
  /** All notices up to a time are seen. */
  Seen = 1,
}
