import { beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { Login } from '#config/texts/login';
import { Tip } from '#config/texts/shared';
import { BaseProtocolHelper } from '#framework/net/BaseProtocolHelper';
import type { NativeAgent } from '#game/host/NativeAgent';
import { ServerFlag } from '#launch/QueryData';
import { readGlobal } from '#platform/env/globals';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSLoginToAccount } from '#proto';
import { time } from '#server/time';
import { stallLine } from './fixtures/stallLine';
import { TestClient } from './TestClient';

let client: TestClient;

beforeEach(async () => {
  client = await TestClient.start();
});

const logins = () => client.sent(PB_CSLoginToAccount).map(({ server }) => server);
const text = (view: string, path: string) => client.find<UIText>(view, path).text;
const server = (id: number) => client.world.query.server_info.server_list.find((entry) => entry.id === id)!;

/** Chooses a server in the list of all servers. */
async function choose(id: number): Promise<void> {
  await client.open('ServerSelectView');
  await client.tap('ServerSelectView', 'grouplist/1');
  const { length } = client.world.query.server_info.server_list;
  await client.tap('ServerSelectView', `itemlist/${length - id}`);
}

test('a new player logs in, and the program remembers the account without the blank behind it', async () => {
  await client.logIn('小 勇士 ');
  expect(client.isOpen('MainView')).toBe(true);
  expect(client.sent(PB_CSLoginToAccount)).toMatchObject([{ loginStr: '小 勇士', server: 1 }]);
  client = await client.restart();
  await client.shows('LoginView');
  expect(text('LoginView', 'accountInput')).toBe('小 勇士');
  expect(client.errors).toEqual([]);
});

test('an account that is refused: some tries, a word about it, and the next account gets in', async () => {
  await client.shows('LoginView');
  client.type('LoginView', 'accountInput', 'banned');
  await client.tap('LoginView', 'ButtonLogin');
  await client.until('the wait mask shows', () => client.isOpen('WaitView'));
  await client.shows('CommonTipView');
  expect(text('CommonTipView', 'Desc')).toBe(Tip.loginError);
  expect(client.isOpen('WaitView')).toBe(false);
  await client.tap('CommonTipView', 'BtnConfirm');
  await client.logIn();
});

test('services that do not answer: the player sees that the game waits, and that it goes on', async () => {
  const { environment, world } = client;
  world.query.param_list.update_notice_query_url = 'http://notices';
  await client.shows('LoginView');
  environment.http = () => {};
  await client.tap('LoginView', 'notice');
  await client.wait(2);
  expect(client.isOpen('WaitView')).toBe(true);
  await client.shows('AnnounceView');
  expect(client.isOpen('WaitView')).toBe(false);
  await client.tap('AnnounceView', 'BtnClose');
  client.type('LoginView', 'accountInput', 'player');
  await client.tap('LoginView', 'ButtonLogin');
  await client.wait(2);
  expect(client.isOpen('WaitView')).toBe(true);
});

test('a server that is closed or opens later says so and lets nobody in', async () => {
  await client.verify();
  await client.until('the tables are there', () => client.isOpen('TopLayerView'));
  const { BadTips } = Login.ServerTips;
  const cases: [ServerFlag, opensIn: number, told: string | undefined][] = [
    [ServerFlag.Closed, 0, BadTips[0]],
    [ServerFlag.Testing, 0, BadTips[4]],
    [ServerFlag.Maintenance, 0, BadTips[5]],
    [ServerFlag.New, 3600, '服务器暂未开启'],
  ];
  for (const [flag, opensIn, told] of cases) {
    Object.assign(server(1), { flag, open_time: client.program.clock.now / 1000 + opensIn });
    await client.tap('LoginView', 'play');
    await client.shows('DialogTipsView');
    expect(text('DialogTipsView', 'DescShow')).toContain(told);
    await client.tap('DialogTipsView', 'BtnConfirm');
  }
  expect(logins()).toEqual([]);
  await choose(2);
  await client.tap('LoginView', 'play');
  await client.until('the role is there', () => !client.isOpen('LoginView'));
  expect(logins()).toEqual([2]);
});

