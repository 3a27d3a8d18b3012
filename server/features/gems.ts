/*
 * Keeps the player's gem drawings and answers the requests that fill them or turn gems into
 * others. Inlaying moves a gem from the bag to a slot; once no cell is free, the drawing rises a
 * level and the attributes are sent anew. Combining, exchanging, raising and buying work on the
 * bag alone. The functions behind `operations` return whether the request was valid, and false
 * makes the handler refuse it.
 */
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { GEM_ATELIER_REQ_TYPE } from '#game/gem/GEM_ATELIER_REQ_TYPE';
import { GemDrawMaxLevel, gemsOfStep, purchaseShare, slotsOfDrawing } from '#game/gem/GemAtelierConfig';
import { fits, freeCells, gemTypeOf, noPlace, placeOf } from '#game/gem/gemPlaces';
import {
  attrsBelow,
  basePrice,
  CheckGemUpNeedNum,
  GetGemCfgDrawing,
  GetGemDrawItem,
  GetGemStuffItem,
} from '#game/gem/gemTables';
import {
  PB_CSGemBuyReq,
  PB_CSGemOneKeyUpLevelReq,
  PB_CSGemReq,
  PB_GemDrawingData,
  PB_GemInlayData,
  PB_SCGemInfo,
} from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems, change, itemNum, itemStores, pay } from './bag';
import { attributeSources, sendAttributes } from './roleGrowth';

const wrongRequest = 104;
const allDrawings = -1;

/**
 * Slots are changed in place later, so each drawing needs fresh objects. `noPlace` marks a slot as
 * free.
 */
const emptySlots = () =>
  Array.from({ length: slotsOfDrawing }, () => PB_GemInlayData.create({ itemId: 0, pos: noPlace }));

/** The drawings by their id. Who holds a drawing's item can work on it. */
export const drawings = new PlayerState('gems', (player) =>
  Object.keys(Cfg.CfgGemDrawData!).map((_, id) => {
    // The id is a position among the table's keys, so ids have to run from 0 without gaps. A
    // drawing whose item is already in the bag starts at level 1, any other at 0.
    const isOpen = itemNum(player, GetGemDrawItem(id)!.id) > 0;
    return { level: Number(isOpen), slots: emptySlots() };
  }),
);

attributeSources.push((player) => drawings.of(player).flatMap(({ level }, id) => attrsBelow(id, level)));

/** The level of the player's best drawing, 0 without one. */
export function bestDrawing(player: Player): number {
  return Math.max(...drawings.of(player).map(({ level }) => level));
}

itemStores.set(ITEM_BIG_TYPE.GEMDRAW, (player, itemId, num) => {
  const id = Number(Cfg.CfgGemDrawData![itemId]!.param);
  const drawing = drawings.of(player)[id]!;
  change(player, itemId, num);
  // Gaining the item opens a closed drawing but never sets back an open one: level 0 becomes 1,
  // level 3 stays 3.
  drawing.level = Math.max(1, drawing.level);
  send(player, id);
});

function messageOf(player: Player, id: number): PB_GemDrawingData {
  const { level, slots } = drawings.of(player)[id]!;
  return PB_GemDrawingData.create({ level, gemList: slots });
}

function send(player: Player, drawingId: number): void {
  player.send(PB_SCGemInfo.create({ drawingId, drawingList: [messageOf(player, drawingId)] }));
}

// ---- drawings

function inlay(player: Player, id: number, itemId: number, place: number): boolean {
  const { level, slots } = drawings.of(player)[id]!;
  const row = GetGemCfgDrawing(id, level);
  const gem = Cfg.CfgGemData![itemId];
  // The first free slot is taken. Where the gem lies is told by `pos`, not by the slot's index.
  const slot = slots.find(({ pos }) => pos === noPlace);
  // The gem must have the level that the drawing's current level asks for. Without a row the level
  // comparison already fails, so `row.is_ts_drawing` is not reached.
  const suits = gem !== undefined && gem.gem_level === row?.gem_level && gem.ts_gem === row.is_ts_drawing;
  if (slot === undefined || !suits || level >= GemDrawMaxLevel) return false;
  // Checked before paying, so a gem that does not fit costs nothing.
  if (!fits(gemTypeOf(itemId), place, freeCells(id, slots))) return false;
  // The answer is true although nothing was placed, so the handler adds no refusal of its own.
  if (!pay(player, [{ item_id: itemId, num: 1 }])) return true;
  Object.assign(slot, { itemId, pos: place });
  // Rising comes before sending, so the message already shows the new level and its slots.
  if (freeCells(id, slots).size === 0) rise(player, id);
  send(player, id);
  return true;
}

/** A completed drawing uses up its gems; at its highest level they stay for show. */
function rise(player: Player, id: number): void {
  const drawing = drawings.of(player)[id]!;
  drawing.level++;
  if (drawing.level < GemDrawMaxLevel) drawing.slots = emptySlots();
  sendAttributes(player);
}

function move(player: Player, id: number, index: number, place: number): boolean {
  const { slots } = drawings.of(player)[id]!;
  const slot = slots[index];
  // The slot's own index goes to `freeCells`, unlike in `inlay`, because the moved gem already
  // lies on the drawing. Moving stays possible at the highest level, where inlaying and removing
  // are not.
  if (!slot?.itemId || !fits(gemTypeOf(slot.itemId), place, freeCells(id, slots, index))) return false;
  slot.pos = place;
  send(player, id);
  return true;
}

function remove(player: Player, id: number, index: number): boolean {
  const { level, slots } = drawings.of(player)[id]!;
  const slot = slots[index];
  if (!slot?.itemId || level >= GemDrawMaxLevel) return false;
  change(player, slot.itemId, 1);
  Object.assign(slot, { itemId: 0, pos: noPlace });
  send(player, id);
  return true;
}

