import { clock } from '#platform/clock';

/** Milliseconds in which nobody can have decided about what has just come. */
const reaction = 250;

/** Something else has come under the button that the player has tapped: the second tap of a double tap isn't about it. */
export class Glance {
  private from = Number.NEGATIVE_INFINITY;

  begin(): void {
    this.from = clock.sinceStart;
  }

  get isOn(): boolean {
    return clock.sinceStart - this.from < reaction;
  }
}
