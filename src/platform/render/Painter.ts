import type { Frame } from '../assets/Frame';
import { clock } from '../clock';
import { environment, type PictureSize } from '../env/Environment';
import type { Node } from '../scene/Node';
import type { PictureVisual, ShapeStyle, ShapeVisual, TextVisual, Visual } from '../scene/Visual';
import { shrinkText } from '../text/layout';
import { Chores } from './Chores';
import { grey, greyCopy, makeCanvas } from './canvas';
import { Glyphs } from './Glyphs';
import type { Patch } from './Patch';
import { cutPlate, drawPlate } from './plates';
import { type Picture, type Sheet, Sheets } from './Sheet';
import { type Rect, slicePatches } from './slices';
import { bitmapKey, bitmapPatch, drawText, glyphPatches } from './textPatches';
import { drawTile, tileScale } from './tiles';

/** What a node shows, and the pictures that it keeps in use for it. */
export interface Painting {
  patches: Patch[];
  sheets: Sheet[];
}

/** Drawings scale without loss, so they are taken larger than they are named; large ones as sharp as they show. */
const drawingScale = 2;
const largeDrawing = 300_000;

const isDrawing = (source: string): boolean => /\.svg($|\?)|^data:image\/svg/i.test(source);

/** Milliseconds until a picture that could not be had is asked for again: more each time. */
const firstPause = 500;
const longestPause = 60_000;

/** Type up to this many pixels is drawn from shared characters even where a bitmap is asked for: it is faster. */
const largestShared = 72;

/** Turns visuals into rectangles of pictures. */
export class Painter {
  /** What no single frame has to do all at once. */
  readonly chores = new Chores();
  readonly sheets = new Sheets();
  readonly glyphs = new Glyphs();
  /** Addresses whose pictures can't be had for now. */
  private readonly missing = new Set<string>();

  readonly paint = (node: Node, visual: Visual): Painting => {
    const painting: Painting = { patches: [], sheets: [] };
    if (visual.kind === 'picture') this.paintPicture(painting, node, visual);
    else if (visual.kind === 'shape') this.paintShape(painting, node, visual, visual.style);
    else this.paintText(painting, node, visual);
    return painting;
  };

  readonly discard = ({ sheets }: Painting): void => {
    for (const sheet of sheets) this.sheets.release(sheet);
  };

  // ---- pictures

  private paintPicture(painting: Painting, node: Node, visual: PictureVisual): void {
    const { canvas, plate, source, label } = visual.frame;
    if (visual.width <= 0 || visual.height <= 0) return;
    if (canvas !== undefined) this.paintCanvas(painting, visual, canvas as HTMLCanvasElement);
    else if (plate !== undefined) this.paintShape(painting, node, visual, plate);
    else if (source !== null || label === undefined) this.paintImage(painting, node, visual);
    if (label !== undefined) painting.patches.push(...this.label(visual, node.greyed));
  }

  /** The letters of a picture, as large as the picture is shown. */
  private label(visual: PictureVisual, greyed: boolean): Patch[] {
    const { width, height, label } = visual.frame;
    const { text, look, x, y } = label!;
    const place = placeOf(visual);
    const scale = place.height / height;
    const outline = look.outline && { ...look.outline, width: look.outline.width * scale };
    const { runs } = shrinkText([{ text, look: { ...look, size: look.size * scale, outline } }], {
      ...{ width: width * scale, height: height * scale, align: 'center', valign: 'middle' },
      ...{ wrap: false, lineGap: 0, letterGap: 0 },
    });
    const left = place.x + (place.width - width * scale) / 2 + (x - width / 2) * scale;
    const top = place.y + (y - height / 2) * scale;
    const placed = runs.map((run) => ({ ...run, x: run.x + left, y: run.y + top }));
    return glyphPatches(placed, this.glyphs, greyed);
  }

  private paintImage(painting: Painting, node: Node, visual: PictureVisual): void {
    const { frame } = visual;
    const ownScale = this.scaleOf(frame);
    let { source } = frame;
    if (source !== null && this.missing.has(source)) {
      const awaited = this.picture(source, ownScale, node.greyed);
      painting.sheets.push(awaited);
      awaited.tell(node);
      source = null;
    }
    const sheet =
      source === null ? this.tile(frame, visual, node.greyed) : this.picture(source, ownScale, node.greyed);
    painting.sheets.push(sheet);
    if (!sheet.isReady) {
      sheet.tell(node);
      return;
    }
    const scale = source === null ? sheet.width / visual.width : ownScale;
    const region = source === null ? undefined : frame.region;
    const part: Rect = region
      ? {
          x: region.x * scale,
          y: region.y * scale,
          width: region.width * scale,
          height: region.height * scale,
        }
      : { x: 0, y: 0, width: sheet.width, height: sheet.height };
    const place = placeOf(visual);
    const looks = { tint: node.greyed ? grey(visual.tint) : visual.tint };
    if (visual.slices !== undefined && source !== null) {
      painting.patches = slicePatches(sheet, part, visual.slices, scale, place, looks);
      return;
    }
    if (visual.fill !== undefined) fillPart(part, place, visual.fill);
    if (part.width <= 0 || part.height <= 0) return;
    painting.patches = [{ texture: sheet.part(part.x, part.y, part.width, part.height), ...place, ...looks }];
  }

  private paintCanvas(painting: Painting, visual: PictureVisual, canvas: HTMLCanvasElement): void {
    const { width, height } = canvas;
    const sheet = this.sheets.use(`canvas|${visual.frame.name}|${width}x${height}`, (fresh) =>
      fresh.fill(canvas),
    );
    sheet.renew();
    painting.sheets.push(sheet);
    painting.patches = [{ texture: sheet.part(), ...placeOf(visual), tint: visual.tint }];
  }

