import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import subsetFont from 'subset-font';
import type { Plugin } from 'vite';
import * as loginTexts from '../src/config/texts/login';
import { Tip } from '../src/config/texts/shared';
import { ConstValue } from '../src/framework/helpers/ConstValue';
import { type InstalledBuild, indexFile, PackFile } from '../src/launch/BuildFiles';
import { versionOf } from '../src/launch/builds';
import { FontPart } from '../src/launch/loadFonts';
import { bundle, withGlobals } from './bundle';
import { joinTexts } from './joinTexts';
import { listFiles } from './listFiles';
import { scanAssets } from './scanAssets';

const root = resolve(import.meta.dirname, '..');
const fonts = join(root, 'node_modules/@fontsource/noto-sans-sc/files');

export interface PublishOptions {
  /** Where the build is written to; what other builds have left there stays. */
  out: string;
  assets?: string;
  /** Globals that the page sets for the client, by name. */
  globals?: Record<string, unknown>;
  /** Changes the code while it is built. */
  plugins?: Plugin[];
}

/** Makes everything that players get: the page, the code, and the resources in a few files that bear their versions. */
export async function publish({
  out,
  assets = join(root, 'assets'),
  globals = {},
  plugins = [],
}: PublishOptions): Promise<InstalledBuild['vers']> {
  /** How much a start brings, and how much the player needs soon after it. */
  const sizes = { start: 0, rest: 0 };
  const write = (name: string, content: string | Uint8Array, part?: keyof typeof sizes) => {
    const bytes = typeof content === 'string' ? new TextEncoder().encode(content) : content;
    if (part !== undefined) sizes[part] += bytes.length;
    const version = versionOf(bytes);
    const file = join(out, name.replace(/(?=\.\w+$)/, `.${version}`));
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, bytes);
    return version;
  };
  const code = await bundle('src/client.ts', plugins);
  const launch = await bundle('src/page.ts');
  const packs = packTexts(assets);
  const files: Record<string, string> = {};
  for (const [name, texts] of packs)
    files[name] = write(name, joinTexts(texts), name === PackFile.Start ? 'start' : 'rest');
  for (const [part, characters] of Object.entries(charactersOf(launch, code, packs))) {
    for (const weight of [400, 700]) {
      const name = `font/${part}-${weight}.woff2`;
      files[name] = write(name, await fontOf(characters, weight), part === FontPart.Login ? 'start' : 'rest');
    }
  }
  for (const weight of [400, 700]) {
    const name = `font/${FontPart.All}-${weight}.woff2`;
    files[name] = write(name, wholeFont(weight));
  }
  for (const path of listFiles(assets).filter((path) => /\.(wav|mp3|ogg|png|jpg)$/.test(path)))
    files[path] = write(path, readFileSync(join(assets, path)));
  const vers = {
    main: write('main.js', code, 'start'),
    resources: write('resources.json', JSON.stringify(files)),
  };
  const { start, rest } = sizes;
  const installedBuild: InstalledBuild = { vers, files, startBytes: start, allBytes: start + rest };
  // The page last: whoever opens it finds all that it names.
  writeFileSync(join(out, 'index.html'), pageOf(withGlobals(launch, { ...globals, installedBuild }), assets));
  return vers;
}

/** All tables, packages, templates and drawings, by the pack that brings them. */
function packTexts(assets: string): Map<PackFile, Map<string, string>> {
  const index = JSON.stringify(scanAssets(assets));
  const packs = new Map([
    [PackFile.Start, new Map([[indexFile, index]])],
    [PackFile.Tables, new Map<string, string>()],
    [PackFile.Game, new Map<string, string>()],
  ]);
  const { FirstShowPoolPackNames, LoginPackNames } = ConstValue;
  const firstPaths = [...FirstShowPoolPackNames, ...LoginPackNames, 'Mask'].map((name) => `ui/${name}/`);
  firstPaths.push('loader/login/', 'actors/root_node_spine');
  // Who waits at the login screen sees it, and taps nothing else.
  const puppet = 'spine/sp_load.json';
  const pictures = readFileSync(join(assets, puppet), 'utf8').matchAll(/"picture": "([^"]+)"/g);
  firstPaths.push(puppet, ...Array.from(pictures, ([, path]) => `${path}.svg`));
  for (const path of listFiles(assets)) {
    if (!/\.(json|svg)$/.test(path)) continue;
    const text = readFileSync(join(assets, path), 'utf8');
    const isFirst = firstPaths.some((start) => path.startsWith(start));
    const rest = path.startsWith('config/') ? PackFile.Tables : PackFile.Game;
    packs
      .get(isFirst ? PackFile.Start : rest)!
      .set(path, path.endsWith('.json') ? JSON.stringify(JSON.parse(text)) : text.replace(/\n\s*/g, ' '));
  }
  return packs;
}

/** The characters that the game itself shows: those of the page and the login screen, and the others. */
function charactersOf(
  launch: string,
  code: string,
  packs: ReadonlyMap<PackFile, ReadonlyMap<string, string>>,
) {
  const texts = (pack: PackFile) =>
    [...packs.get(pack)!].flatMap(([path, text]) => (path === indexFile ? [] : text));
  const login = new Set([launch, JSON.stringify([loginTexts, Tip]), ...texts(PackFile.Start)].join(''));
  const all = new Set([code, ...texts(PackFile.Tables), ...texts(PackFile.Game)].join(''));
  return {
    [FontPart.Login]: [...login].join(''),
    [FontPart.Game]: [...all].filter((character) => !login.has(character)).join(''),
  };
}

const wholeFont = (weight: number): Buffer =>
  readFileSync(join(fonts, `noto-sans-sc-chinese-simplified-${weight}-normal.woff2`));

const fontOf = (characters: string, weight: number): Promise<Uint8Array> =>
  subsetFont(wholeFont(weight), characters, { targetFormat: 'woff2' });

/** The page is one file: whatever else does not arrive, it is there to try again and to tell the player. */
function pageOf(launch: string, assets: string): string {
  const script = launch.replaceAll('</script', '<\\/script');
  return readFileSync(join(root, 'index.html'), 'utf8')
    .replace(/(?<=<link rel="icon" href=")([^"]+)/, (path) => {
      return `data:image/svg+xml,${encodeURIComponent(readFileSync(join(assets, path), 'utf8'))}`;
    })
    .replace(/<script type="module" src=[^>]*>/, () => `<script type="module">${script}`);
}
