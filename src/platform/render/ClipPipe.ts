import {
  type CanvasRenderer,
  type Effect,
  ExtensionType,
  type Instruction,
  type InstructionSet,
  type Renderer,
  type WebGLRenderer,
} from 'pixi.js';
import type { NodeView } from './NodeView';

/** Marks a view whose children show only within the clip of its node. */
export class ClipEffect implements Effect {
  readonly pipe = 'clip';
  readonly priority = 0;

  destroy(): void {}
}

interface ClipInstruction extends Instruction {
  /** The view whose clip begins; none ends the latest one. */
  view: NodeView | null;
}

interface Box {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Cuts off what reaches over a clip's edges; a turned clip cuts along the box around it. */
export class ClipPipe {
  static extension = {
    type: [ExtensionType.WebGLPipes, ExtensionType.CanvasPipes],
    name: 'clip',
  } as const;

  private readonly open: Box[] = [];

  constructor(private readonly renderer: Renderer) {}

  push(_effect: Effect, view: NodeView, instructions: InstructionSet): void {
    this.add(view, instructions);
  }

  pop(_effect: Effect, _view: NodeView, instructions: InstructionSet): void {
    this.add(null, instructions);
  }

  execute({ view }: ClipInstruction): void {
    if (view !== null) this.open.push(this.boxOf(view));
    else this.open.pop();
    const box = this.open.at(-1);
    if ('gl' in this.renderer) this.scissor((this.renderer as WebGLRenderer).gl, box);
    else
      this.cut((this.renderer as unknown as CanvasRenderer).canvasContext.activeContext, view !== null, box);
  }

  destroy(): void {}

  private add(view: NodeView | null, instructions: InstructionSet): void {
    this.renderer.renderPipes.batch.break(instructions);
    const instruction: ClipInstruction = { renderPipeId: 'clip', canBundle: false, view };
    instructions.add(instruction);
  }

  /** In pixels of the screen, within the clips around it. */
  private boxOf(view: NodeView): Box {
    const { x, y, width, height } = view.node.clip ?? { x: 0, y: 0, width: 0, height: 0 };
    const { a, b, c, d, tx, ty } = view.worldTransform;
    const { resolution } = this.renderer;
    const xs = [
      a * x - c * y,
      a * (x + width) - c * y,
      a * x - c * (y + height),
      a * (x + width) - c * (y + height),
    ];
    const ys = [
      b * x - d * y,
      b * (x + width) - d * y,
      b * x - d * (y + height),
      b * (x + width) - d * (y + height),
    ];
    const outer = this.open.at(-1) ?? { left: 0, top: 0, right: Infinity, bottom: Infinity };
    return {
      left: Math.max(outer.left, Math.round((Math.min(...xs) + tx) * resolution)),
      top: Math.max(outer.top, Math.round((Math.min(...ys) + ty) * resolution)),
      right: Math.min(outer.right, Math.round((Math.max(...xs) + tx) * resolution)),
      bottom: Math.min(outer.bottom, Math.round((Math.max(...ys) + ty) * resolution)),
    };
  }

  private scissor(gl: WebGL2RenderingContext, box: Box | undefined): void {
    if (box === undefined) {
      gl.disable(gl.SCISSOR_TEST);
      return;
    }
    gl.enable(gl.SCISSOR_TEST);
    const width = Math.max(0, box.right - box.left);
    const height = Math.max(0, box.bottom - box.top);
    gl.scissor(box.left, gl.drawingBufferHeight - box.top - height, width, height);
  }

  private cut(
    context: CanvasRenderer['canvasContext']['activeContext'],
    begins: boolean,
    box: Box | undefined,
  ): void {
    if (!begins) {
      context.restore();
      return;
    }
    context.save();
    context.setTransform(1, 0, 0, 1, 0, 0);
    context.beginPath();
    if (box !== undefined) context.rect(box.left, box.top, box.right - box.left, box.bottom - box.top);
    context.clip();
  }
}
