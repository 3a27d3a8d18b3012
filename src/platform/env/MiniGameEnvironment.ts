/*
 * Offers the client's environment on top of a mini-game host, turning the host's option objects
 * and callbacks into the calls that `Environment` asks for. Starting has a fixed order: find the
 * host, have it load the package of resources, and only then construct, because the constructor
 * reads the asset index out of that package. The host's kind decides the few things that not all
 * of them get, such as vibration and copying.
 */
import type { AssetIndex } from '../assets/AssetIndex';
import type {
  AudioOutput,
  Environment,
  HttpRequest,
  HttpResult,
  OpenData,
  PictureSize,
  PlatformSocket,
  SocketEvents,
  TextStorage,
} from './Environment';
import { askRetry, findHost, type MiniGameHost, type MiniGameKind } from './MiniGameHost';

/** The package of the mini-game in which the resource bundle lies. */
const resourcePackage = 'assets';

/** A host of mini-games. */
export class MiniGameEnvironment implements Environment {
  readonly system: Environment['system'];
  readonly assets: AssetIndex;
  readonly storage: TextStorage;
  readonly audio: AudioOutput;
  readonly vibrate?: (strength: string) => void;
  readonly openData?: OpenData;

  /** Has the host bring the resources, too. */
  static async start(): Promise<MiniGameEnvironment> {
    const found = findHost();
    if (found === undefined) throw new Error('There is no host of mini-games');
    const [kind, host] = found;
    // The promise has no way to reject: a failed load leads to another attempt, so `start` waits
    // until one succeeds.
    await new Promise<void>((resolve) => loadResources(host, resolve));
    return new MiniGameEnvironment(kind, host);
  }

  /**
   * Private, so that an instance comes only from `start`, after the resources have arrived.
   */
  private constructor(
    readonly kind: MiniGameKind,
    readonly host: MiniGameHost,
  ) {
    const { platform, system } = host.getSystemInfoSync();
    this.system = { name: platform, version: system, userAgent: `${kind} ${system}` };
    // Read synchronously, so `assets` is complete as soon as the instance exists.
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
    // Elsewhere the member stays undefined, and callers that write `vibrate?.()` do nothing.
    if (kind === 'wechat') this.vibrate = (strength) => host.vibrateShort?.({ type: strength });
    this.openData = host.getOpenDataContext?.();
  }

  openSocket(url: string, events: SocketEvents): PlatformSocket {
    const socket = this.host.connectSocket({ url });
    // The host's socket type has no state to ask for, so its open and close events keep this flag.
    // It changes before the listener is told, so a listener that asks `isOpen` gets the new
    // answer.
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
      // A getter, since a plain property would keep the `false` from the moment of the call.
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
      // Passes on whatever status the host reports here; judging it is left to the caller.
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
    return `${resourcePackage}/${path}`;
  }

  loadPicture(address: string, done: (size: PictureSize | undefined) => void): void {
    const picture = this.host.createImage();
    // The handlers are set before `src`, which starts the loading. The picture itself serves as
    // the size.
    picture.onload = () => done(picture);
    picture.onerror = () => done(undefined);
    picture.src = address;
  }

  /** The others' players copy nothing. */
  copyText(text: string): void {
    if (this.kind === 'baidu') this.host.setClipboardData?.({ data: text });
  }

  openAddress(): void {}

  reload(): void {
    this.host.restartMiniProgram?.({});
  }
}

/** The player sees how much has arrived, and tries again when the line fails. */
function loadResources(host: MiniGameHost, done: () => void): void {
  const show = (progress: number) => host.showLoading({ title: `加载中… ${progress}%` });
  // Trying again hands on the same `done`, so the first caller is answered by whichever attempt
  // succeeds.
  const fail = () => askRetry(host, () => loadResources(host, done));
  show(0);
  host
    .loadSubpackage({ name: resourcePackage, success: done, fail })
    .onProgressUpdate(({ progress }) => show(progress));
}

function playSound(host: MiniGameHost, address: string, options: { loop: boolean; volume: number }) {
  // The options carry the names of the sound's own properties, `loop` and `volume`, so one
  // assignment sets them before it plays.
  const sound = Object.assign(host.createInnerAudioContext(), { src: address, ...options });
  // A sound that plays once frees itself at its end; a looping one lives until `stop`.
  sound.onEnded(() => {
    if (!options.loop) sound.destroy();
  });
  // One function object for both `onShow` and `offShow`: with a fresh one, `stop` could not remove
  // the listener, which would then call `play` on a destroyed sound.
  const play = () => sound.play();
  play();
  // Hosts silence a hidden game, and leave it so.
  if (options.loop) host.onShow(play);
  return {
    stop: () => {
      if (options.loop) host.offShow(play);
      sound.destroy();
    },
  };
}
