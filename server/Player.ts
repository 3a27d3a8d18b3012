import { PB_SCNoticeNum } from '#proto';

const names = new Set<string>();

/** A feature's state of one player, made when it is first asked for. */
export class PlayerState<T extends object> {
  readonly name: string;

  constructor(
    name: string,
    readonly create: (player: Player) => T,
  ) {
    // A copied feature may still bear the first one's name, and keeps a state of its own.
    while (names.has(name)) name += "'";
    names.add(name);
    this.name = name;
  }

  of(player: Player): T {
    return player.state(this);
  }
}

/** One role on one server, with what it owns. It stays while its player is away. */
export class Player {
  /** Sends to the player's connection; does nothing while there is none. */
  send: (message: object) => void = () => {};
  private readonly states = new Map<string, object>();

  constructor(
    readonly account: string,
    readonly serverId: number,
    readonly roleId: number,
    /** The server's time in seconds. */
    public now: () => number,
    /** Everybody who has a role on the server, this player too. */
    readonly everybody: () => readonly Player[] = () => [this],
  ) {}

  state<T extends object>(state: PlayerState<T>): T {
    let value = this.states.get(state.name) as T | undefined;
    if (value === undefined) {
      value = state.create(this);
      this.states.set(state.name, value);
    }
    return value;
  }

  /** Answers what something finds with the player's clock at another time. */
  at<Found>(time: number, find: () => Found): Found {
    const { now } = this;
    this.now = () => time;
    try {
      return find();
    } finally {
      this.now = now;
    }
  }

  /** Refuses a request with an error number that the client turns into a text. */
  refuse(noticeNum: number): void {
    this.send(PB_SCNoticeNum.create({ noticeNum }));
  }
}
