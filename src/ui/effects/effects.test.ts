import { beforeEach, expect, test, vi } from 'vitest';
import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import { ObjectPool } from '#framework/ObjectPool';
import { ParticleSystem } from '#platform/particles/ParticleSystem';
import { Node } from '#platform/scene/Node';
import { stage } from '#platform/scene/Stage';
import { Skeleton } from '#platform/skeleton/Skeleton';
import { SETDATA } from '#platform/ui/UIEvent';
import { uiRoot } from '#platform/ui/UIRoot';
import { TemplateBundle } from '#tests/fixtures/templates';
import { EffectTool } from './EffectTool';
import { HighPerfList } from './HighPerfList';
import { UIEffectConf } from './UIEffectConf';
import { UIEffectShow } from './UIEffectShow';
import { UISpineShow } from './UISpineShow';

const effect = (settings: object = {}) => ({
  components: { UIEffectConf: { EffectNode: '@effect', ...settings } },
  children: [
    {
      name: 'effect',
      components: { ParticleSystem: { rotationOverTime: { enabled: true, x: 0, y: 0, z: 30 } } },
    },
  ],
});
const puppet = {
  components: {
    Skeleton: { data: { bones: {}, animations: { ani1: { duration: 1 }, ani2: { duration: 2 } } } },
  },
};

let bundle: TemplateBundle;
let show: UIEffectShow;

beforeEach(() => {
  bundle = new TemplateBundle({
    'effect/Uitexiao/1': effect(),
    'effect/Uitexiao/2': effect({ delayPlayTime: 2 }),
    'effect/Uitexiao/3': effect({ playTime: 1 }),
    'effect/Uitexiao/4': {},
    'spine/a': puppet,
    'spine/b': puppet,
  });
  show = uiRoot.addChild(new UIEffectShow());
});

const shown = () => show.content.children.filter(({ active }) => active).length;

test('an effect is asked for once, plays again without a load, and ends also while it is on its way', () => {
  let loads = 0;
  expect([show.PlayEff(0), show.PlayEff(1, () => loads++), show.PlayEff(1)]).toEqual([false, true, false]);
  stage.step(0.02);
  expect([shown(), loads]).toEqual([1, 1]);
  show.StopEff(1, false);
  expect([shown(), show.content.children.length]).toEqual([0, 1]);
  expect(show.PlayEff(1)).toBe(true);
  expect([shown(), bundle.reads.length]).toEqual([1, 1]);

  show.PlayEff(2);
  show.StopAllEff();
  stage.step(0.02);
  expect(show.content.children).toEqual([]);
  show.PlayEff(1);
  const [node] = show.content.children;
  show.PlayEff(3);
  show.dispose();
  stage.step(0.02);
  expect([show.PlayEff(1), node!.isValid, bundle.pools.GetSync('effect/Uitexiao/1')]).toEqual([
    false,
    true,
    node,
  ]);
});

test('an effect that did not load comes a little later, at last with the next play', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const pass = (...steps: number[]) => {
    for (const seconds of steps) stage.step(seconds);
  };
  bundle.online = false;
  show.PlayEff(1);
  show.PlayEff(2);
  pass(0.02);
  show.StopEff(2);
  bundle.online = true;
  pass(0.6, 0.02);
  expect(shown()).toBe(1);
  bundle.online = false;
  show.PlayEff(3);
  pass(0.02, 0.6, 0.02, 2.1, 0.02);
  bundle.online = true;
  expect(show.PlayEff(3)).toBe(true);
  pass(0.02);
  expect(shown()).toBe(2);
  log.mockRestore();
});

test('an effect starts late, ends by itself and turns with its side', () => {
  for (const id of [2, 3]) show.PlayEff(id);
  stage.step(0.02);
  const [late, short] = show.content.children.map((node) => node.getComponent(UIEffectConf)!);
  const particles = late!.EffectNode!.getComponent(ParticleSystem)!;
  stage.step(1.5);
  expect(short!.node.active).toBe(false);
  late!.play();
  stage.step(1.5);
  expect(particles.isPlaying).toBe(false);
  stage.step(0.6);
  expect(particles.isPlaying).toBe(true);
  const turns = [SpineObjDirX.LEFT, SpineObjDirX.RIGHT, SpineObjDirX.RIGHT, SpineObjDirX.LEFT].map((side) => {
    late!.setDirX(side);
    return particles.rotationOverTime.z;
  });
  expect(turns).toEqual([30, -30, -30, 30]);
});

test('a body has its effects ready, loads others when asked to, and gives all back', () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  const body = new Node('body');
  const place = new Node('place');
  body.addChild(place);
  stage.root.addChild(body);
  const tool = new EffectTool();
  Object.assign(tool, { node: body, EffectID: ['1', ''], PNode: [place, place] });
  body.components.push(tool);
  tool.follow(true);
  stage.step(0.02);
  const playing = () => place.children.filter(({ active }) => active).length;
  expect([place.children.length, playing()]).toEqual([1, 0]);
  tool.playEffect(1, place);
  tool.playEffect(3, place);
  stage.step(0.02);
  expect(playing()).toBe(1);
  tool.playEffect(3, place, true);
  tool.playEffect(4, place, true);
  stage.step(0.02);
  expect(playing()).toBe(2);
  expect(log.mock.calls).toEqual([['战斗特效缺少UIEffectConf：4']]);
  tool.stopEffect(3);
  expect(playing()).toBe(1);
  tool.clean();
  expect(place.children).toEqual([]);
  log.mockRestore();
});

test('a puppet holder keeps the latest puppet, and plays what it was told before it was there', () => {
  const placed: string[] = [];
  const place = (node: Node) => {
    placed.push(node.name);
    stage.root.addChild(node);
  };
  const holder = ObjectPool.Get(UISpineShow, 'spine/a', place);
  holder.reInit('spine/b', place);
  let ends = 0;
  holder.play({ name: 'ani2', comp: () => ends++, end: 1, speed: 2 });
  stage.step(0.02);
  expect(placed).toEqual(['b']);
  expect(bundle.pools.GetSync('spine/a')).not.toBeNull();
  stage.step(0.3);
  const entry = () => holder.node!.getComponent(Skeleton)!.getCurrent(0)!;
  const first = entry();
  holder.play({ name: 'ani2', check: true });
  expect(entry()).toBe(first);
  holder.play({ name: 'ani2', comp: () => ends++ });
  expect(entry()).not.toBe(first);
  stage.step(2.1);
  expect(ends).toBe(1);
  const { node } = holder;
  ObjectPool.Push(holder);
  expect([node!.parent, holder.node]).toEqual([null, null]);
});

test('a list draws like elements of all rows together, also after it was filled anew', () => {
  const list = new Node('list');
  const content = new Node('content');
  list.addChild(content);
  stage.root.addChild(list);
  const addRow = (name: string) => {
    const row = new Node(name);
    const inner = new Node('content');
    for (const part of ['icon', 'label']) inner.addChild(new Node(`${name} ${part}`));
    row.addChild(inner);
    content.addChild(row);
    return inner;
  };
  const first = addRow('1');
  content.addComponent(HighPerfList);
  addRow('2');
  const order = () => {
    stage.step(0.02);
    return content.drawList!.map(({ name }) => name).join();
  };
  expect(order()).toBe('1,2,1 icon,2 icon,1 label,2 label');
  first.addChild(new Node('1 new'));
  list.events.emit(SETDATA);
  expect(order()).toBe('1,2,1 icon,2 icon,1 label,2 label,1 new');
});
