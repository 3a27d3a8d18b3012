/*
 * Simulates a whole fight while the object is being constructed; afterwards the result is read
 * from its fields and getters. Rounds run until a side is down or the limit is reached. A turn
 * goes from act through strike to hurt, and react follows when the blow is written down. State
 * changes and report lines come from the same steps, so the order of calls is also the order of
 * the report, and moving a call changes what the player sees.
 */
import { Cfg } from '#config/tables/index';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { ENUM_BATTLE_CHARACTER } from '#game/battle/bodies/SceneObjVoSpine';
import {
  ENUM_BATTLE_BUFF,
  ENUM_BATTLE_END,
  ENUM_BATTLE_EVENT as Line,
} from '#game/battle/report/BattleEvents';
import { happens } from '../chance';
import { Combatant, PassiveKind } from './Combatant';
import type { Fighter } from './Fighter';

const mostRounds = 20;
const numbersPerLine = 6;
/**
 * Positions 0 to 2 belong to the left side, so it must not hold more than three fighters:
 * enemiesOf would count a fourth as one of the right.
 */
const firstOnTheRight = 3;
const criticalFactor = 2;
const energyPerRound = 25;
/** The share of its master's life that a pet gives back. */
const careShare = 0.05;
const on = 1;
const off = 0;

/** Works a fight out and writes down what happens, one event a line. */
export class Battle {
  readonly outcome: ENUM_BATTLE_END;
  rounds = 0;
  /** What the left side has done to the right one. */
  damage = 0;
  private readonly lines: string[] = [];
  private readonly left: readonly Combatant[];
  private readonly right: readonly Combatant[];

  constructor(left: readonly Fighter[], right: readonly Fighter[]) {
    this.left = left.map((fighter, index) => new Combatant(fighter, index));
    this.right = right.map((fighter, index) => new Combatant(fighter, firstOnTheRight + index));
    for (const one of this.all) this.introduce(one);
    // An empty side counts as beaten, so the loop is then skipped and rounds stays 0.
    while (this.rounds < mostRounds && this.left.some(isAlive) && this.right.some(isAlive)) this.playRound();
    this.outcome = this.judge();
    this.write(Line.FIGHT_OVER, this.outcome);
  }

  get text(): string {
    return `${this.lines.join('\n')}\n`;
  }

  /** The share of its life that the left side's first fighter has left. */
  get life(): number {
    const [hero] = this.left;
    return hero === undefined ? 0 : hero.hp / hero.mostHp;
  }

  private judge(): ENUM_BATTLE_END {
    // The right side is looked at first: when thorns bring down both last fighters in one blow,
    // the left side wins.
    if (!this.right.some(isAlive)) return ENUM_BATTLE_END.WIN;
    return this.left.some(isAlive) ? ENUM_BATTLE_END.OVERTIME : ENUM_BATTLE_END.LOSE;
  }

  private get all(): Combatant[] {
    // A new array each time, so playRound can sort it without changing the order of the sides,
    // which decides who is attacked first.
    return [...this.left, ...this.right];
  }

  private enemiesOf(one: Combatant): readonly Combatant[] {
    return one.position < firstOnTheRight ? this.right : this.left;
  }

  // ---- the report

  private write(...numbers: number[]): void {
    while (numbers.length < numbersPerLine) numbers.push(0);
    this.lines.push(numbers.join(' '));
  }

  private introduce({ position, fighter }: Combatant): void {
    const { kind, id, appearance, petCloth } = fighter;
    this.write(Line.CHARACTER_INFO, position, kind, id);
    if (kind === ENUM_BATTLE_CHARACTER.ROLE && appearance) {
      const { surfaceWeapon, surfaceShield, surfaceBody, surfaceHead } = appearance;
      this.write(Line.ROLE_APPEARANCE_1, position, surfaceWeapon, surfaceShield, surfaceBody, surfaceHead);
      this.write(Line.ROLE_APPEARANCE_2, position, appearance.surfaceMount, appearance.surfaceAngel);
    }
    if (petCloth) this.write(Line.EVENT_PET_CLOTH, position, petCloth);
  }

  private writeHp({ position, hp, mostHp, shield }: Combatant): void {
    this.write(Line.HP_CHANGE, position, hp, mostHp, shield);
  }

  /** Shows that a passive skill works, with what it does. */
  private passive(owner: Combatant, kind: PassiveKind, work: (share: number) => void): void {
    // For an owner without the skill, nothing is written and the work is not run.
    const skill = owner.skill(kind);
    if (skill === undefined) return;
    this.write(Line.PASSIVE, owner.position, skill.id, on);
    work(skill.share);
    this.write(Line.PASSIVE, owner.position, skill.id, off);
  }

