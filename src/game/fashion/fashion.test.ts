/*
 * Checks the costume red dots, the showcase for new pieces and the achievement ladder against
 * loaded tables and a joined test server. The tests share one server and the data singletons;
 * costume data is reset before each test, while spies are restored by the test that sets them.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { BagData } from '#game/bag/BagData';
import { BoxData } from '#game/box/BoxData';
import { CommonGetView2 } from '#game/dialogs/CommonGetView2';
import {
  PB_ItemData,
  PB_SCAllShiZhuangInfo,
  PB_SCClothAchievementInfo,
  PB_SCShiZhuangInfo,
  PB_ShiZhuangData,
} from '#proto';
import { loadTables } from '#server/tables';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { ViewManager } from '#ui/ViewManager';
import { ClothAchievementData } from './ClothAchievementData';
import { FASHION_TYPE } from './FASHION_TYPE';
import { FashionCtrl } from './FashionCtrl';
import { FashionData } from './FashionData';

const data = FashionData.Inst();
const shield = 10001;
const armour = 20001;
const shieldItem = 40300;
const piece = (id: number, level = 1) => PB_ShiZhuangData.create({ id, level });
/**
 * Sets the count outright instead of adding to it, so each row of the table below starts from its
 * own number.
 */
const hold = (itemId: number, num: number) =>
  BagData.Inst().setItemNum(PB_ItemData.create({ itemId, num: num as never }));
let server: ReturnType<typeof joined>;
const arrive = (id: number, level = 1) =>
  server.player.send(PB_SCShiZhuangInfo.create({ shizhuang: piece(id, level) }));

beforeAll(() => {
  loadTables();
  server = joined([FashionCtrl], []);
  frames(6);
});
// Without this, pieces from an earlier test would count as owned, and the total level and noted
// ids checked below would be off.
beforeEach(() => data.onSwitch());

// Columns are the shield's level, the items held and the dot expected. Ten items pay for the step
// from level 5 but not from level 6, and at level 7 even 99 light nothing.
test.each([
  ['none owned, an item held', 0, 1, 1],
  ['none owned, no item', 0, 0, 0],
  ['the next level is paid for', 5, 10, 1],
  ['the next level takes more', 6, 10, 0],
  ['the highest level', 7, 99, 0],
])('a red dot: %s', (_, level, held, dot) => {
  // Level 0 leaves the piece out altogether, which is how an unowned one looks.
  if (level > 0) data.setAllInfo([piece(shield, level)]);
  hold(shieldItem, held);
  frames(20);
  // The armour is asked too and must stay 0: the shield's item may light only its own type.
  const types = [FASHION_TYPE.HU_DUN, FASHION_TYPE.KAI_JIA].map((type) =>
    data.GetRedPointByClothesType(type),
  );
  expect([RemindCtrl.Inst().GetRemindNum(Mod.Fashion.View), ...types]).toEqual([dot, dot, 0]);
});

test('a new piece is shown once, unless the box shows it; a new level is not', () => {
  const views = ViewManager.Inst();
  const open = vi.spyOn(views, 'OpenView').mockReturnValue(undefined);
  const isOpen = vi.spyOn(views, 'IsOpen').mockReturnValue(false);
  // The full list is no news, and neither is level 2 of a piece it already held; id 99999 opens
  // nothing either.
  server.player.send(PB_SCAllShiZhuangInfo.create({ shizhuangList: [piece(30001)] }));
  arrive(30001, 2);
  arrive(99999);
  expect(open).not.toHaveBeenCalled();
  arrive(shield);
  expect(open.mock.calls.map(([view]) => view)).toEqual([CommonGetView2]);
  // With the showcase open, no second window is asked for, yet the data to show must move on to
  // the armour.
  isOpen.mockReturnValue(true);
  arrive(armour);
  expect([open.mock.calls.length, data.GetFashionShowData()?.name]).toEqual([1, '见习骑士铠甲']);
  isOpen.mockReturnValue(false);
  const box = vi.spyOn(BoxData.Inst(), 'GetBoxShiZhuangId').mockReturnValue(40303);
  arrive(40001);
  expect(open).toHaveBeenCalledOnce();
  // The total is 2 for 30001 plus 1 each for 99999, the shield, the armour and 40001. Only the
  // piece from the full list is noted in active_info; those that arrived singly are not.
  expect([data.ClothesTotalLevel(), [...data.active_info.keys()]]).toEqual([6, [30001]]);
  for (const spy of [open, isOpen, box]) spy.mockRestore();
});

test('the ladder of achievements shows what is left first and adds up what is activated', () => {
  const ladder = ClothAchievementData.Inst();
  // Puts the red dot first and the summed attributes after it, so one array covers both.
  const show = (activeSeq: number, totalLevel: number) => {
    ladder.SetClothAchievementInfo(PB_SCClothAchievementInfo.create({ activeSeq, totalLevel }));
    return [ladder.GetAllRed(), ...ladder.GetAttrList().map(({ type, add }) => `${type}+${add}`)];
  };
  expect(show(7, 7)[0]).toBe(0);
  expect(show(20, 20)).toEqual([0, '1+2000', '2+400', '3+400', '4+5']);
  expect(show(3, 7)).toEqual([1, '1+300', '2+60', '3+60']);
  // Reads the state left by the last call, with three steps activated: 4 leads and 1 to 3 close
  // the list.
  const order = ladder.GetShowList().map(({ seq }) => seq);
  expect([order[0], order.slice(-3)]).toEqual([4, [1, 2, 3]]);
});
