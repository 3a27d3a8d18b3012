export enum BATTLE_STATE_DATA {
  /** The first battle position of the second side. */
  SIDEROLE = 3,
}
