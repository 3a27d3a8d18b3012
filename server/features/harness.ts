/*
 * Manages a player's harness pieces, the slots they are worn in and a shop that offers them.
 * Requests come in through harnessOperations, where onPiece turns an index into a piece first. The
 * operations check, take payment where there is a price, change the player's state in place and
 * then send the piece or the slots. New pieces enter through the function in itemStores, and worn
 * ones add to the attributes through attributeSources. A worn piece has its wearingMark set and
 * its index in the slot, and the two have to agree.
 */
import type { ItemAmount } from '#config/tables/cells';
import type { MountHarnessAddRow, MountHarnessBuyRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { ItemColor } from '#framework/enums/ItemColor';
import { bit } from '#framework/helpers/bit';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { Item } from '#game/bag/Item';
import { bandsOf } from '#game/mount/harness/harnessLines';
import { slotTypes } from '#game/mount/harness/harnessPieces';
import { MOUNR_REQ_TYPE, ShopRefresh } from '#game/mount/MOUNR_REQ_TYPE';
import {
  PB_HarnessData,
  PB_SCMountHarnessInfo,
  PB_SCMountHarnessListInfo,
  PB_SCMountHarnessOneInfo,
} from '#proto';
import { between, draw, oneOf, someOf } from '../chance';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { addItems, itemStores, pay } from './bag';
import { ForeverBenefit, foreverBenefit } from './foreverCard';
import { attributeSources, sendAttributes } from './roleGrowth';

enum Refusal {
  NoPiece = 113,
  AllOpen = 589,
  Worn = 590,
  AllLocked = 591,
  Sold = 593,
}

const offerCount = 6;
/** Seconds between two free refreshes of the shop. */
const freePause = 4 * 3600;
/** Of each slot something, so that all can be worn. */
const samples = [41102, 41101, 41105, 41107, 41112, 41117];

/**
 * A 0 in worn is an empty slot, which works because create numbers the pieces from 1.
 */
const state = new PlayerState('harness', () => {
  const pieces = new Map<number, PB_HarnessData>();
  for (const id of samples) create(pieces, id);
  return {
    pieces,
    worn: slotTypes.map(() => 0),
    freeTime: 0,
    /** How often the offers have changed, for free or not. */
    changes: 0,
    bought: new Set<number>(),
    offers: rollOffers(),
  };
});

/** What refreshes of the day cost grows with their number. */
const refreshes = new PeriodState('harnessRefreshes', () => ({
  [ShopRefresh.Usual]: 0,
  [ShopRefresh.Diamonds]: 0,
}));

const rowOf = ({ itemId }: PB_HarnessData) => Cfg.CfgHarnessData![itemId]!;

/** A new piece has its first lines open, but empty. */
function create(pieces: Map<number, PB_HarnessData>, itemId: number): PB_HarnessData {
  // One more than the highest index in use, or 1 for an empty map. After 1, 2 and 3, decomposing 2
  // makes 4 the next, while decomposing 3 gives 3 again. Worn pieces can't be decomposed, so no
  // slot comes to point at a reused index.
  const index = Math.max(0, ...pieces.keys()) + 1;
  const attrNum = Cfg.CfgHarnessData![itemId]!.harness_own_att_num;
  // A function, so that types and values get arrays of their own; in a shared one, each write to
  // one would overwrite the other.
  const none = () => new Array<number>(attrNum).fill(0);
  const piece = PB_HarnessData.create({ index, itemId, attrNum, attrType: none(), attrVaule: none() });
  pieces.set(index, piece);
  return piece;
}

function rollOffers(hasLegend = false): number[] {
  const goods = Cfg.CfgMountData!.harness_buy;
  const isLegend = ({ harness_item }: MountHarnessBuyRow) => Item.GetColor(harness_item) >= ItemColor.Orange;
  const sure = hasLegend ? [oneOf(goods.filter(isLegend))] : [];
  // The sure offer is taken out of the pool so that it can't come up a second time. It stands
  // first, and five others are drawn to follow it.
  const rest = goods.filter((offer) => !sure.includes(offer));
  return [...sure, ...someOf(rest, offerCount - sure.length)].map(({ item_seq }) => item_seq);
}

// ---- messages

function sendPiece(player: Player, harnessData: PB_HarnessData): void {
  player.send(PB_SCMountHarnessOneInfo.create({ harnessData }));
}

/** What is worn, and the shop. */
export function sendHarnessSlots(player: Player): void {
  const { worn, freeTime, bought, offers } = state.of(player);
  const today = refreshes.of(player);
  player.send(
    PB_SCMountHarnessInfo.create({
      wearIdx: worn,
      freeTime,
      refresh_1Num: today[ShopRefresh.Usual],
      refresh_2Num: today[ShopRefresh.Diamonds],
      buyFlag: bit.flag([...bought]),
      buySeqList: offers,
    }),
  );
}

export function sendHarness(player: Player): void {
  player.send(PB_SCMountHarnessListInfo.create({ harnessList: [...state.of(player).pieces.values()] }));
  sendHarnessSlots(player);
}

// ---- pieces

itemStores.set(ITEM_BIG_TYPE.Harness, (player, id, num) => {
  // Pieces don't stack: a num of 3 makes three, each with its own index and message.
  for (let count = 0; count < num; count++) sendPiece(player, create(state.of(player).pieces, id));
});

attributeSources.push((player) => {
  const { pieces, worn } = state.of(player);
  // An empty slot yields no piece, and lines that are open but not yet rolled have the value 0 and
  // drop out at the end.
  return worn
    .flatMap((index) => pieces.get(index) ?? [])
    .flatMap((piece) => [
      ...rowOf(piece).att,
      ...piece.attrType.map((type, line) => ({ type, add: piece.attrVaule[line]! })),
    ])
    .filter(({ add }) => add > 0);
});

function wear(player: Player, piece: PB_HarnessData): void {
  const { pieces, worn } = state.of(player);
  const slot = rowOf(piece).harness_type;
  const former = pieces.get(worn[slot]!);
  if (former !== undefined) {
    // Has to happen before the new mark is set: if the piece is already worn, former is the same
    // object, and the other order would leave it marked as not worn.
    former.wearingMark = 0;
    sendPiece(player, former);
  }
  worn[slot] = piece.index;
  piece.wearingMark = 1;
  sendPiece(player, piece);
  sendHarnessSlots(player);
  sendAttributes(player);
}

function decompose(player: Player, piece: PB_HarnessData): void {
  if (piece.wearingMark !== 0) {
    player.refuse(Refusal.Worn);
    return;
  }
  const { sell_item_id, sell_item_num } = rowOf(piece);
  state.of(player).pieces.delete(piece.index);
  // A message with nothing but the index stands for the piece that is gone.
  sendPiece(player, PB_HarnessData.create({ index: piece.index }));
  addItems(player, [{ item_id: sell_item_id, num: sell_item_num }]);
}

function openLine(player: Player, piece: PB_HarnessData): void {
  const { unlock_item_id, unlock_item_num } = Cfg.CfgMountData!.other[0]!;
  if (piece.attrNum >= rowOf(piece).harness_att_num_max) player.refuse(Refusal.AllOpen);
  else if (pay(player, [{ item_id: unlock_item_id, num: unlock_item_num }])) {
    // The number and both arrays grow together; reroll finds the count of locked lines by
    // subtracting the free ones from attrNum.
    piece.attrNum++;
    piece.attrType.push(0);
    piece.attrVaule.push(0);
    sendPiece(player, piece);
  }
}

/** New values for the lines that are not locked. */
function reroll(player: Player, piece: PB_HarnessData, locks: number, itemId: number): void {
  const free = [...piece.attrType.keys()].filter((line) => !bit.hasflag(locks, line));
  if (free.length === 0) {
    player.refuse(Refusal.AllLocked);
    return;
  }
  // The price depends on how many lines are kept: with 2 of 4 lines locked, the row with seq 2
  // applies.
  const locked = piece.attrNum - free.length;
  const row = Cfg.CfgMountData!.harness_gem_use.find(({ seq }) => seq === locked)!;
  const prices: ItemAmount[] = [
    { item_id: row.use_item_id, num: row.use_item_num },
    { item_id: row.use_item_id2, num: row.use_item_num2 },
  ];
  // The row offers two ways to pay, and the request chooses by itemId; an item that is neither
  // ends it without an answer.
  const price = prices.find(({ item_id }) => item_id === itemId);
  if (price === undefined || !pay(player, [price])) return;
  const kinds = Cfg.CfgMountData!.harness_add.filter(({ harness_id }) => harness_id === piece.itemId);
  for (const line of free) {
    const kind = oneOf(kinds);
    piece.attrType[line] = kind.add_type;
    piece.attrVaule[line] = rollValue(kind);
  }
  piece.lockFlag = locks;
  sendPiece(player, piece);
  if (piece.wearingMark !== 0) sendAttributes(player);
}

function rollValue(kind: MountHarnessAddRow): number {
  const bands = bandsOf(kind);
  // Bands of 10 to 20 and 20 to 30 are rolled as 10 to 19 and 20 to 30, so the shared border
  // belongs to one band only.
  const band = draw(bands);
  // A band ends where the next one begins.
  return between(band.low, band === bands.at(-1) ? band.high : band.high - 1);
}

/**
 * Only stores the flags; which lines reroll keeps is decided by the locks in its own request.
 */
function lock(player: Player, piece: PB_HarnessData, locks: number): void {
  piece.lockFlag = locks;
  sendPiece(player, piece);
}

// ---- shop

function buy(player: Player, position: number): void {
  const { offers, bought } = state.of(player);
  // A position outside the list gives undefined, matches no row and is refused as sold.
  const offer = Cfg.CfgMountData!.harness_buy.find(({ item_seq }) => item_seq === offers[position]);
  if (offer === undefined || bought.has(position)) player.refuse(Refusal.Sold);
  else if (pay(player, [{ item_id: offer.buy_item_id, num: offer.buy_item_num }])) {
    bought.add(position);
    addItems(player, [{ item_id: offer.harness_item, num: 1 }], GET_TYPE.PUT_REASON_NO_NOTICE);
    sendHarnessSlots(player);
  }
}

function refreshShop(player: Player, kind: ShopRefresh): void {
  const shop = state.of(player);
  const today = refreshes.of(player);
  const { re_item_num1, re_item_num2, re_item_num_change } = Cfg.CfgMountData!.other[0]!;
  // Diamond refreshes get dearer with the number already bought in the period: with a base of 100
  // and a step of 20, the third costs 140.
  const prices = {
    [ShopRefresh.Usual]: { item_id: CommonId.Horsewhip, num: re_item_num1 },
    [ShopRefresh.Diamonds]: {
      item_id: CommonId.Diamond,
      num: re_item_num2 + today[ShopRefresh.Diamonds] * re_item_num_change,
    },
  };
  if (prices[kind] === undefined) return;
  // freeTime is the moment from which the next free refresh is possible. A free one isn't counted
  // in today; before that moment the usual kind has to be paid for.
  if (kind === ShopRefresh.Usual && shop.freeTime <= player.now()) shop.freeTime = player.now() + freePause;
  else if (pay(player, [prices[kind]])) today[kind]++;
  else return;
  // Counted before the test below: with a span of 10, the changes 10, 20 and so on bring a sure
  // offer of orange colour or higher.
  shop.changes++;
  const span = foreverBenefit(player, ForeverBenefit.Harness);
  shop.offers = rollOffers(span !== undefined && shop.changes % span === 0);
  // bought holds positions in the list of offers, so keeping it would block goods of the new list
  // that nobody has bought.
  shop.bought.clear();
  sendHarnessSlots(player);
}

// ---- requests

type Operation = (player: Player, param: number, param2: number, param3: number) => void;
type PieceOperation = (player: Player, piece: PB_HarnessData, param2: number, param3: number) => void;

const onPiece =
  (operate: PieceOperation): Operation =>
  (player, index, param2, param3) => {
    const piece = state.of(player).pieces.get(index);
    if (piece === undefined) player.refuse(Refusal.NoPiece);
    else operate(player, piece, param2, param3);
  };

/**
 * The first number differs in meaning by request: the index of a piece for those wrapped in
 * onPiece, a position in the offers for BUY and a ShopRefresh kind for REFRESH_BUY.
 */
export const harnessOperations: Partial<Record<MOUNR_REQ_TYPE, Operation>> = {
  [MOUNR_REQ_TYPE.WEAR]: onPiece(wear),
  [MOUNR_REQ_TYPE.DECOMPOSE]: onPiece(decompose),
  [MOUNR_REQ_TYPE.UNLOCK]: onPiece(openLine),
  [MOUNR_REQ_TYPE.ENTRY_REFRESH]: onPiece(reroll),
  [MOUNR_REQ_TYPE.SET_LOCK_FLAG]: onPiece(lock),
  [MOUNR_REQ_TYPE.BUY]: buy,
  [MOUNR_REQ_TYPE.REFRESH_BUY]: refreshShop,
  [MOUNR_REQ_TYPE.OPEN_BUY]: sendHarnessSlots,
};