// ---- gems

/** Makes gems of the next level from so many. */
function compose(player: Player, parts: readonly number[]): boolean {
  const gems = parts.map((id) => Cfg.CfgGemData![id]);
  const [target] = gems;
  // The first gem decides the result; the others need just the same level. Gems A, B, B of one
  // level give the `up` of A. An unknown id has no level and fails here too, as does a first gem
  // without `up`.
  if (!target?.up || gems.some((gem) => gem?.gem_level !== target.gem_level)) return false;
  if (
    pay(
      player,
      parts.map((item_id) => ({ item_id, num: 1 })),
    )
  ) {
    addItems(player, [{ item_id: target.up, num: 1 }]);
  }
  return true;
}

function transform(player: Player, from: number, to: number): boolean {
  const [source, target] = [Cfg.CfgGemData![from], Cfg.CfgGemData![to]];
  if (source === undefined || target === undefined || source === target) return false;
  // An exchange keeps the level and the `ts_gem` mark, so it changes nothing but the kind.
  if (source.gem_level !== target.gem_level || source.ts_gem !== target.ts_gem) return false;
  if (pay(player, [{ item_id: from, num: 1 }])) addItems(player, [{ item_id: to, num: 1 }]);
  return true;
}

/** All gems of the chosen kinds rise, as far as they go by threes. */
function riseAll(player: Player, itemIds: readonly number[]): void {
  // Repeated ids are dropped, so no kind is counted twice. The new gems are added after the loop,
  // so they do not rise again within the same request.
  const made = [...new Set(itemIds)].flatMap((item_id) => {
    // With a step of 3, 10 gems give 3 of the next level and 1 stays in the bag.
    const num = Math.floor(itemNum(player, item_id) / gemsOfStep);
    const up = Cfg.CfgGemData![item_id]?.up;
    if (!up || num === 0 || !pay(player, [{ item_id, num: num * gemsOfStep }])) return [];
    return [{ item_id: up, num }];
  });
  if (made.length === 0) player.refuse(wrongRequest);
  else addItems(player, made);
}

/** Diamonds pay for the gems of the first level that lack; lower gems in the bag are used up. */
function buy(player: Player, itemIds: readonly number[]): void {
  if (itemIds.length === 0 || itemIds.some((id) => Cfg.CfgGemData![id] === undefined)) {
    player.refuse(wrongRequest);
    return;
  }
  const lacks = CheckGemUpNeedNum(itemIds, (id) => itemNum(player, id));
  // The share applies to the whole sum, which is rounded up once: base prices of 25 at a share of
  // 0.5 cost 13.
  const price = lacks.reduce((sum, id) => sum + basePrice(id), 0) * purchaseShare;
  if (!pay(player, [{ item_id: CommonId.Diamond, num: Math.ceil(price) }])) return;
  // The parts go before the bought gems arrive, otherwise one bought gem could be used up as a
  // part of another.
  for (const id of itemIds) useParts(player, id);
  addItems(
    player,
    itemIds.map((item_id) => ({ item_id, num: 1 })),
    GET_TYPE.PUT_REASON_GEM_BUY,
  );
}

/**
 * Takes the parts of one gem from the bag and replaces a part that lacks by its own parts. With a
 * step of 3, a gem of level 3 and a bag with one gem of level 2 and four of level 1, it takes the
 * one, then three, then the last one. The two gems still lacking are of the first level, where the
 * recursion ends, and were paid in diamonds.
 */
function useParts(player: Player, id: number): void {
  const part = GetGemStuffItem(id);
  for (let left = part === 0 ? 0 : gemsOfStep; left > 0; left--) {
    if (itemNum(player, part) > 0) change(player, part, -1);
    else useParts(player, part);
  }
}

/**
 * The entries for a drawing check its id first, because the functions they call assume that it
 * exists.
 */
const operations: Record<number, (player: Player, ...params: [number, number, number, number]) => boolean> = {
  [GEM_ATELIER_REQ_TYPE.INLAY]: (player, id, gem, row, column) =>
    drawings.of(player)[id] !== undefined && inlay(player, id, gem, placeOf(row, column)),
  [GEM_ATELIER_REQ_TYPE.REMOVE]: (player, id, slot) =>
    drawings.of(player)[id] !== undefined && remove(player, id, slot),
  [GEM_ATELIER_REQ_TYPE.MOVE]: (player, id, slot, row, column) =>
    drawings.of(player)[id] !== undefined && move(player, id, slot, placeOf(row, column)),
  [GEM_ATELIER_REQ_TYPE.COMPOSE]: (player, first, second, third) => compose(player, [first, second, third]),
  [GEM_ATELIER_REQ_TYPE.TRANSFORM]: transform,
  [GEM_ATELIER_REQ_TYPE.LEVEL_UP]: (player, id) => compose(player, [id, id, id]),
};

/** Drawings that are filled with gems, and the gems themselves. */
export const gemsFeature: Feature = {
  name: 'gems',
  handlers: [
    on(PB_CSGemReq, (player, { opType, param1, param2, param3, param4 }) => {
      // An unknown `opType` yields undefined and is refused like an invalid request.
      if (!operations[opType]?.(player, param1, param2, param3, param4)) player.refuse(wrongRequest);
    }),
    on(PB_CSGemOneKeyUpLevelReq, (player, { itemIds }) => riseAll(player, itemIds)),
    on(PB_CSGemBuyReq, (player, { itemIds }) => buy(player, itemIds)),
  ],
  onLogin(player) {
    const drawingList = drawings.of(player).map((_, id) => messageOf(player, id));
    player.send(PB_SCGemInfo.create({ drawingId: allDrawings, drawingList }));
  },
};
