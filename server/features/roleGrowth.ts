import Long from 'long';
import { AttrHelper } from '#config/helpers/AttrHelper';
import { sumAttrs } from '#config/helpers/sumAttrs';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { PB_AttrPair, PB_SCRoleAttrList, PB_SCRoleExpChange, PB_SCRoleLevelChange } from '#proto';
import { battleSources } from '../battle/Fighter';
import { type Player, PlayerState } from '../Player';
import { role } from './role';

const growth = new PlayerState('roleGrowth', () => ({ exp: 0 }));

/** What makes a role strong beside its level; each feature adds its own. */
export const attributeSources: ((player: Player) => readonly AttrAmount[])[] = [
  (player) => Cfg.CfgRoleExpData!.base_att[role.of(player).level - 1]?.base_att ?? [],
];

/** Told of every new level. */
export const levelListeners: ((player: Player, level: number) => void)[] = [];

export function roleExp(player: Player): number {
  return growth.of(player).exp;
}

/** Told when what makes a role strong may have changed. */
export const growthListeners: ((player: Player) => void)[] = [];

/** Gives experience; what is above a level's need counts for the next ones. */
export function addExp(player: Player, amount: number): void {
  const state = growth.of(player);
  const { exp_config, other } = Cfg.CfgRoleExpData!;
  const { level: before } = role.of(player);
  state.exp += amount;
  for (;;) {
    const { level } = role.of(player);
    const need = exp_config[level - 1]?.exp ?? Number.POSITIVE_INFINITY;
    if (state.exp < need || level >= other[0]!.max_level) break;
    state.exp -= need;
    role.of(player).level++;
  }
  if (role.of(player).level !== before) tellLevel(player);
  else player.send(PB_SCRoleExpChange.create({ curExp: Long.fromNumber(state.exp) }));
}

/** Puts the role at the beginning of a level. */
export function setLevel(player: Player, level: number): void {
  const { max_level } = Cfg.CfgRoleExpData!.other[0]!;
  role.of(player).level = Math.min(Math.max(1, level), max_level);
  growth.of(player).exp = 0;
  tellLevel(player);
}

function tellLevel(player: Player): void {
  const { level } = role.of(player);
  player.send(PB_SCRoleLevelChange.create({ level, exp: Long.fromNumber(growth.of(player).exp) }));
  sendAttributes(player);
  for (const listener of levelListeners) listener(player, level);
}

/** All attributes that the role has, each once. */
export function attributesOf(player: Player): AttrAmount[] {
  return sumAttrs(attributeSources.flatMap((source) => source(player)));
}

/** The power that some attributes make for the player. */
export function powerFrom(player: Player, attrs: readonly AttrAmount[]): number {
  return AttrHelper.GetPower(attrs, false, role.of(player).level);
}

/** The power of the role alone, as its own client is told: it adds the pets by itself. */
export function ownPower(player: Player): number {
  return powerFrom(player, attributesOf(player));
}

/** The player's power, with whoever fights beside the role. */
export function powerOf(player: Player): number {
  const companions = battleSources.companions.flatMap((of) => of(player));
  return companions.reduce((sum, { attrs }) => sum + powerFrom(player, attrs), ownPower(player));
}

/** Tells the player all attributes, those too that are gone, and the power that they make. */
export function sendAttributes(player: Player): void {
  const values = new Map(attributesOf(player).map(({ type, add }) => [type, add]));
  const attrList = Array.from({ length: BATTLE_ATTR.BATTLE_ATTR_MAX - 1 }, (_, index) =>
    PB_AttrPair.create({ attrType: index + 1, attrValue: values.get(index + 1) ?? 0 }),
  );
  player.send(PB_SCRoleAttrList.create({ attrList, capability: Long.fromNumber(ownPower(player)) }));
  for (const listener of growthListeners) listener(player);
}
