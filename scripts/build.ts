// Builds what is published. A file given as argument holds the globals that the page sets, by name.
import { readFileSync, rmSync } from 'node:fs';
import { resolve } from 'node:path';
import { publish } from './publish';

const [settings] = process.argv.slice(2);
const out = resolve(import.meta.dirname, '../dist');
rmSync(out, { recursive: true, force: true });
const vers = await publish({ out, globals: settings && JSON.parse(readFileSync(settings, 'utf8')) });
console.log('\nFor the query data, "assets_info":', JSON.stringify(vers));
