import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { AdType } from '#framework/enums/AdType';
import { bit } from '#framework/helpers/bit';
import { Mod } from '#framework/mod/Mod';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { BoxReqType } from '#game/box/BoxReqType';
import { isKept } from '#game/box/keepRule';
import {
  PB_BoxSet,
  PB_CSBoxReq,
  PB_CSBoxSetReq,
  PB_EquipData,
  PB_SCBoxEquipInfo,
  PB_SCBoxInfo,
  PB_SCBoxSetingInfo,
} from '#proto';
import { dayOf } from '../calendar';
import { draw, happens, oneOf } from '../chance';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { tellProgress } from '../progress';
import { newSteppedState, SteppedLevel } from '../SteppedLevel';
import { advertUses } from './adverts';
import { addItems, itemNum, pay } from './bag';
import { decompose, putOn, rollEquip, sell, wornEquip } from './equip';
import { role } from './role';
import { fieldBonus } from './spirits';
import { VipPrivilege } from './vip';

const mostKept = 10;
const emptySlot = -1;
const boxesPerCostume = 60;
/** This box shows the right to use welfare coins, once its piece is gone. */
const coins = { box: 3, item: 40047 };
/** How likely an arena ticket comes with a piece, before and after the day's number was reached. */
const ticketChance = { usual: 0.05, reduced: 0.002 };

enum Refusal {
  NoBoxes = 506,
  NoPiece = 512,
  KeptFull = 513,
}

const box = new PlayerState('box', () => ({
  ...newSteppedState(),
  opened: 0,
  /** What boxes gave beside equipment on this day. */
  day: 0,
  tickets: 0,
  hasCostume: false,
  hasCoins: false,
  /** What the last opened box still holds. */
  piece: undefined as PB_EquipData | undefined,
  /** Kept pieces by index. None is given twice, so that a late request never means another piece. */
  kept: new Map<number, PB_EquipData>(),
  nextIndex: 1,
  rules: PB_BoxSet.create(),
}));

/** What is in the player's box, and what they have kept. */
export function boxPieces(player: Player): Readonly<{
  piece: PB_EquipData | undefined;
  kept: ReadonlyMap<number, PB_EquipData>;
}> {
  return box.of(player);
}

export function boxLevel(player: Player): number {
  return box.of(player).level;
}

export function isBoxUpgrading(player: Player): boolean {
  return upgrade.isUpgrading(player);
}

export function boxesOpened(player: Player): number {
  return box.of(player).opened;
}

const table = () => Cfg.CfgBoxData!;
const levelRow = (player: Player) => table().random_color[box.of(player).level - 1]!;

// ---- what the player is told

function sendPieces(player: Player, isNew = false): void {
  const { piece, kept } = box.of(player);
  player.send(
    PB_SCBoxEquipInfo.create({
      isNew: isNew ? 1 : 0,
      equipInfo: piece ?? PB_EquipData.create({ equipType: emptySlot }),
      saveEquipList: [...kept.values()],
      saveEquipIndex: [...kept.keys()],
    }),
  );
}

function sendLevel(player: Player): void {
  startDay(player);
  const { level, upgradeEnd, steps, fetched, tickets, opened } = box.of(player);
  player.send(
    PB_SCBoxInfo.create({
      boxLevel: level,
      timestamp: upgradeEnd,
      buyTimes: steps,
      levelFetchFlag: bit.flag([...fetched]),
      arenaItemNum: tickets,
      openNum: opened,
    }),
  );
}

// ---- opening

/** Opens boxes until one holds a piece for the player to decide on; the rules decide about those before it. */
function open(player: Player, wanted: number): void {
  const state = box.of(player);
  const count = Math.min(wanted, itemNum(player, table().other[0]!.unpack_item_id));
  const dropped: PB_EquipData[] = [];
  if (state.piece === undefined && count === 0) player.refuse(Refusal.NoBoxes);
  if (state.piece !== undefined || count === 0) {
    sendPieces(player);
    return;
  }
  startDay(player);
  if (isCostumeDue(player, count)) {
    openCostume(player);
    return;
  }
  let opened = 0;
  while (state.piece === undefined) {
    const piece = rollPiece(player);
    const keeps = wantsToKeep(player, piece);
    opened++;
    if (opened === count || (keeps && state.kept.size >= mostKept)) state.piece = piece;
    else if (keeps) state.kept.set(state.nextIndex++, piece);
    else dropped.push(piece);
  }
  useBoxes(player, opened);
  rollTickets(player, opened);
  if (state.rules.equipSellMark === 0) sellAll(player, dropped);
  else decompose(player, dropped);
  sendLevel(player);
  sendPieces(player, true);
}

function useBoxes(player: Player, num: number): void {
  pay(player, [{ item_id: table().other[0]!.unpack_item_id, num }]);
  box.of(player).opened += num;
  tellProgress(player, TaskCondition.OpenBoxes, num);
}

function startDay(player: Player): void {
  const today = dayOf(player);
  if (box.of(player).day !== today) {
    Object.assign(box.of(player), { day: today, tickets: 0, hasCostume: false });
  }
}

/** Once a day, each so many boxes, one holds a costume in place of equipment. */
function isCostumeDue(player: Player, count: number): boolean {
  const { hasCostume, opened } = box.of(player);
  return !hasCostume && (opened % boxesPerCostume) + count >= boxesPerCostume;
}

function openCostume(player: Player): void {
  const { clothes } = Cfg.CfgFashion!;
  const { clothes_item } = oneOf(clothes);
  box.of(player).hasCostume = true;
  useBoxes(player, 1);
  sendLevel(player);
  addItems(player, [{ item_id: clothes_item, num: 1 }], GET_TYPE.OPEN_BOX_SHI_ZHUANG);
}

