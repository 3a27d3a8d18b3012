import 'pixi.js/unsafe-eval';
import { CanvasRenderer, extensions, isWebGLSupported, WebGLRenderer } from 'pixi.js';
import { usePreparer } from '../scene/prepareDrawing';
import { FramePhase, stage } from '../scene/Stage';
import { ClipPipe } from './ClipPipe';
import { Mirror } from './Mirror';
import { NodePipe } from './NodePipe';
import { prepareWith } from './prepareWith';

extensions.add(NodePipe, ClipPipe);

export const finestResolution = 3;

/** Frames between two looks for pictures that nothing shows any more. */
const sweepEvery = 120;

/** Draws the stage on a canvas, at the end of every frame in which something changed. */
export class Renderer {
  private readonly mirror = new Mirror(stage.root);
  private isStale = true;
  private frames = 0;

  private constructor(private readonly pixi: WebGLRenderer | CanvasRenderer) {
    const { painter } = this.mirror;
    painter.sheets.card = pixi.texture;
    usePreparer((branch, ready) => prepareWith(painter, branch, ready));
    stage.onFrame(FramePhase.Render, this.draw);
    pixi.canvas.addEventListener('webglcontextrestored', () => this.refresh());
  }

  static async on(
    canvas: HTMLCanvasElement,
    background: number,
    preferWebGLVersion: 1 | 2 = 2,
  ): Promise<Renderer> {
    const pixi = isWebGLSupported() ? new WebGLRenderer() : new CanvasRenderer();
    await pixi.init({
      canvas,
      background,
      preferWebGLVersion,
      antialias: false,
      autoDensity: true,
      // They serve a page's own elements, and most hosts of mini-games have no page.
      skipExtensionImports: true,
    });
    return new Renderer(pixi);
  }

  /**
   * The canvas in points of the screen, its pixels per point, the points per unit of the interface, and those that
   * stay free above the stage.
   */
  resize(width: number, height: number, resolution: number, unit: number, top = 0): void {
    this.mirror.root.y = top;
    this.pixi.resize(width, height, resolution);
    this.mirror.setDensity(resolution * unit);
    this.isStale = true;
  }

  /** More fonts have come. */
  renewTexts(): void {
    this.mirror.renewTexts();
    this.isStale = true;
  }

  /** Draws the next frame even if nothing changed. */
  refresh(): void {
    this.isStale = true;
  }

  destroy(): void {
    stage.offFrame(FramePhase.Render, this.draw);
    this.pixi.destroy();
  }

  private readonly draw = (): void => {
    const { mirror } = this;
    mirror.painter.chores.work(stage.frameBegin);
    if (!mirror.follow() && !this.isStale) return;
    this.isStale = false;
    this.frames++;
    if (this.frames % sweepEvery === 0) mirror.sweep();
    mirror.painter.glyphs.upload();
    this.pixi.render(mirror.root);
  };
}
