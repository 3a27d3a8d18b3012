/*
 * Answers the requests a player makes about territories: looking at one, sending or recalling
 * bots, fetching what was gathered, buying bots, and renewing neighbours or items. A request first
 * settles the territories of everybody, then goes to its entry in `requests`, which changes the
 * shared `territory` state and sends the result. Movement and its timers live in territorySlots,
 * which calls back through `slotListeners` when a slot is decided. The number of working bots is
 * not stored but counted from the slots each time, so changing a slot is enough to occupy or free
 * them.
 */
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { Mod } from '#framework/mod/Mod';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { RefreshPayment, TERRITORY_REQ, TerritoryReason } from '#game/territory/TERRITORY_REQ';
import {
  PB_CSTerritoryReq,
  PB_SCTerritoryBotInfo,
  PB_SCTerritoryBotNode,
  PB_SCTerritoryInfo,
  PB_SCTerritoryItemNode,
  PB_SCTerritoryNeighbourInfo,
  PB_SCTerritoryNeighbourRole,
  PB_SCTerritoryReportInfo,
} from '#proto';
import { someOf } from '../chance';
import { type Feature, on } from '../Feature';
import type { Player } from '../Player';
import { advertPrices, advertRewards } from './adverts';
import { addItems, itemNum, pay } from './bag';
import { isUnlocked, roleInfo } from './role';
import { sendGift } from './territoryGift';
import {
  gathers,
  itemRow,
  positionOf,
  raid,
  renewSlots,
  setBots,
  settle,
  slotListeners,
  tellRewards,
  territory,
  territoryLevel,
} from './territorySlots';

enum Refusal {
  NoRole = 213,
  NoTarget = 100020,
  Waiting = 100017,
  BotLimit = 100040,
  Unfit = 100026,
}

const secondsPerMinute = 60;
/**
 * The one item that is capped by `own_box`, see `sendBotsTo`.
 */
const boxItem = 40004;
const hasTerritory = (player: Player) => isUnlocked(player, Mod.Territory.Main);
const other = () => Cfg.CfgTerritoryData!.other[0]!;

// ---- bots

/** The slots on which bots of the player work, on all territories. */
function worksOf(player: Player) {
  return player.everybody().flatMap((owner) =>
    territory.of(owner).slots.flatMap((slot, index) => {
      // On the player's own territory the defenders count, elsewhere the attackers, and those only
      // where the player is the attacker. With 2 defenders at home and 1 attacker on another's
      // slot the sum is 3.
      const bots = owner === player ? slot.defenders : slot.attacker === player ? slot.attackers : 0;
      return bots > 0 ? [{ owner, slot, index, bots }] : [];
    }),
  );
}

const botsOf = (player: Player) => other().monster_num + territory.of(player).bought;
const workingBots = (player: Player) => worksOf(player).reduce((sum, { bots }) => sum + bots, 0);

// ---- what players are told

function sendTerritory(player: Player, owner: Player, reason: TerritoryReason): void {
  const { slots, bought } = territory.of(owner);
  // Read once, so that the positions of all slots are worked out for the same moment. The stored
  // `pos` is only where the item was at `since`.
  const now = player.now();
  const itemList = slots.map((slot, index) =>
    PB_SCTerritoryItemNode.create({
      seq: slot.seq,
      index,
      pos: positionOf(slot, now),
      endTime: slot.endTime,
      defenderNum: slot.defenders,
      attackerNum: slot.attackers,
      attackerInfo: slot.attacker && roleInfo(slot.attacker),
      refreshTime: slot.refreshTime,
    }),
  );
  player.send(
    PB_SCTerritoryInfo.create({
      reason,
      roleInfo: roleInfo(owner),
      botNum: botsOf(owner),
      botRunNum: workingBots(owner),
      botBuyCount: bought,
      rewardCount: gathers.of(owner).count,
      territoryLevel,
      itemList,
    }),
  );
}

