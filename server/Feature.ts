import type { MessageClass } from '#framework/net/MessageClass';
import type { Player } from './Player';

type Handler = (player: Player, message: never) => void;

/** One feature's side of the server: what it does with requests and what it tells a player who logs in. */
export interface Feature {
  name: string;
  handlers: readonly (readonly [MessageClass, Handler])[];
  onLogin?(player: Player): void;
  /**
   * The day `lastDay` is over: closes what ended with it for everybody on the server, whether they are there or not. It
   * runs before anybody hears of the new day; `someone` is any of them.
   */
  onMidnight?(someone: Player, lastDay: number): void;
  /** A day has begun while the player is there: tells what begins anew with it. */
  onDay?(player: Player): void;
  /** The player's connection has ended. */
  onLogout?(player: Player): void;
}

/** A request's handler; the message's type follows from its class. */
export function on<T extends object>(
  type: MessageClass<T>,
  handler: (player: Player, message: T) => void,
): readonly [MessageClass, Handler] {
  return [type, handler as Handler];
}
