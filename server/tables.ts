import { readFileSync } from 'node:fs';
import { Cfg, catalogue } from '#config/tables/index';

const bundle = new URL('../assets/', import.meta.url);

/** Reads the configuration tables from disk, since the rules of the game stand in the same files as its texts. */
export function loadTables(): void {
  for (const { table, path } of catalogue) {
    if (table === null || Cfg[table] !== null) continue;
    Object.assign(Cfg, { [table]: JSON.parse(readFileSync(new URL(`${path}.json`, bundle), 'utf8')) });
  }
}
