// Builds what is published: the page, or with --mini-game the project for a host of mini-games. A file given as
// argument holds the globals that the client finds when it starts, by name.
import { readFileSync, rmSync } from 'node:fs';
import { resolve } from 'node:path';
import { parseArgs } from 'node:util';
import { publishMiniGame } from './miniGame';
import { publish } from './publish';

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: { 'mini-game': { type: 'boolean' } },
});
const [settings] = positionals;
const globals = settings && JSON.parse(readFileSync(settings, 'utf8'));
if (!globals?.launchSettings?.queryHost && !globals?.httploginData?.queryUrl)
  console.warn('The game will find no server: no settings name a queryHost. See "Publishing" in README.md.');
const out = resolve(import.meta.dirname, '../dist');
rmSync(out, { recursive: true, force: true });
if (values['mini-game']) {
  const bytes = await publishMiniGame(out, globals);
  console.log(`\n${(bytes / 1e6).toFixed(1)} MB; hosts take 20, and 4 of them outside assets/`);
} else console.log('\nFor the query data, "assets_info":', JSON.stringify(await publish({ out, globals })));
