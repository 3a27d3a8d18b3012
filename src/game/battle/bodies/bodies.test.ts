/*
 * Drives drawn roles and fighters through the stage in small time steps and checks what then hangs
 * on their nodes. The tests of the first group share a place, a data record and a drawer, all made
 * anew before each of them; they change the record or call the body, let time pass with `wait`,
 * and read pictures, heights or a log. The other tests check the translation of server ids on
 * tables alone, and a fighter's way across a field.
 */
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import { Looper } from '#framework/Looper';
import { CreateSMD, ReleaseSMD } from '#framework/smartdata/smartdata';
import { CommonStruct } from '#game/role/CommonStruct';
import { useEnvironment } from '#platform/env/Environment';
import { Node } from '#platform/scene/Node';
import { Sprite } from '#platform/scene/Sprite';
import { stage } from '#platform/scene/Stage';
import { loadTables } from '#server/tables';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { addPools } from '#tests/fixtures/templates';
import { ResPath } from '#ui/ResPath';
import { GetAppearanceRes } from './looks';
import { SceneObjDrawerSpine } from './SceneObjDrawerSpine';
import { SceneObjFightSpine } from './SceneObjFightSpine';
import { SceneObjDrawerDataSpine, SceneObjVoFightSpine } from './SceneObjVoSpine';

const role = ResPath.ActorRole(10001);

beforeAll(() => {
  loadTables();
  const looper = new Node('Looper');
  looper.addComponent(Looper);
  stage.root.addChild(looper);
});

// Runs before the hook of the group below, so the environment and the pools are in place when a
// drawer is made.
beforeEach(() => {
  useEnvironment(new NodeEnvironment());
  addPools();
});

/**
 * Steps the stage in slices of 0.05 seconds instead of one long jump; `wait(0.1)` makes two steps.
 */
function wait(seconds: number): void {
  for (let time = 0; time < seconds; time += 0.05) stage.step(0.05);
}

describe('a drawn role', () => {
  let place: Node;
  let data: SceneObjDrawerDataSpine;
  let drawer: SceneObjDrawerSpine;

  beforeEach(() => {
    place = new Node('place');
    stage.root.addChild(place);
    data = CreateSMD(SceneObjDrawerDataSpine);
    drawer = SceneObjDrawerSpine.Create(data, place);
    drawer.flushMain(role);
    wait(0.3);
  });

  // Looked up at each call, because a test may replace the drawer, as the one about the next user
  // does.
  const puppet = () => drawer.body!.node_ske!;
  const picture = (part: string) => puppet().find(`skin/${part}/attach`)!.getComponent(Sprite)!.frame?.name;
  const dress = () => ['wuQi', 'dun', 'tou', 'body', 'rHand'].map(picture);

  test('wears what its record says, and the usual parts else', () => {
    expect(dress()).toEqual(['4000', '3000', '1000', '2000_1', '2000_3']);
    CommonStruct.AppearanceParam({ surfaceWeapon: 4002, surfaceBody: 2001 }, data.Appearance);
    wait(0.1);
    expect(dress()).toEqual(['4002', '3000', '1000', '2001_1', '2001_3']);
    // Two requests for one place without a step between them: the last one must win, whichever
    // load ends first.
    drawer.body!.flushWeapon(4001);
    drawer.body!.flushWeapon(4002);
    data.Appearance.surfaceBody = 0;
    wait(0.1);
    expect(dress()).toEqual(['4002', '3000', '1000', '2000_1', '2000_3']);
  });

  test('leaves nothing on the puppet for its next user', () => {
    const worn = { surfaceWeapon: 4002, surfaceMount: 6001, surfaceAngel: 8001 };
    CommonStruct.AppearanceParam(worn, data.Appearance);
    data.anim.onceState = 'die';
    drawer.body!.setSkin2('wuQi', ResPath.Ride(6001));
    wait(1.5);
    const node = puppet();
    expect([place.children.length, node.find('skin/ride')!.children.length]).toEqual([2, 1]);
    expect(node.find('skin/tou/attach-1')!.active).toBe(true);
    drawer.Destroy();
    ReleaseSMD(data);
    expect([place.children.length, node.parent]).toEqual([0, null]);

    data = CreateSMD(SceneObjDrawerDataSpine);
    drawer = SceneObjDrawerSpine.Create(data, place);
    drawer.flushMain(role);
    wait(0.1);
    // The same node has to come back, otherwise the checks below would say nothing about what was
    // left on it.
    expect(puppet()).toBe(node);
    expect(dress()[0]).toBe('4000');
    expect(['skin/ride', 'skin/wuQi/attach'].map((path) => node.find(path)!.children.length)).toEqual([0, 0]);
    expect(node.find('skin/tou/attach-1')!.active).toBe(false);
  });

  test('sits on a mount, which runs in its place, and gets off again', () => {
    const { top } = drawer.body!;
    const ground = top!.y;
    data.Appearance.surfaceMount = 6001;
    wait(0.3);
    const lift = top!.y - ground;
    expect(lift).toBeGreaterThan(0);
    data.Appearance.surfaceMount = 6002;
    wait(0.3);
    // The second mount must give exactly the height of the first; a lift added on top of the
    // earlier one would show here.
    expect(top!.y).toBe(ground + lift);
    expect([puppet().y, puppet().find('skin/zuoTui')!.active]).toEqual([-20, true]);
    const head = puppet().find('skin/tou')!;
    const riding = head.y;
    data.Appearance.surfaceMount = -1;
    wait(0.3);
    expect([top!.y, puppet().y, puppet().find('skin/zuoTui')!.active]).toEqual([ground, 0, false]);
    expect(head.y).toBeLessThan(riding);
  });

  test('plays once what was asked for, in turn, and stands again', () => {
    const log: string[] = [];
    const note = (word: string) => (name: string) => void log.push(`${name} ${word}`);
    const body = drawer.body!;
    for (const type of ['attack', 'hit'])
      body.playOnce({ type, complete: note('done'), event: note('lands') });
    wait(0.4);
    expect(log).toEqual(['attack lands']);
    wait(1);
    expect(log).toEqual(['attack lands', 'attack done', 'hit done']);
    expect([data.anim.loopState, data.anim.onceState]).toEqual(['idle', '']);
    body.playOnce({ type: 'attack', complete: note('done') });
    wait(0.8);
    // Three entries from before and one new: this attack has no `event` callback, so just its end
    // is logged.
    expect(log).toHaveLength(4);
  });
});

