import { dayOf } from './calendar';
import { type Player, PlayerState } from './Player';

/** A feature's state of one player that begins anew with each period: every day, if no other `periodOf` is given. */
export class PeriodState<T extends object> {
  private readonly kept: PlayerState<{ period: number; value: T }>;

  constructor(
    name: string,
    private readonly create: (player: Player) => T,
    private readonly periodOf: (player: Player) => number = dayOf,
  ) {
    this.kept = new PlayerState(name, (player) => ({ period: periodOf(player), value: create(player) }));
  }

  of(player: Player): T {
    const kept = this.kept.of(player);
    const period = this.periodOf(player);
    if (kept.period !== period) Object.assign(kept, { period, value: this.create(player) });
    return kept.value;
  }
}
