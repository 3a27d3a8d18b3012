/*
 * Keeps the parsed definitions of UI packages and turns addresses like "Package/Item" into
 * components, pictures, fonts and sounds. Loading fills one map that the lookups read, so a
 * component can be built only while its package is held there. Building runs as a generator:
 * create drains it in one go, while createAsync queues it and lets the stage's layout phase
 * advance it a little each frame. Pictures become frames on the first request and are kept by
 * address until their package is removed.
 */
import type { Frame } from '../assets/Frame';
import { pictureFrame } from '../assets/pictures';
import { environment } from '../env/Environment';
import { guard } from '../events';
import { FramePhase, stage } from '../scene/Stage';
import { parseColor } from '../text/colors';
import type { Bindings } from './Bindings';
import { Builder } from './Builder';
import type { ComponentDef, FontDef, PackageDef, PictureDef } from './definitions';
import { readPackage } from './packageText';
import { svgOf } from './svgOf';
import { plates } from './theme';
import type { UIComponent } from './UIComponent';

interface Job {
  steps: Generator<void, UIComponent>;
  /**
   * Set when the steps have ended, while the job still waits for its callback.
   */
  built?: UIComponent;
  done: (component: UIComponent | null, error?: unknown) => void;
}

/** The loaded UI packages, and everything that is made from them. */
class Packages {
  /** Seconds of building that one frame may spend on components built over several frames. */
  frameBudget = 0.02;
  private readonly loaded = new Map<string, PackageDef>();
  /** By address; null for what its package lacks. */
  private readonly frames = new Map<string, Frame | null>();
  private readonly jobs: Job[] = [];
  private readonly builder = new Builder((packageName, component) => this.component(packageName, component));

  /** Loads the package at "ui/NAME/NAME"; loading a held one again leaves one usable copy. */
  load(path: string, done: (error: Error | null) => void): void {
    const name = path.slice(path.lastIndexOf('/') + 1);
    environment().readText(`${path}.json`, (text) => {
      try {
        if (text === undefined) throw new Error(`UI package ${name} can't be loaded`);
        this.loaded.set(name, readPackage(text));
      } catch (error) {
        done(error as Error);
        return;
      }
      // Called outside the try, so that an exception thrown by the callback is not taken for a
      // failed load and reported to it a second time.
      done(null);
    });
  }

  has(name: string): boolean {
    return this.loaded.has(name);
  }

  /** Objects made from the package live on. */
  remove(name: string): void {
    this.loaded.delete(name);
    // The slash in the prefix matters: removing "Shop" must leave the frames of "Shop2/..." alone.
    for (const key of this.frames.keys()) {
      if (key.startsWith(`${name}/`)) this.frames.delete(key);
    }
  }

  component(packageName: string, name: string): ComponentDef | undefined {
    return this.loaded.get(packageName)?.components?.[name];
  }

  /** Builds "Package/Component" at once; a failure in its construction reaches the caller. */
  create(address: string, bindings: Bindings | null = null): UIComponent {
    const steps = this.begin(address, bindings);
    for (;;) {
      const step = steps.next();
      if (step.done) return step.value;
    }
  }

  /** Builds over as many frames as it takes. */
  createAsync(address: string, bindings: Bindings | null, done: Job['done']): void {
    this.jobs.push({ steps: this.begin(address, bindings), done });
    stage.onFrame(FramePhase.Layout, this.work);
  }

  /** The picture "Package/Item" (or "ui://Package/Item"). */
  picture(address: string): Frame | null {
    const key = address.replace('ui://', '');
    const known = this.frames.get(key);
    if (known !== undefined) return known;
    const [packageName = '', item = ''] = key.split('/');
    const def = this.pictureDef(packageName, item);
    if (def === undefined) console.error(`There is no picture ${key}`);
    const frame = def === undefined ? null : frameOf(item, def);
    // A miss is remembered only while the package is loaded. A picture asked for too early is thus
    // looked up again later, instead of staying null.
    if (frame !== null || this.has(packageName)) this.frames.set(key, frame);
    return frame;
  }

