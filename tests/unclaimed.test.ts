import { expect, test, vi } from 'vitest';
import { TaskCondition } from '#config/tables/TaskCondition';
import { utf8Text } from '#framework/helpers/utf8';
import type { MessageClass } from '#framework/net/MessageClass';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { GuildReqType } from '#game/guild/GuildConfig';
import { RUNE_REQ_TYPE } from '#game/inscription/RUNE_REQ_TYPE';
import { MailSeqType } from '#game/role/MailType';
import { GuMoReqType } from '#game/tower/gumo/GuMoReqType';
import {
  PB_CSAdvertisementFetch,
  PB_CSGuildReq,
  PB_CSGuMoPagodaReq,
  PB_CSMailReq,
  PB_CSRandActivityOperaReq,
  PB_CSRuneReq,
  PB_SCMailDetail,
  PB_SCMailListAck,
} from '#proto';
import { chance } from '#server/chance';
import { features } from '#server/features';
import { activityOperations } from '#server/features/activity';
import { bagListeners, change, items } from '#server/features/bag';
import { orders } from '#server/features/digging';
import { found } from '#server/features/guilds';
import { onlineToday } from '#server/features/onlineTime';
import { complete, offers } from '#server/features/recharge';
import { setLevel } from '#server/features/roleGrowth';
import { GameServer } from '#server/GameServer';
import type { Player } from '#server/Player';
import { tellProgress } from '#server/progress';
import { loadTables } from '#server/tables';
import { time } from '#server/time';

vi.mock('#server/battle/fight', () => ({
  /** Every fight is won at once, and brings nothing by itself. */
  fight(_player: object, _mode: number, _opponent: unknown, reward = (_result: object) => {}) {
    const result = { won: true, rounds: 1, damage: 1e9, life: 1, report: {} };
    reward(result);
    return result;
  },
}));

const range = (length: number) => [...Array(length).keys()];

/** A kind of request: its message, and the numbers with which that begins. */
interface Operation {
  type: MessageClass;
  begin: readonly number[];
}

const handlers = new Map(features.flatMap((feature) => feature.handlers));
const operations = [...handlers.keys()].flatMap((type) => {
  const activities = [...activityOperations.keys()].map((activity) => [activity]);
  return (type === PB_CSRandActivityOperaReq ? activities : [[]]).flatMap((begin) =>
    range(20).map((kind): Operation => ({ type, begin: [...begin, kind] })),
  );
});

const is = (type: MessageClass, kind?: number) => (one: Operation) =>
  one.type === type && (kind === undefined || one.begin[0] === kind);
/** Nobody does these. */
const unwanted = [is(PB_CSAdvertisementFetch), is(PB_CSMailReq), is(PB_CSGuildReq, GuildReqType.dismiss)];
/** What is there for everybody, or for former victories, each day anew. */
const stipends = [
  is(PB_CSGuMoPagodaReq, GuMoReqType.day_reward),
  is(PB_CSRuneReq, RUNE_REQ_TYPE.FETCHDAYREWARD),
];

let now = new Date(2026, 4, 18, 12).getTime();
const tasks: { at: number; run: () => void }[] = [];
time.later = (seconds, run) => tasks.push({ at: now + seconds * 1000, run });
// Whoever does the same gets the same.
chance.next = () => 0.3;
loadTables();
const server = new GameServer({ serverId: 1, features, now: () => now });

function passTo(...time: [day: number, hour: number, minute?: number]): void {
  now = new Date(2026, 4, ...time).getTime();
  const due = tasks.filter(({ at }) => at <= now);
  for (const task of due) tasks.splice(tasks.indexOf(task), 1);
  for (const { run } of due) run();
}

/** What there isn't is refused, or fails. */
function attempt(run: () => void): void {
  try {
    run();
  } catch {}
}

/** In the bag, by item. */
const changes = new Map<number, number>();
bagListeners.push((_player, id, by) => changes.set(id, (changes.get(id) ?? 0) + by));

/** Answers what the bag holds more of afterwards, or less. */
function ask(player: Player, { type, begin }: Operation, ...params: number[]): [id: number, more: number][] {
  const message = type.create() as Record<string, unknown>;
  const values = [...begin, ...params];
  for (const field in message) {
    if (typeof message[field] === 'number') message[field] = values.shift() ?? 1;
    else if (Array.isArray(message[field])) message[field] = params;
  }
  changes.clear();
  attempt(() => handlers.get(type)!(player, message as never));
  return [...changes].filter(([, more]) => more !== 0);
}

function join(name: string, level: number): Player {
  const player = server.playerOf(name);
  for (const feature of features) feature.onLogin?.(player);
  setLevel(player, level);
  found(player, player, name, 1);
  for (const [id] of items(player)) change(player, id, 1e9);
  return player;
}

/**
 * An evening on which the player buys all there is, and does everything that is wanted with so many parameters.
 * Answers how the bag has changed with each request.
 */
