import { beforeEach, expect, test, vi } from 'vitest';
import { Tip } from '#config/texts/shared';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { BATTLE_STATE, BattleData } from '#game/battle/BattleData';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { BattleBeh } from '#game/battle/replay/BattleBeh';
import { ENUM_BATTLE_EVENT } from '#game/battle/report/BattleEvents';
import { LoginCtrl } from '#game/login/LoginCtrl';
import { clock } from '#platform/clock';
import { UIPackage } from '#platform/ui/UIPackage';
import { uiRoot } from '#platform/ui/UIRoot';
import { PB_CSEscortReq, PB_CSMainFbReq, PB_CSRuneReq, PB_CSShuXingBossReq, PB_SCBattleReport } from '#proto';
import { saveRecord } from '#server/services/battleRecords';
import { askOnce, isUnanswered } from '#ui/popups/askOnce';
import { TestClient } from './TestClient';

const { HERO_BATTLE_TYPE_MAIN_FB: mainStage, ESCORT_INTERCEPT, ESCORT_BOSS } = ENUM_BATTLE;
const won = 'FightAccountWinView';
const lost = 'FightAccountFailView';
const loading = '战斗加载中...';

/** A role beats a monster: a blow with a combo, a counter-attack, a passive skill, and the end. */
const duel = [
  '2 0 0 77 0 0',
  '2 3 1 1 0 0',
  '1 1 0 0 0 0',
  '7 0 100 100 0 0',
  '7 3 60 60 0 0',
  '3 0 0 0 0 0',
  '5 3 -10 1 0 0',
  '7 3 50 60 0 0',
  '3 0 0 0 0 0',
  '5 3 0 0 0 0',
  '3 3 0 0 0 0',
  '5 0 -30 0 3 0',
  '7 0 70 100 0 0',
  '15 0 0 0 0 0',
  '4 0 27 1 0 0',
  '11 0 1 -2 1 0',
  '4 0 27 0 0 0',
  '8 0 0 0 0 0',
  '1 2 0 0 0 0',
  '3 0 0 0 0 0',
  '5 3 -50 0 0 0',
  '7 3 0 60 0 0',
  '15 0 0 0 0 0',
  '8 0 0 0 0 0',
  '9 1 0 0 0 0',
];

let client: TestClient;
let files = 0;

const player = () => client.world.games[0]!.playerOf('player');
const data = () => BattleData.Inst();
const isShown = () => client.isOpen(won) || client.isOpen(lost);

/** The server tells of a fight; without lines its record is missing. */
function tell(lines?: readonly string[], mode = mainStage): void {
  files++;
  const file = `test_${files}`;
  if (lines !== undefined) saveRecord(player().serverId, false, mode, file, lines.join('\n'));
  player().send(PB_SCBattleReport.create({ battleModeType: mode, battleFileName: file }));
}

const plays = () => client.until('the fight plays', () => data().state === BATTLE_STATE.PLAY, 15);
const isIdle = () => data().state === BATTLE_STATE.END && !client.isOpen('BattleView') && uiRoot.touchable;

async function leave(): Promise<void> {
  for (const view of [won, lost]) if (client.isOpen(view)) client.close(view);
  await client.frames(2);
  expect(isIdle()).toBe(true);
}

beforeEach(async () => {
  client = await TestClient.playAnew();
  await client.logIn();
  await client.wait(1);
  for (const view of ['LetterView', 'GuideView']) client.close(view);
});

beforeEach(() => {
  client.texts.length = 0;
  client.errors.length = 0;
});

