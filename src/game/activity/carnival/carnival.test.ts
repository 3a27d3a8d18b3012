/*
 * Tests the carnival's rules on the client, the balance of its price tables, and the whole way
 * from client to server and back. The earlier tests feed messages straight into the shared
 * OpenServerData and look at the lists that come out, while the last one logs a player in to the
 * joined server and claims through real requests. Popups and orders are replaced by spies that
 * write into a list, so a test can check what the player would have met.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { SmartDatRouter } from '#framework/smartdata/SmartDatRouter';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PriceType } from '#game/offer/PriceType';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import { RoleData } from '#game/role/RoleData';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import { clock } from '#platform/clock';
import {
  PB_SCKaiFuQingDianInfo,
  PB_SCLuckUnpackingInfo,
  PB_SCNewAreaPreferentialInfo,
  PB_SCSevenDaySignInfo,
} from '#proto';
import { itemNum } from '#server/features/bag';
import { carnivalEnd, carnivalFeature } from '#server/features/carnival';
import { onlineTimeFeature } from '#server/features/onlineTime';
import { role } from '#server/features/role';
import { tellProgress } from '#server/progress';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { loadWidgets } from '#tests/fixtures/widgets';
import { openWindow, part, pass } from '#tests/fixtures/windows';
import { ViewManager } from '#ui/ViewManager';
import { CarnivalTab } from './CarnivalTab';
import { OpenServerCtrl } from './OpenServerCtrl';
import { OpenServerData } from './OpenServerData';
import { OpenServerView } from './OpenServerView';
import { BOX_OPEN_REQ_TYPE, CELEBRATE_REQ_TYPE } from './requestTypes';

const data = OpenServerData.Inst();
let server: ReturnType<typeof joined>;

beforeAll(() => {
  loadWidgets();
  server = joined([OpenServerCtrl], [onlineTimeFeature, carnivalFeature]);
});
// OpenServerData is one instance for all tests, so it is switched anew before each of them, and
// the role gets a fixed level.
beforeEach(() => {
  data.onSwitch();
  RoleData.Inst().SetRoleLevel(50);
});

// Each row holds the login days, the claimed days, the expected red number and the one expected
// outcome. In the first row day 3 is reached but not claimed, so the tap sends day 3.
test.each([
  [3, [1, 2], 1, 'send 3'],
  [3, [1, 2, 3], 0, Language.OpenServer.SevensDaysDaysError],
  [7, [1, 2, 3, 4, 5, 6, 7], 0, Language.OpenServer.SevensDaysDaysEndError],
])('on login day %i with %j claimed', (days, claimed, red, outcome) => {
  // Texts and requests land in the same list, so comparing it with a single entry proves that a
  // tap leads to one of them and not to both.
  const outcomes: string[] = [];
  vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockImplementation((text) => outcomes.push(text));
  const send = vi
    .spyOn(OpenServerCtrl.Inst(), 'SendCSSevenDaySignReq')
    .mockImplementation((_type, day) => outcomes.push(`send ${day}`));
  // Day n is bit n and bit 0 stays unused: days 1 and 2 give 2 + 4 = 6, days 1 to 3 give 14.
  const receiveFlag = claimed.reduce((flag, day) => flag + 2 ** day, 0);
  data.SetSevenDaysInfo(PB_SCSevenDaySignInfo.create({ days, receiveFlag }));
  data.TryGetSevenRewards();
  expect([data.GetOpenServerRed(CarnivalTab.SevenDays), outcomes]).toEqual([red, [outcome]]);
  send.mockRestore();
});

test('goals, offers and tasks stand in the order in which the player can use them', () => {
  // Bit 7 marks goal 7 as claimed, which must put it last. Goal 0 counts opened boxes and so shows
  // 250, while goal 7 shows the box level 5.
  data.SetBoxOpenInfo(PB_SCLuckUnpackingInfo.create({ receiveFlag: 2 ** 7, openBoxNum: 250, boxLevel: 5 }));
  const goals = data.GetBoxOpenParam().box_list;
  expect([goals[0], goals.at(-1)]).toMatchObject([
    { type: 0, cur_num: 250 },
    { type: 7, cur_num: 5, is_get: true },
  ]);

  data.SetNeoServerInfo(PB_SCNewAreaPreferentialInfo.create({ buyTimes: [2] }));
  // Two purchases of the pack with seq 0 are enough to move it from its place to the end.
  expect(data.GetNeoServerParam().server_list.at(-1)).toMatchObject({ seq: 0, buyed_times: 2 });

  // Claim flags are indexed by seq and progress by type minus one, so the single 9 belongs to type
  // 1.
  const firstTask = (taskFetchFlag: number[]) => {
    const info = PB_SCKaiFuQingDianInfo.create({ endTime: 1, taskFetchFlag, taskProgress: [9] });
    data.SetCelebrateInfo(info);
    return data.GetCelebrateParam()!.reward_list.find(({ type }) => type === 1);
  };
  // With seq 0 and 1 claimed, the first open row is 2. With 0 to 3 claimed no open row is left,
  // and the last one stays visible as fetched.
  expect(firstTask([1, 1])).toMatchObject({ seq: 2, fetch: false });
  expect(firstTask([1, 1, 1, 1])).toMatchObject({ seq: 3, fetch: true });
});

/** What the mall asks for the items that it sells for diamonds. */
function mallPrice(rewards: readonly ItemAmount[]): number {
  const { shop } = Cfg.CfgShopData!;
  return rewards.reduce((sum, { item_id, num }) => {
    // An item that the mall does not sell for diamonds adds 0, so the sum can be lower than the
    // real worth.
    const good = shop.find((row) => row.item_id === item_id && row.exchange_item_id === CommonId.Diamond);
    // The mall's price is for item_num pieces: at 50 diamonds for 10 pieces, 30 pieces count as 30
    // / 10 * 50 = 150.
    return sum + (good === undefined ? 0 : (num / good.item_num) * good.exchange_item_num);
  }, 0);
}

