import type { ShapeStyle, ShapeVisual } from '../scene/Visual';
import type { ChildDef } from './definitions';
import { plates } from './theme';
import { UIObject } from './UIObject';

/** A drawn plate: a panel, a rim, a line, a plain area. */
export class UIPlate extends UIObject {
  private readonly shape: ShapeVisual = {
    kind: 'shape',
    width: 0,
    height: 0,
    style: plates.panel!,
    tint: 0xffffff,
  };

  override setup(def: ChildDef): void {
    const plate = def.text ?? def.plate ?? 'panel';
    this.style = typeof plate === 'string' ? (plates[plate] ?? plates.panel!) : (plate as ShapeStyle);
    if (def.tint !== undefined) this.color = Number.parseInt(String(def.tint).slice(1), 16);
  }

  get style(): ShapeStyle {
    return this.shape.style;
  }
  set style(value: ShapeStyle) {
    this.shape.style = value;
    this.node.visual = this.shape;
  }

  get color(): number {
    return this.shape.tint;
  }
  set color(value: number) {
    if (value === this.shape.tint) return;
    this.shape.tint = value;
    this.node.redraw();
  }

  protected override onSizeChanged(): void {
    this.shape.width = this.width;
    this.shape.height = this.height;
    this.node.redraw();
  }
}
