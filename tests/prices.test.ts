import '../src/main';
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { FuLiBiData } from '#game/activity/coins/FuLiBiData';
import { FuLiBiOrderView } from '#game/activity/coins/FuLiBiOrderView';
import { BoxReqType } from '#game/box/BoxReqType';
import { BuyConfirmView } from '#game/dialogs/BuyConfirmView';
import { DialogTipsView } from '#game/dialogs/DialogTipsView';
import { FastBuyView } from '#game/dialogs/FastBuyView';
import { FastUseView } from '#game/dialogs/FastUseView';
import { ShopBuyConfirmView } from '#game/dialogs/ShopBuyConfirmView';
import { WanNengKaView } from '#game/dialogs/WanNengKaView';
import { LINGZHU_OP_TYPE } from '#game/dungeon/chief/LINGZHU_OP_TYPE';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { CommodityGuildType } from '#game/offer/commodityguild/CommodityGuildType';
import { RechargeType } from '#game/orders/RechargeType';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import {
  PB_CSAngelReq,
  PB_CSArenaReq,
  PB_CSBoxReq,
  PB_CSBuyCmdReq,
  PB_CSClothShopBuyReq,
  PB_CSCrossArenaReq,
  PB_CSDuoBaoReq,
  PB_CSEscortReq,
  PB_CSLimitCoreReq,
  PB_CSLingShiReq,
  PB_CSLingZhuReq,
  PB_CSMarketShopReq,
  PB_CSMountReq,
  PB_CSMysteryShopReq,
  PB_CSNewAreaPreferentialReq,
  PB_CSRandActivityOperaReq,
  PB_CSRolePetReq,
  PB_CSRuneReq,
  PB_CSShopBuyReq,
  PB_CSShuXingDanReq,
  PB_CSStarMapReq,
  PB_CSTerritoryReq,
  PB_CSVipReq,
  PB_CSWaBaoReq,
} from '#proto';
import { activityOperations } from '#server/features/activity';
import { bagListeners, change, itemNum } from '#server/features/bag';
import { chiefsFeature } from '#server/features/chiefs';
import { complete, offers } from '#server/features/recharge';
import type { Player } from '#server/Player';
import { AnswerWait } from '#ui/popups/proofs';
import { viewRegistry } from '#ui/ViewRegistry';
import { followWay } from './fixtures/followWay';
import { holdAnswers } from './fixtures/holdAnswers';
import { textsIn } from './fixtures/parts';
import { type Request, recordRequests } from './fixtures/requests';
import { switchOn } from './fixtures/switchOn';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

const { Gold, Diamond, WanNengKa } = CommonId;

/** What asks before it is paid, and its button. */
const questions: readonly [view: { name: string }, button: string][] = [
  [BuyConfirmView, 'BtnBuy'],
  [ShopBuyConfirmView, 'BtnBuy'],
  [DialogTipsView, 'BtnConfirm'],
  [WanNengKaView, 'BtnConfirm'],
  [FastUseView, 'BtnUse'],
];

const arenaTicket = 40090;
/** Here every tap is meant. */
const drawsEachTap = 'CaveLootMain BtnTen';

/** Windows that ask by themselves: they close when what they ask about has changed. */
const heldOffers = ['ChiefDungeonMopView', 'PetEvolView', 'SuperResetView', 'TerritoryRefreshView'];

let client: TestClient;
let player: Player;
let sent: Request[];
let taken: string[] = [];
/** Lets through what the server has said meanwhile. */
let answer = () => {};
const orders = vi.fn<ChannelAgent['Mai']>();

/** Brings on sale what waits for something: a discount, the card before, a payment, room for tickets, beaten chiefs. */
function openShops(): void {
  switchOn(Mod.MoreServer.CommodityGuild);
  activityOperations.get(ACTIVITY_TYPE.CommodityGuild)!(
    player,
    PB_CSRandActivityOperaReq.create({ operaType: CommodityGuildType.REQ_TYPE_LOTTRY_DISCOUNT }),
  );
  offers.get(RechargeType.TE_QUAN)!(player, 0, 0)!.deliver();
  complete(player, { price: 30_000, deliver() {} });
  change(player, arenaTicket, -itemNum(player, arenaTicket));
  const [[, askChief]] = chiefsFeature.handlers as [(typeof chiefsFeature.handlers)[number]];
  const { Fight, Mop } = LINGZHU_OP_TYPE;
  // The first sweep is free.
  for (const type of [Fight, Fight, Mop])
    askChief(player, PB_CSLingZhuReq.create({ type, p1: 2, p2: 1 }) as never);
}

