import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import subsetFont from 'subset-font';
import type { Plugin } from 'vite';
import * as loginTexts from '../src/config/texts/login';
import { Tip } from '../src/config/texts/shared';
import { ConstValue } from '../src/framework/helpers/ConstValue';
import { type InstalledBuild, indexFile, PackFile } from '../src/launch/BuildFiles';
import { versionOf } from '../src/launch/builds';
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
  const write = (name: string, content: string | Uint8Array) => {
    const bytes = typeof content === 'string' ? new TextEncoder().encode(content) : content;
    const version = versionOf(bytes);
    const file = join(out, name.replace(/(?=\.\w+$)/, `.${version}`));
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, bytes);
    return { version, size: bytes.length };
  };
  const code = await bundle('src/client.ts', plugins);
  const packs = packTexts(assets);
  const files: Record<string, string> = {};
  let startBytes = 0;
  for (const [name, texts] of packs) {
    const { version, size } = write(name, joinTexts(texts));
    files[name] = version;
    if (name === PackFile.Start) startBytes += size;
  }
  for (const [part, characters] of Object.entries(charactersOf(code, packs))) {
    for (const weight of [400, 700]) {
      const name = `font/${part}-${weight}.woff2`;
      const { version, size } = write(name, await fontOf(characters, weight));
      files[name] = version;
      if (part === 'login') startBytes += size;
    }
  }
  for (const path of listFiles(assets).filter((path) => /\.(wav|mp3|ogg|png|jpg)$/.test(path)))
    files[path] = write(path, readFileSync(join(assets, path))).version;
  const main = write('main.js', code);
  const vers = { main: main.version, resources: write('resources.json', JSON.stringify(files)).version };
  const installedBuild: InstalledBuild = { vers, files, startBytes: startBytes + main.size };
  // The page last: whoever opens it finds all that it names.
  writeFileSync(join(out, 'index.html'), await pageOf({ ...globals, installedBuild }, assets));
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
  const firstPaths = [...FirstShowPoolPackNames, ...LoginPackNames].map((name) => `ui/${name}/`);
  firstPaths.push('loader/login/', 'actors/root_node_spine');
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

/** The characters that the game itself shows: those of the login screen, and the others. */
function charactersOf(code: string, packs: ReadonlyMap<PackFile, ReadonlyMap<string, string>>) {
  const texts = (pack: PackFile) =>
    [...packs.get(pack)!].flatMap(([path, text]) => (path === indexFile ? [] : text));
  const login = new Set([JSON.stringify([loginTexts, Tip]), ...texts(PackFile.Start)].join(''));
  const all = new Set([code, ...texts(PackFile.Tables), ...texts(PackFile.Game)].join(''));
  return { login: [...login].join(''), game: [...all].filter((character) => !login.has(character)).join('') };
}

/** Names of players may need characters that only the device's own fonts have. */
function fontOf(characters: string, weight: number): Promise<Uint8Array> {
  const font = readFileSync(join(fonts, `noto-sans-sc-chinese-simplified-${weight}-normal.woff2`));
  return subsetFont(font, characters, { targetFormat: 'woff2' });
}

/** The page is one file: whatever else does not arrive, it is there to try again and to tell the player. */
async function pageOf(globals: Record<string, unknown>, assets: string): Promise<string> {
  const script = withGlobals(await bundle('src/page.ts'), globals).replaceAll('</script', '<\\/script');
  return readFileSync(join(root, 'index.html'), 'utf8')
    .replace(/(?<=<link rel="icon" href=")([^"]+)/, (path) => {
      return `data:image/svg+xml,${encodeURIComponent(readFileSync(join(assets, path), 'utf8'))}`;
    })
    .replace(/<script type="module" src=[^>]*>/, () => `<script type="module">${script}`);
}
