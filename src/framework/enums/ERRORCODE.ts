/** Codes of failures that are reported to the channel. */
export enum ERRORCODE {
  err1 = 1,
  /** The login window could not start. */
  err2 = 2,
}
