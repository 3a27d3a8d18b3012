import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { CommonId } from '#framework/enums/CommonId';
import { BagData } from '#game/bag/BagData';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { Item } from '#game/bag/Item';
import { setBoxSet, startAuto } from '#game/box/autoOpening';
import { AUTO_STATUS, BOX_STATUS } from '#game/box/BOX_STATUS';
import { BoxCtrl } from '#game/box/BoxCtrl';
import { BoxData } from '#game/box/BoxData';
import type { BoxEquipItem } from '#game/box/BoxEquipItem';
import { BoxEquipView } from '#game/box/BoxEquipView';
import { BoxInfoView } from '#game/box/BoxInfoView';
import { BoxReqType } from '#game/box/BoxReqType';
import { BoxShiZhuangEffectView } from '#game/box/BoxShiZhuangEffectView';
import {
  GetBoxLevel,
  GetBoxSpeedItemId,
  GetBoxUpReward,
  IsBoxCanUp,
  upgradeSeconds,
} from '#game/box/boxLevel';
import { IsMainViewTop } from '#game/box/boxMachine';
import { sameEquip } from '#game/box/compareEquip';
import { FuliBiOpenView } from '#game/box/FuliBiOpenView';
import { CommonGetView2 } from '#game/dialogs/CommonGetView2';
import { CommonRewardView } from '#game/dialogs/CommonRewardView';
import { FastUseView } from '#game/dialogs/FastUseView';
import { BagEquipConpareView } from '#game/equip/BagEquipConpareView';
import { LetterCtrl } from '#game/guide/LetterCtrl';
import { LetterData } from '#game/guide/LetterData';
import { LoginData } from '#game/login/LoginData';
import { Main } from '#game/login/Main';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { RoleData } from '#game/role/RoleData';
import type { UIText } from '#platform/ui/UIText';
import { PB_BoxSet, PB_CSBoxReq, PB_CSLoginToAccount, PB_EquipData } from '#proto';
import { addItems } from '#server/features/bag';
import { boxesOpened, boxPieces, shortenUpgrade } from '#server/features/box';
import { putOn, rollEquip, wornEquip } from '#server/features/equip';
import { setLevel } from '#server/features/roleGrowth';
import type { Player } from '#server/Player';
import { ViewManager } from '#ui/ViewManager';
import { slowLine } from './fixtures/stallLine';
import { playVeteran } from './fixtures/veteran';
import { TestClient } from './TestClient';

let client: TestClient;
const data = () => BoxData.Inst();
const serverId = () => LoginData.Inst().ResultData.currentId;
const player = (): Player => client.world.games[serverId() - 1]!.playerOf('player');

beforeAll(async () => {
  client = await TestClient.start();
  await client.shows('LoginView');
  watchSales();
});

beforeEach(async () => {
  await playVeteran();
  for (const pieces of [given, taken]) pieces.length = 0;
});

// ---- no piece goes that nobody decided about

/** What the player or their rules gave away, and what the server took. */
const given: PB_EquipData[] = [];
const taken: (PB_EquipData | undefined)[][] = [];

function watchSales(): void {
  const ctrl = BoxCtrl.Inst();
  const send = ctrl.SendBoxReq.bind(ctrl);
  vi.spyOn(ctrl, 'SendBoxReq').mockImplementation((type, param) => {
    const piece = data().GetBoxEquip();
    if (type === BoxReqType.SELL && piece !== undefined) given.push(piece);
    send(type, param);
  });
  const { requests } = client.world;
  requests.push = (request) => {
    const isSale = request instanceof PB_CSBoxReq && request.reqType === BoxReqType.SELL;
    // A request that is still under way at a switch reaches the server that was left.
    if (isSale) taken.push(client.world.games.map((game) => boxPieces(game.playerOf('player')).piece));
    return Array.prototype.push.call(requests, request);
  };
}

afterEach(() => {
  const isGiven = (piece?: PB_EquipData) => !piece || given.some((other) => sameEquip(other, piece));
  for (const pieces of taken) expect(pieces.some(isGiven)).toBe(true);
  // What is asked of a lost connection is lost.
  const errors = client.errors.splice(0).filter((line) => !line.startsWith('NetNode request error!'));
  expect(errors).toEqual([]);
});