function play(
  player: Player,
  wanted: readonly Operation[],
  params: number,
): [one: Operation, more: number][] {
  for (const feature of features) feature.onDay?.(player);
  for (const offer of offers.values())
    for (let id = 0; id < 4; id++)
      attempt(() => {
        const order = offer(player, id, 0);
        if (order !== undefined) complete(player, order);
      });
  for (const order of orders.of(player).list) order.count = 1000;
  tellProgress(player, TaskCondition.OpenBoxes, 500);
  return wanted.flatMap((one) =>
    range(params).flatMap((param) =>
      ask(player, one, param, 0).map(([, more]) => [one, more] as [Operation, number]),
    ),
  );
}

test('what could be claimed until midnight can still be claimed, or comes by mail', () => {
  const [scout, early, late] = ['scout', 'early', 'late'].map((name) => join(name, 200)) as [
    Player,
    Player,
    Player,
  ];
  const known = operations.filter((one) => !unwanted.some((isSo) => isSo(one)));
  const learnt = [19, 20, 21].flatMap((day) => {
    passTo(day, 23);
    return play(scout, known, 12);
  });
  // Claims are what gives and never takes.
  const taking = new Set(learnt.flatMap(([one, more]) => (more < 0 ? one : [])));
  const claims = [...new Set(learnt.map(([one]) => one))].filter((one) => !taking.has(one));
  const deeds = known.filter((one) => !claims.includes(one));

  for (const day of [25, 26, 27, 28, 31]) {
    passTo(day, 23);
    for (const player of [early, late]) play(player, deeds, 4);
  }
  // With this evening a day ends, a week, a month and the carnival.
  passTo(31, 23, 59);
  const newcomer = join('newcomer', 1);
  const claimed = claims
    .flatMap((one) => range(64).flatMap((param) => range(3).map((more) => ({ one, params: [param, more] }))))
    .map((claim) => {
      const [gains, gift] = [early, newcomer].map((player) => ask(player, claim.one, ...claim.params));
      return { ...claim, gains: gains!, isGift: gift!.length > 0 };
    })
    .filter(({ one, gains, isGift }) => gains.length > 0 && !isGift && !stipends.some((isSo) => isSo(one)));

  const [earlyRest, rest] = [early, late].map((player) => {
    const left = new Map<number, number>();
    player.send = (message) => {
      if (!(message instanceof PB_SCMailListAck)) return;
      const mail = message.mailBriefData.find(({ subject }) => utf8Text(subject) === '未领取奖励');
      for (const { itemId, num } of mail?.itemData ?? []) left.set(itemId, Number(num));
    };
    return left;
  });
  passTo(32, 0);
  const waiting = claimed.filter(({ one, params }) => {
    const [again, still] = [early, late].map((player) => String(ask(player, one, ...params)));
    return again === still;
  });
  for (const [id, num] of waiting.flatMap(({ gains }) => gains)) rest!.set(id, (rest!.get(id) ?? 0) - num);
  // The exchange for the carnival's badges has ended, too: the mail brings what they would have bought.
  rest!.delete(40063);
  const missing = new Map([...rest!].filter(([, num]) => num < 0));
  const suspects = waiting.filter(({ gains }) => gains.every(([id, num]) => missing.get(id)! + num <= 0));
  expect({
    missing: [...missing],
    suspects: suspects.map(({ one, params }) => `${one.type.name} ${[...one.begin, ...params]}`),
  }).toEqual({ missing: [], suspects: [] });
  // Nothing comes twice.
  expect([...earlyRest!]).toEqual([]);
});

test('who is away gets once what they have reached before, and each day what they have paid for', () => {
  passTo(33, 12);
  const guest = join('guest', 100);
  complete(guest, offers.get(ACTIVITY_TYPE.MonthlyCard)!(guest, 0, 0)!);
  passTo(33, 12, 6);
  for (const feature of features) feature.onLogout?.(guest);
  passTo(33, 23);
  expect(onlineToday(guest)).toBe(360);

  const told: string[] = [];
  const readMail = handlers.get(PB_CSMailReq)!;
  guest.send = (message) => {
    if (message instanceof PB_SCMailDetail) told.push(...utf8Text(message.contenttxt).split('\n').slice(1));
    if (!(message instanceof PB_SCMailListAck)) return;
    for (const { mailType, mailIndex } of message.mailBriefData)
      readMail(guest, { type: MailSeqType.GetMailDetail, p_1: mailType, p_2: mailIndex } as never);
  };
  // Weeks begin on the 8th and the 15th of June; the carnival of who came on the 2nd ends before the 16th.
  const mailed = [3, 4, 8, 9, 15, 16].map((day) => {
    passTo(31 + day, 0);
    return told.splice(0).join();
  });
  expect(mailed).toEqual([
    '骑士之证、超值月卡、单日累充、福利币每日任务、洞穴夺宝任务',
    '超值月卡',
    '超值月卡、周末连充、洞穴夺宝累充',
    '超值月卡',
    '超值月卡',
    '七日登录、开服庆典任务、开服庆典积分、超值月卡',
  ]);
});