beforeAll(async () => {
  ({ client, player } = await playVeteran(100, true));
  openShops();
  sent = recordRequests();
  vi.spyOn(ChannelAgent.Inst(), 'Mai').mockImplementation(orders);
  bagListeners.push((who, id, by) => {
    if (who === player && by < 0) taken.push(`${-by} of ${id}`);
  });
});

beforeEach(async () => {
  answer();
  answer = () => {};
  AnswerWait.drop();
  await client.wait(3);
  await clearScreen(client);
});

/** The role holds just so many; what it has done and heard before is forgotten. */
async function hold(item: number, num: number): Promise<void> {
  change(player, item, num - itemNum(player, item));
  await client.frames(4);
  sent.length = 0;
  taken = [];
  client.texts.length = 0;
  orders.mockClear();
}

/** What the player reads of a thing for sale: the row of its list, or all of the window that has no list. */
function textBeside(view: string, path: string): string {
  const row = path.match(/^(.*\/)?\d+(?=\/|$)/)?.[0];
  const isRow = row !== undefined && row !== 'dot/0';
  return textsIn(client.find<UIObject>(view, isRow ? row : ''))
    .join(' ')
    .replace(/<[^>]*>/g, '');
}

/** Whether a text names the number, not only its digits. */
const shows = (text: string, num: number) => new RegExp(`(?<![\\d.])${num}(?![\\d.])`).test(text);

/** Taps, and waits for the windows that the tap has asked for: on a busy machine their files take a while. */
async function tap(view: string, path: string): Promise<void> {
  const views = client.program.ViewManager.Inst();
  await client.tap(view, path);
  await client.until('the windows are there', () =>
    [...viewRegistry.keys()].every((key) => views.IsOpen(key) === views.IsOpened(key)),
  );
}

/** Agrees to whatever is asked; answers what each question said. The last button is tapped twice. */
async function agree(last?: [view: string, path: string]): Promise<string[]> {
  const asked = () => questions.find(([question]) => client.isOpen(question));
  const texts: string[] = [];
  for (let question = asked(); question !== undefined; question = asked()) {
    const [{ name }, button] = question;
    last = [name, button];
    texts.push(textBeside(name, ''));
    await tap(name, button);
    if (client.isOpen(name)) break;
  }
  if (last !== undefined && client.isOpen(last[0])) client.find<UIObject>(...last).fireClick();
  await client.frames(4);
  return texts;
}

/** Taps a button, and agrees to what then asks; answers what stood beside each. */
async function buy(view: string, path: string): Promise<string[]> {
  const text = textBeside(view, path);
  if (!client.find(view, path).touchable) return [text];
  await tap(view, path);
  return [text, ...(await agree([view, path]))];
}

/** Buys once more before the answer, and begins to do so a third time: what is asked then is agreed to after it. */
async function buyImpatiently(way: string): Promise<void> {
  const openAnew = async () => {
    const { length } = sent;
    await clearScreen(client);
    const place = await followWay(client, way);
    // Some windows ask how things stand.
    sent.length = length;
    return place;
  };
  await buy(...(await openAnew()));
  const [view, path] = await openAnew();
  if (client.find(view, path).touchable) await tap(view, path);
  answer();
  await client.frames(4);
  const isStale = heldOffers.includes(view) && client.isOpen(view);
  expect(isStale).toBe(false);
  client.close('CommonRewardView');
  await client.frames(4);
  await agree();
}

/** Where chance makes the offer, the text that shows it. */
type Price = number | string;

const activity = (randActivityType: number, operaType: number, param1 = 0, param2 = 0): Request => [
  PB_CSRandActivityOperaReq,
  { randActivityType, operaType, param1, param2 },
];
const goods = (index: number, num = 1): Request => [PB_CSShopBuyReq, { index, num }];

