/*
 * Answers the client's platform calls from Node. Texts are read from the assets folder at the
 * moment of the call, but their callbacks, like those of picture sizes, are handed to `clock` and
 * wait for it. Sockets and requests go to the one `NodeNetwork`, whose answers come in real time,
 * so a run that needs them awaits `network.settle()`. Sounds, copied texts, opened addresses,
 * vibrations and reloads end up in `recorded`, where a test reads them.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { AssetIndex } from '../assets/AssetIndex';
import { scanAssets } from '../assets/scanAssets';
import { clock } from '../clock';
import type {
  AudioOutput,
  Environment,
  HttpRequest,
  HttpResult,
  PictureSize,
  PlatformSocket,
  SocketEvents,
} from './Environment';
import { MemoryStorage } from './MemoryStorage';
import { NodeNetwork } from './NodeNetwork';

const assetsFolder = join(import.meta.dirname, '../../../assets');

/**
 * Runs the client without a page, for tests and tools. Files answer between frames by the client's own clock,
 * so that a stepped run always takes the same course; what would reach the player is only recorded.
 */
export class NodeEnvironment implements Environment {
  readonly kind = 'test';
  readonly system = { name: 'Node.js', version: process.version, userAgent: `Node.js ${process.version}` };
  readonly network = new NodeNetwork();
  readonly storage = new MemoryStorage();
  readonly assets: AssetIndex = scanAssets(assetsFolder);
  readonly recorded = {
    copied: [] as string[],
    opened: [] as string[],
    sounds: [] as { address: string; loop: boolean; volume: number; playing: boolean }[],
    vibrations: [] as string[],
    reloads: 0,
  };

  readonly audio: AudioOutput = {
    channels: 24,
    play: (address, options) => {
      // The recorded entry is the very object that `stop` changes, so `playing` turns false only
      // by a stop and stays true for a sound that would have run out.
      const sound = { address, ...options, playing: true };
      this.recorded.sounds.push(sound);
      return {
        stop: () => {
          sound.playing = false;
        },
      };
    },
  };

  openSocket(url: string, events: SocketEvents): PlatformSocket {
    return this.network.openSocket(url, events);
  }

  http(request: HttpRequest, done: (result: HttpResult) => void): void {
    this.network.http(request, done);
  }

  readText(path: string, done: (text: string | undefined) => void): void {
    let text: string | undefined;
    try {
      text = readFileSync(join(assetsFolder, path), 'utf8');
    } catch {
      // A file that can't be read is an answer too: the caller gets undefined by the same path as
      // a text.
      text = undefined;
    }
    clock.setTimeout(() => done(text), 0);
  }

  fileAddress(path: string): string {
    return path;
  }

  loadPicture(_address: string, done: (size: PictureSize | undefined) => void): void {
    // Nothing is loaded: each address gets the same size, so the undefined of a failed load does
    // not occur here.
    clock.setTimeout(() => done({ width: 132, height: 132 }), 0);
  }

  copyText(text: string): void {
    this.recorded.copied.push(text);
  }

  openAddress(url: string): void {
    this.recorded.opened.push(url);
  }

  reload(): void {
    this.recorded.reloads += 1;
  }

  vibrate(strength: string): void {
    this.recorded.vibrations.push(strength);
  }
}
