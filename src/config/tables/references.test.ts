import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { catalogue } from './index';

const read = (path: string): unknown =>
  JSON.parse(readFileSync(new URL(`../../../assets/${path}.json`, import.meta.url), 'utf8'));

const ITEM_COLUMNS = new Set([
  'item_id',
  'clothes_item',
  'up_item',
  'consume_item',
  'target_item',
  'need_item_id',
]);

function* itemIds(value: unknown, column = ''): Generator<number> {
  if (typeof value === 'number') {
    if (ITEM_COLUMNS.has(column) && value !== 0) yield value;
  } else if (Array.isArray(value)) {
    for (const entry of value) yield* itemIds(entry, column);
  } else if (value !== null && typeof value === 'object') {
    for (const [name, entry] of Object.entries(value)) yield* itemIds(entry, name);
  }
}

test('every item that a table gives or takes has a row', () => {
  const items = new Set(
    catalogue
      .filter(({ path }) => path.startsWith('config/item/'))
      .flatMap(({ path }) => Object.keys(read(path) as object).map(Number)),
  );
  const missing = catalogue.flatMap(({ path }) =>
    [...new Set(itemIds(read(path)))].filter((id) => !items.has(id)).map((id) => `${path}: ${id}`),
  );
  expect(missing).toEqual([]);
});