test.each<[way: string, price: Price, item: number, request: Request, refusedBy?: 'server']>([
  ['ShopView List/1/List/1', 600, Diamond, goods(1)],
  ['MysteryShopView List/1', 'List/1/TxtCostNum', Diamond, [PB_CSMysteryShopReq, { opType: 1, param: 1 }]],
  ['MysteryShopView BtnRefresh', 1, 40089, [PB_CSMysteryShopReq, { opType: 0 }]],
  ['ClothShopView List/1/List/1/BtnBuy', 6000, Diamond, [PB_CSClothShopBuyReq, { seq: 1, num: 1 }]],
  ['BlockShopView ShowList/1/ShowList/1', 9000, Diamond, goods(36)],
  ['CoreCrisisBuyView List/1/BtnBuy', 3000, Diamond, [PB_CSLimitCoreReq, { type: 1, p1: 1 }]],
  [`${Mod.ServerActivity.ExchangeGold} ItemList/1/BtnSure`, 200, 40040, goods(63)],
  ['FuLiBiExchangeView ExchangeList/1/Block', 1000, 40027, activity(ACTIVITY_TYPE.FuLiBi, 3, 1), 'server'],
  ['BoxManorView List/2/BtnBuy', 80_000, Gold, activity(ACTIVITY_TYPE.BoxManor, 1, 22)],
  ['WeekHaoLiView List/1/BtnBuy', 10_000, Diamond, activity(ACTIVITY_TYPE.WeekHaoLi, 1, 7)],
  ['DailyGiftView List/2/BtnBuy', 3000, Diamond, activity(ACTIVITY_TYPE.DailyGift, 1, 8)],
  ['CaveLootActivityView TabShop ShopList/3/BtnBuy', 2000, Diamond, activity(ACTIVITY_TYPE.CaveLoot, 1, 3)],
  [drawsEachTap, 9, 40691, activity(ACTIVITY_TYPE.CaveLoot, 3)],
  ['FuliTurntableView BtnOne', 5000, Gold, activity(ACTIVITY_TYPE.FuliTurntable, 1, 0, 1)],
  ['buyLevelView btn_buy', 120, Diamond, activity(ACTIVITY_TYPE.WarOrder, 3, 1), 'server'],
  ['OpenServerNeoShopConfirmView BtnBuy', 'TxtCost', Diamond, [PB_CSMarketShopReq, { operaType: 2 }]],
  ['HarnessBuyView ItemList/1/BtnBuy', 'ItemList/1/LbNum', 41100, [PB_CSMountReq, { reqType: 10, param: 1 }]],
  ['HarnessBuyView BtnFlush2', 200, Diamond, [PB_CSMountReq, { reqType: 11, param: 1 }], 'server'],
  ['MountEquipWashView BtnWash1', 10, 41100, [PB_CSMountReq, { reqType: 9, param: 3 }], 'server'],
  ['MountMainView MountBase/BtnLevelUp', 160, 40080, [PB_CSMountReq, { reqType: 0, param: 0 }]],
  ['PetEvolView BtnEvol', 10, 40024, [PB_CSRolePetReq, { reqType: 13, param_1: 1 }]],
  ['PetGemWashView BtnWash', 1, 40025, [PB_CSRolePetReq, { reqType: 8, param_1: 7 }]],
  ['ExStarMapPointUp BtnUp', 5, 40016, [PB_CSStarMapReq, { reqType: 0 }]],
  ['StarMapSuperNodeActive BtnUp', 1, 40018, [PB_CSStarMapReq, { reqType: 6, param1: 1 }]],
  ['SuperResetView BtnReset', 200, Diamond, [PB_CSStarMapReq, { reqType: 7 }]],
  ['HolAttireUpView BtnUp', 8, 40068, [PB_CSAngelReq, { reqType: 2, param: 1 }]],
  ['AngelView UpComp/BtnUp', 8, 40066, [PB_CSAngelReq, { reqType: 0 }]],
  ['ArenaNewView BtnFlush', 300, Gold, [PB_CSArenaReq, { type: 1 }]],
  ['ArenaNewView List/1/BtnChange', 1, arenaTicket, [PB_CSArenaReq, { type: 0, p1: 1 }]],
  ['PeakArenaView List/1/BtnChange', 1, 40060, [PB_CSCrossArenaReq, { type: 0, p1: 1 }]],
  ['FishOrderView OrderList/1/BtnFlush', 1, 40091, [PB_CSWaBaoReq, { opType: 10, param1: 1 }], 'server'],
  [
    'FishView ToolList/1 FishToolUpView FishToolUpLevelPanel/BtnUp',
    5,
    40088,
    [PB_CSWaBaoReq, { opType: 12, param1: 1 }],
  ],
  ['LoopMineView BtnTen', 10, 40005, [PB_CSDuoBaoReq, { opType: 2, param2: 10 }]],
  ['EscortBoat BtnUplevel', 1000, Diamond, [PB_CSEscortReq, { type: 0 }], 'server'],
  ['InscriptionTurntableView BtnDraw1', 200, Diamond, [PB_CSRuneReq, { operType: 2, p1: 1 }]],
  ['BoxInfoView BtnUp', 50, Gold, [PB_CSBoxReq, { reqType: BoxReqType.LEVEL_BUY }]],
  ['FishBoxUpView BtnUp', 'TxtCost', 40087, [PB_CSWaBaoReq, { opType: 7 }], 'server'],
  ['TerritoryInfoView BtnGet', 'CostNum', 40021, [PB_CSTerritoryReq, { type: 4 }], 'server'],
  ['TerritoryRefreshView BtnFree', 2000, Diamond, [PB_CSTerritoryReq, { type: 9, param: [2] }]],
  ['LingShiDrawView BtnTen', 10, 40022, [PB_CSLingShiReq, { opType: 6, param: [10] }], 'server'],
  ['LingShiSkillUpView BtnUp', 1, 81001, [PB_CSLingShiReq, { opType: 2, param: [80001] }], 'server'],
  ['PetGemComposeView BtnCompose', 3, 40140, [PB_CSRolePetReq, { reqType: 4, param_1: 40141, param_2: 1 }]],
  ['VipView TabList/1 BtnBuy', 1200, Diamond, [PB_CSVipReq, { reqType: 0, param1: 2 }]],
  [
    `${Mod.MoreServer.CommodityGuild} List/1/BtnBuy`,
    'dot/0/List/1/BtnBuy/title',
    Diamond,
    activity(ACTIVITY_TYPE.CommodityGuild, 2, 1),
  ],
  ['ChiefDungeonMopView BtnSure', 'Num', Diamond, [PB_CSLingZhuReq, { type: LINGZHU_OP_TYPE.Mop, p1: 2 }]],
  ['PelletView BagList/1/ItemCell', 1, 40053, [PB_CSShuXingDanReq, { type: 1, useTimes: 1 }], 'server'],
  [
    `${Mod.OpenServer.NeoServer} PanelCache/0/server_list/0/btn_buy`,
    2000,
    Diamond,
    [PB_CSNewAreaPreferentialReq, { operaType: 1, param1: 5 }],
  ],
])('%s takes its price once', async (way, price, item, [type, fields], refusedBy) => {
  const [view, path] = await followWay(client, way);
  const num = typeof price === 'number' ? price : Number(client.find<UIText>(view, price).text);
  // Some prices may be paid in diamonds instead.
  if (item !== Diamond) await hold(Diamond, 0);
  await hold(item, num - 1);
  await buy(view, path);
  const isTold =
    client.texts.length > 0 ||
    client.isOpen(FastBuyView) ||
    (client.isOpen(view) && client.find(view, path).greyed);
  expect({ isTold, taken, sent: refusedBy === 'server' ? [] : sent }).toEqual({
    isTold: true,
    taken: [],
    sent: [],
  });
  AnswerWait.drop();
  await clearScreen(client);

  await followWay(client, way);
  await hold(item, num);
  answer = holdAnswers(player);
  const texts = await buy(view, path);
  if (way === drawsEachTap) answer();
  else await buyImpatiently(way);
  await client.frames(4);
  expect(sent).toEqual([[type, expect.objectContaining(fields)]]);
  expect(taken).toEqual([`${num} of ${item}`]);
  if (num > 1) expect(texts.filter((text) => !shows(text, num))).toEqual([]);
});

