import { clock } from '#platform/clock';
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

/** Holds one socket at a time. Events of a socket that was closed or replaced never arrive. */
export class WebSock {
  private _ws: PlatformSocket | undefined;
  /** Numbers the sockets, to tell the present one's events. */
  private opened = 0;

  constructor(private readonly events: SocketEvents) {}

  /** An address that is refused at once is reported as an error, after the call has returned. */
  connect(options: ConnectOptions): void {
    this.close();
    const events = this.eventsOf(this.opened);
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
    this.opened++;
    this._ws?.close();
    this._ws = undefined;
  }

  private eventsOf(number: number): SocketEvents {
    const isPresent = () => number === this.opened;
    return {
      onOpen: () => isPresent() && this.events.onOpen(),
      onMessage: (bytes) => isPresent() && this.events.onMessage(bytes),
      onError: (error) => isPresent() && this.events.onError(error),
      onClose: () => isPresent() && this.events.onClose(),
    };
  }
}

function addressOf({ host, port, url }: ConnectOptions): string {
  if (url) return url;
  return host.includes('wss://') ? `${host}:${port}` : `ws://${host}:${port}`;
}
