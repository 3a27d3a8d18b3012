/*
 * Describes the part of a mini-game host's interface that the client uses, and finds out which
 * host, if any, is running the program. The kinds of host and their global names stand in one
 * table, from which `MiniGameKind` is derived. Members marked optional are not taken for granted
 * in every host, so callers reach them with `?.`. The question after a failed load lives here as
 * well, since it needs nothing but the host.
 */
import type { OpenData, PictureSize } from './Environment';
import { readGlobal } from './globals';

interface HostSocket {
  onOpen(callback: () => void): void;
  onMessage(callback: (event: { data: ArrayBuffer }) => void): void;
  onError(callback: (error: unknown) => void): void;
  onClose(callback: () => void): void;
  send(message: { data: ArrayBuffer }): void;
  close(options: object): void;
}

/**
 * Created empty: the address, loop and volume are assigned afterwards, before `play`.
 */
interface HostSound {
  src: string;
  loop: boolean;
  volume: number;
  play(): void;
  destroy(): void;
  onEnded(callback: () => void): void;
}

/**
 * Has a width and height of its own, so a loaded picture can be handed out as a `PictureSize`.
 */
interface HostPicture extends PictureSize {
  src: string;
  onload: () => void;
  onerror: () => void;
}

export interface HostTouches {
  /**
   * Lists the touches that an event is about; `identifier` tells fingers apart from one event to
   * the next.
   */
  changedTouches: readonly { identifier: number; clientX: number; clientY: number }[];
  /** In milliseconds, by a clock of its own; not all hosts tell it. */
  timeStamp?: number;
}

type OnTouches = (callback: (event: HostTouches) => void) => void;
type OnText = (callback: (event: { value: string }) => void) => void;

/** What all hosts of mini-games offer under their global name. */
export interface MiniGameHost {
  connectSocket(options: { url: string }): HostSocket;
  request(options: {
    method: string;
    url: string;
    data?: string;
    dataType: 'text';
    success(response: { statusCode: number; data: string }): void;
    fail(): void;
  }): void;
  getFileSystemManager(): {
    /**
     * Returns the text at once, whereas `readFile` answers through its callbacks.
     */
    readFileSync(path: string, encoding: 'utf8'): string;
    readFile(options: {
      filePath: string;
      encoding: 'utf8';
      success(file: { data: string }): void;
      fail(): void;
    }): void;
  };
  /**
   * Progress is told through the returned object, so its listener can be added only after the
   * loading was asked for.
   */
  loadSubpackage(options: { name: string; success(): void; fail(): void }): {
    onProgressUpdate(callback: (event: { progress: number }) => void): void;
  };
  /**
   * Needed beside `getStorageSync`, whose result is a text even for a key that does not exist.
   */
  getStorageInfoSync(): { keys: string[] };
  getStorageSync(key: string): string;
  setStorageSync(key: string, text: string): void;
  removeStorageSync(key: string): void;
  getSystemInfoSync(): {
    platform: string;
    system: string;
    windowWidth: number;
    windowHeight: number;
    pixelRatio: number;
    safeArea?: { top: number };
  };
  getMenuButtonBoundingClientRect?(): { bottom: number };

  createInnerAudioContext(): HostSound;
  createImage(): HostPicture;
  /** The first one is the screen. */
  createCanvas(): PictureSize;
  onTouchStart: OnTouches;
  onTouchMove: OnTouches;
  onTouchEnd: OnTouches;
  onTouchCancel: OnTouches;
  onWindowResize?(callback: () => void): void;
  onShow(callback: () => void): void;
  /**
   * Removes a listener by identity, so the caller has to keep the function it gave to `onShow`.
   */
  offShow(callback: () => void): void;
  onHide(callback: () => void): void;

  showKeyboard(options: {
    defaultValue: string;
    maxLength: number;
    multiple: boolean;
    confirmHold: boolean;
    confirmType: 'done';
  }): void;
  updateKeyboard?(options: { value: string }): void;
  hideKeyboard(options: object): void;
  onKeyboardInput: OnText;
  onKeyboardComplete: OnText;

  showLoading(options: { title: string }): void;
  hideLoading(options: object): void;
  showModal(options: { title: string; content: string; showCancel: boolean; success(): void }): void;
  setClipboardData?(options: { data: string }): void;
  vibrateShort?(options: { type: string }): void;
  getOpenDataContext?(): OpenData;
  restartMiniProgram?(options: object): void;
}

/**
 * `as const` keeps the names as literal types. A further host needs an entry here, in the list
 * that `findHost` walks and in `EnvironmentKind`.
 */
const globalNames = { wechat: 'wx', bytedance: 'tt', baidu: 'swan' } as const;

export type MiniGameKind = keyof typeof globalNames;

/** The host that runs this program, if it is one of mini-games. */
export function findHost(): [MiniGameKind, MiniGameHost] | undefined {
  // The first match wins, so the order matters if more than one of the globals exists.
  for (const kind of ['wechat', 'bytedance', 'baidu'] as const) {
    const host = readGlobal<MiniGameHost>(globalNames[kind]);
    // The name alone proves little, as other scripts may define a global `tt`; it has to offer
    // `getSystemInfoSync` too.
    if (host?.getSystemInfoSync !== undefined) return [kind, host];
  }
  // The usual answer in a plain browser page, so callers have to expect it.
  return undefined;
}

/** Tells the player that the game does not start, before it can show anything itself. */
export function askRetry(host: MiniGameHost, retry: () => void): void {
  // Without a cancel button, the one way on is the confirmation, which calls `retry`.
  host.showModal({ title: '提示', content: '加载失败，点击重试', showCancel: false, success: retry });
}