test('ids from the server become resources; what is missing is the usual look', () => {
  const costume = Cfg.CfgFashion!.clothes[0]!;
  const mount = Cfg.CfgMountData!.mount_jihuo[0]!;
  const halo = Cfg.CfgAngelData!.angel_res[0]!;
  const bare = {
    surfaceHead: 0,
    surfaceBody: 0,
    surfaceShield: 0,
    surfaceWeapon: 0,
    surfaceMount: 0,
    surfaceAngel: -1,
  };
  expect(GetAppearanceRes(CommonStruct.AppearanceParam(), true)).toEqual(bare);
  // 999_999 stands for a costume that the tables lack and becomes 0. The angel's 0 is an index
  // into `angel_res`, so it means the first halo; no halo is -1.
  const worn = CommonStruct.AppearanceParam({
    surfaceHead: costume.clothes_id,
    surfaceBody: 999_999,
    surfaceMount: mount.mount_id,
    surfaceAngel: 0,
  });
  // `withMount` is false by default, so the mount of `worn` is left out here and counts in the
  // last call, which drops the halo instead.
  const drawn = { ...bare, surfaceHead: costume.res_id, surfaceAngel: halo.angle_res_id };
  expect(GetAppearanceRes(worn)).toEqual(drawn);
  expect(GetAppearanceRes(worn, true, false)).toEqual({
    ...drawn,
    surfaceMount: mount.mount_res,
    surfaceAngel: -1,
  });
});

test('a fighter runs in from its edge, strikes in front of its target and comes home', () => {
  const field = new Node('field');
  field.width = 800;
  stage.root.addChild(field);
  const at = (x: number, y: number, dirX: SpineObjDirX) =>
    SceneObjVoFightSpine.CreateById(1, '1001', 1, { x, y }, dirX);
  const target = at(150, 20, SpineObjDirX.RIGHT);
  const vo = at(-150, 0, SpineObjDirX.LEFT);
  const loaded: unknown[] = [];
  const fighter = SceneObjFightSpine.Create(vo, field, (one) => loaded.push(one));
  expect(loaded).toEqual([]);
  wait(0.3);
  expect(loaded).toEqual([vo]);
  const [root] = field.children;
  const done: string[] = [];
  fighter.Approach(() => done.push('there'));
  // The run starts at the field's left edge, half of 800 from the middle, before any time has
  // passed.
  expect(root!.x).toBe(-400);
  expect(vo.drawer.anim.loopState).toBe('run');
  wait(0.7);
  expect([root!.x, vo.drawer.anim.loopState, done]).toEqual([-150, 'idle', ['there']]);
  fighter.moveToVo(target);
  wait(0.3);
  // The fighter stops short of its target by its own width divided by 1.5: a width of 90 would put
  // it at 150 - 60 = 90.
  expect(root!.x).toBeCloseTo(150 - fighter.body!.width / 1.5);
  fighter.reSetPos(() => done.push('home'));
  wait(0.3);
  // At home already, the callback must come at once: no `wait` stands between this call and the
  // check.
  fighter.reSetPos(() => done.push('home already'));
  expect([root!.x, done]).toEqual([-150, ['there', 'home', 'home already']]);
  // Destroyed in the middle of a movement, the fighter must still leave the field empty.
  fighter.moveTo(0);
  fighter.Destory();
  wait(1.5);
  expect(field.children).toEqual([]);
});
