import { beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { ItemColor } from '#framework/enums/ItemColor';
import { Mod } from '#framework/mod/Mod';
import {
  collectionBonus,
  GetShenQiRollRedNum,
  GetShenQiShowWeaponsList,
  GetShenQiWearRedNum,
  nextStep,
} from '#game/artifact/artifacts';
import { ReqType } from '#game/artifact/ShenQiConfig';
import { ShenQiData } from '#game/artifact/ShenQiData';
import { Item } from '#game/bag/Item';
import { FunOpen } from '#game/unlocks/FunOpen';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSShenQiReq, PB_SCShenQiDrawInfo, PB_ShenQiData } from '#proto';
import { artifacts, artifactsFeature } from '#server/features/artifacts';
import { putOn, rollEquip } from '#server/features/equip';
import { attributesOf } from '#server/features/roleGrowth';
import type { Player } from '#server/Player';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const energy = 40801;
const chips = 40906;
const info = 'ShenQiInfoView';
const main = 'ShenQiView';

let client: TestClient;
let player: Player;
const data = () => ShenQiData.Inst();
const artifact = (id: number) => data().GetShenQiInfoById(id);
const requests = (type: ReqType) => client.sent(PB_CSShenQiReq).filter(({ reqType }) => reqType === type);
const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

beforeEach(async () => {
  ({ client, player } = await playVeteran());
});
beforeEach(() => {
  client.texts.length = 0;
  client.world.requests.length = 0;
});

/** Shows the rules another collection than the server's. */
function withArtifacts(levels: Record<number, [level: number, num: number]>, check: () => void): void {
  const { shenqiList } = data().ResultData.ListInfo;
  const before = [...shenqiList];
  shenqiList.forEach((_, id) => {
    const [level, num] = levels[id] ?? [0, 0];
    shenqiList[id] = PB_ShenQiData.create({ level, num });
  });
  check();
  shenqiList.splice(0, before.length, ...before);
}

test('the levels of a quality add more at every fifth', () => {
  const row = {
    type: 2,
    jihuo_att: [{ type: 1, add: 10 }],
    up_att: [{ type: 1, add: 100 }],
    level_interval: 5,
  };
  for (const [level, value, missing] of [
    [0, 0, 5],
    [4, 40, 1],
    [5, 140, 5],
    [7, 140, 3],
    [10, 240, 5],
  ] as const) {
    withArtifacts({ 4: [level, 0] }, () => expect(collectionBonus(row)).toMatchObject({ value, missing }));
  }
});

test('what is active stands first, then what is better', () => {
  withArtifacts({ 4: [1, 0], 1: [1, 0] }, () => {
    const list = GetShenQiShowWeaponsList();
    expect(list.slice(0, 4).map(({ pram }) => pram)).toEqual([1, 4, 0, 3]);
    expect(list).toHaveLength(data().artifactCells.length);
  });
});

test('universal shards count for active artifacts only', () => {
  const open = vi.spyOn(FunOpen.Inst(), 'GetFunIsOpen').mockReturnValue({ is_open: true, content: '' });
  const count = vi.spyOn(Item, 'GetNum').mockImplementation((id) => (Number(id) === chips ? 3 : 10));
  for (const [level, num, red] of [
    [0, 7, 0],
    [0, 8, 1],
    [1, 8, 0],
    [1, 9, 1],
    [20, 999, 0],
  ] as const) {
    withArtifacts({ 0: [level, num] }, () =>
      expect([level, num, GetShenQiWearRedNum()]).toEqual([level, num, red]),
    );
  }
  expect(GetShenQiRollRedNum()).toBe(1);
  count.mockRestore();
  open.mockRestore();
});

test('an artifact rises with its own shards, then with universal ones, and is worn', async () => {
  const before = Item.GetNum(chips);
  await client.open(info, { id: 1 });
  expect(textOf(info, 'NumShow')).toBe('碎片：8/12');
  await client.tap(info, 'BtnUp');
  await client.shows('ShenQiEnergyView');
  await client.tap('ShenQiEnergyView', 'BtnConfirm');
  await client.shows('UpLevelShowView');
  client.close('UpLevelShowView');
  expect([artifact(1).level, artifact(1).num, before - Item.GetNum(chips)]).toEqual([4, 0, 4]);

  await client.tap(info, 'BtnWear');
  await client.until('it is worn', () => client.texts.includes('神器无情重锤已穿戴'));
  client.program.ViewManager.Inst().OpenViewByKey(Mod.ShenQi.Main, undefined, true);
  await client.shows('ShenQiEnterView');
  for (const view of [info, 'ShenQiEnterView']) client.close(view);

  // Without enough of its own an artifact stays asleep, and nothing is celebrated.
  client.texts.length = 0;
  await client.open(info, { id: 0 });
  expect(nextStep(0)).toMatchObject({ missing: 3, isCovered: false });
  await client.tap(info, 'BtnUp');
  await client.wait(1);
  expect([artifact(0).level, client.isOpen('UpLevelShowView'), client.texts]).toEqual([
    0,
    false,
    ['合成材料不足'],
  ]);
  // Universal shards are used where the player has agreed to it.
  expect(requests(ReqType.level_up).map(({ param1, param2 }) => [param1, param2])).toEqual([
    [1, 1],
    [0, 0],
  ]);
  await client.tap(info, 'BtnWear');
  expect(requests(ReqType.wearing)).toHaveLength(1);
  client.close(info);
});

