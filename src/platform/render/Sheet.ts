import { CanvasSource, ImageSource, Rectangle, Texture, type TextureSource } from 'pixi.js';
import type { Node } from '../scene/Node';

export type Picture = HTMLCanvasElement | HTMLImageElement;

/** The graphics card, which takes a picture before it first shows. */
export interface Card {
  initSource(source: TextureSource): void;
}

/** One picture on the graphics card, shared by all nodes that show it. */
export class Sheet {
  users = 0;
  private source: TextureSource | null = null;
  private readonly parts = new Map<string, Texture>();
  private readonly waiting = new Set<Node>();

  constructor(
    readonly key: string,
    private readonly card: Card | undefined,
  ) {}

  get isReady(): boolean {
    return this.source !== null;
  }

  get width(): number {
    return this.source?.pixelWidth ?? 0;
  }
  get height(): number {
    return this.source?.pixelHeight ?? 0;
  }

  fill(picture: Picture, smooth = false): void {
    const options = { autoGenerateMipmaps: smooth, scaleMode: 'linear' } as const;
    this.source =
      'getContext' in picture
        ? new CanvasSource({ resource: picture, ...options })
        : new ImageSource({ resource: picture, ...options });
    this.card?.initSource(this.source);
    this.wake();
  }

  /** Takes over what was drawn on the canvas since. */
  renew(): void {
    this.source?.update();
  }

  /** Draws the nodes anew that waited for the picture. */
  wake(): void {
    for (const node of this.waiting) node.redraw();
    this.waiting.clear();
  }

  /** Draws the node again once the picture has arrived. */
  tell(node: Node): void {
    this.waiting.add(node);
  }

  /** A part of the picture, in its own pixels. */
  part(x = 0, y = 0, width = this.width, height = this.height): Texture {
    const key = `${x},${y},${width},${height}`;
    let texture = this.parts.get(key);
    if (texture === undefined) {
      texture = new Texture({ source: this.source!, frame: new Rectangle(x, y, width, height) });
      this.parts.set(key, texture);
    }
    return texture;
  }

  destroy(): void {
    for (const texture of this.parts.values()) texture.destroy();
    this.source?.destroy();
  }
}

/** How many pixels of pictures that nothing shows are kept for the next use. */
const idleLimit = 12_000_000;

/** All pictures on the graphics card, by what they show. */
export class Sheets {
  card: Card | undefined;
  private readonly sheets = new Map<string, Sheet>();
  /** What nothing shows at the moment, the longest unused first. */
  private readonly idle = new Set<Sheet>();

  /** The picture of the key, made when there is none yet; give it back with `release`. */
  use(key: string, make: (sheet: Sheet) => void): Sheet {
    let sheet = this.sheets.get(key);
    if (sheet === undefined) {
      sheet = new Sheet(key, this.card);
      this.sheets.set(key, sheet);
      make(sheet);
    }
    sheet.users++;
    this.idle.delete(sheet);
    return sheet;
  }

  release(sheet: Sheet): void {
    sheet.users--;
    if (sheet.users === 0) this.idle.add(sheet);
  }

  /** Frees what has been unused for longest; answers whether anything was freed. */
  sweep(): boolean {
    let pixels = 0;
    for (const sheet of this.idle) pixels += sheet.width * sheet.height;
    if (pixels <= idleLimit) return false;
    for (const sheet of this.idle) {
      if (pixels <= idleLimit / 2) break;
      pixels -= sheet.width * sheet.height;
      this.idle.delete(sheet);
      this.sheets.delete(sheet.key);
      sheet.destroy();
    }
    return true;
  }
}