  // ---- a round

  private playRound(): void {
    this.rounds++;
    this.write(Line.ROUND_BEGIN, this.rounds);
    if (this.rounds === 1) this.begin();
    for (const one of this.all.filter(isAlive)) this.refresh(one);
    const isFirst = this.rounds === 1;
    // Sorted once a round, fastest first; equals keep their order, left before right. With a Haste
    // share of 0.3, a speed of 100 counts as 130 in round 1.
    for (const one of this.all.sort((a, b) => b.speed(isFirst) - a.speed(isFirst))) {
      // Asked again before each turn, since earlier turns may have killed this fighter or its last
      // enemy.
      if (one.isAlive && this.enemiesOf(one).some(isAlive)) this.act(one);
    }
    this.write(Line.ROUND_END);
  }

  private begin(): void {
    for (const one of this.all) {
      this.writeHp(one);
      for (const { skillId } of one.fighter.spirits ?? []) {
        this.write(Line.EVENT_SHI_INFO, one.position, skillId);
      }
    }
    for (const one of this.all) {
      // A line about its life gives the player the time to read the skill's name.
      this.passive(one, PassiveKind.Haste, () => {
        // This just shows the change; the extra speed itself comes from Combatant.speed.
        this.raise(one, BATTLE_ATTR.SPEED);
        this.writeHp(one);
      });
      this.passive(one, PassiveKind.Pierce, () => this.writeHp(one));
      this.passive(one, PassiveKind.Shield, (share) => {
        one.shield = Math.round(one.mostHp * share);
        this.write(Line.ADD_SHIELD, one.position);
        this.writeHp(one);
      });
    }
  }

  /** What a round brings a fighter before anybody acts. */
  private refresh(one: Combatant): void {
    const { recovery = 0, care = 0, calmRounds } = one.traits;
    this.heal(one, one.mostHp * recovery);
    const [master] = one.position < firstOnTheRight ? this.left : this.right;
    // The first fighter of the side is healed, and the report names this one as the healer. A dead
    // master must be left out, because heal would bring it back.
    if (care > 0 && master?.isAlive && happens(care)) this.heal(master, master.mostHp * careShare, one);
    // With calmRounds at 5 this holds once, as round 6 begins. Without the trait it never holds.
    if (this.rounds - 1 === calmRounds) {
      one.double(BATTLE_ATTR.ATTACK);
      this.raise(one, BATTLE_ATTR.ATTACK);
    }
  }

  private isIdle({ traits }: Combatant): boolean {
    return this.rounds <= (traits.idleRounds ?? 0);
  }

  private raise({ position }: Combatant, attr: BATTLE_ATTR): void {
    this.write(Line.ADD_BUFF, position, ENUM_BATTLE_BUFF.BUFF_TYPE_CHANGE_ATTR, attr, on);
  }

  private act(one: Combatant): void {
    // An idle fighter calls no spirits and keeps a stun, which then costs it its first active
    // turn.
    if (this.isIdle(one)) return;
    // Comes before the stun is looked at, so a stunned fighter's spirits still gather energy and
    // strike.
    this.callSpirits(one);
    if (one.isStunned) {
      one.isStunned = false;
      this.write(Line.ADD_BUFF, one.position, ENUM_BATTLE_BUFF.BUFF_TYPE_STUN, 0, off);
      return;
    }
    // Chosen after the spirits, which may have killed the foremost enemy or all of them.
    const target = this.enemiesOf(one).find(isAlive);
    if (target === undefined) return;
    const { COMBO, COMBO_IMMUNITY, COUNTER, COUNTER_IMMUNITY } = BATTLE_ATTR;
    this.strike(one, target);
    if (one.isAlive && target.isAlive && one.succeeds(COMBO, target, COMBO_IMMUNITY))
      this.strike(one, target);
    // Looked at after both blows, as either may have killed or stunned the target. The counter is
    // a plain strike, so it is not countered in turn.
    const canCounter = one.isAlive && target.isAlive && !target.isStunned && !this.isIdle(target);
    if (canCounter && target.succeeds(COUNTER, one, COUNTER_IMMUNITY)) this.strike(target, one);
    this.write(Line.EVENT_ATTACK, one.position);
  }

  // ---- blows

