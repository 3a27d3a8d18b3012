import { beforeAll, expect, test, vi } from 'vitest';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import {
  PB_CSZhuZhanReq,
  PB_RoleInfo,
  PB_SCZhuZhanInfo,
  PB_SCZhuZhanItem,
  PB_SCZhuZhanOneInfo,
} from '#proto';
import { type Fighter, fightersOf } from '#server/battle/Fighter';
import { helpFeature, helpListeners, withHelp } from '#server/features/help';
import { Player } from '#server/Player';
import { createResidents } from '#server/residents';
import { time } from '#server/time';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { loadTables } from '../../../server/tables';
import { ZhuZhanCtrl } from './ZhuZhanCtrl';
import { ZhuZhanData } from './ZhuZhanData';
import { ZhuZhanReqType, ZhuZhanType } from './ZhuZhanType';

const { TYPE_BOSS, TYPE_TOWER } = ZhuZhanType;
const data = ZhuZhanData.Inst();
const ctrl = ZhuZhanCtrl.Inst();

beforeAll(loadTables);

test('a player asks for help as often as the day allows, and hears of each request once it counts', () => {
  const center = vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockReturnValue();
  const { requests, logIn } = joined([ZhuZhanCtrl], [helpFeature]);
  logIn();
  for (let time = 0; time < 6; time++) {
    ctrl.SendInviteHelp(TYPE_BOSS, 7, time);
    frames(2);
  }
  expect(center.mock.calls.flat()).toEqual([...Array(5).fill('已发送助力请求'), '次数不足']);
  expect(data.GetZhuZhanList(TYPE_BOSS)).toHaveLength(5);
  // Each request with its line in the chat.
  expect(requests).toHaveLength(10);
  expect(requests.filter((request) => request instanceof PB_CSZhuZhanReq)).toHaveLength(5);
});

test('invitations come, change and go, and are found by who asked for what', () => {
  const tell = (index: number, roleId: number, param_1 = 0, param_2 = 0) => {
    const roleInfo = PB_RoleInfo.create({ roleId });
    const zhuZhanItem = PB_SCZhuZhanItem.create({
      roleInfo,
      zhuZhanType: TYPE_TOWER,
      index,
      param_1,
      param_2,
    });
    data.SetOneInfo(PB_SCZhuZhanOneInfo.create({ zhuZhanItem }));
  };
  const open = () => data.GetZhuZhanList(TYPE_TOWER).map(({ index, param_1 }) => [index, param_1]);
  data.onSwitch();
  tell(1, 50, 7, 3);
  tell(2, 60, 8);
  tell(1, 50, 9, 3);
  tell(5, 0);
  expect(open()).toEqual([
    [1, 9],
    [2, 8],
  ]);
  const exists = (...wanted: [number, number?, number?]) => data.ValidExist(TYPE_TOWER, ...wanted);
  expect([exists(50, 9, 0), exists(50, Number.NaN), exists(50, 9, 4), exists(60, 9), exists(70)]).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
  expect(data.ValidExist(TYPE_BOSS, 50)).toBe(false);
  tell(1, 0);
  expect(open()).toEqual([[2, 8]]);
});

/** Somebody who plays on a server with its residents, and what they were told. */
function playAmongResidents() {
  let now = 1_700_000_000;
  const people: Player[] = [];
  const player = new Player(
    'player',
    1,
    0x10001,
    () => now,
    () => people,
  );
  people.push(player, ...createResidents(1, player.now, player.everybody));
  const open = new Map<number, PB_SCZhuZhanItem>();
  player.send = (message) => {
    if (message instanceof PB_SCZhuZhanInfo)
      for (const entry of message.zhuZhanList) open.set(entry.index, entry);
    if (!(message instanceof PB_SCZhuZhanOneInfo)) return;
    const entry = message.zhuZhanItem as PB_SCZhuZhanItem;
    if (entry.roleInfo) open.set(entry.index, entry);
    else open.delete(entry.index);
  };
  const [[, serve]] = helpFeature.handlers as unknown as [[unknown, (...request: object[]) => void]];
  const ask = (reqType: ZhuZhanReqType, param_1: number, param_2 = 0) =>
    serve(player, PB_CSZhuZhanReq.create({ reqType, param_1, param_2 }));
  const sleep = () => {
    now += 86_400;
  };
  return { player, open, ask, sleep };
}

test('there is always somebody to help, as often as each day allows', () => {
  const { player, open, ask, sleep } = playAmongResidents();
  const requestFor = [ZhuZhanReqType.TYPE_HELP_BOSS, ZhuZhanReqType.TYPE_HELP_TOWER];
  let helps = 0;
  helpListeners.push(() => helps++);
  helpFeature.onLogin!(player);
  for (const done of [15, 30]) {
    for (let time = 0; time < 20; time++) {
      for (const { zhuZhanType, index } of [...open.values()]) ask(requestFor[zhuZhanType]!, index);
    }
    expect([helps, open.size]).toEqual([done, 6]);
    sleep();
  }
});

test('residents help who asks; it makes the role stronger there, and for that day', () => {
  const { player, open, ask, sleep } = playAmongResidents();
  const later = vi.spyOn(time, 'later').mockImplementation((_seconds, run) => run());
  helpFeature.onLogin!(player);
  for (const level of [3, 3, 4]) ask(ZhuZhanReqType.TYPE_BOSS, 1, level);
  later.mockRestore();
  expect([...open.values()].filter(({ roleInfo }) => roleInfo?.roleId === player.roleId)).toEqual([]);
  const [hero] = fightersOf(player);
  const strength = (level: number) => {
    const rule = withHelp(player, TYPE_BOSS, 1, level);
    const attack = ({ attrs }: Fighter) => attrs.find(({ type }) => type === BATTLE_ATTR.ATTACK)!.add;
    return attack(rule(hero!)) / attack(hero!);
  };
  expect([3, 4, 5].map(strength)).toEqual([1.2, 1.1, 1].map((share) => expect.closeTo(share)));
  sleep();
  expect(strength(3)).toBe(1);
});
