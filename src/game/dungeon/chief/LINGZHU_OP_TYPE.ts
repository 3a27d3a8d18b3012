/**
 * Tells a fight from a sweep; the number goes to the server.
 */
export enum LINGZHU_OP_TYPE {
  Fight = 0,
  Mop = 1,
}