  private strike(by: Combatant, at: Combatant): void {
    const { EVASION, EVASION_IMMUNITY, CRITICAL, CRITICAL_IMMUNITY, STUN, STUN_IMMUNITY } = BATTLE_ATTR;
    this.write(Line.SKILL, by.position);
    // An evaded blow ends here, without stun, thorns or waking skills.
    if (at.succeeds(EVASION, by, EVASION_IMMUNITY)) {
      this.write(Line.INJURED, at.position, 0, off, by.position);
      return;
    }
    const isCritical = by.succeeds(CRITICAL, at, CRITICAL_IMMUNITY);
    // Attack 300 against armour 100 gives 300² / 400 = 225 before other traits and the spread of a
    // tenth; a critical blow makes it 450.
    const harm = this.hurt(by, at, by.strengthAgainst(at) * (isCritical ? criticalFactor : 1), isCritical);
    // Must come before the thorns: they can kill the striker, and healing it afterwards would
    // revive it.
    this.drink(by, at, harm);
    if (at.isAlive && !at.isStunned && by.succeeds(STUN, at, STUN_IMMUNITY)) {
      at.isStunned = true;
      this.write(Line.ADD_BUFF, at.position, ENUM_BATTLE_BUFF.BUFF_TYPE_STUN, 0, on);
    }
    // Works even if the blow was deadly. It goes through hurt, not strike, so thorns don't answer
    // thorns.
    this.passive(at, PassiveKind.Thorns, (share) => this.hurt(at, by, harm * share));
    for (const one of [at, by]) this.react(one);
  }

  /** Takes life, from the shield first, and answers how much. */
  private hurt(by: Combatant, at: Combatant, strength: number, isCritical = false): number {
    const harm = Math.max(1, Math.round(strength));
    // Harm 120 against a shield of 50 and 60 life: the shield takes 50, life falls to 0, and the
    // full 120 is returned and counted as damage.
    const held = Math.min(at.shield, harm);
    at.shield -= held;
    at.hp = Math.max(0, at.hp - (harm - held));
    if (this.right.includes(at)) this.damage += harm;
    this.write(Line.INJURED, at.position, -harm, isCritical ? on : off, by.position);
    this.writeHp(at);
    return harm;
  }

  private drink(by: Combatant, at: Combatant, harm: number): void {
    const { VAMPIRIC, VAMPIRIC_IMMUNITY } = BATTLE_ATTR;
    this.heal(by, harm * by.lead(VAMPIRIC, at, VAMPIRIC_IMMUNITY));
  }

  private heal(one: Combatant, amount: number, by = one): void {
    // Missing 30 life, a heal of 50 gives 30. Full life, or a negative amount from a vampiric lead
    // below zero, gives nothing and writes no line.
    const gain = Math.min(one.mostHp - one.hp, Math.round(amount));
    if (gain <= 0) return;
    one.hp += gain;
    this.write(Line.INJURED, one.position, gain, off, by.position);
    this.writeHp(one);
  }

  /** The skills that wait for a bad moment. A report can't tell of one inside another, so they come after the blow. */
  private react(one: Combatant): void {
    if (!one.isAlive) {
      this.passive(one, PassiveKind.Revive, (share) => {
        one.hp = Math.max(1, Math.round(one.mostHp * share));
        one.isStunned = false;
        this.writeHp(one);
      });
      // Forgotten after its use, since passive has to find the skill first; a second death is
      // final.
      one.forget(PassiveKind.Revive);
      return;
    }
    for (const kind of one.wake()) {
      const attr = kind === PassiveKind.Rage ? BATTLE_ATTR.ATTACK : BATTLE_ATTR.ARMOR;
      this.passive(one, kind, () => this.raise(one, attr));
    }
  }

  // ---- spirits

  private callSpirits(one: Combatant): void {
    for (const [index, { skillId, strength }] of (one.fighter.spirits ?? []).entries()) {
      // A skill without a row needs no energy and strikes on each turn.
      const need = Cfg.CfgActiveSkillData!.scroll_skill.find(({ seq }) => seq === skillId)?.energy ?? 0;
      one.energy[index]! += energyPerRound;
      const enemies = this.enemiesOf(one).filter(isAlive);
      if (one.energy[index]! >= need && enemies.length > 0) {
        // Surplus is lost: a need of 60 is met at 75, and gathering starts from 0 again.
        one.energy[index] = 0;
        this.write(Line.EVENT_SHI_SKILL, one.position, skillId, on);
        for (const enemy of enemies) this.hurt(one, enemy, (one.strengthAgainst(enemy) * strength) / 100);
        // Waits until everybody is hurt, so the harm of one spirit stays together in the report.
        for (const enemy of enemies) this.react(enemy);
      }
      this.write(Line.EVENT_SHI_INFO, one.position, skillId, one.energy[index]!);
    }
  }
}

const isAlive = (one: Combatant) => one.isAlive;
