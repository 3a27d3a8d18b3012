/*
 * Plays the share page against a server joined in the same process, from the share to the claim,
 * and then reads the reward at two levels. The page, the server and the data are set up once and
 * shared by both tests.
 */
import '#server/features/todayShare';
import { beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { CommonId } from '#framework/enums/CommonId';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { RoleData } from '#game/role/RoleData';
import { activityFeature } from '#server/features/activity';
import { itemNum } from '#server/features/bag';
import { joined } from '#tests/fixtures/joined';
import { openPage } from '#tests/fixtures/openPage';
import { loadWidgets } from '#tests/fixtures/widgets';
import { ActivityCtrl } from '../ActivityCtrl';
import { TodayShareCtrl } from './TodayShareCtrl';
import { TodayShareData } from './TodayShareData';
import { todayShareComponents } from './TodayShareView';

const data = TodayShareData.Inst();
let server: ReturnType<typeof joined>;
let page: ReturnType<typeof openPage>;
/** The titles of the buttons on show. */
const buttons = () =>
  ['BtnShare', 'BtnDouble'].map((name) => page.text(name)).filter((title) => title !== '');

beforeAll(() => {
  loadWidgets();
  server = joined([ActivityCtrl, TodayShareCtrl], [activityFeature]);
  // The level comes before the page, which reads the reward for it on opening.
  RoleData.Inst().SetRoleLevel(100);
  page = openPage(todayShareComponents);
});

test('only a confirmed share of the game brings the reward, once a day', () => {
  // Keeps the request from the host; the test emits the host's answer itself.
  const tellHost = vi.spyOn(ChannelAgent.Inst(), 'OnMessage').mockReturnValue();
  expect(buttons()).toEqual(['分享']);
  page.tap('BtnShare');
  // Another activity's number, which onShare ignores, so the button still offers to share.
  EventCtrl.Inst().emit(CommonEvent.PACK_WX_AROUSESHARESUC, '2057');
  expect(buttons()).toEqual(['分享']);
  // The page does not watch this setting. It is read in the redraw that the next event causes, so
  // it must be set first.
  Cfg.CfgJinRiFenXiang!.other[0]!.is_open = 1;
  EventCtrl.Inst().emit(CommonEvent.PACK_WX_AROUSESHARESUC, '2062');
  expect(buttons()).toEqual(['直接领取', '双倍领取']);

  const before = itemNum(server.player, CommonId.Diamond);
  page.tap('BtnShare');
  expect(buttons()).toEqual([]);
  expect(itemNum(server.player, CommonId.Diamond) - before).toBe(1000);
  expect(tellHost.mock.calls).toEqual([['arouseShare', '2062']]);
});

test('the reward is that of the role’s level', () => {
  // Level 101 falls into the next band of rewards.
  const diamonds = [100, 101].map((level) => {
    RoleData.Inst().SetRoleLevel(level);
    return data.GetRewardShow()[0]!.Num();
  });
  expect(diamonds).toEqual([1000, 2000]);
});
