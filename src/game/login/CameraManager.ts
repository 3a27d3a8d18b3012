import { SingletonCom } from '#framework/SingletonCom';
import type { Node } from '#platform/scene/Node';
import { uiRoot } from '#platform/ui/UIRoot';

/** Keeps the interface out of sight until the first picture is ready to be seen. */
export class CameraManager extends SingletonCom {
  canvas: Node | null = uiRoot.node;

  override onLoad(): void {
    super.onLoad();
    if (this.canvas !== null) this.canvas.visible = false;
  }

  CameraShow(): void {
    if (this.canvas !== null) this.canvas.visible = true;
  }
}
