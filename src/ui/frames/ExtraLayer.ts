import { UIComponent } from '#platform/ui/UIComponent';

/** A layer inside a frame, in which a window shows a background of its own. */
export class ExtraLayer {
  private layer: UIComponent | null = null;

  constructor(
    private readonly frame: UIComponent,
    /** Its place among the frame's children. */
    private readonly index: number,
  ) {}

  /** The newest one lies behind the others. */
  add(component: UIComponent): void {
    if (this.layer === null) {
      this.layer = new UIComponent();
      this.layer.setSize(800, 1500);
      this.layer.solid = false;
      this.frame.addChildAt(this.layer, this.index);
      this.layer.center();
    }
    this.layer.addChildAt(component, 0);
  }

  clear(): void {
    this.layer?.removeChildren();
  }
}
