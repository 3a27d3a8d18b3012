import { CanvasSource, ExtensionType, extensions, type GLTextureUploader } from 'pixi.js';
import { type Context, makeCanvas } from './canvas';

const pageSize = 1024;

/** A page of characters. Only the rows that were drawn since the last time go to the graphics card. */
export class GlyphPage extends CanvasSource {
  override uploadMethodId = 'glyphPage';
  readonly context: Context;
  private x = 0;
  private y = 0;
  private rowHeight = 0;
  private changedFrom = 0;

  constructor() {
    const [canvas, context] = makeCanvas(pageSize, pageSize);
    super({ resource: canvas, scaleMode: 'linear' });
    this.context = context;
    context.fontKerning = 'none';
  }

  /** Finds free room for a character; nothing when the page is full. Characters stand in rows, a pixel apart. */
  place(width: number, height: number): { x: number; y: number } | undefined {
    if (this.x + width > pageSize) {
      this.x = 0;
      this.y += this.rowHeight + 1;
      this.rowHeight = 0;
    }
    const { x, y } = this;
    if (y + height > pageSize) return undefined;
    this.x += width + 1;
    this.rowHeight = Math.max(this.rowHeight, height);
    this.changedFrom = Math.min(this.changedFrom, y);
    return { x, y };
  }

  private get end(): number {
    return Math.min(pageSize, this.y + this.rowHeight);
  }

  get isChanged(): boolean {
    return this.changedFrom < this.end;
  }

  /** The changed rows, or all of them; they count as unchanged from then on. */
  takeRows(all: boolean): { y: number; height: number; pixels: Uint8Array } | undefined {
    const y = all ? 0 : this.changedFrom;
    const height = this.end - y;
    this.changedFrom = this.end;
    if (height <= 0) return undefined;
    const { buffer } = this.context.getImageData(0, y, pageSize, height).data;
    return { y, height, pixels: new Uint8Array(buffer) };
  }
}

const uploader: GLTextureUploader = {
  id: 'glyphPage',
  upload(source, texture, gl) {
    const isNew = texture.width !== pageSize;
    if (isNew) {
      const { internalFormat, format, type } = texture;
      gl.texImage2D(gl.TEXTURE_2D, 0, internalFormat, pageSize, pageSize, 0, format, type, null);
      texture.width = texture.height = pageSize;
    }
    const rows = (source as GlyphPage).takeRows(isNew);
    if (rows === undefined) return;
    const { y, height, pixels } = rows;
    gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, y, pageSize, height, texture.format, texture.type, pixels);
  },
};
extensions.add({ type: ExtensionType.TextureUploaderWebGL, name: uploader.id, ref: uploader });
