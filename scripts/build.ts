// Builds what is published. A file given as argument holds the globals that the page sets, by name.
import { readFileSync } from 'node:fs';
import { publish } from './publish';

const [settings] = process.argv.slice(2);
const vers = await publish({ globals: settings && JSON.parse(readFileSync(settings, 'utf8')) });
console.log('\nFor the query data, "assets_info":', JSON.stringify(vers));
