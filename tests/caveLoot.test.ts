import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { CaveLootActivityView } from '#game/activity/caveloot/CaveLootActivityView';
import { CaveLootData } from '#game/activity/caveloot/CaveLootData';
import { CaveLootReqType } from '#game/activity/caveloot/CaveLootReqType';
import { Item } from '#game/bag/Item';
import type { UIButton } from '#platform/ui/UIButton';
import { PB_CSRandActivityOperaReq } from '#proto';
import { change, itemNum } from '#server/features/bag';
import { complete, offers } from '#server/features/recharge';
import type { Player } from '#server/Player';
import { UIEffectShow } from '#ui/effects/UIEffectShow';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const hub = 'MoreServerActivityView';
const data = CaveLootData.Inst();
const token = 40691;
let client: TestClient;
let player: Player;

const tokens = () => Item.GetNum(token);
const sent = (operation: CaveLootReqType) =>
  client.sent(PB_CSRandActivityOperaReq).filter(({ operaType }) => operaType === operation).length;

async function hold(num: number): Promise<void> {
  change(player, token, num - itemNum(player, token));
  await client.wait(0.2);
}

beforeAll(async () => {
  ({ client, player } = await playVeteran(100));
});
beforeEach(async () => {
  client.world.requests.length = 0;
  client.texts.length = 0;
  client.program.ViewManager.Inst().OpenViewByKey(Mod.MoreServer.CaveLoot, undefined, true);
  await client.shows(hub);
  await client.wait(0.5);
});
afterEach(() => {
  expect(client.errors.splice(0)).toEqual([]);
  client.program.ViewManager.Inst().ShowMain();
});

test.each([
  { loads: 'as it should', play: undefined },
  { loads: 'never', play: () => true },
])(
  'each tap draws once when the effect loads $loads, and only for tokens that are there',
  async ({ play }) => {
    const effect = vi.spyOn(UIEffectShow.prototype, 'PlayEff');
    if (play !== undefined) effect.mockImplementation(play);
    await hold(2);
    const before = data.CaveLootInfo!.lotteryCount;
    for (let tap = 0; tap < 2; tap++) client.find(hub, 'dot/CaveLootMain/BtnOne').fireClick();
    await client.wait(3);
    effect.mockRestore();
    expect([sent(CaveLootReqType.DRAW_ONE), tokens(), data.CaveLootInfo!.lotteryCount]).toEqual([
      2,
      0,
      before + 2,
    ]);
    await client.shows('CommonRewardView');
    client.close('CommonRewardView');

    await client.tap(hub, 'dot/CaveLootMain/BtnOne');
    await client.shows(CaveLootActivityView);
    expect([client.texts.at(-1), client.find(CaveLootActivityView, 'ShopList').isVisible]).toEqual([
      '夺宝令数量不足',
      true,
    ]);
    expect(sent(CaveLootReqType.DRAW_ONE)).toBe(2);
  },
);

test('ten draws without the effect; a rare item comes after two hundred at the latest', async () => {
  await hold(200);
  const jump = client.find<UIButton>(hub, 'dot/CaveLootMain/BtnJump');
  if (!jump.selected) await client.tap(hub, 'dot/CaveLootMain/BtnJump');
  const rare = new Set(Cfg.CfgCaveLootData!.floor_reward.map(({ reward_id }) => reward_id.item_id));
  let won: number[] = [];
  const notices = vi
    .spyOn(client.program.ViewManager.Inst(), 'OpenView')
    .mockImplementation((_view, param) => {
      won = (param as { reward_data: { itemId: number }[] }).reward_data.map(({ itemId }) => itemId);
      return undefined;
    });
  do {
    won = [];
    await client.tap(hub, 'dot/CaveLootMain/BtnTen');
    await client.wait(0.2);
    expect(won).toHaveLength(10);
  } while (data.GetBaoDiTimes() <= 190);
  notices.mockRestore();
  expect(won.some((id) => rare.has(id))).toBe(true);
  expect(tokens()).toBe(200 - 9 * sent(CaveLootReqType.DRAW_TEN));
});

test('tasks and recharges bring tokens once; what is sold out orders nothing', async () => {
  await hold(0);
  complete(player, { price: 30_000, deliver: () => {} });
  await client.tap(hub, 'dot/CaveLootMain/BtnHuoDong');
  await client.shows(CaveLootActivityView);
  const claim = (list: string) => client.find(CaveLootActivityView, `${list}/0/BtnLingQu`);
  for (const [tab, list] of [
    ['TabTasks', 'tasklist'],
    ['TabRecharge', 'RechargeList'],
  ]) {
    await client.tap(CaveLootActivityView, tab!);
    const button = claim(list!);
    button.fireClick();
    button.fireClick();
    await client.wait(0.5);
    client.close('CommonRewardView');
  }
  expect(tokens()).toBe(1 + 2);
  expect([sent(CaveLootReqType.TASK), sent(CaveLootReqType.RECHARGE)]).toEqual([1, 1]);

  change(player, CommonId.WanNengKa, 100);
  complete(player, offers.get(data.type)!(player, 0, 0)!);
  await client.wait(0.5);
  client.close('CommonRewardView');
  const soldOut = data.GetPackList().at(-1)!;
  expect(soldOut.id).toBe(0);
  data.Buy(soldOut);
  await client.wait(0.5);
  expect([client.texts.at(-1), client.isOpen('WanNengKaView')]).toEqual(['购买次数已达上限', false]);
});
