/*
 * Turns a report's text into rounds, events, fighters and rewards. Each line is checked by read
 * and passed to take, which chooses the handling by type. Some lines make an event the acting one,
 * and the effect lines after them are attached to it, so the order of the text decides what
 * belongs to what. Fighter lines must therefore precede lines about those fighters. Rewards are
 * summed on the way and written after the last line.
 */
import { Cfg } from '#config/tables/index';
import { CfgItem } from '#game/bag/CfgItem';
import type { SceneObjVoFightSpine } from '../bodies/SceneObjVoSpine';
import { BattleAttackerEventData, BattleEventData, isSameSide, type LineNumbers } from './BattleEventData';
import { ENUM_BATTLE_EVENT_ATTACK, ENUM_BATTLE_EVENT as Line } from './BattleEvents';
import type { BattleEventRoundData, BattleReportData } from './BattleReportData';
import { createFighter, dress, dressPet, ride } from './createFighter';
import { SceneObjShiVo } from './SceneObjShiVo';

/** What is read of each type of line. */
const rules: Partial<Record<Line, { needs: number; isAboutFighter?: boolean }>> = {
  [Line.ROUND_BEGIN]: { needs: 1 },
  [Line.CHARACTER_INFO]: { needs: 3 },
  [Line.SKILL]: { needs: 1, isAboutFighter: true },
  [Line.PASSIVE]: { needs: 3, isAboutFighter: true },
  [Line.INJURED]: { needs: 4, isAboutFighter: true },
  [Line.ADD_SHIELD]: { needs: 1, isAboutFighter: true },
  [Line.HP_CHANGE]: { needs: 4, isAboutFighter: true },
  [Line.ROUND_END]: { needs: 0 },
  [Line.FIGHT_OVER]: { needs: 1 },
  [Line.REWARD]: { needs: 2 },
  [Line.ADD_BUFF]: { needs: 4, isAboutFighter: true },
  [Line.IMMUNE_DAMAGE]: { needs: 2, isAboutFighter: true },
  [Line.ROLE_APPEARANCE_1]: { needs: 5, isAboutFighter: true },
  [Line.ROLE_APPEARANCE_2]: { needs: 3, isAboutFighter: true },
  [Line.EVENT_ATTACK]: { needs: 2, isAboutFighter: true },
  [Line.EVENT_PET_CLOTH]: { needs: 2, isAboutFighter: true },
  [Line.EVENT_PASSIVE_EFFECT]: { needs: 3, isAboutFighter: true },
  [Line.EVENT_SHI_INFO]: { needs: 4 },
  [Line.EVENT_SHI_SKILL]: { needs: 3 },
};

/** The kinds of passive skills that revive. */
const reviving: ReadonlySet<number> = new Set([2, 58, 91]);
/** Seconds to look at a passive skill that changes somebody's life. */
const pauseAfterPassive = 0.5;
/**
 * Stands in p3 of a passive line; any other value there ends the skill.
 */
const passiveBegins = 1;
/**
 * Stands in p2 of an attack line; with any other value no event is added.
 */
const attackIsOver = 0;
/**
 * The end record is made together with the beginning, before its own line is read, so its numbers
 * are fixed here. Sharing the tuple is harmless, as reInit copies the numbers into fields.
 */
const roundEnd: LineNumbers = [Line.ROUND_END, 0, 0, 0, 0, 0];

/** Fills a report's record from its text. A line that makes no sense changes nothing. */
export function parseReport(report: BattleReportData, text: string): void {
  const parser = new ReportParser(report);
  // A carriage return may remain at the end of a line; Number ignores white space around digits.
  for (const line of text.split('\n')) parser.read(line);
  // Must come last, since it needs the sums of all reward lines, and just once, since it appends
  // to the list.
  parser.setReward();
}

class ReportParser {
  /** What happens now: the lines that tell its effects are attached to it. */
  private acting: BattleAttackerEventData | undefined;
  /** What a passive skill has interrupted. */
  private saved: BattleAttackerEventData | undefined;
  /**
   * Unset until the first round line; events made before that are in no round's list.
   */
  private round: BattleEventRoundData | undefined;
  /** Blows since an attacker last went home. */
  private skills = 0;
  /**
   * Amounts summed up by item id.
   */
  private readonly rewards = new Map<number, number>();

  constructor(private readonly report: BattleReportData) {}

  read(text: string): void {
    // An empty piece becomes 0, so a double blank puts in a zero: `5 3  1 0` gives 3, 0, 1, 0. An
    // empty line gives type 0, which has no rule.
    const [type = 0, ...values] = text.split(' ').map(Number);
    const rule = rules[type as Line];
    if (rule === undefined || values.length < rule.needs) return;
    if (values.slice(0, rule.needs).some(Number.isNaN)) return;
    // Numbers beyond the needed ones may be absent and then count as 0.
    const [p1 = 0, p2 = 0, p3 = 0, p4 = 0, p5 = 0] = values;
    const fighters = this.report.data_obj_vo;
    if (rule.isAboutFighter && !fighters.has(p1)) return;
    // The fourth number is who caused the injury. hurt reads that fighter's result without a
    // check, so the line must stop here if there is none.
    if (type === Line.INJURED && !fighters.has(p4)) return;
    this.take([type, p1, p2, p3, p4, p5], fighters.get(p1));
  }

