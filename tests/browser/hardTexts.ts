import type { Node } from '#platform/scene/Node';
import { stage } from '#platform/scene/Stage';
import { contrast } from '#platform/text/colors';
import type { TextRun } from '#platform/text/TextLayout';
import { uiRoot } from '#platform/ui/UIRoot';

/** In units of the design: on a small phone half as many points. */
const smallest = 18;
/** Between a letter and its ground. */
const enough = 3;
/** In shares of the type: a thick outline carries its letter anywhere, a thin one where letter and ground differ. */
const outlines = { thin: 0.05, thick: 0.1, difference: 1.3 };

/** The texts beneath a node that a player reads with effort, and why. Runs in the page while the scene stands still. */
export function hardTexts(root: Node): string[] {
  const canvas = document.querySelector('canvas')!;
  const texts = [...textsBeneath(root, '')];
  const visuals = texts.map(({ node }) => node.visual);
  for (const { node } of texts) node.redraw();
  const shown = grab(canvas);
  for (const { node } of texts) node.visual = null;
  const bare = grab(canvas);
  for (const [index, { node }] of texts.entries()) node.visual = visuals[index]!;
  const found = texts.flatMap(({ node, part }, index) => {
    const visual = visuals[index]!;
    if (visual.kind !== 'text') return [];
    return visual.layout.runs.flatMap((run) => {
      const fault = faultOf(node, run, shown, bare);
      return fault === undefined ? [] : [`${part} "${run.text}": ${fault}`];
    });
  });
  return [...new Set(found)];
}

function* textsBeneath(node: Node, path: string): Generator<{ node: Node; part: string }> {
  // What is grey is so on purpose.
  if (!node.visible || !node.active || node.greyed) return;
  const part = node.name === '' || node.name === 'content' ? path : `${path}/${node.name}`;
  if (node.visual?.kind === 'text') yield { node, part };
  for (const child of node.children) yield* textsBeneath(child, part);
}

function grab(canvas: HTMLCanvasElement): ImageData {
  stage.frame(0);
  const { width, height } = canvas;
  const copy = new OffscreenCanvas(width, height).getContext('2d', { willReadFrequently: true })!;
  copy.drawImage(canvas, 0, 0);
  return copy.getImageData(0, 0, width, height);
}

interface Area {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** On the screen, in points; y points upwards in the node. */
function areaOf(node: Node, x: number, top: number, width: number, height: number): Area {
  const from = node.toWorld({ x, y: top });
  const to = node.toWorld({ x: x + width, y: top - height });
  return { left: from.x, top: -from.y, right: to.x, bottom: -to.y };
}

/** Whether the player sees only a part of it, at the end of a list. */
function isCut(node: Node, { top, bottom }: Area): boolean {
  for (let at = node.parent; at !== null; at = at.parent) {
    const { clip } = at;
    if (clip === null) continue;
    const view = areaOf(at, clip.x, clip.y + clip.height, clip.width, clip.height);
    if (top < view.top - 1 || bottom > view.bottom + 1) return true;
  }
  return false;
}

function faultOf(node: Node, run: TextRun, shown: ImageData, bare: ImageData): string | undefined {
  const area = areaOf(node, run.x, -run.y, run.width, run.height);
  const ground = isCut(node, area) ? undefined : groundOf(area, shown, bare);
  if (ground === undefined) return undefined;
  const size = (run.size * (area.bottom - area.top)) / run.height / uiRoot.screenScale;
  if (size < smallest - 0.1) return `${size.toFixed(1)} units high`;
  const difference = contrast(run.color, ground);
  const { outline } = run;
  const rim = (outline?.width ?? 0) / run.size;
  const isCarried =
    outline !== undefined &&
    contrast(run.color, outline.color) >= enough &&
    (rim >= outlines.thick || (rim >= outlines.thin && difference >= outlines.difference));
  return difference >= enough || isCarried ? undefined : `contrast ${difference.toFixed(2)}`;
}

/** The mean colour beneath the letters; none where something covers or cuts them off. */
function groundOf(area: Area, shown: ImageData, bare: ImageData): number | undefined {
  const density = shown.width / innerWidth;
  const [left, right, top, bottom] = [area.left, area.right, area.top, area.bottom].map((edge) =>
    Math.round(edge * density),
  ) as [number, number, number, number];
  const sums = [0, 0, 0];
  let changed = 0;
  for (let y = Math.max(0, top); y < Math.min(bottom, shown.height); y++) {
    for (let x = Math.max(0, left); x < Math.min(right, shown.width); x++) {
      const at = (y * shown.width + x) * 4;
      const change = sums.reduce((sum, _, i) => sum + Math.abs(shown.data[at + i]! - bare.data[at + i]!), 0);
      if (change < 12) continue;
      changed++;
      for (const i of [0, 1, 2]) sums[i]! += bare.data[at + i]!;
    }
  }
  if (changed < 8) return undefined;
  return sums.reduce((color, sum) => (color << 8) | Math.round(sum / changed), 0);
}
