import { WebSocket } from 'ws';
import type { HttpRequest, HttpResult, PlatformSocket, SocketEvents } from './Environment';
import { fetchHttp } from './fetchHttp';

/** The connections of a client without a page. Whoever steps its time can wait for what is under way on them. */
export class NodeNetwork {
  private readonly lines = new Set<Line>();
  private readonly requests = new Set<Promise<void>>();
  private isQuiet = true;

  openSocket(url: string, events: SocketEvents): PlatformSocket {
    const socket = new WebSocket(url);
    socket.binaryType = 'nodebuffer';
    socket.on('open', () => events.onOpen());
    socket.on('message', (data: Buffer) => events.onMessage(new Uint8Array(data)));
    socket.on('error', (error) => events.onError(error));
    socket.on('close', () => events.onClose());
    const line = new Line(socket);
    this.lines.add(line);
    socket.on('close', () => this.lines.delete(line));
    return {
      get isOpen() {
        return socket.readyState === WebSocket.OPEN;
      },
      send: (bytes) => {
        this.isQuiet = false;
        socket.send(bytes);
      },
      close: () => socket.close(),
    };
  }

  http(request: HttpRequest, done: (result: HttpResult) => void): void {
    this.isQuiet = false;
    const answer = fetchHttp(request, done).finally(() => this.requests.delete(answer));
    this.requests.add(answer);
  }

  /** Resolves when whatever was sent has arrived and its answers are here, however busy the machine is. */
  async settle(): Promise<void> {
    do {
      this.isQuiet = true;
      await Promise.all([...this.requests, ...[...this.lines].map((line) => line.settle())]);
    } while (!this.isQuiet);
  }

  close(): void {
    for (const { socket } of this.lines) socket.close();
  }
}

/** A socket that tells when both ends have read what the other had written. */
class Line {
  private settled = (): void => {};

  constructor(readonly socket: WebSocket) {
    for (const event of ['open', 'pong', 'close']) socket.on(event, () => this.settled());
  }

  /** Messages keep their order, so the answer to a ping comes after all others. */
  settle(): Promise<void> {
    return new Promise((resolve) => {
      this.settled = resolve;
      if (this.socket.readyState === WebSocket.OPEN) this.socket.ping();
    });
  }
}
