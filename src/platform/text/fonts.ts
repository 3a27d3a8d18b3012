import { clock } from '../clock';

/** Brings a font of the bundle into the place that draws. */
export type FontLoader = (path: string, name: string) => Promise<void>;

let loader: FontLoader | undefined;

export function useFontLoader(next: FontLoader): void {
  loader = next;
}

export const fonts = {
  /**
   * Makes the font file usable under a name. Texts in a font that could not be loaded
   * show in the default one, so a failure is no reason to stop.
   */
  load(path: string, name: string, done: (error: Error | null) => void): void {
    const report = (error: Error | null): void => void clock.setTimeout(() => done(error), 0);
    if (loader === undefined) report(null);
    else loader(path, name).then(() => report(null), report);
  },
};