test('a full server refuses the login; the next tap tries again', async () => {
  await client.verify();
  await client.until('the tables are there', () => client.isOpen('TopLayerView'));
  client.world.games[0]!.loginResult = -7;
  await client.tap('LoginView', 'play');
  await client.until('the player is told', () => client.texts.includes(Tip.connectFail));
  // Many servers end the connection then.
  client.cut();
  await client.wait(5);
  expect(logins()).toEqual([1]);
  client.world.games[0]!.loginResult = 0;
  await client.tap('LoginView', 'play');
  await client.until('the role is there', () => !client.isOpen('LoginView'));
  expect(logins()).toEqual([1, 1]);
});

test('a server that does not answer the login: a word about it, and another server lets the player in', async () => {
  await client.verify();
  await client.until('the tables are there', () => client.isOpen('TopLayerView'));
  Object.assign(client.world.games[0]!, { login: () => {} });
  await client.tap('LoginView', 'play');
  await client.until('the player is told', () => client.texts.includes(Tip.connectFail), 5);
  await choose(2);
  await client.tap('LoginView', 'play');
  await client.until('the role is there', () => !client.isOpen('LoginView'));
  expect(logins()).toEqual([1, 2]);
});

/** Lets all servers answer each login, or tell of the role after their answer, only after some seconds. */
function answerLate(seconds: number, step: 'login' | 'tell' = 'login'): void {
  for (const game of client.world.games as unknown as Record<typeof step, (...values: unknown[]) => void>[]) {
    const take = game[step].bind(game);
    game[step] = (...values) => time.later(seconds, () => take(...values));
  }
}

test('a busy server: taps at each failure go on waiting for the same answer', async () => {
  await client.verify();
  await client.until('the tables are there', () => client.isOpen('TopLayerView'));
  answerLate(8);
  for (let tap = 1; tap <= 3; tap++) {
    await client.tap('LoginView', 'play');
    if (tap < 3) await client.until('the player is told', () => client.texts.length === tap, 5);
  }
  await client.until('the role is there', () => !client.isOpen('LoginView'), 5);
  expect([logins(), client.isOpen('WaitView')]).toEqual([[1], false]);
});

test('a role that is long on its way: the player waits for it, also after a switch', async () => {
  await client.verify();
  await client.until('the tables are there', () => client.isOpen('TopLayerView'));
  answerLate(8, 'tell');
  await client.tap('LoginView', 'play');
  await client.wait(7);
  expect([client.isOpen('WaitView'), client.isOpen('LoginView')]).toEqual([true, true]);
  await client.until('the role is there', () => !client.isOpen('LoginView'), 3);
  await choose(2);
  await client.wait(7);
  expect(client.isOpen('WaitView')).toBe(true);
  await client.until('the role is there', () => !client.isOpen('WaitView'), 3);
  expect(logins()).toEqual([1, 2]);
  expect(client.texts).not.toContain(Tip.connectFail);
});

test('a role that never comes: a word about it, and the next tap logs in anew', async () => {
  await client.verify();
  await client.until('the tables are there', () => client.isOpen('TopLayerView'));
  const game = client.world.games[0]! as unknown as { tell(): void };
  const { tell } = game;
  game.tell = () => {};
  await client.tap('LoginView', 'play');
  await client.until('the player is told', () => client.texts.includes(Tip.connectFail), 40);
  game.tell = tell;
  await client.tap('LoginView', 'play');
  await client.until('the role is there', () => !client.isOpen('LoginView'));
});

test('a lost connection that is answered late comes back without a restart', async () => {
  await client.logIn();
  answerLate(8);
  client.cut();
  await client.shows('CommonTipView');
  expect(text('CommonTipView', 'Desc')).toBe(Tip.connectServerFail);
  await client.until('the role is back', () => !client.isOpen('CommonTipView'));
  expect(client.environment.recorded.reloads).toBe(0);
});

test.each([
  ['breaks twice while the server answers late', 8],
  ['stands still for 50 s', 0],
])('a line that %s leaves no dialog over the game', async (_, lateBy) => {
  await client.logIn();
  if (lateBy > 0) {
    answerLate(lateBy);
    for (let cuts = 0; cuts < 2; cuts++) {
      client.cut();
      await client.wait(6);
    }
  } else {
    const resume = stallLine(client);
    await client.wait(50);
    expect(client.isOpen('CommonTipView')).toBe(true);
    resume();
  }
  await client.wait(30);
  expect([client.isOpen('CommonTipView'), client.isOpen('WaitView')]).toEqual([false, false]);
  expect(client.environment.recorded.reloads).toBe(0);
});