  private take(line: LineNumbers, vo: SceneObjVoFightSpine | undefined): void {
    // Runs for every accepted line, before its type is handled. With nothing acting, even a
    // fighter or reward line opens an event, which is then in no round.
    const acting = this.acting ?? this.openFor(line);
    const [type, p1, p2, p3, p4, p5] = line;
    switch (type) {
      case Line.ROUND_BEGIN:
        this.beginRound(line);
        break;
      case Line.CHARACTER_INFO:
        this.addFighter(p1, p2, p3);
        break;
      case Line.SKILL:
        this.strike(line, vo, acting);
        break;
      case Line.PASSIVE:
        // An ending skill hands the lines back to the event it interrupted and empties saved.
        if (p3 === passiveBegins) this.beginPassive(line, vo, acting);
        else [this.acting, this.saved] = [this.saved, undefined];
        break;
      case Line.INJURED:
        this.hurt(line, vo, acting);
        break;
      case Line.HP_CHANGE:
        // Must run before affect, which may set the target. A skill that already has a target, for
        // instance from a buff, gets no wait.
        if (acting.type === Line.PASSIVE && acting.target === undefined) acting.dealyTime = pauseAfterPassive;
        this.affect(line, vo, acting);
        break;
      case Line.ADD_BUFF:
        this.affect(line, vo, acting);
        break;
      case Line.ADD_SHIELD:
        this.attach(line, vo, acting);
        break;
      case Line.IMMUNE_DAMAGE:
        this.attach(line, vo, acting);
        // Attaching alone sets no target; here the event is aimed when p2 is 0 or less.
        if (p2 <= 0) acting.aimAt(vo);
        break;
      case Line.ROUND_END:
        // Later lines, such as injuries or the outcome, are attached to the round's end until
        // something else acts.
        this.acting = this.round?.data_event_end;
        break;
      case Line.FIGHT_OVER:
        // The first number is no position here, though take has looked up a fighter by it, so none
        // is passed on.
        this.attach(line, undefined, acting);
        this.report.data_end = acting;
        break;
      case Line.REWARD:
        this.rewards.set(p1, (this.rewards.get(p1) ?? 0) + p2);
        break;
      case Line.ROLE_APPEARANCE_1:
        if (vo) dress(vo, { surfaceWeapon: p2, surfaceShield: p3, surfaceBody: p4, surfaceHead: p5 });
        break;
      case Line.ROLE_APPEARANCE_2:
        if (vo) ride(vo, p2, p3);
        break;
      case Line.EVENT_ATTACK:
        if (p2 === attackIsOver) this.endAttack(line, vo);
        break;
      case Line.EVENT_PET_CLOTH:
        if (vo) dressPet(vo, p2);
        break;
      case Line.EVENT_PASSIVE_EFFECT:
        // acting stays as it is, so the lines that follow still belong to the event before this
        // one.
        this.addEvent(line, vo);
        break;
      case Line.EVENT_SHI_INFO:
        this.addSpirit(p1, p2, p3);
        // Each such line is played, even when addSpirit already knows the spirit.
        this.addEvent(line, vo);
        break;
      case Line.EVENT_SHI_SKILL:
        this.cast(line, vo);
        break;
    }
  }

  // ---- what happens

  /** Takes a place in the present round; before the first one nothing is played. */
  private addEvent(line: LineNumbers, vo: SceneObjVoFightSpine | undefined): BattleAttackerEventData {
    const event = this.report.newRecord(BattleAttackerEventData, line, vo);
    this.round?.data_event.push(event);
    return event;
  }

  /**
   * Opens an event for a line that comes while nothing happens. It is not played, with what is attached to it,
   * unless it is a buff, which needs nobody who casts it.
   */
  private openFor(line: LineNumbers): BattleAttackerEventData {
    const [type] = line;
    // The same buff line is attached afterwards by take, so the event carries its own line too.
    // Further buffs join it: two in a row give one event with two lines.
    if (type === Line.ADD_BUFF) this.acting = this.addEvent(line, undefined);
    else this.acting = this.report.newRecord(BattleAttackerEventData, line);
    return this.acting;
  }

  private beginRound(line: LineNumbers): void {
    const [, index] = line;
    const data_event_begin = this.report.newRecord(BattleAttackerEventData, line);
    const data_event_end = this.report.newRecord(BattleAttackerEventData, roundEnd);
    this.round = { index, data_event_begin, data_event: [], data_event_end };
    this.report.data_round.set(index, this.round);
    this.report.total_round++;
    // Effects before the first blow of the round belong to its beginning.
    this.acting = data_event_begin;
  }

