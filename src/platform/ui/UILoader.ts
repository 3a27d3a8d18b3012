import type { Frame } from '../assets/Frame';
import { resources } from '../assets/Resources';
import { guard } from '../events';
import type { PictureVisual } from '../scene/Visual';
import type { ChildDef } from './definitions';
import { UIObject } from './UIObject';
import { UIPackage } from './UIPackage';

/** How a picture fits into its loader: as it is, as large as fits, or stretched. */
export type LoaderFit = 'none' | 'fit' | 'stretch';

/**
 * Shows a picture that code changes: a package's ("ui://Package/Item"), one of the bundle by its path, or a given
 * frame. Of a picture shown by path it holds one reference, until the next one arrives or it ends.
 */
export class UILoader extends UIObject {
  fit: LoaderFit = 'fit';
  private _icon = '';
  private _frame: Frame | null = null;
  private held: Frame | null = null;
  private picture: PictureVisual | null = null;
  private tint = 0xffffff;
  private loadedCallback: (() => void) | null = null;

  override setup(def: ChildDef): void {
    if (def.fit !== undefined) this.fit = def.fit as LoaderFit;
    if (def.color !== undefined) this.color = Number.parseInt(def.color.slice(1), 16);
    const source = def.icon ?? def.text ?? '';
    if (source !== '') this.icon = source.includes('/') ? source : `ui://${this.packageName}/${source}`;
  }

  /** Where the picture comes from; empty or "-1" shows nothing. */
  get icon(): string {
    return this._icon;
  }
  set icon(source: string) {
    if (source === this._icon) return;
    this._icon = source;
    if (source === '' || source === '-1') {
      this.show(null);
      this.hold(null);
    } else if (source.startsWith('ui://')) {
      this.show(UIPackage.picture(source));
      this.hold(null);
    } else {
      this.load(source);
    }
  }

  /** Told after each arrival of a picture by path. */
  setLoadedCallback(callback: (() => void) | null): void {
    this.loadedCallback = callback;
  }

  get frame(): Frame | null {
    return this._frame;
  }
  /** Shows a frame that the caller holds. */
  set frame(frame: Frame | null) {
    this._icon = '';
    this.show(frame);
    this.hold(null);
  }

  /** The name of the package item that is shown. */
  get itemName(): string {
    return this._icon.startsWith('ui://') ? (this._frame?.name ?? '') : '';
  }

  /** The picture's tint; black makes a silhouette. */
  get color(): number {
    return this.tint;
  }
  set color(value: number) {
    if (value === this.tint) return;
    this.tint = value;
    this.draw();
  }

  private load(path: string): void {
    resources.load(path, 'picture', (_error, frame) => {
      if (frame === null) return;
      if (this.isDisposed || this._icon !== path) {
        resources.decRef(frame);
        return;
      }
      this.hold(frame);
      this.show(frame);
      if (this.loadedCallback !== null) guard(this, this.loadedCallback);
    });
  }

  private hold(frame: Frame | null): void {
    if (this.held !== null) resources.decRef(this.held);
    this.held = frame;
  }

  private show(frame: Frame | null): void {
    this._frame = frame;
    this.draw();
  }

  /** The picture stands in the middle of the loader's area; a loader without a size takes the picture's. */
  private draw(): void {
    const frame = this._frame;
    if (frame === null) {
      this.picture = null;
      if (this.node.visual !== null) this.node.visual = null;
      return;
    }
    if (this.width === 0 && this.height === 0) this.setSize(frame.width, frame.height);
    const scaleX = this.fit === 'none' ? 1 : this.width / frame.width;
    const scaleY = this.fit === 'none' ? 1 : this.height / frame.height;
    const width = frame.width * (this.fit === 'fit' ? Math.min(scaleX, scaleY) : scaleX);
    const height = frame.height * (this.fit === 'fit' ? Math.min(scaleX, scaleY) : scaleY);
    const left = (this.width - width) / 2;
    const top = (height - this.height) / 2;
    this.picture = {
      ...this.picture,
      kind: 'picture',
      frame,
      slices: frame.slices,
      width,
      height,
      left,
      top,
      tint: this.tint,
    };
    this.node.visual = this.picture;
  }

  get fillAmount(): number {
    return this.picture?.fill?.amount ?? 1;
  }
  set fillAmount(amount: number) {
    if (this.picture === null) return;
    this.picture.fill = { amount, method: this.picture.fill?.method ?? 'horizontal' };
    this.node.redraw();
  }

  protected override onSizeChanged(): void {
    if (this._frame !== null) this.draw();
  }

  override dispose(): void {
    if (this.isDisposed) return;
    super.dispose();
    this.hold(null);
  }
}