test('notices that are new to the player open after the next login, once nothing lies above the main screen', async () => {
  const { param_list } = client.world.query;
  param_list.update_notice_query_url = param_list.user_protocol_url!.replace('agreement', 'notices');
  for (const isNew of [false, true, false]) {
    client = await client.restart();
    const { GuideCtrl } = await import('#game/guide/GuideCtrl');
    vi.spyOn(GuideCtrl.Inst(), 'CheckNoviceGuide').mockReturnValue();
    await client.verify();
    await client.open('AgeTipView');
    client.find('LoginView', 'play').fireClick();
    await client.until('the role is there', () => !client.isOpen('LoginView'));
    await client.wait(2);
    expect(client.isOpen('AnnounceView')).toBe(false);
    client.close('AgeTipView');
    await client.wait(1);
    expect(client.isOpen('AnnounceView')).toBe(isNew);
    if (isNew) await client.tap('AnnounceView', 'BtnClose');
  }
  expect(client.errors).toEqual([]);
});

test('a server drops what it can not read', async () => {
  const frame = BaseProtocolHelper.handlePackageData(PB_CSLoginToAccount.create({ loginStr: 'player' }))!;
  const socket = new WebSocket(`ws://127.0.0.1:${server(1).port}`);
  socket.on('open', () => socket.send(frame.map((byte, at) => (at < frame.length - 4 ? byte : 0xff))));
  await client.logIn();
});

test('the query service fails and comes back; the launch page tells the player meanwhile', async () => {
  const firstSceneWaits = vi.fn();
  vi.stubGlobal('firstSceneWaits', firstSceneWaits);
  client.world.services.isDown = true;
  client = await client.restart();
  await client.wait(5);
  expect(firstSceneWaits).toHaveBeenCalled();
  client.world.services.isDown = false;
  await client.shows('LoginView');
});

test('without the query service the player is told and can start again', async () => {
  client.world.services.isDown = true;
  client = await client.restart();
  await client.shows('CommonTipView');
  expect(text('CommonTipView', 'Desc')).toBe(Tip.connectError);
  await client.tap('CommonTipView', 'BtnConfirm');
  expect(client.environment.recorded.reloads).toBe(1);
});

test('a connection that is cut comes back by itself and logs in again', async () => {
  await client.logIn();
  client.cut();
  await client.until('the player sees it', () => client.isOpen('WaitView'));
  expect(text('WaitView', 'DescShow')).toBe(Login.WaitTips.def);
  await client.until('it is back', () => !client.isOpen('WaitView'));
  expect(logins()).toEqual([1, 1]);
  expect(client.isOpen('MainView')).toBe(true);
  expect(client.isOpen('LoginView')).toBe(false);
});

test('a server that stays away is tried ten times, then the player can start again', async () => {
  await client.logIn();
  client.world.games[0]!.close();
  await client.wait(19);
  expect(client.isOpen('CommonTipView')).toBe(false);
  await client.shows('CommonTipView');
  expect(text('CommonTipView', 'Desc')).toBe(Tip.connectError);
  await client.tap('CommonTipView', 'BtnConfirm');
  expect(client.environment.recorded.reloads).toBe(1);
});

test('switches to another server and back, and returns from one that is closed', async () => {
  await client.logIn();
  for (const id of [2, 1]) {
    await client.open('ArenaRankView');
    await choose(id);
    await client.until('the role is there', () => logins().at(-1) === id && !client.isOpen('WaitView'));
    expect(client.isOpen('ArenaRankView')).toBe(false);
  }
  await client.open('ServerSelectView');
  expect([0, 1].map((row) => text('ServerSelectView', `itemlist/${row}/RoleNameShow`))).toEqual([
    'player 1级',
    'player 1级',
  ]);
  client.close('ServerSelectView');
  await choose(3);
  await client.shows('DialogTipsView');
  client.close('DialogTipsView');
  await client.until('the role is back', () => logins().length === 4 && !client.isOpen('WaitView'));
  expect(logins()).toEqual([1, 2, 1, 1]);
  expect(client.isOpen('LoginView')).toBe(false);
});