test.each([
  [0, EQUIP_TYPE.WU_QI, 0.5],
  [4, EQUIP_TYPE.DUN_PAI, 0.15],
  [2, undefined, 0.25],
])('artifact %i adds what it promises while it is worn', (id, slot, share) => {
  const pieces = [EQUIP_TYPE.WU_QI, EQUIP_TYPE.DUN_PAI].map((part) =>
    rollEquip(player, ItemColor.Blue, part),
  );
  for (const piece of pieces) putOn(player, piece);
  artifacts.of(player).list[id]!.level = 10;
  const before = attributesOf(player);
  artifacts.of(player).worn = id;
  const amount = (attrs: { type: number; add: number }[], type: number) =>
    attrs.find((attr) => attr.type === type)?.add ?? 0;
  const gain = (type: number) => amount(attributesOf(player), type) - amount(before, type);
  const piece = pieces.find(({ equipType }) => equipType === slot);
  expect([gain(BATTLE_ATTR.HP), gain(BATTLE_ATTR.ATTACK)]).toEqual([
    Math.floor((piece?.hp ?? 0) * share),
    Math.floor((piece?.attack ?? 0) * share),
  ]);
  expect(gain(BATTLE_ATTR.CRITICAL)).toBe(slot === undefined ? share * 10_000 : 0);
});

test('when all have reached their highest level nothing more is promised', async () => {
  for (const one of artifacts.of(player).list) one.level = 20;
  artifactsFeature.onLogin?.(player);
  await client.frames(3);
  await client.open('ShenQiAttrView');
  expect([0, 1, 2].map((row) => textOf('ShenQiAttrView', `ShowList/${row}/NextLevel`))).toEqual([
    '已满级',
    '已满级',
    '已满级',
  ]);
});

test('the wheel walks to every drawn cell, and counts what it gave', async () => {
  await client.open(main);
  client.find<UIList>(main, 'ListTab').OnSelectedItem(1);
  await client.frames(2);
  const frame = client.find(main, 'RollPanel/SelShow');
  const owned = Item.GetNum(energy);
  await client.tap(main, 'RollPanel/BtnDraw');
  await client.tap(main, 'RollPanel/BtnDraw');
  expect(requests(ReqType.draw)).toHaveLength(1);
  await client.until(
    'the run has ended',
    () => !(client.find(main, 'RollPanel') as unknown as { isDrawing: boolean }).isDrawing,
    60,
  );
  expect(client.texts).toContain('抽奖中');
  const { cellList } = data().ResultData.DrawInfo;
  const gained = cellList.reduce((sum, cell) => sum + Cfg.CfgShenQiData!.turntable[cell]!.shenqi_energy, 0);
  expect(Item.GetNum(energy) - owned).toBe(gained);
  expect(textOf(main, 'RollPanel/CurrencyNum1')).toBe(String(Item.GetNum(energy)));

  data().SetShenQiDrawInfo(PB_SCShenQiDrawInfo.create({ cellList: [3, 3, 99, 12] }));
  await client.wait(9, 0.05);
  // Two equal cells take a whole turn; what is no cell is passed over.
  expect([frame.x, frame.y]).toEqual([400, 488]);

  await client.tap(main, 'RollPanel/BtnRecord');
  await client.shows('ShenQiRecordView');
  await client.until(
    'the draw is listed',
    () => client.find<UIList>('ShenQiRecordView', 'ShowList').numItems === 1,
  );
  client.close('ShenQiRecordView');
});

test('the wheel goes on by itself as long as the player wants and draws are paid for', async () => {
  await client.open(main);
  const toggle = client.find<UIButton>(main, 'RollPanel/ToggleDraw');
  const wheel = client.find(main, 'RollPanel') as unknown as { isDrawing: boolean };
  toggle.selected = true;
  client.find(main, 'RollPanel/BtnDraw').fireClick();
  await client.until('it draws again', () => requests(ReqType.draw).length > 1, 90);
  await client.until('it pauses', () => !wheel.isDrawing, 90);
  toggle.selected = false;
  await client.wait(3);
  expect(requests(ReqType.draw)).toHaveLength(2);
  toggle.selected = true;
  client.find(main, 'RollPanel/BtnDraw').fireClick();
  await client.wait(1);
  client.close(main);
  client.world.requests.length = 0;
  await client.wait(5);
  expect(requests(ReqType.draw)).toEqual([]);
});
