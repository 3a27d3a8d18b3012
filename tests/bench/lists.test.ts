import { beforeAll, test } from 'vitest';
import { loadWidgets } from '#tests/fixtures/widgets';
import { figure } from './figure';
import { itemList } from './itemList';
import { sideBySide } from './sideBySide';

beforeAll(loadWidgets);

function binding(count: number) {
  const { list, items } = itemList(count);
  return { run: () => list.SetData(items) };
}

test('lists', () => {
  figure(
    'Binding a virtual list of 10,000 entries : one of 100',
    sideBySide(binding(10_000), binding(100)),
    1.2,
  );
});
