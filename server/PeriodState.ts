import { dayOf } from './calendar';
import { type Player, PlayerState } from './Player';

/** A feature's state of one player that begins anew with each period: every day, if no other `periodOf` is given. */
export class PeriodState<T extends object> {
  /** By period. The last one stays for whoever settles it when the present one may have begun. */
  private readonly values: PlayerState<Map<number, T>>;

  constructor(
    name: string,
    private readonly create: (player: Player) => T,
    private readonly periodOf: (player: Player) => number = dayOf,
  ) {
    this.values = new PlayerState(name, () => new Map());
  }

  /** Whether the player has had a part in the period; who is away has none. */
  hasBegun(player: Player): boolean {
    return this.values.of(player).has(this.periodOf(player));
  }

  of(player: Player): T {
    const values = this.values.of(player);
    const period = this.periodOf(player);
    let value = values.get(period);
    if (value === undefined) {
      value = this.create(player);
      values.set(period, value);
      if (values.size > 2) values.delete(Math.min(...values.keys()));
    }
    return value;
  }
}
