import { clock } from '#platform/clock';

/** How far ahead of an answer, which counts whole seconds, the clock may be and still agree with it. */
const tolerance = 2;

/** The two clocks of the game, in seconds since 1970 with fractions. */
class GameClock {
  private server_time = 0;
  private last_req_time = 0;

  /** The device's wall clock, which the player may set. For how long something takes the server's clock is better. */
  get client(): number {
    return clock.now / 1000;
  }

  /** The server's time, carried on since its last answer; before the first, the client's. */
  get server(): number {
    if (!this.isServerKnown) return this.client;
    return this.server_time + (clock.sinceStart - this.last_req_time) / 1000;
  }

  get isServerKnown(): boolean {
    return this.server_time !== 0;
  }

  setServer(seconds: number): void {
    const ahead = this.server - seconds;
    if (this.isServerKnown && ahead >= 0 && ahead < tolerance) return;
    this.server_time = seconds;
    this.last_req_time = clock.sinceStart;
  }
}

export const gameClock = new GameClock();
