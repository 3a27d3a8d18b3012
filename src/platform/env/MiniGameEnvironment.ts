import type { AssetIndex } from '../assets/AssetIndex';
import type {
  AudioOutput,
  Environment,
  HttpRequest,
  HttpResult,
  PictureSize,
  PlatformSocket,
  SocketEvents,
  TextStorage,
} from './Environment';
import { readGlobal } from './globals';

interface HostSocket {
  onOpen(callback: () => void): void;
  onMessage(callback: (event: { data: ArrayBuffer }) => void): void;
  onError(callback: (error: unknown) => void): void;
  onClose(callback: () => void): void;
  send(message: { data: ArrayBuffer }): void;
  close(options: object): void;
}

interface HostSound {
  src: string;
  loop: boolean;
  volume: number;
  play(): void;
  destroy(): void;
  onEnded(callback: () => void): void;
}

interface HostPicture extends PictureSize {
  src: string;
  onload: () => void;
  onerror: () => void;
}

/** What both kinds of mini-game hosts offer under their global name. */
interface MiniGameHost {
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
    readFileSync(path: string, encoding: 'utf8'): string;
    readFile(options: {
      filePath: string;
      encoding: 'utf8';
      success(file: { data: string }): void;
      fail(): void;
    }): void;
  };
  getStorageInfoSync(): { keys: string[] };
  getStorageSync(key: string): string;
  setStorageSync(key: string, text: string): void;
  removeStorageSync(key: string): void;
  getSystemInfoSync(): { platform: string; system: string };
  createInnerAudioContext(): HostSound;
  createImage(): HostPicture;
  vibrateShort?(options: { type: string }): void;
  getOpenDataContext?(): { postMessage(record: object): void };
  restartMiniProgram?(options: object): void;
}

const globalNames = { wechat: 'wx', bytedance: 'tt' } as const;

/** A mini-game host; the resource bundle is part of the mini-game's own files. */
export class MiniGameEnvironment implements Environment {
  readonly system: Environment['system'];
  readonly assets: AssetIndex;
  readonly storage: TextStorage;
  readonly audio: AudioOutput;
  readonly vibrate?: (strength: string) => void;
  readonly postOpenData?: (record: object) => void;

  /** The environment of the host that runs this program, if it is a mini-game host. */
  static find(): MiniGameEnvironment | undefined {
    for (const kind of ['wechat', 'bytedance'] as const) {
      const host = readGlobal<MiniGameHost>(globalNames[kind]);
      if (host?.getSystemInfoSync !== undefined) return new MiniGameEnvironment(kind, host);
    }
    return undefined;
  }

  private constructor(
    readonly kind: 'wechat' | 'bytedance',
    private readonly host: MiniGameHost,
  ) {
    const { platform, system } = host.getSystemInfoSync();
    this.system = { name: platform, version: system, userAgent: `${kind} ${system}` };
    this.assets = JSON.parse(
      host.getFileSystemManager().readFileSync(this.fileAddress('index.json'), 'utf8'),
    );
    this.storage = {
      // The host answers the empty text for an absent key too.
      get: (key) => (host.getStorageInfoSync().keys.includes(key) ? host.getStorageSync(key) : null),
      set: (key, text) => host.setStorageSync(key, text),
      remove: (key) => host.removeStorageSync(key),
    };
    this.audio = { channels: 10, play: (address, options) => playSound(host, address, options) };
    if (kind === 'wechat') this.vibrate = (strength) => host.vibrateShort?.({ type: strength });
    const openData = host.getOpenDataContext?.();
    if (openData !== undefined) this.postOpenData = (record) => openData.postMessage(record);
  }

  openSocket(url: string, events: SocketEvents): PlatformSocket {
    const socket = this.host.connectSocket({ url });
    let isOpen = false;
    socket.onOpen(() => {
      isOpen = true;
      events.onOpen();
    });
    socket.onMessage(({ data }) => events.onMessage(new Uint8Array(data)));
    socket.onError((error) => events.onError(error));
    socket.onClose(() => {
      isOpen = false;
      events.onClose();
    });
    return {
      get isOpen() {
        return isOpen;
      },
      // The host sends a whole buffer, whatever part of it a view shows.
      send: (bytes) => socket.send({ data: bytes.slice().buffer }),
      close: () => socket.close({}),
    };
  }

  http({ method, url, body }: HttpRequest, done: (result: HttpResult) => void): void {
    this.host.request({
      method,
      url,
      data: body,
      dataType: 'text',
      success: ({ statusCode, data }) => done({ ok: true, status: statusCode, text: data }),
      fail: () => done({ ok: false }),
    });
  }

  readText(path: string, done: (text: string | undefined) => void): void {
    this.host.getFileSystemManager().readFile({
      filePath: this.fileAddress(path),
      encoding: 'utf8',
      success: ({ data }) => done(data),
      fail: () => done(undefined),
    });
  }

  fileAddress(path: string): string {
    return `assets/${path}`;
  }

  loadPicture(address: string, done: (size: PictureSize | undefined) => void): void {
    const picture = this.host.createImage();
    picture.onload = () => done({ width: picture.width, height: picture.height });
    picture.onerror = () => done(undefined);
    picture.src = address;
  }

  copyText(): void {}

  openAddress(): void {}

  reload(): void {
    this.host.restartMiniProgram?.({});
  }
}

function playSound(host: MiniGameHost, address: string, options: { loop: boolean; volume: number }) {
  const sound = Object.assign(host.createInnerAudioContext(), { src: address, ...options });
  sound.onEnded(() => {
    if (!options.loop) sound.destroy();
  });
  sound.play();
  return { stop: () => sound.destroy() };
}
