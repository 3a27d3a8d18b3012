import { beforeEach, expect, test, vi } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Item } from '#game/bag/Item';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { CoreCrisisBoxData } from '#game/cores/CoreCrisisBoxData';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSAdvertisementFetch, PB_CSLimitCoreReq } from '#proto';
import { addItems } from '#server/features/bag';
import type { Player } from '#server/Player';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const gemChip = 40502;
const window = 'CoreCrisisView';

let client: TestClient;
let player: Player;
const level = () => CoreCrisisData.Inst().GetCoreLevel(CoreCrisisType.Gem);

beforeEach(async () => {
  ({ client, player } = await playVeteran());
});
beforeEach(() => {
  client.texts.length = 0;
  client.world.requests.length = 0;
});

test('a core rises for its chips, once for two taps', async () => {
  const owned = Item.GetNum(gemChip);
  await client.open(window, { mark_type: CoreCrisisType.Gem });
  for (let taps = 0; taps < 2; taps++) client.find(window, 'BtnUp').fireClick();
  await client.shows('UpLevelShowView');
  client.close('UpLevelShowView');
  expect([level(), owned - Item.GetNum(gemChip)]).toEqual([1, 1]);
  expect(client.sent(PB_CSLimitCoreReq)).toMatchObject([{ type: 0, p1: CoreCrisisType.Gem }]);
});

test('without enough chips the boxes are offered, at the top nothing', async () => {
  await client.open(window, { mark_type: CoreCrisisType.Gem });
  const { need_num } = CoreCrisisData.Inst().GetCCparam(CoreCrisisType.Gem);
  const count = vi.spyOn(Item, 'GetNum').mockReturnValue(need_num - 1);
  client.find(window, 'BtnUp').fireClick();
  count.mockRestore();
  await client.shows('CoreCrisisBuyView');
  expect(client.texts).toEqual(['宝石之心碎片不足']);
  expect(client.sent(PB_CSLimitCoreReq)).toEqual([]);

  const levels = [0, 0, level(), 0, 0, 0];
  CoreCrisisData.Inst().SetCoreInfo({ coreLevel: [0, 0, 20, 0, 0, 0] });
  await client.frames(3);
  const shown = ['BtnUp', 'StuffItem', 'StuffNum', 'GpMax'].map(
    (name) => client.find(window, name).isVisible,
  );
  expect(shown).toEqual([false, false, false, true]);
  CoreCrisisData.Inst().SetCoreInfo({ coreLevel: levels });
  await client.frames(3);
});

test.each([
  ['the free one, once an hour', 0, PB_CSAdvertisementFetch, [{ seq: 12 }]],
  ['one for diamonds', 2, PB_CSLimitCoreReq, [{ type: 1, p1: 2 }]],
])('a box shows its cards one by one: %s', async (_name, box, request, sent) => {
  const buy = `List/${box}/BtnBuy`;
  await client.open('CoreCrisisBuyView');
  await client.wait(0.5);
  client.find('CoreCrisisBuyView', buy).fireClick();
  client.find('CoreCrisisBuyView', buy).fireClick();
  await client.shows('CoreCrisisBoxView');
  expect(client.sent<object>(request)).toMatchObject(sent);
  const { OpenBoxRet, BoxQuality } = CoreCrisisBoxData.Inst();
  expect(BoxQuality).toBe(box);

  const mask = client.find('CoreCrisisBoxView', 'LrMask');
  mask.fireClick();
  for (const { num } of OpenBoxRet) {
    await client.wait(4 + 0.075 * num);
    const label = client.find<UIText>('CoreCrisisBoxView', 'GgCard/LblNum');
    expect([label.isVisible, label.text]).toEqual([true, `+${num}`]);
    mask.fireClick();
    // Taps are lost until the card is shown.
    mask.fireClick();
  }
  expect(client.find('CoreCrisisBoxView', 'GgRetCards').isVisible).toBe(true);
  await client.wait(1);
  mask.fireClick();
  await client.frames(2);
  expect(client.isOpen('CoreCrisisBoxView')).toBe(false);
});

test('a box with fewer chips shows only those', async () => {
  const view = 'CoreCrisisBoxView';
  const items = [
    { item_id: CommonId.Horsewhip, num: 1 },
    { item_id: gemChip, num: 2 },
  ];
  addItems(player, items, PUT_REASON_TYPE.PUT_REASON_LIMIT_CORE_BOX);
  await client.shows(view);
  await client.wait(5);
  expect(client.find<UIText>(view, 'GgCard/LblNum').text).toBe('+2');
  client.find(view, 'LrMask').fireClick();
  await client.wait(1);
  const shown = [1, 2, 3].map((card) => client.find(view, `GgRetCards/CcRetCard${card}`).isVisible);
  expect(shown).toEqual([true, false, false]);
  client.close(view);
});

test('the free box, one a day, promises no other today', async () => {
  await client.open('CoreCrisisBuyView');
  await client.wait(0.5);
  client.find('CoreCrisisBuyView', 'List/0/BtnBuy').fireClick();
  await client.shows('CoreCrisisBoxView');
  client.close('CoreCrisisBoxView');
  client.world.requests.length = 0;
  const button = client.find('CoreCrisisBuyView', 'List/0/BtnBuy') as unknown as {
    title: string;
    greyed: boolean;
  };
  expect([button.title, button.greyed]).toEqual(['免费', true]);
  client.find('CoreCrisisBuyView', 'List/0/BtnBuy').fireClick();
  expect(client.sent(PB_CSAdvertisementFetch)).toEqual([]);
  await client.until('the player is told', () => client.texts.includes('免费次数已用完'));
});
