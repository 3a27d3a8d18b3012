/*
 * Shows one package frame as the visual of a UI object's node. `setup` looks the frame up and
 * hands it to `show`, which builds a new picture record; later changes of tint, fill and size are
 * written into that record, followed by a redraw. Until a frame has been shown there is no record,
 * and a tint or fill set then is dropped.
 */
import type { Frame } from '../assets/Frame';
import type { Insets, PictureVisual } from '../scene/Visual';
import type { ChildDef } from './definitions';
import { UIObject } from './UIObject';
import { UIPackage } from './UIPackage';

/** A picture of a package that stays; pictures that code changes are loaders. */
export class UIImage extends UIObject {
  private picture: PictureVisual | null = null;
  private fillMethod: 'horizontal' | 'vertical' = 'horizontal';

  override setup(def: ChildDef): void {
    const address = def.text ?? '';
    const frame = UIPackage.picture(address.includes('/') ? address : `${this.packageName}/${address}`);
    if (frame !== null) this.show(frame, def.slices as Insets | undefined);
    if (def.fillMethod === 'vertical') this.fillMethod = def.fillMethod;
    // Has to come after `show`, as the setter ignores a tint while there is no picture. "#ff8000"
    // loses its first character and is read as 0xff8000.
    if (def.tint !== undefined) this.color = Number.parseInt(String(def.tint).slice(1), 16);
  }

  show(frame: Frame, slices = frame.slices): void {
    // A size given beforehand wins over the frame's own. Showing another frame later starts again
    // with a white tint and no fill.
    if (this.width === 0 && this.height === 0) this.setSize(frame.width, frame.height);
    this.picture = { kind: 'picture', frame, width: this.width, height: this.height, tint: 0xffffff };
    if (slices !== undefined) this.picture.slices = slices;
    this.node.visual = this.picture;
  }

  /** The picture's tint; black makes a silhouette. */
  get color(): number {
    return this.picture?.tint ?? 0xffffff;
  }
  set color(value: number) {
    if (this.picture === null || value === this.picture.tint) return;
    this.picture.tint = value;
    this.node.redraw();
  }

  get fillAmount(): number {
    return this.picture?.fill?.amount ?? 1;
  }
  set fillAmount(amount: number) {
    if (this.picture === null) return;
    this.picture.fill = { amount, method: this.fillMethod };
    this.node.redraw();
  }

  protected override onSizeChanged(): void {
    if (this.picture === null) return;
    this.picture.width = this.width;
    this.picture.height = this.height;
    this.node.redraw();
  }
}
