import { type Player, PlayerState } from './Player';

export const secondsOfDay = 86_400;

/** The day that it is on the player's server, counted from 1970. */
export const dayOf = (player: Player): number => Math.floor(player.now() / secondsOfDay);

/** A feature's state of one player that begins anew every day. */
export class DailyState<T extends object> {
  private readonly kept: PlayerState<{ day: number; value: T }>;

  constructor(
    name: string,
    private readonly create: (player: Player) => T,
  ) {
    this.kept = new PlayerState(name, (player) => ({ day: dayOf(player), value: create(player) }));
  }

  of(player: Player): T {
    const kept = this.kept.of(player);
    const day = dayOf(player);
    if (kept.day !== day) Object.assign(kept, { day, value: this.create(player) });
    return kept.value;
  }
}
