import { expect, test } from 'vitest';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { utf8Text } from '#framework/helpers/utf8';
import { CROSS_AREN_OP_TYPE } from '#game/arena/CROSS_AREN_OP_TYPE';
import { ESCORT_OPER_TYPE } from '#game/escort/ESCORT_OPER_TYPE';
import { EscortCtrl } from '#game/escort/EscortCtrl';
import { EscortData } from '#game/escort/EscortData';
import { PB_CSCrossArenaReq, PB_CSEscortReq, PB_SCMailListAck } from '#proto';
import { itemNum } from '#server/features/bag';
import { escortFeature } from '#server/features/escort';
import { peakArenaFeature } from '#server/features/peakArena';
import { placesIn } from '#server/features/rank';
import type { Player } from '#server/Player';
import { textsIn } from './fixtures/parts';
import { playVeteran } from './fixtures/veteran';

const peakTicket = 40060;
type Handlers = [[unknown, (player: Player, request: object) => void]];

test('midnight pays the places of the day by mail, Monday those of the week, and both begin anew', async () => {
  const { client, player } = await playVeteran(100, true);
  const setTime = (...time: [day: number, hour: number, minute?: number, second?: number]) =>
    client.program.clock.setWall(new Date(2026, 2, ...time).getTime());
  const mails: string[] = [];
  const { send } = player;
  player.send = (message) => {
    if (message instanceof PB_SCMailListAck) {
      for (const { subject, itemData } of message.mailBriefData) {
        mails.push([utf8Text(subject), ...itemData.map(({ itemId, num }) => `${itemId}x${num}`)].join(' '));
      }
    }
    send(message);
  };
  const midnightAfter = async (day: number) => {
    setTime(day, 23, 59, 58);
    await client.wait(3);
    // Races in growth end on their own days.
    return mails.splice(0).filter((mail) => !mail.startsWith('巅峰对决'));
  };
  const place = (type: RANK_TYPE) => placesIn(player, type).get(player);

  // On Saturday evening, when the ghost boat is there.
  setTime(7, 18);
  EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.SHIP_LIST_INFO_REQ);
  await client.wait(1);
  mails.length = 0;
  const [[, askPeak]] = peakArenaFeature.handlers as unknown as Handlers;
  const [[, askEscort]] = escortFeature.handlers as unknown as Handlers;
  askPeak(player, PB_CSCrossArenaReq.create());
  const { shipKey } = EscortData.Inst().ShipList.find(({ beIntercept }) => beIntercept === 0)!;
  askEscort(player, PB_CSEscortReq.create({ type: ESCORT_OPER_TYPE.INTERCEPT, p1: shipKey }));
  askEscort(player, PB_CSEscortReq.create({ type: ESCORT_OPER_TYPE.OPER_BOSS_FIGHT }));
  askEscort(player, PB_CSEscortReq.create({ type: ESCORT_OPER_TYPE.OPER_HARM_REWARD, p1: 25 }));
  expect(place(RANK_TYPE.Arena)).toBe(13);
  /** Of all that is left it is one mail, and the first. */
  const unclaimed = expect.stringMatching(/^未领取奖励 /);

  expect(await midnightAfter(7)).toEqual([
    unclaimed,
    '竞技场每日排名奖励 40000x4000 40001x50',
    '跨服竞技场每日排名奖励 40000x8000 40001x600 40066x5',
    '远航劫掠排行榜奖励 40067x4 40004x140',
  ]);
  askPeak(player, PB_CSCrossArenaReq.create({ type: CROSS_AREN_OP_TYPE.REFRESH }));
  await client.open('PeakArenaView');
  const shown = () => ['HuoBiNum', 'Timer'].map((name) => textsIn(client.find('PeakArenaView', name)).join());
  // In some countries this day lasts 23 hours.
  const hours = (new Date(2026, 2, 9).getTime() - new Date(2026, 2, 8).getTime()) / 3_600_000;
  expect(shown()).toEqual(['500', expect.stringContaining(`0天${hours - 1}时59分`)]);
  expect(await midnightAfter(8)).toEqual([
    unclaimed,
    '竞技场每日排名奖励 40000x4000 40001x50',
    '竞技场每周排名奖励 40001x400 40078x5',
    '跨服竞技场每日排名奖励 40000x8000 40001x600 40066x5',
    '跨服竞技场每周排名奖励 40000x32000 40001x2400 40066x20',
  ]);
  expect(shown()).toEqual(['0', expect.stringContaining('6天23时59分')]);
  expect(itemNum(player, peakTicket)).toBe(5);
  expect(place(RANK_TYPE.CrossArena)).toBeUndefined();
});
