import { type Player, PlayerState } from './Player';

/** A feature's state of a whole server. It is kept with the one who has always been there. */
export class ServerState<T extends object> {
  private readonly kept: PlayerState<T>;

  constructor(name: string, create: () => T) {
    this.kept = new PlayerState(`server ${name}`, create);
  }

  /** Of the server on which the player plays. */
  of(player: Player): T {
    return this.kept.of(player.everybody().at(-1) ?? player);
  }
}
