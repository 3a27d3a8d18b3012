import { beforeAll, expect, test } from 'vitest';
import { Item } from '#game/main/bag/Item';
import { stage } from '#platform/scene/Stage';
import { UIList } from '#platform/ui/UIList';
import { uiRoot } from '#platform/ui/UIRoot';
import { frames } from '#tests/fixtures/frames';
import { loadWidgets } from '#tests/fixtures/widgets';

const mostMilliseconds = 8;
const ids = [40000, 40001, 55000, 60001, 70000, 1001, 1052, 13088, 57000, 57031, 59003, 68010];

beforeAll(loadWidgets);

/** The script time of each frame. */
function scroll(list: UIList, count: number, step: number): number[] {
  return Array.from({ length: count }, () => {
    const start = performance.now();
    list.scrollPane.posY += step;
    frames();
    stage.step(1 / 60);
    return performance.now() - start;
  });
}

test('a list of 10,000 item cells scrolls smoothly', () => {
  const list = new UIList();
  list.packageName = 'CommonItem';
  list.setSize(760, 1400);
  list.setup({ is: 'list', item: 'ItemCell', gap: 10, virtual: true });
  uiRoot.addChild(list);
  const items = Array.from({ length: 10_000 }, (_, index) =>
    Item.Create({ item_id: ids[index % ids.length]!, num: index }, { is_num: true }),
  );
  list.SetData(items);
  // Other processes disturb single frames: what a frame costs is the least that it took in several passes.
  const passes = Array.from({ length: 5 }, () => {
    list.scrollPane.posY = 0;
    return scroll(list, 600, 90);
  });
  const times = passes[0]!.map((_, frame) => Math.min(...passes.map((pass) => pass[frame]!)));
  const worst = Math.max(...times);
  const mean = times.reduce((sum, time) => sum + time, 0) / times.length;
  console.log(`Frame of the scrolled list: ${mean.toFixed(2)} ms on average, ${worst.toFixed(2)} ms at most`);
  expect(list.scrollPane.posY).toBeGreaterThan(50_000);
  expect(worst).toBeLessThan(mostMilliseconds);
});