  /** A picture that the package describes, by its name or as one of many ("Item*"), or a file beside the package. */
  private pictureDef(packageName: string, item: string): PictureDef | undefined {
    const pictures = this.loaded.get(packageName)?.pictures ?? {};
    // An exact name wins over a pattern, and of several fitting patterns the first in the
    // package's order is taken.
    const pattern = Object.keys(pictures).find(
      (name) => name.endsWith('*') && item.startsWith(name.slice(0, -1)),
    );
    const found = pictures[item] ?? pictures[pattern ?? ''];
    const path = `ui/${packageName}/${item}`;
    if (found === undefined) return environment().assets.files[path] && { path };
    const { path: ownPath, svg, label, ...def } = typeof found === 'string' ? { path: found } : found;
    // With the pattern "coin*" (5 characters) and the item "coin12", slice(4) leaves "12", which
    // replaces each star in the path, drawing and label.
    const fill = (text: string) => text.replaceAll('*', item.slice((pattern ?? item).length - 1));
    // Path is added only when there is one, because frameOf draws the picture itself when path is
    // undefined.
    return {
      ...def,
      ...(ownPath && { path: fill(ownPath) }),
      ...(svg && { svg: fill(svg) }),
      ...(label && { label: { ...label, text: fill(label.text) } }),
    };
  }

  /** The font "Package/Item"; none for a font's plain name. */
  font(address: string): FontDef | null {
    if (!address.includes('/')) return null;
    const [packageName = '', item = ''] = address.replace('ui://', '').split('/');
    return this.loaded.get(packageName)?.fonts?.[item] ?? null;
  }

  /** The bundle path of the sound "Package/Item". */
  sound(address: string): string | null {
    const [packageName = '', item = ''] = address.replace('ui://', '').split('/');
    return this.loaded.get(packageName)?.sounds?.[item] ?? null;
  }

  private begin(address: string, bindings: Bindings | null): Generator<void, UIComponent> {
    const [packageName = '', name = ''] = address.replace('ui://', '').split('/');
    return this.builder.build(packageName, name, bindings);
  }

  /**
   * An arrow function in a field, so that onFrame and offFrame get the same function object.
   */
  private readonly work = (): void => {
    const begin = performance.now();
    // To fill what is built takes long, too: that needs most of a frame.
    const isInTime = ({ built }: Job) =>
      performance.now() - begin < this.frameBudget * (built === undefined ? 1000 : 250);
    // At a budget of 0.02, building steps start until 20 ms have passed, but a finished component
    // is handed over only within the first 5 ms; otherwise it waits for the next frame. Jobs run
    // strictly in order, the first one to its end.
    while (this.jobs.length > 0 && isInTime(this.jobs[0]!)) this.advance(this.jobs[0]!);
    if (this.jobs.length === 0) stage.offFrame(FramePhase.Layout, this.work);
  };

  private advance(job: Job): void {
    try {
      // The last step only stores the component and returns, so that the time is checked again
      // before the callback runs. A step that throws ends its job, and the callback gets null with
      // the error.
      if (job.built === undefined) {
        const step = job.steps.next();
        if (step.done) job.built = step.value;
        return;
      }
      this.jobs.shift();
      guard(this, job.done as () => void, undefined, job.built);
    } catch (error) {
      this.jobs.shift();
      guard(this, job.done as () => void, undefined, null, error);
    }
  }
}

function frameOf(name: string, def: PictureDef): Frame {
  const size = def.size && { width: def.size[0], height: def.size[1] };
  const picture = def.path === undefined ? drawnFrame(def) : pictureFrame(def.path);
  // A copy, so that name, slices and size don't alter the picture's own frame. Size comes last and
  // overrides the picture's measures; the label is then placed by the result.
  const frame = { ...picture, name, slices: def.slices, ...size };
  return def.label ? { ...frame, label: labelOf(def.label, frame.width, frame.height) } : frame;
}

function drawnFrame({ svg, plate: given, size: [width, height] = [100, 100] }: PictureDef): Frame {
  // The drawing is percent-encoded because a raw "#" in it would cut the data URL short.
  const source =
    svg === undefined ? null : `data:image/svg+xml,${encodeURIComponent(svgOf(svg, width, height))}`;
  const plate = typeof given === 'string' ? plates[given] : given;
  return { name: '', width, height, source, ...(plate && { plate }) };
}

function labelOf(def: NonNullable<PictureDef['label']>, width: number, height: number): Frame['label'] {
  // Without a position the label sits at the middle: 50, 50 in a picture of 100 by 100.
  const { text, font = '', size, color, outline, at: [x, y] = [width / 2, height / 2] } = def;
  const look = { font, size, color: parseColor(color), bold: true, italic: false, underline: false };
  const edge = outline && { outline: { color: parseColor(outline.color), width: outline.width } };
  return { text, look: { ...look, ...edge }, x, y };
}

export const UIPackage = new Packages();