  /** A picture from its address; a tile takes its place while it can't be had. */
  private picture(source: string, scale: number, greyed: boolean): Sheet {
    return this.sheets.use(`picture|${source}|${scale}|${greyed}`, (sheet) => {
      const fetch = (pause: number) => environment().loadPicture(source, (image) => take(image, pause));
      const take = (image: PictureSize | undefined, pause: number) => {
        if (image !== undefined) {
          this.missing.delete(source);
          const isLong = image.width * image.height > largeDrawing;
          this.chores.add(() => {
            const picture = prepare(image as HTMLImageElement, isDrawing(source) ? scale : 1, greyed);
            this.chores.add(() => sheet.fill(picture, true), isLong);
          }, isLong);
          return;
        }
        // One failure is soon forgotten; whoever waits longer gets the tile meanwhile.
        if (pause > firstPause) {
          this.missing.add(source);
          sheet.wake();
        }
        clock.setTimeout(() => fetch(Math.min(pause * 2, longestPause)), pause);
      };
      fetch(firstPause);
    });
  }

  /** Pixels of the picture per unit of the frame. The name tells it where it is not one: "coin@1.5.png". */
  private scaleOf({ source, width, height, region }: Frame): number {
    if (source === null) return 1;
    if (!isDrawing(source)) return Number(/@([\d.]+)\.\w+$/.exec(source)?.[1] ?? 1);
    const isLarge = region === undefined && width * height > largeDrawing;
    return isLarge ? Math.min(drawingScale, Math.max(1, this.glyphs.density)) : drawingScale;
  }

  private tile(frame: Frame, { width, height }: PictureVisual, greyed: boolean): Sheet {
    const tile = frame.tile ?? { label: frame.name.slice(0, 4), color: 0x9aa4b8 };
    const scale = tileScale(width, height, this.glyphs.density);
    return this.sheets.use(
      `tile|${tile.label}|${tile.color}|${width}x${height}|${scale}|${greyed}`,
      (sheet) => sheet.fill(drawTile(tile, width, height, scale, greyed)),
    );
  }

  // ---- plates

  private paintShape(
    painting: Painting,
    node: Node,
    visual: ShapeVisual | PictureVisual,
    style: ShapeStyle,
  ): void {
    const place = placeOf(visual);
    if (place.width <= 0 || place.height <= 0) return;
    const { density } = this.glyphs;
    const cut = cutPlate(style, place.width, place.height);
    const sheet = this.sheets.use(`plate|${cut.key}|${density}|${node.greyed}`, (fresh) =>
      fresh.fill(drawPlate(style, cut, density, node.greyed)),
    );
    painting.sheets.push(sheet);
    const part = {
      x: 0,
      y: 0,
      width: (cut.width + 2 * cut.margin) * density,
      height: (cut.height + 2 * cut.margin) * density,
    };
    const around = {
      x: place.x - cut.margin,
      y: place.y - cut.margin,
      width: place.width + 2 * cut.margin,
      height: place.height + 2 * cut.margin,
    };
    const tint = node.greyed ? grey(visual.tint) : visual.tint;
    painting.patches = slicePatches(sheet, part, cut.insets, density, around, { tint, crisp: true });
  }

  // ---- texts

  private paintText(painting: Painting, node: Node, { layout, cacheMode, corners }: TextVisual): void {
    const texts = layout.runs.filter((run) => run.picture === undefined && run.text.trim() !== '');
    const { density } = this.glyphs;
    const isLarge = cacheMode === 1 && texts.some((run) => run.size * density > largestShared);
    if (corners === undefined && !isLarge) {
      painting.patches = glyphPatches(texts, this.glyphs, node.greyed);
    } else if (texts.length > 0) {
      const key = `${bitmapKey(texts, corners, node.greyed)}|${density}`;
      const sheet = this.sheets.use(key, (fresh) =>
        fresh.fill(drawText(texts, corners, density, node.greyed)),
      );
      painting.sheets.push(sheet);
      painting.patches = [bitmapPatch(sheet, texts, density)];
    }
    for (const { picture: frame, x, y, width, height } of layout.runs) {
      if (frame === undefined) continue;
      const inline = this.paint(node, {
        kind: 'picture',
        frame,
        left: x,
        top: -y,
        width,
        height,
        tint: 0xffffff,
      });
      painting.patches.push(...inline.patches);
      painting.sheets.push(...inline.sheets);
    }
  }
}

/** In the view's own space, where y points downwards. */
const placeOf = ({ left = 0, top = 0, width, height }: PictureVisual | ShapeVisual): Rect => ({
  x: left,
  y: -top,
  width,
  height,
});

function prepare(image: HTMLImageElement, scale: number, greyed: boolean): Picture {
  const [width, height] = [image.width * scale, image.height * scale];
  if (greyed) return greyCopy(image, width, height);
  if (scale === 1 && !isDrawing(image.src)) return image;
  const [canvas, context] = makeCanvas(width, height);
  context.drawImage(image, 0, 0, width, height);
  return canvas;
}

/** Cuts a part and its place down to the share that is filled. */
function fillPart(part: Rect, place: Rect, { amount, method }: NonNullable<PictureVisual['fill']>): void {
  const share = Math.max(0, Math.min(1, amount));
  if (method === 'horizontal') {
    const shown = Math.round(part.width * share);
    place.width *= shown / part.width;
    part.width = shown;
  } else {
    const shown = Math.round(part.height * share);
    const hidden = part.height - shown;
    place.y += (place.height * hidden) / part.height;
    place.height *= shown / part.height;
    part.y += hidden;
    part.height = shown;
  }
}
