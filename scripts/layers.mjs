// Checks the import layers: a file may import its own layer and those below it, never one above.
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative, resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');
/**
 * Equal numbers may import each other, as boot and game do.
 */
const layers = { platform: 0, framework: 1, config: 2, ui: 3, boot: 4, game: 4, 'main.ts': 5 };

// Widgets and dialogs show game data, so they stand beside the features although they live in ui/.
const showsGameData = (path) => /^ui\/(widgets|dialogs)\//.test(path);

/**
 * ui/widgets/a.ts gives 4, ui/a.ts gives 3. Unlisted names give 5, so they may import any layer
 * but be imported only from 5.
 */
function layerOf(path) {
  if (showsGameData(path)) return 4;
  return layers[path.split('/')[0]] ?? 5;
}

/**
 * Answers a path relative to src, or undefined for packages and #proto, which the layer check then
 * skips.
 */
function targetOf(file, specifier) {
  if (specifier.startsWith('#proto')) return undefined;
  if (specifier.startsWith('#')) return specifier.slice(1);
  if (specifier.startsWith('.')) return relative(join(root, 'src'), resolve(dirname(file), specifier));
  return undefined;
}

const faults = [];
for (const entry of readdirSync(join(root, 'src'), { recursive: true, withFileTypes: true })) {
  if (!entry.isFile() || !entry.name.endsWith('.ts') || entry.name.endsWith('.test.ts')) continue;
  const file = join(entry.parentPath, entry.name);
  const path = relative(join(root, 'src'), file);
  const text = readFileSync(file, 'utf8');
  // The first form also matches imports spread over several lines and leaves out those starting
  // with "import type"; the second finds imports made only for their effects. Specifiers must
  // stand in single quotes.
  for (const match of text.matchAll(
    /^(?:import|export)(?! type\b)[^'"]*?from\s+'([^']+)'|^import\s+'([^']+)'/gm,
  )) {
    const specifier = match[1] ?? match[2];
    if (specifier === 'pixi.js' && !path.startsWith('platform/render/')) {
      faults.push(`src/${path}: only platform/render/ draws, so only it may import pixi.js`);
    }
    const target = targetOf(file, specifier);
    if (target === undefined) continue;
    // A path starting with ".." has left src.
    if (target.startsWith('..') || target.startsWith('server') || target.startsWith('tests')) {
      faults.push(`src/${path}: the client must not import ${specifier}`);
    } else if (layerOf(target) > layerOf(path)) {
      faults.push(
        `src/${path}: ${path.split('/')[0]} is below ${target.split('/')[0]} and must not import ${specifier}`,
      );
    }
  }
}

// Faults are collected first, so one run reports them all before it fails.
for (const fault of faults) console.error(fault);
if (faults.length > 0) process.exit(1);
