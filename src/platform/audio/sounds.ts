import { findAsset } from '../assets/AssetIndex';
import { environment, type PlayingSound } from '../env/Environment';

/** How loud one-shot sounds are: 0 or 1. */
export const soundOutput = { volume: 1 };

/** Plays a sound of the bundle ("audio/coin") once, over whatever else plays; one that the bundle lacks is silent. */
export function playSound(path: string): void {
  if (soundOutput.volume > 0) startSound(path, false, soundOutput.volume);
}

export function startSound(path: string, loop: boolean, volume: number): PlayingSound | null {
  const { assets, audio, fileAddress } = environment();
  const found = findAsset(assets, path);
  if (found === undefined) return null;
  return audio.play(fileAddress(`${found}${assets.files[found]?.[0]}`), { loop, volume });
}
