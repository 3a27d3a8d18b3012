import { environment } from '../env/Environment';
import { fileName, findAsset, hash } from './AssetIndex';
import type { Frame } from './Frame';

const tileColors = [0x8fa7c4, 0x7fb58a, 0xc9a36a, 0xb58ac0, 0xc98a7f, 0x7fb5b0];

/** Sizes of missing pictures, by the beginning of their path; the first that fits counts. */
const sizes: readonly [start: RegExp, width: number, height: number][] = [
  [/^loader\/icon\/title\//, 200, 80],
  [/^loader\/icon\//, 132, 132],
  [/^loader\/battle_buff\//, 48, 48],
  [/^loader\/.*(bg|beijing)\w*$/i, 1125, 1500],
  [/^loader\//, 320, 320],
  [/^actors\//, 80, 80],
];

const frames = new Map<string, Frame>();

/** The picture at a path of the bundle, at once; a tile when the bundle lacks it. */
export function pictureFrame(path: string): Frame {
  let frame = frames.get(path);
  if (frame === undefined) {
    frame = findFrame(path) ?? tileFrame(path);
    frames.set(path, frame);
  }
  return frame;
}

/** Forgets a picture that nothing shows any more. */
export function forgetPicture(frame: Frame): void {
  for (const [path, known] of frames) if (known === frame) frames.delete(path);
}

function findFrame(path: string): Frame | undefined {
  const { assets } = environment();
  const found = findAsset(assets, path);
  const [ending, width, height] = (found !== undefined && assets.files[found]) || [];
  if (width === undefined || height === undefined) return undefined;
  return { name: fileName(path), width, height, source: environment().fileAddress(`${found}${ending}`) };
}

function tileFrame(path: string): Frame {
  const name = fileName(path);
  const [, width, height] = sizes.find(([start]) => start.test(path)) ?? [null, 100, 100];
  const tile = { label: name.slice(0, 8), color: tileColors[hash(path) % tileColors.length]! };
  return { name, width, height, source: null, tile };
}