// ---- the player's hands

/** Whatever lies over the main screen goes, a costume's show only when it has ended. */
async function toMainScreen(): Promise<void> {
  if (!LetterData.Inst().IsFetched()) LetterCtrl.Inst().SendReq();
  await client.frames(2);
  await client.until('the costume is there', () => !client.isOpen(BoxShiZhuangEffectView));
  if (!IsMainViewTop()) ViewManager.Inst().ShowMain();
}

/** Back on the main screen, with a closed box and nothing running. */
async function rest(): Promise<void> {
  data().setAutoStatus(AUTO_STATUS.OVER);
  client.find('MainView').visible = true;
  await toMainScreen();
  await client.until('the box is closed', () => {
    if (data().GetBoxStatus() === BOX_STATUS.OPENED) BoxCtrl.Inst().SendBoxReq(BoxReqType.SELL);
    return data().GetBoxStatus() === BOX_STATUS.CLOSEED;
  });
  // The sale may have brought a level, or a role its first look at the automatic opening.
  await toMainScreen();
}

const tapBox = () => client.find('MainView', 'BottomInfo/BtnBoxOpen').fireClick();

const reach = (status: BOX_STATUS) =>
  client.until(`the box is ${BOX_STATUS[status]}`, () => data().GetBoxStatus() === status);

/** A player takes whatever is shown to them, and taps the box until its piece shows. */
async function tapUntilShown(): Promise<void> {
  for (let taps = 0; taps < 40 && !client.isOpen(BoxEquipView); taps++) {
    await toMainScreen();
    tapBox();
    await client.wait(0.5);
  }
  expect(client.isOpen(BoxEquipView)).toBe(true);
}

function openByItself(rules: Partial<PB_BoxSet> = { equipEqality: 9 }): void {
  setBoxSet(PB_BoxSet.create(rules));
  startAuto();
}

const goesOn = async () => {
  const before = boxesOpened(player());
  await client.until(
    'boxes open by themselves',
    () => {
      // A new role finds welfare coins in one of its first boxes, and takes them.
      if (client.isOpen(FuliBiOpenView)) client.close(FuliBiOpenView);
      return boxesOpened(player()) > before + 1;
    },
    30,
  );
};

// ---- what disturbs

const logins = () => client.sent(PB_CSLoginToAccount).length;

const disturbances = {
  async 'a cut connection'() {
    const before = logins();
    client.cut();
    await client.until('it is back', () => logins() > before && !client.isOpen('WaitView'));
  },
  async 'a hidden main screen'() {
    client.find('MainView').visible = false;
    await client.wait(3);
    client.find('MainView').visible = true;
  },
  async 'another server'() {
    const before = logins();
    Main.Inst().switchServer(3 - serverId());
    await client.until('the role is there', () => logins() > before && !client.isOpen('WaitView'));
    expect(data().GetBoxInfo()?.openNum).toBe(boxesOpened(player()));
  },
};

const moments = [
  BOX_STATUS.UNCLICKABLE,
  BOX_STATUS.OPENING,
  BOX_STATUS.OPENANI,
  BOX_STATUS.OPENED,
  BOX_STATUS.CLOSEING,
  BOX_STATUS.CLOSEED,
];

test('a player opens boxes, puts pieces on and sells the others', async () => {
  const power = () => RoleData.Inst().GetCapability();
  for (let box = 0; box < 20; box++) {
    await tapUntilShown();
    const before = power();
    const isPair = client.find(BoxEquipView).getController('Cards')!.selectedPage === 'pair';
    await client.tap(BoxEquipView, isPair ? 'BtnSale' : 'BtnEquip');
    await client.wait(0.2);
    if (client.isOpen('DialogTipsView')) await client.tap('DialogTipsView', 'BtnConfirm');
    await client.until('the piece is gone', () => !client.isOpen(BoxEquipView));
    if (!isPair) expect(power()).toBeGreaterThan(before);
  }
  expect(RoleData.Inst().GetRoleLevel()).toBeGreaterThan(1);
});

