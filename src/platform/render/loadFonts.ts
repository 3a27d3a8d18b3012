import './fontFaces';
import { environment } from '../env/Environment';
import type { FontLoader } from '../text/fonts';
import { defaultFont } from './canvas';

/** Loads the default font whole, since texts are drawn as pictures and would keep a stand-in's look. */
export async function loadDefaultFont(): Promise<void> {
  const loads = [400, 700].map((weight) => document.fonts.load(`${weight} 20px "${defaultFont}"`, 'A中'));
  await Promise.all(loads).catch((error) => console.error('The default font is missing:', error));
}

/** A font of the bundle; the default one stands in for a font that the bundle lacks. */
export const loadBundleFont: FontLoader = async (path, name) => {
  const [ending] = environment().assets.files[path] ?? [];
  if (ending === undefined) return;
  const font = new FontFace(name, `url("${environment().fileAddress(path + ending)}")`);
  document.fonts.add(await font.load());
};
