/*
 * Tests the angel's data on the client, partly with a server in the same process and partly with
 * messages made up here. The tests that log in send requests through AngelCtrl and look at both
 * sides; the others feed AngelData through info and tell. AngelData is reset before each test, but
 * the server and its player are made once for all, so what a test leaves with the player can be
 * there for the next.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { BagCtrl } from '#game/bag/BagCtrl';
import { Item } from '#game/bag/Item';
import { CommonGetView } from '#game/dialogs/CommonGetView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { hubSources } from '#game/main/hubSources';
import { PB_AngelAppearanceData, type PB_CSAngelReq, PB_SCAngelInfo, PB_SCAngelOpRet } from '#proto';
import { angelFeature } from '#server/features/angel';
import { addItems, bagFeature } from '#server/features/bag';
import { attributesOf, setLevel } from '#server/features/roleGrowth';
import { loadTables } from '#server/tables';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { ViewManager } from '#ui/ViewManager';
import { AngelCtrl } from './AngelCtrl';
import { AngelData } from './AngelData';
import { AngelReqType } from './AngelReqType';
import { AngelRetType } from './AngelRetType';

const data = AngelData.Inst();
/**
 * By default the angel has four empty slots and both owns and wears appearance 0, so AngelData has
 * no reason to ask for that one.
 */
const info = (fields: Partial<PB_SCAngelInfo> = {}) =>
  data.setAngelInfo(
    PB_SCAngelInfo.create({
      angelEquipId: [0, 0, 0, 0],
      useAppearance: 0,
      appearanceData: [PB_AngelAppearanceData.create({ id: 0, level: 1 })],
      ...fields,
    }),
  );
/**
 * The parameters depend on the type: the new level for LEVEL, the item and its slot for
 * EQUIP_LEVEL, the appearance and its level for APPEAEANCE_LEVEL.
 */
const tell = (retType: AngelRetType, param1: number, param2 = 0) =>
  data.setAngelOpRet(PB_SCAngelOpRet.create({ retType, param1, param2 }));
let server: ReturnType<typeof joined>;

beforeAll(() => {
  loadTables();
  server = joined([BagCtrl, AngelCtrl], [bagFeature, angelFeature]);
  setLevel(server.player, 25);
});
beforeEach(() => {
  // Spying again on a spied method gives the same mock, so its earlier calls have to be cleared
  // for the checks that no window was opened.
  vi.spyOn(ViewManager.Inst(), 'OpenView').mockReset().mockReturnValue(undefined);
  data.onSwitch();
  frames(2);
});

test('draws before the first message', () => {
  expect([
    data.GetFaZhenLevel(),
    data.GetAllEquipLevel(),
    data.GetAngelLevel(),
    data.GetAngelUpAllRed(),
  ]).toEqual([1, 0, 1, 0]);
  expect(data.GetAllAttr2()).toHaveLength(30);
  expect(hubSources.angel.get()).toBeUndefined();
});

test('everybody gets the usual appearance; others are activated, raised and worn', () => {
  const send = (type: AngelReqType, param?: number) => AngelCtrl.Inst().SendAngelReq(type, param);
  const texts = vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockReturnValue();
  server.logIn();
  frames(20);
  // Emptying the list makes each call answer just the requests since the last one.
  const asked = () => server.requests.splice(0).map((request) => (request as PB_CSAngelReq).reqType);
  expect(asked()).toEqual([AngelReqType.APPEARANCE_LEVEL_UP, AngelReqType.USE_APPEARANCE]);
  expect([data.GetResLevel(0), data.Info.useAppearance]).toEqual([1, 0]);
  expect(hubSources.angel.get()).toEqual({ icon: 40430, quality: 5 });

  // The usual appearance arrives without a window, unlike the activation of appearance 3 further
  // down.
  expect(ViewManager.Inst().OpenView).not.toHaveBeenCalled();
  data.sendHuanHua(3);
  expect(texts).toHaveBeenLastCalledWith('激活后才能幻化');
  expect(RemindCtrl.Inst().GetRemindNum(Mod.Angel.Res)).toBe(0);
  // Two items cover two steps, the activation and the rise to level 2, after which none is left.
  addItems(server.player, [{ item_id: 40433, num: 2 }]);
  frames(20);
  expect(RemindCtrl.Inst().GetRemindNum(Mod.Angel.Res)).toBe(1);
  send(AngelReqType.APPEARANCE_LEVEL_UP, 3);
  expect(ViewManager.Inst().OpenView).toHaveBeenLastCalledWith(CommonGetView, expect.anything());
  send(AngelReqType.APPEARANCE_LEVEL_UP, 3);
  expect([data.GetResLevel(3), Item.GetNum(40433)]).toEqual([2, 0]);
  data.sendHuanHua(3);
  frames(2);
  expect([data.Info.useAppearance, texts.mock.lastCall]).toEqual([3, ['幻化成功']]);
  data.sendHuanHua(0);
  frames(2);
  expect([data.Info.useAppearance, texts.mock.lastCall]).toEqual([0, ['已取消法阵幻化']]);
  texts.mockRestore();
});