const cases = Object.keys(disturbances).flatMap((name) => moments.map((moment) => [name, moment] as const));

test.each(cases)('opened by hand: %s at status %i leaves a box that opens', async (name, moment) => {
  if (moment === BOX_STATUS.CLOSEING || moment === BOX_STATUS.CLOSEED) {
    await tapUntilShown();
    BoxCtrl.Inst().SendBoxReq(BoxReqType.SELL);
  } else tapBox();
  await reach(moment);
  await disturbances[name as keyof typeof disturbances]();
  await tapUntilShown();
});

test.each(cases)('opened by itself: %s at status %i stops nothing', async (name, moment) => {
  openByItself();
  await reach(BOX_STATUS.OPENED);
  await reach(moment);
  await disturbances[name as keyof typeof disturbances]();
  if (name === 'another server') {
    expect(data().getAutoStatus()).toBe(AUTO_STATUS.OVER);
    await rest();
    openByItself();
  }
  await goesOn();
  await rest();
  await tapUntilShown();
});

// ---- what the opening waits for

const keepsAll = { equipEqality: 1, openFiveMark: 5 };
const isOver = () => data().getAutoStatus() === AUTO_STATUS.OVER;

/** A piece comes as a reward, while a window hides the main screen. */
async function earnSword(): Promise<void> {
  await client.open('BagView');
  addItems(player(), [{ item_id: 19012, num: 1 }]);
  await client.wait(10);
  expect(client.isOpen(BagEquipConpareView)).toBe(false);
  await toMainScreen();
}

test('a reward that the player has to decide about is shown on the main screen, and then boxes open again', async () => {
  openByItself();
  await earnSword();
  await client.shows(BagEquipConpareView);
  await client.tap(BagEquipConpareView, 'BtnEquip');
  await goesOn();
});

test('who closes what the opening waits for has ended it, and sees it again at the next start', async () => {
  openByItself();
  await earnSword();
  await client.shows(BagEquipConpareView);
  await client.tap(BagEquipConpareView, 'BtnClose');
  expect(isOver()).toBe(true);
  startAuto();
  await client.shows(BagEquipConpareView);
  expect(isOver()).toBe(true);
});

test('a full list is shown when the player is back on the main screen', async () => {
  await client.open('ShopView');
  openByItself(keepsAll);
  await client.until('it pauses', () => data().getAutoStatus() === AUTO_STATUS.STOP, 60);
  client.close(BoxEquipView);
  await client.wait(1);
  client.close('ShopView');
  await client.shows(BoxEquipView);
  await client.tap(BoxEquipView, 'BtnClose');
  expect(isOver()).toBe(true);
});

test('a costume whose show never came stops nothing', async () => {
  openByItself();
  await reach(BOX_STATUS.CLOSEING);
  addItems(player(), [{ item_id: 40300, num: 1 }], GET_TYPE.OPEN_BOX_SHI_ZHUANG);
  await client.until('the show is asked for', () => ViewManager.Inst().IsOpen(CommonGetView2));
  client.close(CommonGetView2);
  await goesOn();
});

test('a decision that never reaches the server is taken again', async () => {
  openByItself();
  await reach(BOX_STATUS.OPENANI);
  vi.mocked(BoxCtrl.Inst().SendBoxReq).mockImplementationOnce(() => {});
  await reach(BOX_STATUS.OPENED);
  await goesOn();
});

test.each([1, 5])(
  'with %i at a time, stronger pieces are kept whatever their quality',
  async (openFiveMark) => {
    await dress();
    for (const piece of wornEquip(player()).values()) {
      putOn(player(), PB_EquipData.create({ ...piece, hp: 0, attack: 0 }));
    }
    openByItself({ equipEqality: 9, equipCapMark: 1, openFiveMark });
    await client.until('it pauses', () => data().getAutoStatus() === AUTO_STATUS.STOP, 60);
    expect(requests()).not.toContain(BoxReqType.SELL);
    expect(boxPieces(player()).kept.size).toBe(10);
  },
);