function rollPiece(player: Player): PB_EquipData {
  const odds = levelRow(player).equipment_color_1.split('|');
  const { quality } = draw(odds.map((rate, index) => ({ quality: index + 1, rate: Number(rate) })));
  return rollEquip(player, quality);
}

function wantsToKeep(player: Player, piece: PB_EquipData): boolean {
  const { quality } = Cfg.CfgEquipData![piece.itemId]!;
  const { rules } = box.of(player);
  const worn = wornEquip(player).get(piece.equipType);
  return isKept(piece, quality, worn, rules, fieldBonus(player), role.of(player).level);
}

function rollTickets(player: Player, opened: number): void {
  const state = box.of(player);
  const arena = Cfg.CfgFunOpen!.funopen.find(({ client_id }) => client_id === Mod.Arena.View);
  if (role.of(player).level < (arena?.level ?? 0)) return;
  for (let left = opened; left > 0; left--) {
    const share = state.tickets < table().other[0]!.get_num ? ticketChance.usual : ticketChance.reduced;
    if (!happens(share)) continue;
    state.tickets++;
    const ticket = Cfg.CfgArenaData!.arena_cfg[0]!.arena_challenge_id;
    addItems(player, [{ item_id: ticket, num: 1 }], GET_TYPE.PUT_REASON_BOX);
  }
}

// ---- deciding about a piece: the one in the box, or a kept one by its index

function pieceAt(player: Player, index?: number): PB_EquipData | undefined {
  const { piece, kept } = box.of(player);
  const found = index === undefined ? piece : kept.get(index);
  if (found === undefined) {
    player.refuse(Refusal.NoPiece);
    sendPieces(player);
  }
  return found;
}

function replace(player: Player, index: number | undefined, next?: PB_EquipData): void {
  const state = box.of(player);
  if (index === undefined) state.piece = next;
  else if (next === undefined) state.kept.delete(index);
  else state.kept.set(index, next);
  sendPieces(player);
  if (state.piece !== undefined || state.opened !== coins.box || state.hasCoins) return;
  state.hasCoins = true;
  addItems(player, [{ item_id: coins.item, num: 1 }], GET_TYPE.BOX_FIXED_SHI_ZHUANG);
}

/** The piece that was worn takes the place of the new one. */
function wear(player: Player, index?: number): void {
  const piece = pieceAt(player, index);
  if (piece === undefined) return;
  replace(player, index, putOn(player, piece));
  tellProgress(player, TaskCondition.WearEquipment);
}

function sellAll(player: Player, pieces: readonly PB_EquipData[]): void {
  sell(player, pieces);
  if (pieces.length > 0) tellProgress(player, TaskCondition.SellEquipment, pieces.length);
}

/** Sells or decomposes a piece. */
function part(player: Player, how: typeof sellAll, index?: number): void {
  const piece = pieceAt(player, index);
  if (piece === undefined) return;
  how(player, [piece]);
  replace(player, index);
}

function keep(player: Player): void {
  const state = box.of(player);
  const piece = pieceAt(player);
  if (piece === undefined) return;
  if (state.kept.size >= mostKept) player.refuse(Refusal.KeptFull);
  else {
    state.kept.set(state.nextIndex++, piece);
    state.piece = undefined;
  }
  sendPieces(player);
}

// ---- level

const upgrade = new SteppedLevel({
  of: (player) => box.of(player),
  row(level) {
    const row = table().random_color[level - 1];
    return row && { ...row, steps: row.up_buy_num };
  },
  items() {
    const { currency_type, accelerate_id } = table().other[0]!;
    return { currency: currency_type, speed: accelerate_id };
  },
  tell: sendLevel,
  vipPrivilege: VipPrivilege.BoxUpgrade,
  onRise: (player) => tellProgress(player, TaskCondition.BoxLevel),
});

/** Brings the end of a running upgrade nearer. */
export const shortenUpgrade = upgrade.shorten;

advertUses.set(AdType.box_speed_up, upgrade.useAtOnce);

// ---- requests

const requests: Record<BoxReqType, (player: Player, param: number) => void> = {
  [BoxReqType.OPEN_BOX]: open,
  [BoxReqType.WEAR_EQUIP]: (player) => wear(player),
  [BoxReqType.SELL]: (player) => part(player, sellAll),
  [BoxReqType.Enchant]: (player) => part(player, decompose),
  [BoxReqType.SAVE_EQUIP]: keep,
  [BoxReqType.WEAR_SAVE_EQUIP]: wear,
  [BoxReqType.SELL_SAVE_EQUIP]: (player, index) => part(player, sellAll, index),
  [BoxReqType.ENCHANT_SAVE_EQUIP]: (player, index) => part(player, decompose, index),
  [BoxReqType.LEVEL_BUY]: upgrade.buyStep,
  [BoxReqType.LEVEL_UP]: upgrade.start,
  [BoxReqType.SPEED_UP]: upgrade.speedUp,
  [BoxReqType.FETCH_LEVEL_REWARD]: upgrade.fetchReward,
};

export const boxFeature: Feature = {
  name: 'box',
  handlers: [
    on(PB_CSBoxReq, (player, { reqType, param }) => {
      upgrade.end(player);
      requests[reqType as BoxReqType]?.(player, param);
    }),
    on(PB_CSBoxSetReq, (player, { boxSet }) => {
      box.of(player).rules = PB_BoxSet.create(boxSet ?? undefined);
      sendRules(player);
    }),
  ],
  onDay: sendLevel,
  onLogin(player) {
    upgrade.end(player);
    sendRules(player);
    sendLevel(player);
    sendPieces(player);
  },
};

function sendRules(player: Player): void {
  player.send(PB_SCBoxSetingInfo.create({ boxSet: box.of(player).rules }));
}
