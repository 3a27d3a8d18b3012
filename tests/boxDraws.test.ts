import { beforeEach, expect, test } from 'vitest';
import { AdType } from '#framework/enums/AdType';
import { CommonId } from '#framework/enums/CommonId';
import { BoxDrawData } from '#game/activity/draws/BoxDrawData';
import { Item } from '#game/bag/Item';
import { openInscriptionBox } from '#game/inscription/openInscriptionBox';
import { openPetBox } from '#game/pet/petBox';
import { RoleData } from '#game/role/RoleData';
import type { UIObject } from '#platform/ui/UIObject';
import {
  PB_CSAdvertisementFetch,
  PB_CSRolePetReq,
  PB_CSRuneReq,
  PB_SCAdvertisement,
  PB_SCAdvertisementInfo,
} from '#proto';
import { addItems } from '#server/features/bag';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const boxes = 'BoxDrawView';
const reveal = 'BoxDrawRewardView';
let client: TestClient;

beforeEach(async () => {
  const veteran = await playVeteran(100);
  client = veteran.client;
  addItems(veteran.player, [{ item_id: CommonId.Diamond, num: 100_000 }]);
  await client.wait(1);
  client.close('CommonRewardView');
});

const button = (box: number) => client.find(boxes, `List/${box}/BtnBuy`) as UIObject & { title: string };

/** The day's advert for a free box was watched. */
function useUp(seq: AdType): void {
  const adList = [PB_SCAdvertisement.create({ seq, todayCount: 1 })];
  RoleData.Inst().SetAdvertisementInfo(PB_SCAdvertisementInfo.create({ isInit: 1, adList }));
}

test.each([
  ['a free box for pets', openPetBox, 0, 0, PB_CSAdvertisementFetch, { seq: 9 }],
  ['a paid box for pets', openPetBox, 1, 2000, PB_CSRolePetReq, { reqType: 12, param_1: 1 }],
  ['a free box with inscriptions', openInscriptionBox, 0, 0, PB_CSAdvertisementFetch, { seq: 14 }],
  ['the same once the advert is used up', openInscriptionBox, 0, 500, PB_CSRuneReq, { operType: 8 }],
  ['the best box with inscriptions', openInscriptionBox, 2, 5000, PB_CSRuneReq, { operType: 8, p1: 2 }],
])('%s shows its cards one by one', async (_name, open, box, price, request, sent) => {
  client.world.requests.length = 0;
  const before = Number(Item.GetNum(CommonId.Diamond));
  if (box === 0 && price > 0) useUp(AdType.inscription_tower_draw);
  open();
  await client.shows(boxes);
  expect(button(box).title).toBe(price === 0 ? '免费' : String(price));
  button(box).fireClick();
  button(box).fireClick();
  await client.shows(reveal);
  expect(client.sent<object>(request)).toMatchObject([sent]);
  expect(BoxDrawData.Inst().BoxQuality).toBe(box);
  expect(before - Number(Item.GetNum(CommonId.Diamond))).toBe(price);

  const mask = client.find(reveal, 'LrMask');
  const isShown = (name: string) => client.find(reveal, name).isVisible;
  mask.fireClick();
  await client.wait(4);
  for (const _card of BoxDrawData.Inst().BoxRet) {
    expect([isShown('Card/Cell'), isShown('Card2')]).toEqual([true, false]);
    mask.fireClick();
    // Taps are lost until the card is shown.
    mask.fireClick();
    await client.wait(2);
  }
  expect([isShown('Card'), isShown('Card0/Cell'), isShown('Card2/Cell')]).toEqual([false, true, true]);
  mask.fireClick();
  await client.frames(2);
  expect(client.isOpen(reveal)).toBe(false);
  client.close(boxes);
});

test('the first box for pets has no price', async () => {
  client.world.requests.length = 0;
  useUp(AdType.pet_draw);
  openPetBox();
  await client.shows(boxes);
  button(0).fireClick();
  await client.until('the player is told', () => client.texts.includes('免费次数已用完'));
  expect(client.sent(PB_CSAdvertisementFetch)).toEqual([]);
});

test('a box shows the first three items that there are', () => {
  const itemList = [40000, 40001, 40004, 40065, 40087].map((itemId, num) => ({ itemId, num }));
  BoxDrawData.Inst().SetBoxRet({ getType: 89, itemList } as never);
  expect(BoxDrawData.Inst().BoxRet.map(({ item_id }) => item_id)).toEqual([40001, 40004, 40065]);
});
