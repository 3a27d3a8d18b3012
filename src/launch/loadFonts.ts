import type { BuildFiles } from './BuildFiles';

/**
 * The game's font in pieces: the characters of the login screen come first, those of the game follow. Names and notices
 * may need others, which most devices have themselves; only the rest gets all.
 */
export enum FontPart {
  Login = 'login',
  Game = 'game',
  All = 'all',
}

/** Gets one part of the game's font ready; the device's own fonts stand in for what can't be had. */
export async function loadFonts(part: FontPart, files: BuildFiles): Promise<void> {
  if (typeof FontFace === 'undefined') return;
  await Promise.all([400, 700].map((weight) => load(files, `font/${part}-${weight}.woff2`, weight)));
  // Texts that already show are drawn anew.
  document.fonts.dispatchEvent(new Event('loadingdone'));
  if (part === FontPart.Game && !hasChinese()) loadFonts(FontPart.All, files);
}

async function load(files: BuildFiles, file: string, weight: number): Promise<void> {
  const read = ({ buffer }: Uint8Array) =>
    new FontFace('Noto Sans SC', buffer as ArrayBuffer, { weight: `${weight}` }).load();
  try {
    document.fonts.add(await files.fetch(file, read));
  } catch (error) {
    console.error('The font is missing:', error);
  }
}

/** Without such letters the device draws the same sign for all of them. */
function hasChinese(): boolean {
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d')!;
  context.font = '32px sans-serif';
  const [first, second] = ['中', '文'].map((letter) => {
    context.clearRect(0, 0, canvas.width, canvas.height);
    context.fillText(letter, 0, 40);
    return canvas.toDataURL();
  });
  return first !== second;
}
