/** The commands that the server gives to the client. */
export enum CmdToClientCmd {
  /** Check the game's resources for a newer version. */
  update = 1,
}
