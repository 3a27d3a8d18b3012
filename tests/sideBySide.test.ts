import { beforeEach, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { BagCtrl } from '#game/bag/BagCtrl';
import { KNAPSACK_REQ_TYPE } from '#game/bag/KNAPSACK_REQ_TYPE';
import { FashionData } from '#game/fashion/FashionData';
import { PetData } from '#game/pet/PetData';
import { LingShiData } from '#game/spirits/LingShiData';
import type { UIList } from '#platform/ui/UIList';
import { addItems } from '#server/features/bag';
import type { Player } from '#server/Player';
import { stallLine } from './fixtures/stallLine';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;

beforeEach(async () => {
  ({ client, player } = await playVeteran(100));
});

const spirits = [80001, 80002, 80004];
const suit = () => Cfg.CfgFashion!.clothes.filter(({ suit_id }) => suit_id === 1);

/** What can be done one after the other without waiting, and what then holds for each of it. */
const deeds: Record<string, { begin(): Promise<void>; each: (() => Promise<void>)[]; done(): unknown[] }> = {
  'the pieces of a suit are put on': {
    async begin() {
      addItems(
        player,
        suit().map(({ clothes_item }) => ({ item_id: clothes_item, num: 1 })),
        0,
      );
      const { SHI_ZHUANG_LEVEL_UP } = KNAPSACK_REQ_TYPE;
      for (const { clothes_id } of suit())
        BagCtrl.Inst().SendCSKnapsackReq(SHI_ZHUANG_LEVEL_UP, [clothes_id, 0]);
      await client.until('they are there', () => FashionData.Inst().FashionList.length === 4);
      await client.open('FashionView');
    },
    each: [0, 1, 2, 3].map((piece) => async () => {
      client.find<UIList>('FashionView', 'ClothesList').OnSelectedItem(piece);
      client.find('FashionView', 'BtnHuanHua').fireClick();
    }),
    done: () =>
      suit().map(({ clothes_type, clothes_id }) =>
        FashionData.Inst().GetClothesOnBody(clothes_type, clothes_id),
      ),
  },
  'spirits come into their slots': {
    begin: async () => {},
    each: spirits.map((id, index) => async () => {
      client.close('LingShiFormatView');
      await client.open('LingShiFormatView', { id, index });
      client.find('LingShiFormatView', 'BtnFight').fireClick();
    }),
    done: () => [
      ...spirits.map((id, index) => LingShiData.Inst().GetLingShiWearingId(index) === id),
      // The last tap has sent nothing.
      client.isOpen('LingShiFormatView'),
    ],
  },
  'a pet gets both its special gems': {
    async begin() {
      PetData.Inst().CurShowPetIndex = 1;
      await client.open('PetGemView');
    },
    each: [4, 5].map((slot) => async () => client.find('PetGemView', `GemItem${slot}`).fireClick()),
    done: () =>
      PetData.Inst()
        .GetPetInfo(1)!
        .tsGemIndex.map((index) => index > 0),
  },
};

test.each(Object.entries(deeds))('on a slow line %s, each once', async (_, { begin, each, done }) => {
  await begin();
  await client.frames(5);
  const requests = client.world.requests.length;
  const resume = stallLine(client);
  for (const deed of each) {
    await deed();
    await deed();
    await client.frames(3);
  }
  resume();
  await client.frames(5);
  expect(new Set(done())).toEqual(new Set([true]));
  expect(client.world.requests.length - requests).toBe(each.length);
});
