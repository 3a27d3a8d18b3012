import type { Node } from '#platform/scene/Node';
import { stage } from '#platform/scene/Stage';
import type { TextRun } from '#platform/text/TextLayout';
import { uiRoot } from '#platform/ui/UIRoot';

/** How well a text can be read on the screen. */
export interface ReadText {
  /** Where it stands: the names of the nodes down to it. */
  part: string;
  text: string;
  /** Its type in units of the design. */
  size: number;
  /** Between letter and ground, or 1 where they are alike. */
  contrast: number;
}

type Pixels = Uint8ClampedArray;

/** Reads all texts that show under a node. Runs in the page; the scene stands still meanwhile. */
export function readTexts(root: Node): ReadText[] {
  const canvas = document.querySelector('canvas')!;
  const texts = [...textsOf(root)];
  for (const { node } of texts) node.redraw();
  const shown = grab(canvas);
  const visuals = texts.map(({ node }) => node.visual);
  for (const { node } of texts) node.visual = null;
  const bare = grab(canvas);
  for (const [index, { node }] of texts.entries()) node.visual = visuals[index]!;
  const found: ReadText[] = [];
  for (const [index, { node, part }] of texts.entries()) {
    const visual = visuals[index];
    if (visual?.kind !== 'text') continue;
    for (const run of visual.layout.runs) {
      const read = readRun(node, run, shown, bare, canvas.width);
      if (read !== undefined) found.push({ part, text: run.text, ...read });
    }
  }
  return found;
}

function* textsOf(node: Node, part = ''): Generator<{ node: Node; part: string }> {
  if (!node.visible || !node.active) return;
  const path = node.name === '' ? part : `${part}/${node.name}`;
  if (node.visual?.kind === 'text') yield { node, part: path };
  for (const child of node.children) yield* textsOf(child, path);
}

function grab(canvas: HTMLCanvasElement): Pixels {
  stage.frame(0);
  const { width, height } = canvas;
  const copy = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
  copy.drawImage(canvas, 0, 0);
  return copy.getImageData(0, 0, width, height).data;
}

/** A run that something covers or cuts off changes no pixels: it isn't read. */
function readRun(
  node: Node,
  run: TextRun,
  shown: Pixels,
  bare: Pixels,
  stride: number,
): Pick<ReadText, 'size' | 'contrast'> | undefined {
  const density = stride / innerWidth;
  const from = node.toWorld({ x: run.x, y: -run.y });
  const to = node.toWorld({ x: run.x + run.width, y: -run.y - run.height });
  const [left, right] = [from.x, to.x].map((x) => Math.round(x * density)).sort((a, b) => a - b) as [
    number,
    number,
  ];
  const [top, bottom] = [-from.y, -to.y].map((y) => Math.round(y * density)).sort((a, b) => a - b) as [
    number,
    number,
  ];
  const ground = [0, 0, 0];
  let changed = 0;
  for (let y = Math.max(0, top); y < bottom; y++) {
    for (let x = Math.max(0, left); x < Math.min(right, stride); x++) {
      const at = (y * stride + x) * 4;
      const change = [0, 1, 2].reduce((sum, i) => sum + Math.abs(shown[at + i]! - bare[at + i]!), 0);
      if (!(change > 12)) continue;
      changed++;
      for (const i of [0, 1, 2]) ground[i]! += bare[at + i]!;
    }
  }
  const size = (run.size * Math.abs(to.y - from.y)) / (run.height * uiRoot.screenScale);
  if (changed < 8 || run.text.trim() === '') return undefined;
  const letter = channels(run.color);
  const rim = run.outline;
  return {
    size,
    contrast: contrastOf(
      letter,
      ground.map((sum) => sum / changed),
    ),
    outline: rim === undefined ? 0 : contrastOf(letter, channels(rim.color)),
    rim: rim === undefined ? 0 : rim.width / run.size,
    color: run.color.toString(16),
    ground: ground.map((sum) => Math.round(sum / changed)).join(','),
  } as never;
}

const channels = (color: number) => [color >> 16, (color >> 8) & 255, color & 255];

function contrastOf(a: number[], b: number[]): number {
  const [dark, light] = [a, b].map(luminance).sort((x, y) => x - y) as [number, number];
  return (light + 0.05) / (dark + 0.05);
}

function luminance(color: number[]): number {
  const [red, green, blue] = color.map((value) => {
    const share = value / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  }) as [number, number, number];
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
