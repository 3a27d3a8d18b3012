/*
 * Keeps the pieces that each player wears, creates new ones from the table, and turns unwanted
 * ones into gold and experience or into materials. A piece carries its rolled values from its
 * creation on; wearing it files it under its slot, and the attribute source reads the worn pieces
 * afresh each time. Selling and decomposing only pay out and remove no piece from any store, so
 * that is up to their callers.
 */
import Long from 'long';
import type { AttrAmount, ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { EquipItemRow } from '#config/tables/items';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { CommonId } from '#framework/enums/CommonId';
import { ItemColor } from '#framework/enums/ItemColor';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { PB_EquipData, PB_SCBoxSellInfo, PB_SCEquipListInfo, PB_SCEquipOneInfo } from '#proto';
import { between } from '../chance';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems } from './bag';
import { role } from './role';
import { addExp, attributeSources, sendAttributes } from './roleGrowth';

export const slots = 12;
/** From this quality on pieces belong to the field of a spirit. */
const fieldQuality = ItemColor.Yellow;
/**
 * The field is drawn from 1 to 5, at random even for special pieces; 0 marks a piece below that
 * quality.
 */
const spiritFields = 5;

const worn = new PlayerState('equip', () => new Map<number, PB_EquipData>());

/** The worn pieces by slot. */
export function wornEquip(player: Player): ReadonlyMap<number, PB_EquipData> {
  // This is the live map, so a caller that holds on to it sees later changes.
  return worn.of(player);
}

/** Puts a piece on and answers the one that it replaces. */
export function putOn(player: Player, piece: PB_EquipData): PB_EquipData | undefined {
  // Has to be read before the next line overwrites it. The former piece is not kept here: the
  // caller must store it or it is gone.
  const former = worn.of(player).get(piece.equipType);
  worn.of(player).set(piece.equipType, piece);
  player.send(PB_SCEquipOneInfo.create({ equipData: piece }));
  sendAttributes(player);
  return former;
}

/** Pays the player for pieces, all at once. */
export function sell(player: Player, pieces: readonly PB_EquipData[]): void {
  // Without this, a sale of nothing would still send the client a message.
  if (pieces.length === 0) return;
  const rows = pieces.map(rowOf);
  const coin = rows.reduce((sum, { sellprice }) => sum + sellprice, 0);
  const exp = rows.reduce((sum, { sell_exp }) => sum + sell_exp, 0);
  addItems(player, [{ item_id: CommonId.Gold, num: coin }], GET_TYPE.PUT_REASON_NO_NOTICE);
  player.send(PB_SCBoxSellInfo.create({ sellCoin: Long.fromNumber(coin), sellExp: Long.fromNumber(exp) }));
  addExp(player, exp);
}

/** Gives the player what the pieces consist of. */
export function decompose(player: Player, pieces: readonly PB_EquipData[]): void {
  const parts = new Map<number, number>();
  for (const { item_id, num } of pieces.flatMap((piece) => rowOf(piece).decompose)) {
    // Equal items are added up over all pieces, so 3 and 5 of one item become a single entry of 8.
    parts.set(item_id, (parts.get(item_id) ?? 0) + num);
  }
  const list: ItemAmount[] = [...parts].map(([item_id, num]) => ({ item_id, num }));
  addItems(player, list, GET_TYPE.PUT_REASON_BOX_ENCHANT);
}

const rowOf = ({ itemId }: PB_EquipData): EquipItemRow => Cfg.CfgEquipData![itemId]!;

// ---- new pieces

/** A piece of the quality for a slot, as good as the role's level allows. */
export function rollEquip(player: Player, quality: number, part = between(0, slots - 1)): PB_EquipData {
  const { level } = role.of(player);
  const rows = Object.values<EquipItemRow>(Cfg.CfgEquipData!).filter(
    (row) => row.part === part && row.quality === quality && row.item_level <= level && !row.is_special,
  );
  // The highest item level within reach wins: at role level 37, rows of 10, 20, 30 and 40 give 30.
  // At least one row has to match, because reduce without a starting value throws on an empty
  // list.
  return createEquip(rows.reduce((best, next) => (next.item_level > best.item_level ? next : best)));
}

/** A piece of the row; special ones are as good as it allows. */
export function createEquip(row: EquipItemRow): PB_EquipData {
  // Both functions take a low and a high bound, and Math.max answers the high one. In rollAttr it
  // therefore also picks the last row of the group.
  const roll = row.is_special ? Math.max : between;
  const first = rollAttr(row.frist_att, roll);
  const second = rollAttr(row.second_att, roll);
  return PB_EquipData.create({
    itemId: row.id,
    equipType: row.part,
    hp: roll(row.hp_min, row.hp_max),
    attack: roll(row.att_min, row.att_max),
    defend: roll(row.def_min, row.def_max),
    speed: roll(row.speed_min, row.speed_max),
    attrType1: first.type,
    attrValue1: first.add,
    attrType2: second.type,
    attrValue2: second.add,
    scrollEqBuff: row.quality < fieldQuality ? 0 : between(1, spiritFields),
  });
}

/** One of the group's extra attributes; group 0 has none. */
function rollAttr(group: number, roll: typeof between): AttrAmount {
  const rows = Cfg.CfgBoxData!.color_att.filter(({ att_group }) => att_group === group);
  // BATTLE_ATTR_MIN marks the missing attribute, and attributesOf filters it out again.
  if (rows.length === 0) return { type: BATTLE_ATTR.BATTLE_ATTR_MIN, add: 0 };
  const { att_type, att_num_min, att_num_max } = rows[roll(0, rows.length - 1)]!;
  return { type: att_type, add: roll(att_num_min, att_num_max) };
}

/**
 * An extra attribute of the same type as a basic one stays an entry of its own, so whoever needs
 * totals has to add them up.
 */
export function attributesOf(piece: PB_EquipData): AttrAmount[] {
  return [
    { type: BATTLE_ATTR.HP, add: piece.hp },
    { type: BATTLE_ATTR.ATTACK, add: piece.attack },
    { type: BATTLE_ATTR.ARMOR, add: piece.defend },
    { type: BATTLE_ATTR.SPEED, add: piece.speed },
    { type: piece.attrType1, add: piece.attrValue1 },
    { type: piece.attrType2, add: piece.attrValue2 },
  ].filter(({ type }) => type !== BATTLE_ATTR.BATTLE_ATTR_MIN);
}

attributeSources.push((player) => [...worn.of(player).values()].flatMap(attributesOf));

export const equipFeature: Feature = {
  name: 'equip',
  handlers: [],
  onLogin(player) {
    player.send(PB_SCEquipListInfo.create({ equipList: [...worn.of(player).values()] }));
  },
};
