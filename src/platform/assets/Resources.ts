import { clock } from '../clock';
import { environment } from '../env/Environment';
import { guard } from '../events';
import { fileName, findAsset } from './AssetIndex';
import type { Frame } from './Frame';
import { forgetPicture, pictureFrame } from './pictures';
import { type NodeDef, Template } from './Template';

/** What the resource bundle holds, by the kind it is asked for. */
export interface AssetKinds {
  json: object;
  text: string;
  template: Template;
  picture: Frame;
}

export type AssetCallback<T> = (error: Error | null, asset: T | null) => void;

/**
 * Loads what the resource bundle holds. A load always calls back after the call has returned, with one reference
 * taken; an asset is kept until its last reference is dropped. Texts are plain values and need none.
 */
class Resources {
  private readonly kept = new Map<string, object>();
  private readonly waiting = new Map<string, AssetCallback<unknown>[]>();
  private readonly references = new Map<object, number>();

  load<K extends keyof AssetKinds>(path: string, kind: K, done: AssetCallback<AssetKinds[K]>): void {
    const key = `${kind}:${path}`;
    const waiting = this.waiting.get(key);
    if (waiting !== undefined) {
      waiting.push(done as AssetCallback<unknown>);
      return;
    }
    this.waiting.set(key, [done as AssetCallback<unknown>]);
    const kept = this.kept.get(key);
    if (kept !== undefined) clock.setTimeout(() => this.finish(key, kept), 0);
    else if (kind === 'picture') this.loadPicture(key, path);
    else this.loadFile(key, path, kind);
  }

  /** A picture from outside; only http and https addresses are taken, since players send them. */
  loadRemotePicture(address: string, done: AssetCallback<Frame>): void {
    const fail = () => guard(done, done, undefined, new Error('The remote picture can not be loaded'), null);
    if (!/^https?:\/\//i.test(address)) {
      clock.setTimeout(fail, 0);
      return;
    }
    environment().loadPicture(address, (picture) => {
      if (picture === undefined) return fail();
      const { width, height } = picture;
      const frame: Frame = { name: fileName(address), width, height, source: address };
      this.addRef(frame);
      guard(done, done, undefined, null, frame);
    });
  }

  addRef(asset: object): void {
    this.references.set(asset, this.refCount(asset) + 1);
  }

  decRef(asset: object): void {
    const count = this.refCount(asset) - 1;
    if (count > 0) {
      this.references.set(asset, count);
      return;
    }
    this.references.delete(asset);
    for (const [key, kept] of this.kept) {
      if (kept !== asset) continue;
      this.kept.delete(key);
      if (key.startsWith('picture:')) forgetPicture(asset as Frame);
    }
  }

  refCount(asset: object): number {
    return this.references.get(asset) ?? 0;
  }

  private loadPicture(key: string, path: string): void {
    const frame = pictureFrame(path);
    if (frame.source === null) clock.setTimeout(() => this.finish(key, frame), 0);
    else environment().loadPicture(frame.source, () => this.finish(key, frame));
  }

  private loadFile(key: string, path: string, kind: 'json' | 'text' | 'template'): void {
    // Templates may have a stand-in; whatever else is missing is an error.
    const file = kind === 'template' ? findAsset(environment().assets, path) : path;
    if (file === undefined) {
      clock.setTimeout(() => this.finish(key, new Error(`The bundle has no ${path}`)), 0);
      return;
    }
    environment().readText(kind === 'text' ? file : `${file}.json`, (text) => {
      try {
        if (text === undefined) throw new Error(`${path} can't be loaded`);
        if (kind === 'text') this.finish(key, text);
        else if (kind === 'json') this.finish(key, JSON.parse(text));
        else this.finishTemplate(key, templateOf(path, JSON.parse(text)));
      } catch (error) {
        this.finish(key, error as Error);
      }
    });
  }

  /** A template comes with its pictures, so that its copies never show in pieces. */
  private finishTemplate(key: string, template: Template): void {
    const sources = template.pictures.flatMap((path) => pictureFrame(path).source ?? []);
    let left = sources.length + 1;
    const count = () => {
      left--;
      if (left === 0) this.finish(key, template);
    };
    for (const source of sources) environment().loadPicture(source, count);
    count();
  }

  private finish(key: string, result: object | string): void {
    const waiting = this.waiting.get(key) ?? [];
    this.waiting.delete(key);
    const error = result instanceof Error ? result : null;
    const asset = error === null ? result : null;
    if (typeof asset === 'object' && asset !== null) {
      this.kept.set(key, asset);
      for (const _ of waiting) this.addRef(asset);
    }
    for (const done of waiting) guard(done, done, undefined, error, asset);
  }
}

/** A template's copies bear the name that they were asked for by, also when a stand-in serves them. */
const templateOf = (path: string, def: NodeDef): Template =>
  new Template(path, { ...def, name: fileName(path) });

export const resources = new Resources();
