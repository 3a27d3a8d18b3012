import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';

/** An answer: a text as it is, anything else as JSON, nothing for "not found". */
export type Answer = unknown;
export type Handler = (query: URLSearchParams, path: string) => Answer;

/** Answers GET requests on the loopback address, to pages of any origin. */
export class HttpService {
  /** While on, requests are answered as by a broken service. */
  isDown = false;
  private readonly server: Server;

  /** The handler of the longest beginning of the path answers. */
  constructor(private readonly handlers: Readonly<Record<string, Handler>>) {
    this.server = createServer((request, response) => {
      const send = (status: number, answer: Answer) => {
        const isText = typeof answer === 'string';
        response.writeHead(status, {
          'Access-Control-Allow-Origin': '*',
          'Content-Type': isText ? 'text/plain; charset=utf-8' : 'application/json',
        });
        response.end(isText ? answer : (JSON.stringify(answer) ?? ''));
      };
      try {
        const { pathname, searchParams } = new URL(request.url ?? '/', 'http://127.0.0.1');
        const answer = this.answer(decodeURIComponent(pathname), searchParams);
        if (this.isDown) send(503, undefined);
        else send(answer === undefined ? 404 : 200, answer);
      } catch (error) {
        console.error(`[services] ${request.url} failed:`, error);
        send(500, undefined);
      }
    });
  }

  /** Answers the port in use; 0 takes any free one. */
  listen(port: number): Promise<number> {
    return new Promise((resolve, reject) => {
      this.server.once('error', reject);
      this.server.listen(port, '127.0.0.1', () => resolve((this.server.address() as AddressInfo).port));
    });
  }

  close(): void {
    this.server.close();
    this.server.closeAllConnections();
  }

  private answer(path: string, query: URLSearchParams): Answer {
    const start = Object.keys(this.handlers)
      .filter((key) => path.startsWith(key))
      .sort((a, b) => b.length - a.length)[0];
    return start === undefined ? undefined : this.handlers[start]!(query, path.slice(start.length));
  }
}
