/*
 * Turns surplus items into experience for a statue whose level adds attributes to the role. The
 * surplus is what the bag holds above a fixed amount per item, and it is reported at login and
 * whenever such an item changes. An offer pays the surplus, grows the statue and sends out the new
 * attributes.
 */
import Long from 'long';
import type { RetrieveRow } from '#config/tables/bag';
import { Cfg } from '#config/tables/index';
import {
  PB_CSItemRecycleLevelUpReq,
  PB_ItemData,
  PB_SCItemRecycleInfo,
  PB_SCItemRecycleListInfo,
  PB_SCItemRecycleOneInfo,
} from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { bagListeners, itemNum, pay } from './bag';
import { attributeSources, sendAttributes } from './roleGrowth';

const NOTHING_TO_OFFER = 104;
const AT_THE_TOP = 100_029;

const table = () => Cfg.CfgItemRetrieve!;
/**
 * exp is the progress within the current level, not a total.
 */
const statue = new PlayerState('itemRecycling', () => ({ level: 0, exp: 0 }));

/** What the next level takes; 0 at the top. */
const needOf = (player: Player): number => table().level[statue.of(player).level]?.up_exp ?? 0;

/** What the player has beyond what everyone keeps. */
const surplus = (player: Player, { seq, condition_1 }: RetrieveRow): number =>
  Math.max(0, itemNum(player, seq) - condition_1);

const entry = (player: Player, row: RetrieveRow): PB_ItemData =>
  PB_ItemData.create({ itemId: row.seq, num: Long.fromNumber(surplus(player, row)) });

function sendStatue(player: Player): void {
  player.send(PB_SCItemRecycleInfo.create(statue.of(player)));
}

function sendAll(player: Player): void {
  const rows = table().retrieve.filter((row) => surplus(player, row) > 0);
  sendStatue(player);
  player.send(PB_SCItemRecycleListInfo.create({ itemList: rows.map((row) => entry(player, row)) }));
}

bagListeners.push((player, id) => {
  const row = table().retrieve.find(({ seq }) => seq === id);
  // Sent even when the surplus is 0, so the client learns that an item has dropped out of the
  // list.
  if (row !== undefined) player.send(PB_SCItemRecycleOneInfo.create({ itemData: entry(player, row) }));
});

/** The experience counts on over the levels; what is left at the top is lost. */
function grow(player: Player, exp: number): void {
  const state = statue.of(player);
  state.exp += exp;
  // The need is read again in each pass because the level moves. With needs of 100 and 150, 300
  // experience leaves level 2 and 50. At the top the need is 0, and without the first test the
  // loop would not end.
  while (needOf(player) > 0 && state.exp >= needOf(player)) {
    state.exp -= needOf(player);
    state.level++;
  }
  if (needOf(player) === 0) state.exp = 0;
}

function offer(player: Player, itemIds: readonly number[]): void {
  // The request merely selects rows; amounts come from the bag, and an id sent twice counts once.
  // The numbers are fixed before pay, as the surplus is gone afterwards.
  const offered = table()
    .retrieve.filter(({ seq }) => itemIds.includes(seq))
    .map((row) => ({ row, num: surplus(player, row) }))
    .filter(({ num }) => num > 0);
  // Tested first, so nothing is paid for experience that would be lost.
  if (needOf(player) === 0) player.refuse(AT_THE_TOP);
  else if (offered.length === 0) player.refuse(NOTHING_TO_OFFER);
  else if (
    pay(
      player,
      offered.map(({ row, num }) => ({ item_id: row.seq, num })),
    )
  ) {
    // A surplus of 50 at 2 experience each gives 100, summed over all offered items before
    // growing.
    grow(
      player,
      offered.reduce((sum, { row, num }) => sum + row.experience_retrieve * num, 0),
    );
    sendStatue(player);
    sendAttributes(player);
  }
}

attributeSources.push((player) => table().level[statue.of(player).level]?.up_att ?? []);

export const itemRecyclingFeature: Feature = {
  name: 'itemRecycling',
  handlers: [on(PB_CSItemRecycleLevelUpReq, (player, { itemIds }) => offer(player, itemIds))],
  onLogin: sendAll,
};
