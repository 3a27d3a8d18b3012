/** The channels, in the order of the window's tabs. */
export enum ChatType {
  /** This server. */
  BenFu = 0,
  /** All servers. */
  KuaFu = 1,
}