test('the same account elsewhere: no fight for it, and back to the login screen', async () => {
  await client.logIn();
  const other = new WebSocket(`ws://127.0.0.1:${server(1).port}`);
  const login = PB_CSLoginToAccount.create({ loginStr: 'player', server: 1 });
  other.on('open', () => other.send(BaseProtocolHelper.handlePackageData(login)!));
  await client.shows('CommonTipView');
  expect(text('CommonTipView', 'Desc')).toBe(Login.OtherLoginTips);
  await client.wait(10);
  expect(logins()).toHaveLength(2);
  client.close('CommonTipView');
  await client.logIn();
  expect(logins()).toHaveLength(3);
});

test('a logout few frames after the tap on play leaves a working login screen', async () => {
  const { LoginCtrl } = await import('#game/login/LoginCtrl');
  await client.verify();
  await client.until('the tables are there', () => client.isOpen('TopLayerView'));
  for (const frames of [0, 1, 2, 3, 4]) {
    client.find('LoginView', 'play').fireClick();
    await client.frames(frames);
    LoginCtrl.Inst().OnLougout();
    await client.wait(5);
    expect(client.isOpen('WaitView')).toBe(false);
    if (client.find('LoginView', 'ButtonLogin').visible) await client.verify();
    await client.tap('LoginView', 'play');
    await client.until('the role is there', () => !client.isOpen('LoginView'));
    LoginCtrl.Inst().OnLougout();
    await client.verify();
  }
});

/** Lets the device wait for a file until the answer's function is called. */
function holdFile(file: string): () => void {
  const { environment } = client;
  const read = environment.readText.bind(environment);
  const held: (() => void)[] = [];
  environment.readText = (path, done) => {
    if (path === file) held.push(() => read(path, done));
    else read(path, done);
  };
  return () => {
    environment.readText = read;
    for (const one of held) one();
  };
}

test('a logout after the role has come but before the main screen leaves a working login screen', async () => {
  const { LoginCtrl } = await import('#game/login/LoginCtrl');
  const release = holdFile('ui/Main/Main.json');
  await client.verify();
  await client.tap('LoginView', 'play');
  await client.until('the player waits', () => logins().length === 1 && client.isOpen('WaitView'));
  await client.wait(2);
  LoginCtrl.Inst().OnLougout();
  release();
  await client.wait(5);
  expect([client.isOpen('LoginView'), client.isOpen('WaitView')]).toEqual([true, false]);
  await client.tap('LoginView', 'play');
  await client.until('the role is there', () => !client.isOpen('LoginView'));
});

test('a tap on play before the tables are there: the player waits for them, then gets in', async () => {
  const release = holdFile('config/achieve_auto.json');
  await client.verify();
  await client.tap('LoginView', 'play');
  await client.wait(2);
  expect([client.isOpen('WaitView'), logins()]).toEqual([true, []]);
  const mask = () => client.program.ViewManager.Inst().getView('WaitView');
  const first = mask();
  release();
  // A new mask would have to wait until the main screen is built.
  await client.until('the role is there', () => mask() !== first);
  await client.frames();
  expect(client.isOpen('LoginView')).toBe(false);
  expect(client.isOpen('WaitView')).toBe(false);
});

test.each([1, 5])('the windows that stay come though their files fail %d times', async (times) => {
  client = await client.restart();
  const { environment } = client;
  const read = environment.readText.bind(environment);
  const left = new Map(['Login', 'Mask', 'Main', 'TopLayer', 'Guide'].map((name) => [name, times]));
  environment.readText = (path, done) => {
    const name = /^ui\/(\w+)/.exec(path)?.[1] ?? '';
    const failures = left.get(name) ?? 0;
    left.set(name, failures - 1);
    read(failures > 0 ? 'missing' : path, done);
  };
  await client.until('the login screen shows', () => client.isOpen('LoginView'), 60);
  await client.until('the main screen shows', () => client.isOpen('TopLayerView'), 60);
  await client.logIn();
  await client.until('the others show', () => client.isOpen('MaskView') && client.isOpen('GuideView'), 60);
  expect(client.isOpen('WaitView')).toBe(false);
});

