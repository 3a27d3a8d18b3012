import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { type BATTLE_ATTR, BATTLE_ATTR_CFG } from '#framework/enums/BATTLE_ATTR';
import { ENUM_BATTLE_CHARACTER } from '#game/battle/bodies/SceneObjVoSpine';
import type { PB_Appearance } from '#proto';
import { role } from '../features/role';
import { attributesOf } from '../features/roleGrowth';
import type { Player } from '../Player';

/** A skill that works by itself, with its level. */
export interface PassiveSkill {
  id: number;
  level: number;
}

/** A spirit that gathers energy beside its owner and strikes everybody on the other side. */
export interface Spirit {
  /** The `skill_seq` of its skill. */
  skillId: number;
  /** The damage in percent of its owner's attack. */
  strength: number;
}

/** What a fighter has beside its attributes; shares are 0.2 for 20%. */
export interface Traits {
  /** How much harder it strikes. */
  force?: number;
  /** The share of all harm that it does not take. */
  guard?: number;
  /** The same with less than half of its life. */
  rage?: number;
  /** How likely it heals the first of its side when a round begins. */
  care?: number;
  /** The share of its life that it gets back when a round begins. */
  recovery?: number;
  /** The rounds that it lets pass before it does anything. */
  idleRounds?: number;
  /** The rounds after which its attack doubles. */
  calmRounds?: number;
}

/** Somebody who goes into a fight. */
export interface Fighter {
  kind: ENUM_BATTLE_CHARACTER;
  /** The role's, monster's or pet's id. */
  id: number;
  attrs: readonly AttrAmount[];
  appearance?: PB_Appearance;
  /** The skin that a pet wears. */
  petCloth?: number;
  passives?: readonly PassiveSkill[];
  spirits?: readonly Spirit[];
  traits?: Traits;
}

/** What features send into a player's fights, or give the role for them. Each adds its own answer. */
export const battleSources = {
  companions: [] as ((player: Player) => readonly Fighter[])[],
  passives: [] as ((player: Player) => readonly PassiveSkill[])[],
  spirits: [] as ((player: Player) => readonly Spirit[])[],
};

/** A side has three places. */
const mostFighters = 3;

/** The player's role, with whoever fights beside it. */
export function fightersOf(player: Player): Fighter[] {
  const { companions, passives, spirits } = battleSources;
  const hero: Fighter = {
    kind: ENUM_BATTLE_CHARACTER.ROLE,
    id: player.roleId,
    attrs: attributesOf(player),
    appearance: role.of(player).appearance,
    passives: passives.flatMap((of) => of(player)),
    spirits: spirits.flatMap((of) => of(player)),
  };
  return [hero, ...companions.flatMap((of) => of(player))].slice(0, mostFighters);
}

/** The monsters of a group. */
export function monstersOf(groupId: number): Fighter[] {
  const group = Cfg.CfgMonsterGroupData![groupId];
  if (group === undefined) throw new Error(`There is no monster group ${groupId}`);
  const ids = [group.monster_id_0, group.monster_id_1, group.monster_id_2].map(Number);
  return ids.filter((id) => id > 0).map(monster);
}

function monster(id: number): Fighter {
  const row = Cfg.CfgMonsterData![id]!;
  const columns = Object.entries(BATTLE_ATTR_CFG) as [keyof typeof BATTLE_ATTR_CFG, BATTLE_ATTR][];
  const attrs = columns.map(([column, type]) => ({ type, add: row[column] }));
  return { kind: ENUM_BATTLE_CHARACTER.MONSTER, id, attrs };
}