// ---- the comparison window

/** Puts something on in every slot, so that each new piece has one to compare with. */
async function dress(): Promise<void> {
  for (let slot = 0; slot < 12; slot++) {
    const [piece] = Array.from({ length: 500 }, () => rollEquip(player(), 1)).filter(
      ({ equipType }) => equipType === slot,
    );
    putOn(player(), piece!);
  }
  await client.frames(2);
}

const requests = () => client.sent(PB_CSBoxReq).map(({ reqType }) => reqType);
const shownPiece = () => client.find<BoxEquipItem>(BoxEquipView, 'equip1').GetData().equip_data;

test('a piece that was taken off is sold by itself, and nothing else', async () => {
  await dress();
  await tapUntilShown();
  await client.tap(BoxEquipView, 'AutoSaleOff');
  const before = requests().length;

  // The server repeats the piece after a lost connection: nobody has decided about it.
  await disturbances['a cut connection']();
  await client.wait(2);
  expect(requests()).toHaveLength(before);

  const piece = shownPiece();
  const worn = BagData.Inst().GetEquipItemInfo(piece.equipType)!;
  await client.tap(BoxEquipView, 'BtnEquip');
  await client.tap(BoxEquipView, 'BtnEquip');
  await client.wait(1);
  if (client.isOpen('DialogTipsView')) await client.tap('DialogTipsView', 'BtnConfirm');
  await client.until('it is sold', () => !client.isOpen(BoxEquipView));
  expect(requests().slice(before)).toEqual([BoxReqType.WEAR_EQUIP, BoxReqType.SELL]);
  expect(sameEquip(BagData.Inst().GetEquipItemInfo(piece.equipType)!, piece)).toBe(true);
  expect(sameEquip(given.at(-1)!, worn)).toBe(true);
});

test('on a line that answers after six seconds the piece that was put on stays on', async () => {
  await dress();
  const restore = slowLine(client, 6);
  tapBox();
  await client.wait(5.5);
  tapBox();
  await client.shows(BoxEquipView);
  await client.tap(BoxEquipView, 'AutoSaleOff');
  const piece = shownPiece();
  for (let seconds = 0; seconds < 20; seconds++) {
    if (client.isOpen(BoxEquipView)) client.find(BoxEquipView, 'BtnEquip').fireClick();
    await client.wait(1);
  }
  restore();
  expect(requests().filter((type) => type === BoxReqType.WEAR_EQUIP)).toHaveLength(1);
  expect(sameEquip(BagData.Inst().GetEquipItemInfo(piece.equipType)!, piece)).toBe(true);
});

/** Sells the piece on show, also when it is better than the worn one. */
async function sellShown(): Promise<void> {
  const button = client.find(BoxEquipView, 'BtnSale');
  button.fireClick();
  button.fireClick();
  await client.frames(2);
  if (client.isOpen('DialogTipsView')) await client.tap('DialogTipsView', 'BtnConfirm');
  // A double tap ends when the next piece has come.
  await client.wait(0.1);
  button.fireClick();
  await client.wait(0.3);
}

test('kept pieces pause the opening when there are ten, and each goes on its own', async () => {
  openByItself(keepsAll);
  await client.until('it pauses', () => data().getAutoStatus() === AUTO_STATUS.STOP);
  await client.shows(BoxEquipView);
  const { kept } = boxPieces(player());
  for (let left = 9; left >= 0; left--) {
    await sellShown();
    expect(kept.size).toBe(left);
  }
  await sellShown();
  await goesOn();
});

test('a costume from a box is shown, and the next box opens', async () => {
  addItems(player(), [{ item_id: 40300, num: 1 }], GET_TYPE.OPEN_BOX_SHI_ZHUANG);
  await client.shows(BoxShiZhuangEffectView);
  await client.shows(CommonGetView2);
  client.close(CommonGetView2);
  await tapUntilShown();
});