test('who has tapped play sees that the game waits for as long as its files can not be had', async () => {
  const { environment } = client;
  const read = environment.readText.bind(environment);
  environment.readText = (path, done) => read(path.startsWith('ui/CommonItem') ? 'missing' : path, done);
  await client.verify();
  await client.tap('LoginView', 'play');
  await client.wait(1);
  const masks: boolean[] = [];
  for (let second = 0; second < 30; second++) {
    await client.wait(1);
    masks.push(client.isOpen('WaitView'));
  }
  expect(masks).not.toContain(false);
  environment.readText = read;
  await client.until('the role is there', () => !client.isOpen('LoginView'), 30);
  expect(client.isOpen('WaitView')).toBe(false);
});

test('a login screen that can not be set up is told, and the player can start again', async () => {
  client = await client.restart();
  const { environment } = client;
  const read = environment.readText.bind(environment);
  environment.readText = (path, done) =>
    read(path, (text) => done(text?.replace('"ButtonLogin"', '"Other"')));
  await client.shows('CommonTipView');
  expect(text('CommonTipView', 'Desc')).toBe(Tip.loginError);
  await client.tap('CommonTipView', 'BtnConfirm');
  expect(client.environment.recorded.reloads).toBe(1);
});

/** Starts the program in a native host that answers its login with the account, and each call as told. */
async function startInHost(
  answer: (method: string, text?: string) => boolean | undefined,
): Promise<typeof NativeAgent> {
  client = await client.restart();
  const host = () => readGlobal<typeof NativeAgent>('NativeAgent')!;
  const callHost = (_class: string, method: string, _signature: string, text?: string) => {
    if (method === 'Login') setImmediate(() => host().OnLogin(accountOf('guest')));
    return answer(method, text);
  };
  Object.assign(client.environment, { callHost });
  return host();
}

const accountOf = (account: string, token = 'secret') =>
  JSON.stringify({ uid: `id of ${account}`, token, account });

/** Logs in with the account that the host has given. */
async function playInHost(): Promise<void> {
  await client.until('the account is verified', () => {
    return client.isOpen('LoginView') && client.find('LoginView', 'play').isVisible;
  });
  expect(client.find('LoginView', 'accountInput').isVisible).toBe(false);
  await client.until('the tables are there', () => client.isOpen('TopLayerView'));
  await client.tap('LoginView', 'play');
  await client.until('the role is there', () => !client.isOpen('LoginView'));
}

test('a native host logs the player in, out and in again, and hears who comes and goes', async () => {
  const heard: string[] = [];
  let user = '';
  const host = await startInHost((method, text = '') => {
    if (method === 'SetUserInfo') user = JSON.parse(text).role_name;
    if (method === 'Behaveious') heard.push(`${JSON.parse(text).type} ${user}`);
    return method === 'Init';
  });
  await playInHost();
  await choose(2);
  await client.until('the role is there', () => logins().length === 2 && !client.isOpen('WaitView'));
  host.OnLogOut();
  await playInHost();
  host.OnLogOut();
  expect(client.sent(PB_CSLoginToAccount).map(({ loginStr }) => loginStr)).toEqual(Array(3).fill('guest'));
  const comes = ['CreatRole guest', 'EnterServer guest', 'RoleLogin guest'];
  const changes = ['CreatRole guest', 'RoleLogin guest', 'RoleLogout guest'];
  expect(heard).toEqual([...comes, ...changes, 'EnterServer guest', 'RoleLogin guest', 'RoleLogout guest']);
  expect(client.errors).toEqual([]);
});

test("what a native host tells during play: a new token, another account, a tap on the host's own button", async () => {
  const host = await startInHost((method) => method === 'Init');
  await playInHost();
  host.OnLogin(accountOf('guest', 'renewed'));
  host.Message('EnterGame');
  await client.wait(3);
  expect([client.isOpen('LoginView'), logins().length]).toEqual([false, 1]);
  host.OnLogin(accountOf('other'));
  await client.shows('LoginView');
  host.Message('EnterGame');
  await playInHost();
});

test('a native host whose methods all fail keeps nobody out', async () => {
  await startInHost(() => {
    throw new Error('no such method');
  });
  await client.logIn();
});