test('who pays more gets more, and a discount is one', () => {
  const packs = Cfg.CfgNeoServerData!.reward.filter(({ price_type }) => price_type === PriceType.Money);
  for (const [index, { buy_money, level_min, reward_item }] of packs.entries()) {
    const cheaper = packs[index - 1];
    // Compares neighbours of the same minimum level. The first pack has no neighbour before it and
    // is skipped here as well.
    if (cheaper?.level_min !== level_min) continue;
    const times = mallPrice(reward_item) / mallPrice(cheaper.reward_item);
    // Leaves a tolerance of a fifth: a pack that costs twice as much must hold more than 1.6 times
    // the worth.
    expect(times).toBeGreaterThan((0.8 * buy_money) / cheaper.buy_money);
  }
  for (const { item, price, discount } of Cfg.CfgNeoShopData!.item_group) {
    const full = mallPrice([item]);
    // The discount counts tenths of the full price, so a worth of 100 with discount 8 allows a
    // price of up to 80. Items without a mall price cannot be judged.
    if (full > 0) expect(price).toBeLessThanOrEqual((full * discount) / 10);
  }
});

test('a pack is for sale until the carnival ends, also in a window that stays open', () => {
  const outcomes: string[] = [];
  vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockImplementation((text) => outcomes.push(text));
  vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(
    ({ productName }) => void outcomes.push(productName),
  );
  // The clock runs in milliseconds and the message in whole seconds. The end lies ten seconds
  // ahead.
  const endTimestamp = Math.floor(clock.now / 1000) + 10;
  data.SetNeoServerInfo(PB_SCNewAreaPreferentialInfo.create({ endTimestamp }));
  openWindow(OpenServerView, { modkey: Mod.OpenServer.NeoServer });
  pass(1);
  const packs = data.GetNeoServerParam().server_list;
  const row = packs.findIndex(({ is_direct }) => is_direct);
  const button = part(OpenServerView, `PanelCache/ex_NeoServer/server_list/${row}/btn_buy`);
  button.fireClick();
  // Taking the entries out with splice leaves the list empty, so the later check sees just what
  // the second tap brings.
  expect([outcomes.splice(0), button.greyed]).toEqual([[packs[row]!.name_box], false]);
  // Eleven seconds have now passed and no new message has come, so the open window has to notice
  // the end by itself.
  pass(10);
  button.fireClick();
  const time = part<TimeMeter>(OpenServerView, 'PanelCache/ex_NeoServer/Timer');
  expect([outcomes, button.greyed, time.title]).toEqual([['活动已结束'], true, '活动已结束']);
  ViewManager.Inst().CloseView(OpenServerView);
});

test('the server opens the carnival, counts, and gives each reward once', () => {
  const { player, logIn } = server;
  role.of(player).level = 50;
  logIn();
  expect([data.GetOpenServerIsOpen(), data.GetRedNum()]).toEqual([true, 1]);
  expect(data.end_timer.has(Mod.OpenServer.ServerDays)).toBe(true);

  tellProgress(player, TaskCondition.OpenBoxes, 150);
  const [goal] = data.GetBoxOpenParam().box_list;
  const before = itemNum(player, goal!.reward_item.item_id);
  // The second tap repeats a claim that is already granted. The bag may grow by one reward only.
  for (const _tap of [1, 2])
    OpenServerCtrl.Inst().SendCSLuckUnpackingReq(BOX_OPEN_REQ_TYPE.RECEIVE, goal!.type);
  expect(itemNum(player, goal!.reward_item.item_id) - before).toBe(goal!.reward_item.num);

  const task = data.GetCelebrateParam()!.reward_list[0]!;
  OpenServerCtrl.Inst().SendCSCelebrateReq(CELEBRATE_REQ_TYPE.FETCH_TASK_REWARD, task.seq);
  // The total score started at 0, so it now equals the number of points that the task brought.
  expect(data.GetCelebrateParam()!.progressCur).toBe(task.items[0]!.num);

  // Its entry goes with its end, without a word of the server.
  const told = vi.fn();
  SmartDatRouter.AddDataCare(data.flush_info, told);
  // Lets pending notices go out first and then forgets them, so that the count below covers the
  // end alone.
  frames();
  told.mockClear();
  // One second past the end, turned from seconds into milliseconds.
  clock.advance((carnivalEnd(player) - player.now() + 1) * 1000);
  frames(2);
  expect([told.mock.calls.length, data.GetOpenServerIsOpen()]).toEqual([1, false]);
});