test('what automatic opening has kept is still there after a costume out of the last box', async () => {
  openByItself({ equipEqality: 1 });
  await client.until('two are kept', () => data().GetSaveEquipList().length >= 2);
  await rest();
  const [first] = data().GetSaveEquipList();
  const before = requests().length;
  addItems(player(), [{ item_id: 40300, num: 1 }], GET_TYPE.OPEN_BOX_SHI_ZHUANG);
  await client.shows(BoxShiZhuangEffectView);
  await client.shows(CommonGetView2);
  client.close(CommonGetView2);
  await tapUntilShown();
  expect(sameEquip(shownPiece(), first!)).toBe(true);
  expect(requests()).toHaveLength(before);
});

test('the box gets better by steps, time and hourglasses', async () => {
  const text = (path: string) => client.find<UIText>(BoxInfoView, path).text;
  const gold = () => Item.GetNum(CommonId.Gold);
  const before = gold();
  await client.open(BoxInfoView);
  await client.tap(BoxInfoView, 'BtnUp');
  await client.tap(BoxInfoView, 'BtnUp');
  expect(gold()).toBe(before - 100);
  await client.tap(BoxInfoView, 'Steps/ListReward/0/Block');
  await client.until('the reward shows', () => GetBoxUpReward()[0]!.is_fetch);
  await toMainScreen();
  await client.open(BoxInfoView);
  await client.tap(BoxInfoView, 'BtnUp');
  expect(client.find(BoxInfoView, 'GpUping').isVisible).toBe(true);
  await toMainScreen();
  await client.open(BoxInfoView);
  await client.tap(BoxInfoView, 'BtnSpeedUp');
  await client.shows(FastUseView);
  await client.tap(FastUseView, 'BtnUse');
  await client.until('the level rises', () => GetBoxLevel() === 2);
  await client.frames(2);
  expect(text('CurrLv')).toBe(`${Language.Box.cur_lv}2`);
});

const hourglasses = () => Item.GetNum(GetBoxSpeedItemId());
const send = (type: BoxReqType, param?: number) => BoxCtrl.Inst().SendBoxReq(type, param);

async function startUpgrade(): Promise<void> {
  while (!IsBoxCanUp()) {
    send(BoxReqType.LEVEL_BUY);
    await client.frames(3);
  }
  send(BoxReqType.LEVEL_UP);
  await client.until('the upgrade runs', () => upgradeSeconds() > 0);
}

test('hourglasses that an upgrade no longer needs are not used up', async () => {
  const before = hourglasses();
  await startUpgrade();
  send(BoxReqType.SPEED_UP, 3);
  await client.until('the level rises', () => GetBoxLevel() === 2);
  await client.frames(2);
  expect(hourglasses()).toBe(before - 1);
});

test('of the hourglasses that an upgrade needs the player chooses how many to use', async () => {
  addItems(player(), [{ item_id: CommonId.Gold, num: 100_000 }]);
  for (const level of [2, 3]) {
    await startUpgrade();
    shortenUpgrade(player(), 10);
    await client.until('the level rises', () => GetBoxLevel() === level);
  }
  // 19 minutes, each of them takes off 5.
  await startUpgrade();
  await toMainScreen();
  const before = hourglasses();
  await client.open(BoxInfoView);
  await client.tap(BoxInfoView, 'BtnSpeedUp');
  await client.shows(FastUseView);
  const chosen = () => client.find<UIText>(FastUseView, 'TxtNum/title').text;
  const offered = chosen();
  await client.tap(FastUseView, 'BtnReduce');
  expect([before > 4, offered, chosen()]).toEqual([true, '4/4', '3/4']);
  await client.tap(FastUseView, 'BtnUse');
  await client.frames(3);
  expect([before - hourglasses(), Math.ceil(upgradeSeconds() / 60)]).toEqual([3, 4]);

  // An advert brings six, of which one is enough.
  setLevel(player(), 5);
  RoleCtrl.Inst().ReqAdverReward(AdType.box_speed_up);
  await client.shows(CommonRewardView);
  expect(client.find<UIText>(CommonRewardView, 'ListReward/0/Cell/RbTxt').text).toBe('5');
  expect([hourglasses() - before, GetBoxLevel()]).toEqual([5 - 3, 4]);
});