test('asks for a fight once, and for no other before its end', async () => {
  const { HERO_BATTLE_TYPE_INSCRIPTION_TOWER: tower, SHU_XING_BOSS, TEST } = ENUM_BATTLE;
  const ask = async (...request: Parameters<BattleCtrl['reqFight']>) => {
    const isAsked = BattleCtrl.Inst().reqFight(...request);
    await client.wait(1.2);
    // Whoever taps again while the answer is on its way gets no second fight.
    expect([BattleCtrl.Inst().reqFight(...request), uiRoot.touchable]).toEqual([false, true]);
    if (isAsked) await client.wait(4);
  };
  // Fights that the server grants would keep the later ones from being asked for.
  const { send } = player();
  player().send = () => {};
  await ask(TEST, 0);
  expect(uiRoot.touchable).toBe(true);
  await ask(ESCORT_INTERCEPT, 2, 5);
  await ask(ESCORT_BOSS, 9);
  await ask(tower, 0, 0, 0);
  await ask(SHU_XING_BOSS, 0, 3, 4);
  expect(client.sent(PB_CSEscortReq)).toMatchObject([{ type: 2, p1: 5 }, { type: 9 }]);
  expect(client.sent(PB_CSRuneReq)).toMatchObject([{ operType: 0, p1: 0, p2: 0 }]);
  expect(client.sent(PB_CSShuXingBossReq)).toMatchObject([{ reqType: 0, param_1: 3, param_2: 4 }]);
  player().send = send;

  BattleCtrl.Inst().reqFight(mainStage, 0);
  BattleCtrl.Inst().reqFight(mainStage, 0);
  expect(uiRoot.touchable).toBe(false);
  await plays();
  expect(uiRoot.touchable).toBe(true);
  await client.wait(1.2);
  BattleCtrl.Inst().reqFight(mainStage, 0);
  expect([client.sent(PB_CSMainFbReq).length, client.texts]).toEqual([1, [loading]]);
  await client.until('the result shows', isShown, 120);
  BattleCtrl.Inst().reqFight(mainStage, 0);
  await leave();
  expect(client.sent(PB_CSMainFbReq)).toHaveLength(1);
});

test('plays all that the report tells, faster with each speed', async () => {
  const replay = BattleBeh.Inst().data;
  const owner = HandleCollector.Create();
  const seen: string[] = [];
  owner.Add(
    SMDHandle.Create(replay, () => seen.push(...replay.hp_list.map(({ p1, p2 }) => `${p1}:${p2}`)), 'val_hp'),
  );
  owner.Add(SMDHandle.Create(replay, () => seen.push(...replay.passive_list.flat()), 'val_passive'));
  owner.Add(SMDHandle.Create(replay, () => seen.push(replay.val_skill_name), 'val_skill_name'));
  const lengths: number[] = [];
  for (const speed of [1, 2, 3]) {
    data().globalTimeScale = speed;
    seen.length = 0;
    tell(duel);
    await plays();
    const [hero, monster] = data().cu_battle_data!.fighters();
    expect(hero!.drawer.anim.ani_time_scale).toBe(speed + 1);
    const begin = client.program.clock.now;
    await client.until('the result shows', () => client.isOpen(won), 60);
    lengths.push(client.program.clock.now - begin);
    expect(seen).toEqual(['3:-10', '3:0', '0:-30', '狂怒', '3', '4', '3:-50']);
    expect([replay.round, hero!.hp, hero!.hp_max, monster!.hp, monster!.drawer.isDeath]).toEqual([
      2,
      70,
      100,
      0,
      true,
    ]);
    await leave();
  }
  data().globalTimeScale = 1;
  HandleCollector.Destory(owner);
  expect(lengths[1]).toBeLessThan(lengths[0]!);
  expect(lengths[2]).toBeLessThan(lengths[1]!);
  expect(client.errors).toEqual([]);
});

test('skips to one result; nothing of the fight reaches into the next one', async () => {
  tell(duel);
  await plays();
  await client.wait(0.5);
  BattleCtrl.Inst().skipFight();
  BattleCtrl.Inst().skipFight();
  await client.until('the result shows', () => client.isOpen(won), 1);
  await leave();
  tell(duel);
  await plays();
  const { hp_list } = BattleBeh.Inst().data;
  await client.wait(0.3);
  expect([data().cu_battle_data!.index_round, hp_list.length]).toEqual([1, 0]);
  await client.until('the result shows', () => client.isOpen(won), 60);
  await leave();
  expect(client.errors).toEqual([]);
});

test('plays the sample report, which has every kind of event', async () => {
  BattleCtrl.Inst().test(' 1675231914_0_2');
  await plays();
  await client.until('the result shows', () => client.isOpen(won), 90);
  await leave();
  expect(client.errors).toEqual([]);
});

test('a fight begins when its fighters can be seen', async () => {
  const { environment } = client;
  const loadPicture = environment.loadPicture.bind(environment);
  environment.loadPicture = (address, done) =>
    loadPicture(address, (size) => clock.setTimeout(() => done(size), 4000));
  tell([duel[0]!, '13 0 30005 10005 20005 40005', ...duel.slice(1)]);
  await client.until('the report is read', () => data().cu_battle_data?.count_role === 2);
  await client.wait(3.5);
  expect(data().state).toBe(BATTLE_STATE.LOAD);
  await plays();
  environment.loadPicture = loadPicture;
  const [hero] = data().cu_battle_data!.fighters();
  expect(hero!.node!.body!.node_ske!.visible).toBe(true);
  BattleCtrl.Inst().skipFight();
  await client.until('the result shows', () => client.isOpen(won), 5);
  await leave();
});

