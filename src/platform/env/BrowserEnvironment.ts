import type { AssetIndex } from '../assets/AssetIndex';
import type {
  Environment,
  EnvironmentKind,
  HttpRequest,
  HttpResult,
  PictureSize,
  PlatformSocket,
  SocketEvents,
  TextStorage,
} from './Environment';
import { fetchHttp } from './fetchHttp';
import { WebAudioOutput } from './WebAudioOutput';

/** A browser page. Its server offers the resource bundle's files beside it. */
export class BrowserEnvironment implements Environment {
  readonly kind: EnvironmentKind = 'browser';
  readonly system = describeSystem(navigator.userAgent, navigator.maxTouchPoints > 1);
  readonly audio = new WebAudioOutput();
  readonly storage: TextStorage = {
    get: (key) => localStorage.getItem(key),
    set: (key, text) => localStorage.setItem(key, text),
    remove: (key) => localStorage.removeItem(key),
  };

  constructor(readonly assets: AssetIndex = { files: {}, standIns: {} }) {}

  /** For a server that offers the bundle's files as they are, and a list of them. */
  static async start(): Promise<BrowserEnvironment> {
    const response = await fetch('index.json');
    if (!response.ok) throw new Error(`The list of assets can't be loaded (${response.status})`);
    return new this(await response.json());
  }

  openSocket(url: string, events: SocketEvents): PlatformSocket {
    const socket = new WebSocket(url);
    socket.binaryType = 'arraybuffer';
    socket.onopen = () => events.onOpen();
    socket.onmessage = ({ data }: MessageEvent<ArrayBuffer>) => events.onMessage(new Uint8Array(data));
    socket.onerror = (error) => events.onError(error);
    socket.onclose = () => events.onClose();
    return {
      get isOpen() {
        return socket.readyState === WebSocket.OPEN;
      },
      send: (bytes) => socket.send(bytes as Uint8Array<ArrayBuffer>),
      close: () => socket.close(),
    };
  }

  http(request: HttpRequest, done: (result: HttpResult) => void): void {
    fetchHttp(request, done);
  }

  readText(path: string, done: (text: string | undefined) => void): void {
    this.http({ method: 'GET', url: this.fileAddress(path) }, (result) => {
      done(result.ok && result.status === 200 ? result.text : undefined);
    });
  }

  fileAddress(path: string): string {
    return path;
  }

  loadPicture(address: string, done: (size: PictureSize | undefined) => void): void {
    const image = new Image();
    image.crossOrigin = 'anonymous';
    // Players choose avatars at any address, which does not learn where the page lies.
    image.referrerPolicy = 'no-referrer';
    image.onload = () => done(image);
    image.onerror = () => done(undefined);
    image.src = address;
  }

  copyText(text: string): void {
    // Browsers offer the clipboard to secure pages only.
    if (navigator.clipboard === undefined) copyByCommand(text);
    else navigator.clipboard.writeText(text).catch(() => copyByCommand(text));
  }

  openAddress(url: string): void {
    window.open(url, '_blank', 'noopener');
  }

  reload(): void {
    location.reload();
  }
}

/** Android also calls itself Linux, iPhones and iPads say that they are like a Mac, and some iPads that they are one. */
export function describeSystem(userAgent: string, hasTouch: boolean): Environment['system'] {
  const names = ['Windows NT', 'Android', 'iPhone OS|CPU OS', 'Mac OS X', 'Linux'];
  for (const name of names) {
    const match = new RegExp(`(${name})[ /]?([\\d._]*)`).exec(userAgent);
    if (match === null) continue;
    const version = match[2]!.replaceAll('_', '.');
    const isApple = name.startsWith('iPhone') || (name.startsWith('Mac') && hasTouch);
    return { name: isApple ? 'iOS' : name, version, userAgent };
  }
  return { name: 'unknown', version: '', userAgent };
}

/** The older way: copies what is selected in a text field, which nobody sees. */
function copyByCommand(text: string): void {
  const field = document.createElement('textarea');
  field.value = text;
  field.readOnly = true;
  field.style.cssText = 'position: fixed; opacity: 0; user-select: text';
  document.body.append(field);
  field.select();
  if (!document.execCommand('copy')) console.error('The text was not copied');
  field.remove();
}
