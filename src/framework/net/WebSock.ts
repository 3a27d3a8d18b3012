import { clock, type TimerId } from '#platform/clock';
import { environment, type PlatformSocket, type SocketEvents } from '#platform/env/Environment';

export interface ConnectOptions {
  /** The address as the server list gives it; it may begin with "wss://". */
  host: string;
  port: number;
  /** Attempts after a failure: none when missing, without limit when negative. */
  autoReconnect?: number;
  /** A complete address in place of host and port. */
  url?: string;
}

/** Milliseconds in which a socket must open. Some networks let an attempt hang for minutes. */
const OPEN_LIMIT = 10_000;

/** Holds one socket at a time. Events of a socket that was closed or replaced never arrive. */
export class WebSock {
  private _ws: PlatformSocket | undefined;
  private limit: TimerId | undefined;
  /** Numbers the sockets, to tell the present one's events. */
  private opened = 0;

  constructor(private readonly events: SocketEvents) {}

  /** An address that is refused at once is reported as an error, after the call has returned. */
  connect(options: ConnectOptions): void {
    this.close();
    const events = this.eventsOf(this.opened);
    this.limit = clock.setTimeout(() => {
      this.close();
      this.events.onError(new Error('The connection does not open'));
    }, OPEN_LIMIT);
    try {
      this._ws = environment().openSocket(addressOf(options), events);
    } catch (error) {
      clock.setTimeout(() => events.onError(error), 0);
    }
  }

  send(frame: Uint8Array): boolean {
    if (!this._ws?.isOpen) return false;
    this._ws.send(frame);
    return true;
  }

  close(): void {
    clock.clear(this.limit);
    this.opened++;
    this._ws?.close();
    this._ws = undefined;
  }

  private eventsOf(number: number): SocketEvents {
    const isPresent = () => number === this.opened;
    let isOpening = true;
    const settle = (tell: () => void) => {
      if (!isPresent()) return;
      clock.clear(this.limit);
      isOpening = false;
      tell();
    };
    const fail = (error: unknown) => settle(() => this.events.onError(error));
    return {
      onOpen: () => settle(() => this.events.onOpen()),
      onMessage: (bytes) => isPresent() && this.events.onMessage(bytes),
      onError: fail,
      onClose: () => {
        // Not every host reports the error first.
        if (isOpening) fail(new Error('The connection was closed before it opened'));
        settle(() => this.events.onClose());
      },
    };
  }
}

function addressOf({ host, port, url }: ConnectOptions): string {
  if (url) return url;
  return host.includes('wss://') ? `${host}:${port}` : `ws://${host}:${port}`;
}