/** The player's client asks again for what it shows. */
function tellChange(player: Player): void {
  // Listeners also name players who have not unlocked the territory, an attacker for example, and
  // those are sent nothing.
  if (hasTerritory(player)) sendTerritory(player, player, TerritoryReason.Changed);
}
slotListeners.push(tellChange);

function sendBots(player: Player): void {
  const botList = worksOf(player).map(({ owner, slot, index }) =>
    PB_SCTerritoryBotNode.create({
      defenderInfo: roleInfo(owner),
      defenderNum: slot.defenders,
      attackerInfo: slot.attacker && roleInfo(slot.attacker),
      attackerNum: slot.attackers,
      itemSeq: slot.seq,
      itemIndex: index,
      endTime: slot.endTime,
    }),
  );
  player.send(PB_SCTerritoryBotInfo.create({ botList }));
}

function sendNeighbours(player: Player): void {
  const { neighbours, enemies, neighbourTime } = territory.of(player);
  const show = (owner: Player) => {
    // Empty slots are left out, so a place in `itemSeq` is not the index of the slot.
    const itemSeq = territory.of(owner).slots.flatMap(({ seq }) => (seq > 0 ? [seq] : []));
    return PB_SCTerritoryNeighbourRole.create({ roleInfo: roleInfo(owner), itemSeq });
  };
  player.send(
    PB_SCTerritoryNeighbourInfo.create({
      neighbourTime,
      neighbourList: neighbours.map(show),
      enemyList: [...enemies].map(show),
    }),
  );
}

/** Whoever has a territory may become a neighbour. */
function drawNeighbours(player: Player): void {
  const others = player.everybody().filter((one) => one !== player && hasTerritory(one));
  territory.of(player).neighbours = someOf(others, other().other_territory);
}

// ---- what players do

function sendBotsTo(player: Player, ownerId: number, index: number, count: number): void {
  const owner = player.everybody().find(({ roleId }) => roleId === ownerId);
  // An index outside the slots gives undefined and is refused like an empty slot, which has no row
  // for `itemRow` to find.
  const slot = owner && territory.of(owner).slots[index];
  if (owner === undefined || slot === undefined || slot.seq === 0) {
    player.refuse(Refusal.NoTarget);
    return;
  }
  const isOwner = owner === player;
  // `count` is the new total for the slot, not an addition, so the bots already there may be used
  // again. With 3 bots, 2 of them here and 1 elsewhere, `free` is 0 and `present` 2: a count of 2
  // still passes, 3 does not.
  const present = isOwner ? slot.defenders : slot.attacker === player ? slot.attackers : 0;
  const row = itemRow(slot.seq);
  const free = botsOf(player) - workingBots(player);
  // Whoever holds `own_box` of this item may send no bots to another one. A count of 0 still
  // passes below, so bots can be called home with a full box.
  const isBoxFull = row.item_id === boxItem && itemNum(player, boxItem) >= other().own_box;
  // A slot has room for one attacker. While somebody else attacks, only the owner can still change
  // the bots here.
  if (!isOwner && slot.attacker !== undefined && slot.attacker !== player) player.refuse(Refusal.Unfit);
  else if (count > Math.min(row.max_monster, free + present) || (count > 0 && isBoxFull)) {
    player.refuse(Refusal.Unfit);
  } else {
    setBots(owner, slot, player, count);
    tellChange(player);
    // The owner sees the slot on the own territory, while the player sees the changed number of
    // working bots, so both need the message.
    if (!isOwner) tellChange(owner);
  }
}

function fetchRewards(player: Player): void {
  const state = territory.of(player);
  const items = state.won.map(itemRow).map(({ item_id, item_num }) => ({ item_id, num: item_num }));
  state.won = [];
  addItems(player, items, PUT_REASON_TYPE.PUT_REASON_TERRITORY_REWARD);
}

