import type { Frame } from '../assets/Frame';
import { pictureFrame } from '../assets/pictures';
import { Component } from './Component';
import type { ShapeStyle } from './Visual';

/** Shows a picture, or a drawn plate, with its middle at the node's position. */
export class Sprite extends Component {
  private _frame: Frame | null = null;
  private _plate: ShapeStyle | null = null;
  private tint = 0xffffff;

  get frame(): Frame | null {
    return this._frame;
  }
  set frame(frame: Frame | null) {
    if (frame === this._frame) return;
    this._frame = frame;
    this.show();
  }

  /** A picture by its path in the bundle. */
  set picture(path: string) {
    this.frame = pictureFrame(path);
  }

  set plate(plate: ShapeStyle) {
    this._plate = plate;
    this.show();
  }

  /** 0xrrggbb, or "#rrggbb" as templates write it. */
  get color(): number {
    return this.tint;
  }
  set color(color: number | string) {
    this.tint = typeof color === 'number' ? color : Number.parseInt(color.slice(1), 16);
    this.show();
  }

  override onEnable(): void {
    this.show();
  }

  override onDisable(): void {
    if (!this.enabled) this.node.visual = null;
  }

  /** A node with a size of its own stretches the picture to it. */
  private show(): void {
    const { node, tint, _frame: frame, _plate: plate } = this;
    const width = node.width || (frame?.width ?? 0);
    const height = node.height || (frame?.height ?? 0);
    const place = { width, height, left: -width / 2, top: height / 2, tint };
    if (frame !== null) node.visual = { kind: 'picture', frame, ...place };
    else node.visual = plate === null ? null : { kind: 'shape', style: plate, ...place };
  }
}
