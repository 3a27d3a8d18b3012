import type { PassiveSkillRow, SkillEffectRow } from '#config/tables/skills';
import { BATTLE_STATE_DATA } from '#framework/enums/BATTLE_STATE_DATA';
import { getOrMake } from '#framework/getOrMake';
import type { Pooled } from '#framework/ObjectPool';
import type { SceneObjVoFightSpine } from '../bodies/SceneObjVoSpine';
import { type ENUM_BATTLE_EVENT, ENUM_BATTLE_EVENT_ATTACK } from './BattleEvents';

/** The numbers of a report's line; those that the line lacks are not numbers. */
export type LineNumbers = readonly [
  type: ENUM_BATTLE_EVENT,
  p1: number,
  p2: number,
  p3: number,
  p4: number,
  p5: number,
];

/** One line of a battle report. */
export class BattleEventData implements Pooled<[numbers: LineNumbers]> {
  type!: ENUM_BATTLE_EVENT;
  /** Mostly the position of a fighter. */
  p1!: number;
  p2!: number;
  p3!: number;
  p4!: number;
  p5!: number;
  /** The fighter that it is about, if it is about one. */
  vo: SceneObjVoFightSpine | undefined;
  event_attack = ENUM_BATTLE_EVENT_ATTACK.NORMAL;
  /** Already shown. */
  isOn = false;

  constructor(numbers: LineNumbers) {
    this.reInit(numbers);
  }

  reInit(numbers: LineNumbers): void {
    [this.type, this.p1, this.p2, this.p3, this.p4, this.p5] = numbers;
  }

  onPoolReset(): void {
    this.vo = undefined;
    this.event_attack = ENUM_BATTLE_EVENT_ATTACK.NORMAL;
    this.isOn = false;
  }
}

/** Positions 0 to 2 are the left side, 3 to 5 the right one. */
export const isLeft = (position: number) => position < BATTLE_STATE_DATA.SIDEROLE;

/** Whether two positions are on the same side. */
export const isSameSide = (a: number, b: number): boolean => isLeft(a) === isLeft(b);

/** Something that happens in a round, with the lines that tell what it does. */
export class BattleAttackerEventData extends BattleEventData {
  /** The attached lines by type, each list in the report's order. */
  readonly even_data = new Map<ENUM_BATTLE_EVENT, BattleEventData[]>();
  /** The fighter that the event is aimed at, never its own. */
  target: SceneObjVoFightSpine | undefined;
  /** The fighters of the other side that it touches. */
  readonly target_index = new Set<SceneObjVoFightSpine>();
  /** Those of its own side, without its own fighter. */
  readonly target_index_my = new Set<SceneObjVoFightSpine>();
  /** Seconds to wait after the event. */
  dealyTime = 0;
  skill_effect: SkillEffectRow | undefined;
  skill_passive: PassiveSkillRow | undefined;

  AddBattleEvent(line: BattleEventData): void {
    getOrMake(this.even_data, line.type, () => []).push(line);
    if (this.vo === undefined || line.vo === undefined || line.vo === this.vo) return;
    const isOwnSide = isSameSide(line.vo.index, this.vo.index);
    (isOwnSide ? this.target_index_my : this.target_index).add(line.vo);
  }

  /** The first fighter that the event touches is its target. */
  aimAt(vo: SceneObjVoFightSpine | undefined): void {
    if (vo !== this.vo) this.target ??= vo;
  }

  /** The attached lines of a type. */
  lines(type: ENUM_BATTLE_EVENT): readonly BattleEventData[] {
    return this.even_data.get(type) ?? [];
  }

  /** The attached lines of a type that were not shown yet; they count as shown from now on. */
  takeLines(type: ENUM_BATTLE_EVENT): BattleEventData[] {
    const fresh = this.lines(type).filter(({ isOn }) => !isOn);
    for (const line of fresh) line.isOn = true;
    return fresh;
  }

  override onPoolReset(): void {
    super.onPoolReset();
    this.even_data.clear();
    this.target = undefined;
    this.target_index.clear();
    this.target_index_my.clear();
    this.dealyTime = 0;
    this.skill_effect = undefined;
    this.skill_passive = undefined;
  }
}