  private strike(line: LineNumbers, vo: SceneObjVoFightSpine | undefined, last: BattleEventData): void {
    const event = this.addEvent(line, vo);
    this.skills++;
    if (this.skills > 1) {
      const { FANJI, LIANJI } = ENUM_BATTLE_EVENT_ATTACK;
      // last is the event that acted until now: the same attacker again makes a combo, another one
      // a counter-attack. The first blow after a reset skips this and stays normal.
      event.event_attack = event.p1 === last.p1 ? LIANJI : FANJI;
    }
    this.acting = event;
  }

  private endAttack(line: LineNumbers, vo: SceneObjVoFightSpine | undefined): void {
    this.addEvent(line, vo);
    this.skills = 0;
    // Leaves nothing acting, so a following buff opens an event of its own, and other effects go
    // to one that is not played.
    this.acting = undefined;
  }

  /** A skill that the tables lack stays out of sight; what it does then belongs to what it interrupts. */
  private beginPassive(
    line: LineNumbers,
    vo: SceneObjVoFightSpine | undefined,
    interrupted: BattleAttackerEventData,
  ): void {
    const [, , skillId] = line;
    // Has to happen before the row is looked up. For an unknown skill acting does not change, and
    // the end line then puts the same event back; without this it would leave nothing acting.
    this.saved = interrupted;
    const table = Cfg.CfgPassiveSkillData;
    // If several rows share the id, the last one counts.
    const row = table?.passive_cfg.findLast(({ skill_id }) => skill_id === skillId);
    if (row === undefined) return;
    const event = this.addEvent(line, vo);
    // With the type changed, life changes and buffs no longer aim the event, and life changes give
    // it no wait.
    if (reviving.has(row.att_type)) event.type = Line.EVENT_ALIVE;
    event.skill_passive = row;
    event.skill_effect = table?.special_effects[skillId];
    this.acting = event;
  }

  private cast(line: LineNumbers, vo: SceneObjVoFightSpine | undefined): void {
    const [, , skillId] = line;
    const event = this.addEvent(line, vo);
    event.skill_effect = Cfg.CfgActiveSkillData?.scroll_skill_tx[skillId];
    this.acting = event;
  }

  private addSpirit(position: number, skillId: number, energy: number): void {
    const spirits = this.report.data_shi;
    const key = SceneObjShiVo.keyOf(position, skillId);
    // The first line for a position and skill wins; later ones do not alter the energy.
    if (!spirits.has(key)) spirits.set(key, new SceneObjShiVo(skillId, position, energy));
  }

  // ---- what it does

  private attach(
    line: LineNumbers,
    vo: SceneObjVoFightSpine | undefined,
    acting: BattleAttackerEventData,
  ): BattleEventData {
    // The record joins the event's list for its type, and its fighter may be added to those whom
    // the event touches.
    const record = this.report.newRecord(BattleEventData, line, vo);
    acting.AddBattleEvent(record);
    return record;
  }

  /** Attaches a line that also shows at whom a passive skill is aimed. */
  private affect(
    line: LineNumbers,
    vo: SceneObjVoFightSpine | undefined,
    acting: BattleAttackerEventData,
  ): void {
    // aimAt keeps the first fighter and ignores the event's own, so the order of the lines
    // matters.
    if (acting.type === Line.PASSIVE) acting.aimAt(vo);
    this.attach(line, vo, acting);
  }

  private hurt(
    line: LineNumbers,
    vo: SceneObjVoFightSpine | undefined,
    acting: BattleAttackerEventData,
  ): void {
    const [, position, change, , source] = line;
    this.attach(line, vo, acting).event_attack = acting.event_attack;
    // Healing within the attacker's side is not taken for an aim; a loss, a zero or any change on
    // the other side is.
    if (change <= 0 || !isSameSide(position, acting.p1)) acting.aimAt(vo);
    const caused = this.report.data_result.get(source)!;
    // Subtracting a negative change raises the sum: `5 3 -10 0 0` adds 10 to the damage of fighter
    // 0. Gains and zeros go to hps.
    if (change < 0) caused.damage -= change;
    else caused.hps += change;
  }

  // ---- fighters and rewards

  private addFighter(position: number, kind: number, id: number): void {
    const { data_obj_vo, data_result } = this.report;
    // A second line for a taken position is ignored, so the first fighter stays.
    if (data_obj_vo.has(position)) return;
    const vo = createFighter(position, kind, id);
    if (vo === undefined) return;
    data_obj_vo.set(position, vo);
    // Set together with the fighter, so each position in data_obj_vo has a result for hurt to add
    // to.
    data_result.set(position, { damage: 0, hps: 0 });
  }

  /** The report's own rewards, summed up, or else those of its message. */
  setReward(): void {
    const { data_reward, proto_report } = this.report;
    const own = [...this.rewards].sort(([a], [b]) => a - b);
    const told = proto_report.rewardList.map(({ itemId, itemNum }) => [itemId, Number(itemNum)] as const);
    // The two sources are never mixed: a single reward line in the text is enough to leave out the
    // message's list.
    for (const [id, num] of own.length > 0 ? own : told) data_reward.push(new CfgItem(id, num));
  }
}
