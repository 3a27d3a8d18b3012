import { expect, test, vi } from 'vitest';
import { Node } from '#platform/scene/Node';
import { stage } from '#platform/scene/Stage';
import { TemplateBundle } from '#tests/fixtures/templates';

const root = 'actors/root_node_spine';
const make = () => new TemplateBundle({ star: { children: [{ name: 'ray' }] }, [root]: {} });

/** Lets time pass in steps of one second. */
function wait(seconds: number): void {
  for (let second = 0; second < seconds; second++) stage.step(1);
}

test('serves waiting requests in order, uses returned copies again and lets idle templates go', () => {
  const { pools, reads } = make();
  const order: string[] = [];
  const nodes: Node[] = [];
  for (const name of ['first', 'second']) {
    pools.Get('star', (node) => {
      order.push(name);
      nodes.push(node);
    });
  }
  expect(order).toEqual([]);
  stage.step(0.02);
  expect([order, reads]).toEqual([['first', 'second'], ['star']]);
  const [first, second] = nodes as [Node, Node];
  first.active = false;
  first.setPosition(40, 50);
  pools.Put(first);
  const again = pools.GetSync('star', stage.root)!;
  expect([again === first, again.active, again.x, again.parent]).toEqual([true, true, 0, stage.root]);

  wait(60);
  pools.Put(again);
  pools.Put(second);
  expect(again.parent).toBeNull();
  wait(30);
  const kept = pools.GetSync('star');
  expect(kept).not.toBeNull();
  pools.Put(kept!);
  wait(50);
  expect(pools.GetSync('star')).toBeNull();
  expect(second.isValid).toBe(false);
  pools.Get('star', () => {});
  stage.step(0.02);
  expect(reads).toEqual(['star', 'star']);
});

test('trims a large store of copies by one a sweep, down to ten', () => {
  const { pools } = make();
  const nodes: Node[] = [];
  for (let count = 0; count < 14; count++) pools.Get('star', (node) => nodes.push(node));
  stage.step(0.02);
  for (const node of nodes.slice(1)) pools.Put(node);
  const left = [1, 2, 3, 4].map(() => {
    wait(10);
    return nodes.filter(({ isValid }) => isValid).length - 1;
  });
  expect(left).toEqual([12, 11, 10, 10]);
});

test('a failed load is reported and tried again by the next request', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const bundle = make();
  const { pools } = bundle;
  const heard: string[] = [];
  const ask = () =>
    pools.Get(
      'star',
      () => heard.push('node'),
      () => heard.push('failure'),
    );
  bundle.online = false;
  ask();
  stage.step(0.02);
  bundle.online = true;
  ask();
  stage.step(0.02);
  expect(heard).toEqual(['failure', 'node']);
  expect(log.mock.calls[0]?.[0]).toMatch(/^！！！注意！！！无法找到资源：star\n位置：/);
  log.mockRestore();
});

test.each([true, false])(
  'the start waits for the resident templates, however slow (online: %s)',
  (online) => {
    const bundle = make();
    Object.assign(bundle, { online, delay: 25_000 });
    let isReady = false;
    bundle.pools.Init(() => {
      isReady = true;
    });
    wait(24);
    expect(isReady).toBe(false);
    wait(2);
    expect(isReady).toBe(true);
  },
);

test('a node from elsewhere is destroyed with a word, or left alone', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const { pools } = make();
  const stranger = new Node('stranger');
  pools.Put(stranger, false);
  expect([stranger.isValid, log.mock.calls.length]).toEqual([true, 0]);
  pools.Put(stranger);
  expect([stranger.isValid, log.mock.calls[0]]).toEqual([false, ['Cant find put pool|obj=stranger']]);
  log.mockRestore();
});