test('the usual appearance is asked for once, whatever comes of it', () => {
  const send = vi.spyOn(AngelCtrl.Inst(), 'SendAngelReq').mockReturnValue();
  const asked = () => send.mock.calls.splice(0).map(([reqType]) => reqType);
  // Nothing owned and nothing worn, which is what makes AngelData ask. The mocked send leaves both
  // requests without an answer.
  const bare = { appearanceData: [], useAppearance: -1 };
  info(bare);
  expect(asked()).toEqual([AngelReqType.APPEARANCE_LEVEL_UP, AngelReqType.USE_APPEARANCE]);
  frames(10, 1);
  tell(AngelRetType.LEVEL, 1);
  expect(asked()).toEqual([]);
  // A new info message that still lacks the appearance starts the asking over, whereas the frames
  // and the level message above didn't.
  info(bare);
  expect(asked()).toHaveLength(2);
  send.mockRestore();
});

// Each row has the level and grade, the step that is due, the level as shown and the attributes
// after the step. Shown levels fit a tenth of the level rounded up, but at least 1: 19 gives 2.
// The attributes are totals: level 20 gives 2400 of the first one, the grade adds 1500 to make
// 3900, and level 21 brings 120 more, so 4020.
test.each([
  ['the first level', 0, 0, AngelReqType.LEVEL_UP, 1, [120, 30, 12]],
  ['a level below a gate', 19, 0, AngelReqType.LEVEL_UP, 2, [2400, 600, 240]],
  ['a due grade', 20, 0, AngelReqType.GRADE_UP, 2, [3900, 950, 390, 20]],
  ['the level behind it', 20, 1, AngelReqType.LEVEL_UP, 2, [4020, 980, 402, 20]],
  ['the highest level', 400, 20, undefined, 40, [0, 0, 0, 0]],
])('next comes %s', (_, angelLevel, angelGrade, step, shown, next) => {
  info({ angelLevel, angelGrade });
  const due = data.GetIsJinJie() ? AngelReqType.GRADE_UP : AngelReqType.LEVEL_UP;
  // At the highest level there is no cost, and the undefined passes through as the step;
  // GetIsJinJie alone couldn't tell that case from a due level.
  expect(data.GetAngelUpCostData() && due).toBe(step);
  expect(data.GetAngelLevel()).toBe(shown);
  expect(data.GetNextLvAttList().map(({ next_num }) => next_num)).toEqual(next);
});

test('one level counts at once; of several each counts when it has landed, or all when nobody looks', () => {
  info({ angelLevel: 3 });
  tell(AngelRetType.LEVEL, 4);
  expect([data.Info.angelLevel, data.baoji]).toEqual([4, 0]);
  tell(AngelRetType.LEVEL, 7);
  expect([data.Info.angelLevel, data.baoji]).toEqual([4, 3]);
  // No view is there to play the three levels, so they are all counted within these frames.
  frames(2);
  expect([data.Info.angelLevel, data.baoji]).toEqual([7, 0]);
});

test('each step of an appearance adds what its page shows, worn or not', () => {
  const appearance = 3;
  server.logIn();
  addItems(server.player, [{ item_id: 40433, num: 200 }]);
  const life = () => attributesOf(server.player).find(({ type }) => type === BATTLE_ATTR.HP_PER)?.add ?? 0;
  // An earlier test may have raised this appearance already, so its present share is taken off
  // instead of being assumed to be 0.
  const others = life() - (data.GetNextAppearanceAtt(appearance)[0]?.cur_num ?? 0);
  const told = vi.spyOn(PublicPopupCtrl.Inst(), 'CenterAttr').mockReturnValue();
  while (!data.IsResMax(appearance)) {
    // Read before the request, because afterwards the same call would tell of the step after that.
    // The server's own sum is then held against this number.
    const { next_num = 0 } = data.GetNextAppearanceAtt(appearance)[0]!;
    AngelCtrl.Inst().SendAngelReq(AngelReqType.APPEARANCE_LEVEL_UP, appearance);
    expect(life() - others).toBe(next_num);
  }
  const whole = life();
  data.sendHuanHua(appearance);
  // Wearing leaves the sum as it was, and no attribute popup came up during the raising or the
  // wearing.
  expect([data.Info.useAppearance, life(), told.mock.calls]).toEqual([appearance, whole, []]);
  told.mockRestore();
});

test('a slot that the angel does not have is ignored, and so is an unknown appearance', () => {
  info();
  // Slots run from 0 to 3, so 4 is the first one beyond them.
  tell(AngelRetType.EQUIP_LEVEL, 31001, 4);
  tell(AngelRetType.APPEAEANCE_LEVEL, 99, 1);
  expect([data.Info.angelEquipId, data.GetAllEquipLevel(), data.GetResLevel(99)]).toEqual([
    [0, 0, 0, 0],
    0,
    1,
  ]);
  expect(ViewManager.Inst().OpenView).not.toHaveBeenCalled();
});

test('pieces rise one by one, each for its costs', () => {
  server.logIn();
  const feathers = Item.GetNum(40068);
  AngelCtrl.Inst().SendAngelReq(AngelReqType.EQUIP_LEVEL_UP, 0);
  AngelCtrl.Inst().SendAngelReq(AngelReqType.EQUIP_LEVEL_UP, 2);
  // Slot 2 is empty and stays so, which means the 8 items went into the step of slot 0.
  expect([data.Info.angelEquipId, feathers - Item.GetNum(40068)]).toEqual([[31002, 31101, 0, 0], 8]);
  addItems(server.player, [{ item_id: 31201, num: 1 }]);
  // Receiving a piece for the empty slot puts it on without a request.
  expect(data.Info.angelEquipId).toEqual([31002, 31101, 31201, 0]);
});
