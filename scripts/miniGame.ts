import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import sharp from 'sharp';
import type { PackageDef } from '#platform/ui/definitions';
import { svgOf } from '#platform/ui/svgOf';
import { bundle, withGlobals } from './bundle';
import { listFiles } from './listFiles';
import { scanAssets } from './scanAssets';

/** Makes a file's content. */
type Make = () => string | Uint8Array | Promise<Uint8Array>;

const assets = resolve(import.meta.dirname, '../assets');
/** Pixels per unit of a picture: as many as a phone's screen shows. */
const sharpness = 1.5;
/** Pictures of more units than this are backgrounds, which are soft; the packages have no room for more pixels. */
const largestSharp = 300_000;
const picturesAtOnce = 8;

/**
 * Everything that a mini-game's project needs, by path. The resources are a package of their own, since the first one
 * has little room. Such hosts promise no SVG, so all drawings become pictures; each is drawn when it is asked for.
 */
export async function miniGameFiles(globals: Record<string, unknown> = {}): Promise<Map<string, Make>> {
  const code = withGlobals(await bundle('src/miniGame.ts', [], 'iife'), globals);
  const settings = { deviceOrientation: 'portrait', subpackages: [{ name: 'assets', root: 'assets/' }] };
  const project = { compileType: 'game', appid: '', projectname: 'idle-rpg', setting: { es6: false } };
  const files = new Map<string, Make>([
    ['game.js', () => code],
    ['game.json', () => JSON.stringify(settings, null, 2)],
    ['project.config.json', () => JSON.stringify(project, null, 2)],
    // Hosts run a package's script when it has arrived.
    ['assets/game.js', () => ''],
  ]);

  const index = scanAssets(assets);
  const draw = (path: string, svg: string, width: number, height: number) => {
    const scale = width * height > largestSharp ? 1 : sharpness;
    const ending = scale === 1 ? '.png' : `@${scale}.png`;
    index.files[path] = [ending, width, height];
    files.set(`assets/${path}${ending}`, () =>
      sharp(Buffer.from(svg), { density: 72 * scale })
        // Without dots between the colours small pictures take much less room; in a wide sky one would see the steps.
        .png({ palette: true, quality: 80, dither: scale === 1 ? 1 : 0 })
        .toBuffer(),
    );
  };
  for (const file of listFiles(assets)) {
    // The stand-ins are in the index.
    if (file === 'stand-ins.json' || file.endsWith('.md')) continue;
    const path = file.replace(/\.\w+$/, '');
    const read = () => readFileSync(join(assets, file));
    if (file.endsWith('.svg')) {
      const [, width, height] = index.files[path]!;
      draw(path, read().toString(), width!, height!);
    } else if (file.endsWith('.json')) {
      const content = JSON.parse(read().toString());
      if (file.startsWith('ui/')) drawPictures(content, path.slice(0, path.lastIndexOf('/')), draw);
      files.set(`assets/${file}`, () => JSON.stringify(content));
    } else files.set(`assets/${file}`, read);
  }
  files.set('assets/index.json', () => JSON.stringify(index));
  return files;
}

/** Writes the project to the folder; answers how many bytes it has. */
export async function publishMiniGame(out: string, globals?: Record<string, unknown>): Promise<number> {
  let bytes = 0;
  const files = (await miniGameFiles(globals)).entries();
  const writeNext = async () => {
    for (const [path, make] of files) {
      const content = Buffer.from((await make()) as Uint8Array);
      mkdirSync(dirname(join(out, path)), { recursive: true });
      writeFileSync(join(out, path), content);
      bytes += content.length;
    }
  };
  await Promise.all(Array.from({ length: picturesAtOnce }, writeNext));
  return bytes;
}

/** Turns the drawings that a UI package describes into files beside it. */
function drawPictures(
  { pictures = {} }: PackageDef,
  folder: string,
  draw: (path: string, svg: string, width: number, height: number) => void,
): void {
  for (const [name, picture] of Object.entries(pictures)) {
    if (typeof picture === 'string' || picture.svg === undefined) continue;
    const { svg, size = [100, 100], ...rest } = picture;
    if (svg.includes('*')) throw new Error(`${folder}: ${name} can't be drawn before its value is known`);
    const path = `${folder}/${name.replace('*', '')}`;
    draw(path, svgOf(svg, ...size), ...size);
    pictures[name] = { ...rest, size, path };
  }
}
