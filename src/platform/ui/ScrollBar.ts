import { Node } from '../scene/Node';
import type { ShapeVisual } from '../scene/Visual';
import type { ScrollAxis } from './ScrollAxis';
import { plates } from './theme';

const thickness = 8;
const leastLength = 40;

/** Shows along an edge which part of the content is in view; gone while all of it is. */
export class ScrollBar {
  readonly node = new Node('scroll-bar');
  private readonly shape: ShapeVisual = {
    kind: 'shape',
    width: thickness,
    height: thickness,
    style: plates.scrollBar!,
    tint: 0xffffff,
  };

  constructor(
    private readonly axis: ScrollAxis,
    private readonly isVertical: boolean,
  ) {
    this.node.visual = this.shape;
  }

  /** `edge` is the view's size across the bar. */
  refresh(edge: number): void {
    const { position, view, content, end, loop } = this.axis;
    this.node.visible = end > 0 && loop === 0;
    if (!this.node.visible) return;
    const length = Math.round(Math.max(leastLength, (view * view) / content));
    const at = (Math.max(0, Math.min(position, end)) / end) * (view - length);
    const [width, height] = this.isVertical ? [thickness, length] : [length, thickness];
    if (width !== this.shape.width || height !== this.shape.height) {
      this.shape.width = width;
      this.shape.height = height;
      this.node.redraw();
    }
    if (this.isVertical) this.node.setPosition(edge - thickness, -at);
    else this.node.setPosition(at, thickness - edge);
  }
}
