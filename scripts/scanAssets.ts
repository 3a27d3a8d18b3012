import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { extname, join } from 'node:path';
import type { AssetIndex } from '#platform/assets/AssetIndex';

/** Folders whose files are found by their path alone, without an ending. */
const folders = ['actors', 'audio', 'box', 'effect', 'loader', 'spine', 'ui'];
const pictureEndings = ['.svg', '.png'];
const otherEndings = ['.json', '.mp3', '.ogg', '.wav'];

/** Lists the bundle's files from the disk, for tests, tools and the page's server. Not for the page itself. */
export function scanAssets(root: string): AssetIndex {
  const files: AssetIndex['files'] = {};
  for (const folder of folders) {
    if (!existsSync(join(root, folder))) continue;
    for (const entry of readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' }).sort()) {
      const ending = extname(entry);
      const path = `${folder}/${entry.slice(0, -ending.length || undefined).replaceAll('\\', '/')}`;
      if (pictureEndings.includes(ending)) {
        files[path] = [ending, ...pictureSize(join(root, folder, entry), ending)];
      } else if (otherEndings.includes(ending) && folder !== 'ui') {
        files[path] = [ending];
      }
    }
  }
  const standIns = join(root, 'stand-ins.json');
  return { files, standIns: existsSync(standIns) ? spread(JSON.parse(readFileSync(standIns, 'utf8'))) : {} };
}

/** The file names neighbours that share a picture in one line: "icon/70001..70004". */
const spread = (standIns: AssetIndex['standIns']): AssetIndex['standIns'] =>
  Object.fromEntries(
    Object.entries(standIns).flatMap(([path, standIn]) => {
      const [, folder, first, last] = /^(.*\/)(\d+)\.\.(\d+)$/.exec(path) ?? [];
      if (folder === undefined) return [[path, standIn]];
      const count = Number(last) - Number(first) + 1;
      return Array.from({ length: count }, (_, index) => [folder + (Number(first) + index), standIn]);
    }),
  );

function pictureSize(file: string, ending: string): [width: number, height: number] {
  const bytes = readFileSync(file);
  if (ending === '.png') return [bytes.readUInt32BE(16), bytes.readUInt32BE(20)];
  const tag = /<svg\b[^>]*>/.exec(bytes.toString('utf8'))?.[0] ?? '';
  const side = (name: string) => Number(new RegExp(`\\s${name}="([\\d.]+)`).exec(tag)?.[1]);
  const size: [number, number] = [side('width'), side('height')];
  if (size.some(Number.isNaN)) throw new Error(`${file} needs a width and a height on its <svg>`);
  return size;
}
