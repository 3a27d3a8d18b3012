import { download } from './download';

/** The characters of the login screen come first; those of the game follow in files of their own. */
export type FontPart = 'login' | 'game';

/** Gets one part of the game's font ready; the device's own fonts stand in for what can't be had. */
export async function loadFonts(part: FontPart, addressOf: (file: string) => string): Promise<void> {
  if (typeof FontFace === 'undefined') return;
  await Promise.all([400, 700].map((weight) => load(addressOf(`font/${part}-${weight}.woff2`), weight)));
}

async function load(address: string, weight: number): Promise<void> {
  const read = ({ buffer }: Uint8Array) =>
    new FontFace('Noto Sans SC', buffer as ArrayBuffer, { weight: `${weight}` }).load();
  try {
    document.fonts.add(await download(address, read));
  } catch (error) {
    console.error('The font is missing:', error);
  }
}
