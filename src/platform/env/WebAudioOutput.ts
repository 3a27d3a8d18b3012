import type { AudioOutput, PlayingSound } from './Environment';
import { readGlobal } from './globals';

/** Plays sounds in a page. Browsers stay silent until the player's first touch; what loops is then heard. */
export class WebAudioOutput implements AudioOutput {
  readonly channels = 24;
  private context: AudioContext | undefined;
  private readonly buffers = new Map<string, Promise<AudioBuffer | undefined>>();
  private playing = 0;

  play(address: string, { loop, volume }: { loop: boolean; volume: number }): PlayingSound {
    const context = this.open();
    let source: AudioBufferSourceNode | undefined;
    let stopped = context.state === 'suspended' && !loop;
    this.buffer(address, context).then((buffer) => {
      if (buffer === undefined || stopped || this.playing >= this.channels) return;
      const gain = context.createGain();
      gain.gain.value = volume;
      gain.connect(context.destination);
      source = context.createBufferSource();
      source.buffer = buffer;
      source.loop = loop;
      source.connect(gain);
      source.onended = () => {
        this.playing -= 1;
        gain.disconnect();
      };
      this.playing += 1;
      source.start();
    });
    return {
      stop: () => {
        stopped = true;
        source?.stop();
      },
    };
  }

  private open(): AudioContext {
    if (this.context !== undefined) return this.context;
    // The first Safari 14 knows it by its former name only.
    const Context = globalThis.AudioContext ?? readGlobal<typeof AudioContext>('webkitAudioContext');
    const context = new Context();
    this.context = context;
    // Which event counts as the player's action differs: for a finger it is the release, for a mouse the press.
    const events = ['pointerdown', 'pointerup', 'touchend', 'keydown'];
    const wake = () => context.resume();
    const listen = () => {
      const change = context.state === 'running' ? window.removeEventListener : window.addEventListener;
      for (const event of events) change(event, wake, true);
    };
    context.onstatechange = listen;
    listen();
    return context;
  }

  private buffer(address: string, context: AudioContext): Promise<AudioBuffer | undefined> {
    let buffer = this.buffers.get(address);
    if (buffer === undefined) {
      buffer = fetch(address)
        .then((response) => {
          if (!response.ok) throw new Error(`Status ${response.status}`);
          return response.arrayBuffer();
        })
        .then((bytes) => decode(bytes, context))
        .catch((error) => {
          console.error(`The sound ${address} can't be played:`, error);
          // The next request tries again.
          this.buffers.delete(address);
          return undefined;
        });
      this.buffers.set(address, buffer);
    }
    return buffer;
  }
}

/** Older browsers answer by the callbacks, and not by a promise. */
const decode = (bytes: ArrayBuffer, context: AudioContext): Promise<AudioBuffer> =>
  new Promise((done, fail) => {
    context.decodeAudioData(bytes, done, fail)?.catch(fail);
  });
