/** Where the client runs. Features never ask; they use what the environment offers. */
export type EnvironmentKind = 'browser' | 'native' | 'wechat' | 'bytedance' | 'test';

export interface SocketEvents {
  onOpen(): void;
  onMessage(bytes: Uint8Array): void;
  /** A failed open reports an error first and the close after it. */
  onError(error: unknown): void;
  onClose(): void;
}

export interface PlatformSocket {
  readonly isOpen: boolean;
  send(bytes: Uint8Array): void;
  close(): void;
}

export interface HttpRequest {
  method: 'GET' | 'POST';
  url: string;
  body?: string;
}

/** Exactly one outcome per request: a status with its text, or a network failure. */
export type HttpResult = { ok: true; status: number; text: string } | { ok: false };

export interface TextStorage {
  /** `null` when nothing is stored; the empty text is a value. */
  get(key: string): string | null;
  /** May throw when the storage is full or refused. */
  set(key: string, text: string): void;
  remove(key: string): void;
}

export interface Environment {
  readonly kind: EnvironmentKind;
  /** Throws when the address is refused at once. Reports between frames, never inside the call. */
  openSocket(url: string, events: SocketEvents): PlatformSocket;
  http(request: HttpRequest, done: (result: HttpResult) => void): void;
  readonly storage: TextStorage;
  copyText(text: string): void;
  openAddress(url: string): void;
  reload(): void;
  /** A file of the resource bundle (`config/item/other.json`); `undefined` when it can't be had. Answers between frames. */
  readText(path: string, done: (text: string | undefined) => void): void;
  readonly system: { name: string; version: string; userAgent: string };
}

let current: Environment | undefined;

/** The environment that the client was started in. */
export function environment(): Environment {
  if (current === undefined) throw new Error('No environment: call useEnvironment before anything else');
  return current;
}

export function useEnvironment(next: Environment): void {
  current = next;
}
