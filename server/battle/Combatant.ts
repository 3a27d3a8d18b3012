import { Cfg } from '#config/tables/index';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { chance, happens } from '../chance';
import type { Fighter, Traits } from './Fighter';

/** The passive skills that count in a fight, by the kind in their rows. */
export enum PassiveKind {
  /** Gets up again once, with a share of its life. */
  Revive = 2,
  /** Begins with a shield worth a share of its life. */
  Shield = 101,
  /** Strikes harder with less than half of its life. */
  Rage = 102,
  /** Returns a share of every blow. */
  Thorns = 103,
  /** Is faster in the first round. */
  Haste = 104,
  /** Ignores a share of the other's armour. */
  Pierce = 105,
  /** Takes less harm with little life left. */
  Endure = 106,
}

const whole = 10_000;
/** Who always evaded or stunned would leave the other side nothing to do. All else works as often as promised. */
const mostLead: Partial<Record<BATTLE_ATTR, number>> = {
  [BATTLE_ATTR.EVASION]: 0.8,
  [BATTLE_ATTR.STUN]: 0.8,
};
/** How much the strength of blows varies. */
const spread = 0.1;
/** The share of its life at which a skill begins to work. */
const wakeBelow = [
  [PassiveKind.Rage, 0.5],
  [PassiveKind.Endure, 0.3],
] as const;

const shares: Partial<Record<BATTLE_ATTR, BATTLE_ATTR>> = {
  [BATTLE_ATTR.HP]: BATTLE_ATTR.HP_PER,
  [BATTLE_ATTR.ATTACK]: BATTLE_ATTR.ATTACK_PER,
  [BATTLE_ATTR.ARMOR]: BATTLE_ATTR.ARMOR_PER,
  [BATTLE_ATTR.SPEED]: BATTLE_ATTR.SPEED_PER,
};

export interface BattleSkill {
  id: number;
  /** What its description promises, 1 for 100%. */
  share: number;
}

/** A fighter in the middle of a fight. */
export class Combatant {
  readonly mostHp: number;
  hp: number;
  shield = 0;
  isStunned = false;
  /** The energy of each of its spirits. */
  readonly energy: number[];
  private readonly attrs = new Map<number, number>();
  private readonly skills = new Map<PassiveKind, BattleSkill>();
  /** Those of the skills that wait for little life and work by now. */
  private readonly awake = new Set<PassiveKind>();

  constructor(
    readonly fighter: Fighter,
    readonly position: number,
  ) {
    for (const { type, add } of fighter.attrs) this.attrs.set(type, (this.attrs.get(type) ?? 0) + add);
    this.mostHp = Math.max(1, Math.round(this.attr(BATTLE_ATTR.HP)));
    this.hp = this.mostHp;
    this.energy = (fighter.spirits ?? []).map(() => 0);
    for (const { id, level } of fighter.passives ?? []) this.learn(id, level);
  }

  private learn(id: number, level: number): void {
    const row = Cfg.CfgPassiveSkillData!.passive_cfg.find(
      ({ skill_id, skill_level }) => skill_id === id && skill_level === level,
    );
    const [, percent] = /([\d.]+)%\D*$/.exec(row?.skill_desc ?? '') ?? [];
    if (row !== undefined && percent !== undefined) {
      this.skills.set(row.att_type, { id, share: Number(percent) / 100 });
    }
  }

  get traits(): Traits {
    return this.fighter.traits ?? {};
  }

  get isAlive(): boolean {
    return this.hp > 0;
  }

  skill(kind: PassiveKind): BattleSkill | undefined {
    return this.skills.get(kind);
  }

  forget(kind: PassiveKind): void {
    this.skills.delete(kind);
  }

  /** An attribute with the percentages that raise it. */
  attr(type: BATTLE_ATTR): number {
    const share = shares[type];
    const raised = share === undefined ? 0 : (this.attrs.get(share) ?? 0);
    return (this.attrs.get(type) ?? 0) * (1 + raised / whole);
  }

  double(type: BATTLE_ATTR): void {
    this.attrs.set(type, 2 * (this.attrs.get(type) ?? 0));
  }

  speed(isFirstRound: boolean): number {
    return this.attr(BATTLE_ATTR.SPEED) * (1 + (isFirstRound ? this.shareOf(PassiveKind.Haste) : 0));
  }

  /** How far an attribute is above what another fighter holds against it, 1 for 100%. */
  lead(type: BATTLE_ATTR, other: Combatant, immunity: BATTLE_ATTR): number {
    return Math.min(mostLead[type] ?? 1, (this.attr(type) - other.attr(immunity)) / whole);
  }

  /** Whether something that it has a chance for succeeds against another fighter. */
  succeeds(odds: BATTLE_ATTR, other: Combatant, immunity: BATTLE_ATTR): boolean {
    return happens(this.lead(odds, other, immunity));
  }

  /** What a blow takes from another fighter, a little more or less each time. */
  strengthAgainst(other: Combatant): number {
    const { force = 0, rage: fury = 0 } = this.traits;
    const rage = this.awake.has(PassiveKind.Rage) ? this.shareOf(PassiveKind.Rage) : 0;
    const raised = (1 + rage) * (1 + force) * (this.hp < this.mostHp / 2 ? 1 + fury : 1);
    const endurance = other.awake.has(PassiveKind.Endure) ? other.shareOf(PassiveKind.Endure) : 0;
    const taken = (1 - endurance) * (1 - (other.traits.guard ?? 0));
    const attack = Math.max(1, this.attr(BATTLE_ATTR.ATTACK) * raised);
    const armour = Math.max(0, other.attr(BATTLE_ATTR.ARMOR) * (1 - this.shareOf(PassiveKind.Pierce)));
    const luck = 1 - spread + 2 * spread * chance.next();
    return (attack ** 2 / (attack + armour)) * taken * luck;
  }

  /** The skills that begin to work now that so little life is left. */
  wake(): PassiveKind[] {
    const woken = wakeBelow.filter(
      ([kind, life]) => this.skills.has(kind) && !this.awake.has(kind) && this.hp <= this.mostHp * life,
    );
    for (const [kind] of woken) this.awake.add(kind);
    return woken.map(([kind]) => kind);
  }

  private shareOf(kind: PassiveKind): number {
    return this.skills.get(kind)?.share ?? 0;
  }
}
