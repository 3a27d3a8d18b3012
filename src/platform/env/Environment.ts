import type { AssetIndex } from '../assets/AssetIndex';

/** Where the client runs. Features never ask; they use what the environment offers. */
export type EnvironmentKind = 'browser' | 'native' | 'wechat' | 'bytedance' | 'baidu' | 'test';

/** The version of this scene and UI layer, as reports name it. */
export const layerVersion = '1.0.0';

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

export interface PictureSize {
  width: number;
  height: number;
}

/** The separate program that draws the player's friends, and the canvas that it draws them on. */
export interface OpenData {
  readonly canvas: PictureSize;
  postMessage(record: object): void;
}

/** A sound that plays; `stop` ends it for good. */
export interface PlayingSound {
  stop(): void;
}

export interface AudioOutput {
  /** The most sounds that play at the same time. */
  readonly channels: number;
  /** Plays the file at the address from its start; one that can't be had stays silent. */
  play(address: string, options: { loop: boolean; volume: number }): PlayingSound;
}

/** Optional members are absent where the device or the host has no such thing: `environment().vibrate?.('medium')`. */
export interface Environment {
  readonly kind: EnvironmentKind;
  readonly system: { name: string; version: string; userAgent: string };
  readonly storage: TextStorage;
  readonly audio: AudioOutput;
  /** What the resource bundle holds. */
  readonly assets: AssetIndex;

  /** Throws when the address is refused at once. Reports between frames, never inside the call. */
  openSocket(url: string, events: SocketEvents): PlatformSocket;
  http(request: HttpRequest, done: (result: HttpResult) => void): void;
  /** A file of the resource bundle (`config/item/other.json`); `undefined` when it can't be had. Answers between frames. */
  readText(path: string, done: (text: string | undefined) => void): void;
  /** The address from which a file of the resource bundle is fetched. */
  fileAddress(path: string): string;
  /**
   * Fetches a picture, so that it can be drawn without a wait; `undefined` when it can't be had. Answers between
   * frames, and with the picture itself where there is a screen to draw it on.
   */
  loadPicture(address: string, done: (size: PictureSize | undefined) => void): void;

  copyText(text: string): void;
  openAddress(url: string): void;
  reload(): void;
  vibrate?(strength: string): void;
  /** Calls a static method of the host program; `signature` is told apart by the host's system. */
  callHost?(
    className: string,
    method: string,
    signature: string,
    ...args: string[]
  ): string | boolean | undefined;
  readonly openData?: OpenData;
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
