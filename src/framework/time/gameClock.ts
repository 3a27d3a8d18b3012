import { clock } from '#platform/clock';

/** The two clocks of the game, in seconds since 1970 with fractions. */
class GameClock {
  private server_time = 0;
  private last_req_time = 0;

  /** The device's wall clock. */
  get client(): number {
    return clock.now / 1000;
  }

  /** The server's time, carried on by the client's clock since its last answer; before the first, the client's. */
  get server(): number {
    return this.server_time + (this.client - this.last_req_time);
  }

  get isServerKnown(): boolean {
    return this.server_time !== 0;
  }

  setServer(seconds: number): void {
    this.server_time = seconds;
    this.last_req_time = this.client;
  }
}

export const gameClock = new GameClock();
