import { ExtensionType, type InstructionSet, type Renderer, type RenderPipe } from 'pixi.js';
import type { NodeView } from './NodeView';

/** Puts the quads of the nodes into batches. */
export class NodePipe implements RenderPipe<NodeView> {
  static extension = {
    type: [ExtensionType.WebGLPipes, ExtensionType.CanvasPipes],
    name: 'node',
  } as const;

  constructor(private readonly renderer: Renderer) {}

  addRenderable(view: NodeView, instructions: InstructionSet): void {
    const { batch } = this.renderer.renderPipes;
    view.builtQuads = view.quads.length;
    for (const quad of view.quads) {
      quad.texture = quad.wanted;
      batch.addToBatch(quad, instructions);
    }
  }

  updateRenderable(view: NodeView): void {
    for (const quad of view.quads) quad._batcher?.updateElement(quad);
  }

  /** True when the batches must be built anew: the view has more or fewer quads, or textures that no batch holds. */
  validateRenderable(view: NodeView): boolean {
    if (view.globalDisplayStatus < 7) return false;
    if (view.quads.length !== view.builtQuads) return true;
    return view.quads.some(
      (quad) => quad.texture !== quad.wanted && !quad._batcher.checkAndUpdateTexture(quad, quad.wanted),
    );
  }

  destroy(): void {}
}