test('a fighter that is revived stands before it strikes again', async () => {
  const fall = ['3 3 0', '5 0 -1000 0 3', '7 0 0 1000 0', '4 0 25 1', '7 0 300 1000 0', '4 0 25 0', '15 3 0'];
  tell([...duel.slice(0, 5), ...fall, '3 0', '5 3 -1 0 0', '15 0 0', '8', ...duel.slice(-8)]);
  await plays();
  const report = data().cu_battle_data!;
  const { anim } = report.data_obj_vo.get(0)!.drawer;
  await client.until('the fighter falls', () => anim.onceState === 'die');
  await client.until('the fighter gets up', () => anim.onceState === 'idle');
  expect(report.getCurEventData()!.type).toBe(ENUM_BATTLE_EVENT.EVENT_ALIVE);
  await client.until('the result shows', () => client.isOpen(won), 60);
  await leave();
});

test('goes on without the connection', async () => {
  tell(duel);
  await plays();
  client.cut();
  await client.until('the result shows', () => client.isOpen(won), 60);
  await leave();
});

test('a record that is missing, empty or late is told, and whoever waits goes on', async () => {
  const owners = [HandleCollector.Create(), HandleCollector.Create()];
  const calls: number[] = [];
  const wait = (index: number) =>
    BattleCtrl.Inst().checkByHandle(owners[index]!, () => void calls.push(index));
  const { environment } = client;
  const http = environment.http.bind(environment);
  const answers: (() => void)[] = [];
  environment.http = (request, done) => http(request, (result) => answers.push(() => done(result)));
  const failures: [lines: string[] | undefined, isLate: boolean][] = [
    [undefined, false],
    [[], false],
    [['<html>Not found</html>'], false],
    [duel, true],
  ];
  for (const [lines, isLate] of failures) {
    expect(wait(0)).toBe(false);
    tell(lines);
    await client.until('the record is on its way', () => answers.length > 0);
    expect([wait(0), wait(1), wait(1)]).toEqual([true, true, true]);
    if (!isLate) answers.pop()!();
    await client.until('the player is told', () => client.texts.includes('加载失败'), 15);
    await client.frames(2);
    expect([isIdle(), calls.splice(0), client.texts.splice(0)]).toEqual([true, [0, 1], ['加载失败']]);
  }
  player().send(PB_SCBattleReport.create({ battleModeType: mainStage, battleFileName: '..' }));
  await client.until('the player is told', () => client.texts.includes('加载失败'));
  expect([isIdle(), answers.length]).toEqual([true, 1]);
  environment.http = http;
  for (const answer of answers) answer();
  await client.wait(1);
  expect(isIdle()).toBe(true);
  for (const owner of owners) HandleCollector.Destory(owner);
});

test('a fight that can not be shown, or whose report breaks off, still comes to its end', async () => {
  const { environment } = client;
  const readText = environment.readText.bind(environment);
  environment.readText = (file, done) => {
    if (!file.startsWith('actors/')) readText(file, done);
  };
  tell(duel.map((line) => (line.startsWith('2 3') ? '2 3 1 13001 0 0' : line)));
  await client.until('the result shows without the fight', () => client.isOpen(won), 25);
  environment.readText = readText;
  await leave();

  tell(duel.slice(0, -1));
  await plays();
  await client.until('the player is back', isIdle, 60);
  tell(duel.map((line) => line.replace(/^1 2 /, '1 3 ')));
  await plays();
  await client.until('the result shows', () => client.isOpen(won), 60);
  await leave();
});

test('a fight whose window does not load shows its result, and says what is wrong', async () => {
  const battle = 'Battle';
  UIPackage.remove(battle);
  const { environment } = client;
  const read = environment.readText.bind(environment);
  const readText = vi.spyOn(environment, 'readText').mockImplementation((path, done) => {
    if (path.includes(`/${battle}/`)) clock.setTimeout(() => done(undefined), 100);
    else read(path, done);
  });
  tell(duel);
  await client.until('the load has failed', () => client.texts.length > 0);
  readText.mockRestore();
  await client.until('the result shows', isShown);
  expect(client.texts).toEqual([Tip.connectError]);
  await leave();
});

test('a player who leaves takes along neither a fight nor what waits for an answer', async () => {
  tell(duel);
  await plays();
  askOnce(
    'left',
    data(),
    () => false,
    () => {},
  );
  LoginCtrl.Inst().OnLougout();
  await client.shows('LoginView');
  expect([isIdle(), isUnanswered('left')]).toEqual([true, false]);
  await client.wait(5);
  expect([isShown(), client.errors]).toEqual([false, []]);
});
