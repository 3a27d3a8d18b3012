import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { gameClock } from '#framework/time/gameClock';
import type { FestivalData } from '#game/activity/festival/FestivalData';
import { AngelFesData, StarMapFesData } from '#game/activity/festival/festivals';
import { HongBaoData } from '#game/activity/hongbao/HongBaoData';
import { NewServerCompetitionData } from '#game/activity/race/NewServerCompetitionData';
import { AngelData } from '#game/angel/AngelData';
import { Item } from '#game/bag/Item';
import { starLevel } from '#game/starmap/starPoints';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILabel } from '#platform/ui/UILabel';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSRandActivityOperaReq, PB_SCRaNewServerGlobalInfo } from '#proto';
import { addItems } from '#server/features/bag';
import type { Player } from '#server/Player';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;

beforeAll(async () => {
  ({ client, player } = await playVeteran(80));
});
afterAll(() => client.world.close());
afterEach(() => {
  expect(client.errors.splice(0)).toEqual([]);
});

test('a red packet is opened once, by however many taps; one that waits for a level says so', async () => {
  const hub = 'ServerActivityView';
  const { HongBaoLevel } = Mod.ServerActivity;
  await client.open(hub, { modkey: HongBaoLevel });
  await client.wait(1);
  const before = Item.GetNum(CommonId.Diamond);
  client.world.requests.length = 0;
  const packet = client.find(hub, 'dot/0/ItemList/0');
  packet.fireClick();
  packet.fireClick();
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  expect(client.sent(PB_CSRandActivityOperaReq)).toHaveLength(1);
  expect([Item.GetNum(CommonId.Diamond) - before, HongBaoData.Inst().Level.FetchNum]).toEqual([20_000, 200]);

  // Seven more are open to a role of level 80.
  await client.tap(hub, 'dot/0/ItemList/7');
  await client.wait(1);
  expect([client.texts.at(-1), HongBaoData.Inst().Level.FetchNum]).toEqual(['未达到领取条件', 200]);
  client.close(hub);
});

interface Growth {
  host: string;
  view: string;
  festival: () => FestivalData;
  /** What growing takes and the festival's tasks bring. */
  item: number;
  /** The button for it. */
  grow: string;
  isGrown: () => boolean;
}

test.each<Growth>([
  {
    host: 'AngelView',
    view: 'AngelFesView',
    festival: () => AngelFesData.Inst(),
    item: 40066,
    grow: 'UpComp/BtnUp',
    isGrown: () => AngelData.Inst().GetAngelLevel() >= 2,
  },
  {
    host: 'StarMapMainView',
    view: 'StarMapFesView',
    festival: () => StarMapFesData.Inst(),
    item: 40016,
    grow: 'BtnUp',
    isGrown: () => starLevel(0, 0, 4) > 0,
  },
])('$host leads to its festival, which rewards how far it has grown, once', async (growth) => {
  const { host, view, festival, item, grow, isGrown } = growth;
  const oper = () => client.find<UIButton>(view, 'TaskList/0/BtnOper');
  const red = () => festival().GetRedNum();
  await client.open(host);
  await client.tap(host, 'BtnFes');
  await client.shows(view);
  expect([oper().title, red()]).toEqual(['暂未达成', 0]);
  await client.tap(view, 'TaskList/0/BtnOper');
  expect(client.texts.at(-1)).toBe('尚未完成');

  addItems(player, [{ item_id: item, num: 1000 }]);
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  client.close(view);
  await client.wait(0.2);
  while (!isGrown()) {
    await client.tap(host, grow);
    // Several levels at once land one by one.
    await client.wait(6);
  }
  await client.tap(host, 'BtnFes');
  await client.shows(view);
  await client.wait(1);
  client.close('CommonRewardView');
  expect([oper().title, red()]).toEqual(['领 取', 1]);
  const before = Item.GetNum(item);
  oper().fireClick();
  oper().fireClick();
  await client.shows('CommonRewardView');
  client.close('CommonRewardView');
  await client.wait(1);
  expect([Item.GetNum(item) - before, oper().title, red()]).toEqual([10, '暂未达成', 0]);
  client.close(view);
  client.close(host);
});

test('a race shows its places, and those to come wait for their day', async () => {
  const view = 'NewServerCompetitionView';
  const [stages, mounts, tower] = [4, 8, 11];
  const { ResultData } = NewServerCompetitionData.Inst();
  /** The hours until the races end, by race. */
  const setEnds = async (hours: Readonly<Record<number, number>>) => {
    const ends = Object.entries(hours).map(([race, left]) => [race, gameClock.server + left * 3600]);
    ResultData.GlobalInfo = PB_SCRaNewServerGlobalInfo.create({ endTime: [] });
    Object.assign(ResultData.GlobalInfo.endTime, Object.fromEntries(ends));
    await client.wait(1);
  };
  const shown = () => {
    const { selectedIndex } = client.find<UIList>(view, 'TypeList');
    const name = (path: string) => client.find<UIText>(view, path).text;
    return [
      selectedIndex,
      selectedIndex < 0 ? '' : name(`TypeList/${selectedIndex}/NameShow`),
      client.find<UILabel>(view, 'TimeShow').title.slice(0, 6),
    ];
  };
  client.program.ViewManager.Inst().OpenViewByKey(Mod.MoreServer.NewServerCompetition);
  await client.shows(view);
  await setEnds({ [tower]: 20 });
  expect(shown()).toEqual([0, '试炼之塔', '比拼剩余时间']);
  // Nobody has climbed high enough for the first three places.
  expect(client.find<UIText>(view, 'RankList/3/NameShow').text).toBe('晨曦骑士');

  await setEnds({ [tower]: -1, [mounts]: 20, [stages]: 44 });
  expect(shown()).toEqual([6, '试炼之塔', '已结算']);
  // Its tab has moved into view.
  await client.tap(view, 'TypeList/6');
  client.find<UIList>(view, 'TypeList').scrollToView(0);
  await client.tap(view, 'TypeList/0');
  expect(shown()).toEqual([0, '坐骑', '比拼剩余时间']);
  await client.tap(view, 'TypeList/1');
  expect([client.texts.at(-1), ...shown()]).toEqual(['1日后开启', 0, '坐骑', '比拼剩余时间']);

  const texts = client.texts.length;
  client.world.requests.length = 0;
  await setEnds({});
  await client.tap(view, 'TypeList/0');
  expect([shown()[0], client.find<UIList>(view, 'RankList').numItems]).toEqual([-1, 0]);
  expect([client.sent(PB_CSRandActivityOperaReq), client.texts.length]).toEqual([[], texts]);
  client.close(view);
});