function buyBot(player: Player): void {
  const state = territory.of(player);
  // The number of bots already bought is the index of the next price: the first purchase reads
  // entry 0, and with 2 entries a third finds undefined and is refused.
  const price = Cfg.CfgTerritoryData!.buy_monster[state.bought]?.bug_price;
  if (price === undefined) player.refuse(Refusal.BotLimit);
  else if (pay(player, [{ item_id: other().meat_id, num: price }])) {
    state.bought++;
    tellChange(player);
  }
}

function refreshNeighbours(player: Player): void {
  const state = territory.of(player);
  // The wait is configured in minutes, the clock runs in seconds. With a wait of 10 and a refresh
  // at 1000 the next is possible from 1600 on, that second included.
  const next = state.neighbourTime + other().other_territory_refresh * secondsPerMinute;
  if (next > player.now()) {
    player.refuse(Refusal.Waiting);
    return;
  }
  state.neighbourTime = player.now();
  drawNeighbours(player);
  sendNeighbours(player);
}

function refreshSlots(player: Player): void {
  // The slot objects are replaced, so bots of the owner and of attackers are free at once. A timer
  // that was set for an old slot only settles the territory again and finds the new slots.
  renewSlots(player);
  tellChange(player);
}

advertRewards.set(AdType.territory_refresh, refreshSlots);
// This price is separate from that of REFRESH_CONTAINER below: the same item, but the amount comes
// from `re_item_num2` instead of `re_item_num1`.
advertPrices.set(AdType.territory_refresh, () => [{ item_id: other().re_item, num: other().re_item_num2 }]);

const requests: Partial<Record<TERRITORY_REQ, (player: Player, ...param: number[]) => void>> = {
  [TERRITORY_REQ.INFO](player, roleId) {
    const owner = player.everybody().find((one) => one.roleId === roleId);
    if (owner === undefined) player.refuse(Refusal.NoRole);
    else sendTerritory(player, owner, TerritoryReason.Show);
  },
  [TERRITORY_REQ.NEIGHBOUR](player) {
    // The first look draws neighbours without touching `neighbourTime`, so it does not start the
    // wait for a refresh.
    if (territory.of(player).neighbours.length === 0) drawNeighbours(player);
    sendNeighbours(player);
  },
  // Parameters that the client leaves out become 0, and a count of 0 calls the bots home.
  [TERRITORY_REQ.FETCH_ITEM]: (player, ownerId = 0, index = 0, count = 0) =>
    sendBotsTo(player, ownerId, index, count),
  [TERRITORY_REQ.FETCH_REWARD]: fetchRewards,
  [TERRITORY_REQ.BUY]: buyBot,
  [TERRITORY_REQ.BOT_STATUS]: sendBots,
  [TERRITORY_REQ.REFRESH_NEIGHBOUR]: refreshNeighbours,
  [TERRITORY_REQ.Log]: (player) =>
    player.send(PB_SCTerritoryReportInfo.create({ reportList: territory.of(player).log })),
  [TERRITORY_REQ.REFRESH_CONTAINER](player, payment) {
    const price = { item_id: other().re_item, num: other().re_item_num1 };
    if (payment === RefreshPayment.Diamonds && pay(player, [price])) refreshSlots(player);
  },
};

/** Items that bots carry home, and that others try to carry away. */
export const territoryFeature: Feature = {
  name: 'territory',
  handlers: [
    on(PB_CSTerritoryReq, (player, { type, param }) => {
      // Settling must come first and cover everybody: bots may work on the territories of others,
      // and an item that has arrived there has to free them before `workingBots` is counted.
      for (const owner of player.everybody()) settle(owner);
      requests[type as TERRITORY_REQ]?.(player, ...param);
    }),
  ],
  onLogin(player) {
    const { slots, log } = territory.of(player);
    // Without a report and without a bot on any slot the player counts as new and is raided on the
    // first slot. Once the attacker stands there, another login does not raid again.
    const isNew = log.length === 0 && slots.every(({ attackers, defenders }) => attackers + defenders === 0);
    if (isNew) raid(player, slots[0]!);
    tellRewards(player);
    sendGift(player);
  },
  onDay: tellChange,
};
