import { EventTarget, type Listener } from '../events';
import type { Point } from '../scene/Affine';
import { stage } from '../scene/Stage';
import { UIComponent } from './UIComponent';

/** The next even length: what is centred in an odd one is half a unit off, each thing to another side. */
const even = (length: number): number => 2 * Math.ceil(length / 2 - 0.01);

/** The whole visible area. The design area always fits into it; what the screen has beyond that is added. */
class UIRoot extends UIComponent {
  private readonly resizes = new EventTarget();
  private screenWidth = 800;
  private screenHeight = 1500;
  private designWidth = 800;
  private designHeight = 1500;

  constructor() {
    super();
    this.name = 'UIRoot';
    stage.root.addChild(this.node);
    this.layout();
    this.refreshShown();
  }

  protected override get parentIsShown(): boolean {
    return true;
  }

  /** UI units to screen points. */
  get screenScale(): number {
    return this.node.scaleX;
  }

  setDesignSize(width: number, height: number): void {
    this.designWidth = width;
    this.designHeight = height;
    this.layout();
  }

  setScreenSize(width: number, height: number): void {
    this.screenWidth = width;
    this.screenHeight = height;
    this.layout();
  }

  /** Told after the root has its new size. */
  onResize(callback: Listener, target?: unknown): void {
    this.resizes.on('resize', callback, target);
  }

  toRoot(screen: Point): Point {
    return { x: screen.x / this.screenScale, y: screen.y / this.screenScale };
  }

  private layout(): void {
    const scale = Math.min(this.screenWidth / this.designWidth, this.screenHeight / this.designHeight);
    this.setScale(scale);
    const { width, height } = this;
    this.setSize(even(this.screenWidth / scale), even(this.screenHeight / scale));
    if (width !== this.width || height !== this.height) this.resizes.emit('resize');
  }
}

export const uiRoot = new UIRoot();
