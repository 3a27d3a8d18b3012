import type { PlayingSound } from '../env/Environment';
import { Component } from '../scene/Component';
import { startSound } from './sounds';

/** Plays one piece of music at a time. */
export class MusicSource extends Component {
  /** The piece's path in the bundle; a change is heard from the next play on. */
  clip: string | null = null;
  loop = false;
  private playing: PlayingSound | null = null;

  /** Plays the clip from its start. */
  play(): void {
    this.stop();
    if (this.clip !== null) this.playing = startSound(this.clip, this.loop, 1);
  }

  stop(): void {
    this.playing?.stop();
    this.playing = null;
  }

  override onDestroy(): void {
    this.stop();
  }
}
