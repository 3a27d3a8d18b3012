import type { Batch, Batcher, BoundsData, DefaultBatchableQuadElement, Matrix, Texture } from 'pixi.js';
import type { NodeView } from './NodeView';
import type { Patch } from './Patch';

const swapRedAndBlue = (color: number): number =>
  ((color & 0xff) << 16) | (color & 0xff00) | ((color >> 16) & 0xff);

/** One rectangle of a node in the batches that are sent to the graphics card. */
export class Quad implements DefaultBatchableQuadElement {
  readonly batcherName = 'default';
  readonly topology = 'triangle-list';
  readonly attributeSize = 4;
  readonly indexSize = 6;
  readonly packAsQuad = true;
  roundPixels: 0 | 1 = 0;
  texture!: Texture;
  bounds: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 };
  _textureId = 0;
  _attributeStart = 0;
  _indexStart = 0;
  _batcher!: Batcher;
  _batch!: Batch;
  /** The texture that the patch wants; it is taken over once a batch can hold it. */
  wanted!: Texture;
  private tint = 0xffffff;

  constructor(private readonly view: NodeView) {}

  show(patch: Patch): void {
    this.wanted = patch.texture;
    this.tint = swapRedAndBlue(patch.tint);
    this.roundPixels = patch.crisp ? 1 : 0;
    const { bounds } = this;
    bounds.minX = patch.x;
    bounds.minY = patch.y;
    bounds.maxX = patch.x + patch.width;
    bounds.maxY = patch.y + patch.height;
  }

  get transform(): Matrix {
    return this.view.groupTransform;
  }

  get color(): number {
    return this.tint + ((this.view.groupAlpha * 255) << 24);
  }

  get blendMode() {
    return this.view.groupBlendMode;
  }
}