test.each<[way: string, money: number, order: [type: number, param1?: number, param2?: number]]>([
  [`${Mod.Shop.DiamondShop} List/0/List/1`, 30, [RechargeType.BUY_TIME_TYPE_CHONGZHI, 1]],
  ['PrivilegeView TabList/1 Button', 98, [RechargeType.TE_QUAN, 1]],
  ['BoxManorView List/3/BtnBuy', 30, [ACTIVITY_TYPE.BoxManor, 23]],
  ['DailyGiftView List/4/BtnBuy', 30, [ACTIVITY_TYPE.DailyGift, 10]],
  ['WeekHaoLiView List/4/BtnBuy', 30, [ACTIVITY_TYPE.WeekHaoLi, 10]],
  ['MeiRiMiaoShaView List/2/BtnBuy', 10, [ACTIVITY_TYPE.MeiRiMiaoSha, 0, 2]],
  ['ChaoZhiHaoLiView0 List/1/BtnBuy', 12, [ACTIVITY_TYPE.ChaoZhiHaoLi, 0, 1]],
  ['ChaoZhiHaoLiView1 BtnBuy', 98, [ACTIVITY_TYPE.ChaoZhiHaoLi, 1, 1]],
  ['AffordPresentView BtnBuy', 68, [ACTIVITY_TYPE.ChaoZhiXianLi, 1]],
  ['CaveLootActivityView TabShop ShopList/1/BtnBuy', 30, [ACTIVITY_TYPE.CaveLoot, 1]],
  ['MonthlyCardView Fish/BtnBuy', 30, [ACTIVITY_TYPE.MonthlyCard, 1]],
  ['ForeverCardView btnBuy', 128, [ACTIVITY_TYPE.ForeverCard]],
  ['LevelFundView btnlist/1 BtnPay', 198, [ACTIVITY_TYPE.LevelFund, 2]],
  ['BoxFundView BtnPay', 68, [ACTIVITY_TYPE.BoxFund, 1]],
  ['WarOrderView BtnInvite', 68, [ACTIVITY_TYPE.WarOrder]],
  ['ExclusiveGiftBagView BtnBuy', 18, [ACTIVITY_TYPE.ZhuanShuLiBaoRuKou, 1]],
  ['FuLiBiHongBaoView Item2/BtnSure', 30, [ACTIVITY_TYPE.FuLiBi, 2]],
  ['LuckyGiftView BtnBuy', 6, [ACTIVITY_TYPE.LuckyGift]],
  ['ShouChongDingZhiView BtnBuy', 68, [ACTIVITY_TYPE.ShouChongDingZhi]],
  ['TerritoryGift BtnBuy', 12, [ACTIVITY_TYPE.TerritoryGift, 5]],
  ['TrailChengJiuView BtnBuy', 6.8, [ACTIVITY_TYPE.GuMoChengJiu, 1]],
  ['InscriptionChengJiuView BtnBuy', 6.8, [ACTIVITY_TYPE.InscripeChengJiu, 1]],
  [
    `${Mod.OpenServer.NeoServer} PanelCache/0/server_list/3/btn_buy`,
    30,
    [RechargeType.NEW_AREA_PREFERENTIAL, 8],
  ],
  [`${Mod.MoreServer.ShenQiDuoBao} BtnTab2 List/3/BtnBuy`, 30, [ACTIVITY_TYPE.ShenQiDuoBao, 3]],
])('%s costs %i of money, or as many vouchers', async (way, money, [type, param1 = 0, param2 = 0]) => {
  const vouchers = Math.ceil(money);
  const [view, path] = await followWay(client, way);
  await hold(WanNengKa, vouchers - 1);
  await buy(view, path);
  if (client.isOpen(FuLiBiOrderView)) await client.tap(FuLiBiOrderView, 'BtnCancel');
  expect(sent).toEqual([]);
  expect(orders.mock.calls).toEqual([
    [expect.objectContaining({ type, param1, param2, moneyAmount: money })],
  ]);
  await clearScreen(client);

  await followWay(client, way);
  await hold(WanNengKa, vouchers);
  answer = holdAnswers(player);
  const texts = await buy(view, path);
  await buyImpatiently(way);
  const paid = { num: vouchers, buyType: type, buyParam_1: param1, buyParam_2: param2, itemId: WanNengKa };
  expect([sent, orders.mock.calls]).toEqual([[[PB_CSBuyCmdReq, expect.objectContaining(paid)]], []]);
  expect([shows(texts[0]!, money), shows(texts[1]!, vouchers)]).toEqual([true, true]);
});

test('welfare coins pay an order when there are enough of them', async () => {
  const coin = FuLiBiData.Inst().CoinItemId;
  const [view, path] = await followWay(client, 'MonthlyCardView Value/BtnBuy');
  await hold(WanNengKa, 0);
  await client.tap(view, path);
  await hold(coin, 29);
  await client.tap(FuLiBiOrderView, 'BtnConfirm');
  expect([sent, client.texts]).toEqual([[], ['福利币不足']]);
  await hold(coin, 30);
  await client.tap(FuLiBiOrderView, 'BtnConfirm');
  const paid = { num: 30, buyType: ACTIVITY_TYPE.MonthlyCard, buyParam_1: 0, itemId: coin };
  expect([sent, taken]).toEqual([[[PB_CSBuyCmdReq, expect.objectContaining(paid)]], [`30 of ${coin}`]]);
});
