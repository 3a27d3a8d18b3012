/*
 * Fills cells made by the widget fixture through SetData, then reads their view nodes, the effects
 * they start and the windows they ask for. OpenView is replaced for the whole run, so a click
 * leaves only a recorded call, which is cleared before each test. The list of played effects is
 * not a mock and has to be emptied by hand. BoxData, BagData and EnChantData are shared instances,
 * so the equipment tests set the state they depend on before filling the cell.
 */
import { beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import { Item, type ItemShow, type ItemSource } from '#game/bag/Item';
import { BoxData } from '#game/box/BoxData';
import { EnChantData } from '#game/enchant/EnChantData';
import { PB_EquipData, PB_EquipFuMoData, PB_SCEquipFuMoListInfo } from '#proto';
import { loadWidgets, makeWidget } from '#tests/fixtures/widgets';
import { ViewManager } from '#ui/ViewManager';
import type { ItemCell } from './ItemCell';
import type { ItemCellBlock } from './ItemCellBlock';
import type { ItemCellEquip } from './ItemCellEquip';

const opened = vi.spyOn(ViewManager.prototype, 'OpenView').mockReturnValue(undefined);

beforeAll(loadWidgets);
// Clears the recorded calls only; the replacement of OpenView stays in force.
beforeEach(() => vi.clearAllMocks());

const played: string[] = [];
/** Stands in for the effects of a widget. */
const effects = {
  // Only starts are recorded, so stopping an effect never shows up in the expected lists.
  PlayEff: (id: number) => played.push(`play ${id}`),
  StopEff: () => {},
  StopAllEff: () => {},
};

describe('an item cell', () => {
  let cell: ItemCell;
  const show = (source: ItemSource, options?: ItemShow) => cell.SetData(Item.Create(source, options));
  beforeEach(() => {
    cell = makeWidget('CommonItem/ItemCell');
    // Overrides the methods on this one child, not on its class, so every new cell needs it again.
    Object.assign(cell.getChild('UIEffectShow')!, effects);
    played.length = 0;
  });

  // 12345 is 1.2345万 and shows two decimals. A count of 0 hides the badge unless is_num_zero asks
  // for it, and without is_num even 7 stays hidden.
  test.each<[num: number, show: ItemShow, badge: boolean, text: string]>([
    [12_345, { is_num: true }, true, '1.23万'],
    [0, { is_num: true }, false, ''],
    [0, { is_num: true, is_num_zero: true }, true, '0'],
    [7, {}, false, ''],
  ])('with count %d and %j', (num, options, badge, text) => {
    // Leaves a visible 99 behind, so the rows that expect no badge prove that it is taken away.
    show({ item_id: 40000, num: 99 }, { is_num: true });
    show({ item_id: 40000, num }, options);
    expect([cell.viewNode.RbImg.visible, cell.viewNode.RbTxt.text]).toEqual([badge, text]);
  });

  test('shows nothing of the record before', () => {
    show({ item_id: 55000, num: 4 }, { is_num: true, is_gray: true, black_icon: true, mask_icon: true });
    show({ item_id: 40205 });
    show({ item_id: 999_999 });
    const { Icon, PieceShow, MaskShow, Kuang, QuaIcon } = cell.viewNode;
    expect([PieceShow, MaskShow, Kuang].map(({ visible }) => visible)).toEqual([false, false, false]);
    expect([Icon.icon, Icon.greyed, Icon.color, QuaIcon.itemName]).toEqual(['', false, 0xffffff, 'PinZhi0']);
  });

  // -1 means no effect; another negative number plays its absolute value, so -7 plays 7.
  test.each([
    [-1, []],
    [-7, ['play 7']],
    [9, ['play 9']],
  ])('with effect %d plays %j', (eff, calls) => {
    show({ item_id: 40000 }, { eff });
    expect(played).toEqual(calls);
  });

  test('opens the window of its kind, unless the cell, the record or its emptiness forbid it', () => {
    // Earlier clicks are forgotten first, so the result is the window of this click, or undefined
    // if none was asked for.
    const tap = () => {
      opened.mockClear();
      cell.fireClick();
      return opened.mock.calls[0]?.[0];
    };
    // The kind of record counts as well as the id: 1001 opens nothing as a plain item, but
    // EquipInfoView as PB_EquipData.
    const windows: [ItemSource, string | undefined][] = [
      [{ item_id: 40000 }, 'ItemInfoView'],
      [{ item_id: 40301 }, 'FashionInfoView'],
      [{ item_id: 1001 }, undefined],
      [PB_EquipData.create({ itemId: 1001 }), 'EquipInfoView'],
      [{ item_id: 31001 }, 'EquipInfoView'],
      [{ item_id: 30001 }, 'EquipShiLianInfoView'],
      [{ item_id: 20101 }, 'FishInfoView'],
    ];
    for (const [source, window] of windows) {
      show(source);
      expect(tap()).toBe(window);
    }
    show({ item_id: 40000 }, { is_click: false });
    expect(tap()).toBeUndefined();
    cell.SetData(null);
    expect(tap()).toBeUndefined();
    // Comes last because it is set on the cell itself and outlasts a new record: 40000, which
    // opened ItemInfoView above, now opens nothing.
    cell.data = '{"is_click":0}';
    show({ item_id: 40000 });
    expect(tap()).toBeUndefined();
  });

  test('leaves its item to the window that it opens, also when it ends before that shows', () => {
    show({ item_id: 20101 });
    cell.fireClick();
    cell.dispose();
    // If the disposed cell had given its item back for reuse, this new one could take it over and
    // the window would find 40000.
    Item.Create({ item_id: 40000 });
    expect(opened.mock.calls[0]![1]).toMatchObject({ item_id: 20101 });
  });
});

describe('an equipment cell', () => {
  const piece = (hp: number) => PB_EquipData.create({ itemId: 1081, equipType: EQUIP_TYPE.WU_QI, hp });

  test('marks a change once, never the first piece', () => {
    const cell = makeWidget<ItemCellEquip>('CommonItem/ItemCellEquip');
    Object.assign(cell.getChild('UIEffectShow')!, effects);
    played.length = 0;
    BoxData.Inst().ShowEquipEff = true;
    cell.SetData(piece(1));
    cell.SetData(piece(1));
    expect(played).toEqual([]);
    cell.SetData(piece(2));
    expect([played, BoxData.Inst().ShowEquipEff]).toEqual([['play 4164015'], false]);
    // This is a change again, but the mark before it has lowered ShowEquipEff, so the list keeps
    // its single entry.
    cell.SetData(piece(1));
    expect(played).toHaveLength(1);
  });

  // One digit shows Dan, two show Shuang, and an enchantment that has run out shows neither. The
  // digits are named even then: 15 gives Enchant1 and Enchant5, 7 gives Enchant0 and Enchant7.
  test.each([
    [7, 60, [true, false], [true, false]],
    [15, 60, [false, true], [true, true]],
    [20, 60, [false, true], [false, true]],
    [15, -60, [false, false], [false, false]],
  ])('enchanted to %d for %d s more', (level, seconds, badges) => {
    const cell = makeWidget<ItemCellEquip>('CommonItem/ItemCellEquip');
    const fumo = PB_EquipFuMoData.create({ level, endTime: Math.round(gameClock.server) + seconds });
    // All twelve places hold the same enchantment, so the test does not depend on which one
    // belongs to the weapon.
    const fumoList = Array.from({ length: 12 }, () => fumo);
    EnChantData.Inst().SetEquipFuMoListInfo(PB_SCEquipFuMoListInfo.create({ fumoList }));
    BagData.Inst().SetEquipListInfo(EQUIP_TYPE.WU_QI, piece(1));
    cell.SetData(piece(1));
    const { Dan, Shuang, EnchantNum1, EnchantNum2 } = cell.viewNode;
    expect([Dan.visible, Shuang.visible]).toEqual(badges);
    expect(EnchantNum1.itemName + EnchantNum2.itemName).toBe(
      `Enchant${Math.floor(level / 10)}Enchant${level % 10}`,
    );
  });
});

test('a block shows a digit of its colour at each position', () => {
  const cell = makeWidget<ItemCellBlock>('CommonItem/ItemCellBlock');
  cell.SetData({ blockId: 68001, color: 1203 });
  const colors = cell.viewNode.BlockList.children.map((row) =>
    (row as unknown as { GetData(): number }).GetData(),
  );
  // The four digits of 1203 fill the last of the nine positions; the five before them read 0.
  expect(colors).toEqual([0, 0, 0, 0, 0, 1, 2, 0, 3]);
});
