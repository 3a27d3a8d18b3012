/*
 * Turns the result lines of a report event into what is seen on the fighters. `showEffects` takes
 * the lines kind by kind; the helpers play animations and effects, write hit points and shield
 * into the fighter's `vo`, and add entries to the lists of `BattleBeh`, about which the window is
 * told at the end.
 */
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { ResPath } from '#ui/ResPath';
import { SPINE_ANI_STATE } from '../bodies/ObjSpineConfig';
import type { SceneObjVoFightSpine } from '../bodies/SceneObjVoSpine';
import type { BattleAttackerEventData, BattleEventData } from '../report/BattleEventData';
import { ENUM_BATTLE_BUFF, ENUM_BATTLE_EVENT, ENUM_BATTLE_EVENT_ATTACK } from '../report/BattleEvents';
import { BattleBeh } from './BattleBeh';
import { playAtCenter } from './SkillEffects';

const hitEffect = '4164025';
const spiritHitEffect = '4019003';
const shieldEffect = '4019001';
const stunEffect = '4164017';
/** How far a dodge goes back. */
const dodge = -50;

/**
 * The `p4` of a buff line that puts the buff on. Another value ends the stun effect and shows
 * nothing for the other kinds.
 */
const isPutOn = 1;
const foxHitIcon = '49';

/** The icon of an attribute's increase; that of its decrease has the next number. */
const BATTLE_BUFF_CHANGE_ATTR: Partial<Record<BATTLE_ATTR, number>> = {
  [BATTLE_ATTR.HP]: 1,
  [BATTLE_ATTR.ATTACK]: 3,
  [BATTLE_ATTR.ARMOR]: 5,
  [BATTLE_ATTR.SPEED]: 7,
  [BATTLE_ATTR.VAMPIRIC]: 9,
  [BATTLE_ATTR.COUNTER]: 11,
  [BATTLE_ATTR.COMBO]: 13,
  [BATTLE_ATTR.EVASION]: 15,
  [BATTLE_ATTR.CRITICAL]: 17,
  [BATTLE_ATTR.STUN]: 19,
  [BATTLE_ATTR.VAMPIRIC_IMMUNITY]: 21,
  [BATTLE_ATTR.COUNTER_IMMUNITY]: 23,
  [BATTLE_ATTR.COMBO_IMMUNITY]: 25,
  [BATTLE_ATTR.EVASION_IMMUNITY]: 27,
  [BATTLE_ATTR.CRITICAL_IMMUNITY]: 29,
  [BATTLE_ATTR.STUN_IMMUNITY]: 31,
};

/** Shows everything that an event does to the fighters, each line once. */
export function showEffects(event: BattleAttackerEventData): void {
  // Injuries go before hit points: `showInjury` asks `isDeath`, which `showHp` sets, so after a
  // deadly blow the hit would otherwise be left out.
  for (const line of event.takeLines(ENUM_BATTLE_EVENT.INJURED)) showInjury(event, line);
  for (const line of event.takeLines(ENUM_BATTLE_EVENT.HP_CHANGE)) showHp(line);
  for (const line of event.takeLines(ENUM_BATTLE_EVENT.ADD_BUFF)) showBuff(event, line);
  BattleBeh.Inst().tellLists();
}

function showInjury(event: BattleAttackerEventData, line: BattleEventData): void {
  const { vo, p2: change } = line;
  const victim = vo?.node;
  // A fighter that hurts itself shows neither effect nor hit, yet its line still reaches
  // `hp_list`. A change of 0 is a dodge, and a positive one is just listed.
  if (change < 0 && vo !== undefined && vo !== event.vo) {
    if (event.type === ENUM_BATTLE_EVENT.EVENT_SHI_SKILL) playAtCenter(vo, spiritHitEffect);
    else event.vo?.node?.playEffect(hitEffect, victim?.center ?? undefined);
    if (!vo.drawer.isDeath) victim?.playOnce(SPINE_ANI_STATE.HIT);
  } else if (change === 0) {
    victim?.moveToSelf(dodge, undefined, undefined, () => victim.moveToSelf(0));
  }
  BattleBeh.Inst().data.hp_list.push(line);
}

function showHp({ vo, p2: hp, p3: most, p4: shield }: BattleEventData): void {
  if (vo === undefined) return;
  const { drawer, node } = vo;
  // Compared before the new value is stored, so the effect stops at the change from, say, 30 to 0.
  if (vo.shield !== 0 && shield === 0) node?.stopEffect(shieldEffect);
  vo.hp_max = most;
  vo.hp = hp;
  vo.shield = shield;
  // Read before `isDeath` is overwritten: a second line with 0 hit points does not play the death
  // again.
  const isFalling = hp <= 0 && !drawer.isDeath;
  drawer.isDeath = hp <= 0;
  if (!isFalling) return;
  node?.playOnce(SPINE_ANI_STATE.DIE);
  node?.stopAllEffect();
  node?.setIndex(vo.index_show);
}

function showBuff(event: BattleAttackerEventData, line: BattleEventData): void {
  const { vo, p2: buff, p3: attr, p4 } = line;
  if (vo === undefined) return;
  const isOn = p4 === isPutOn;
  const icons = BattleBeh.Inst().data.passive_list[vo.index]!;
  if (buff === ENUM_BATTLE_BUFF.BUFF_TYPE_STUN) {
    if (isOn) stun(event, vo);
    else vo.node?.stopEffect(stunEffect);
  } else if (buff === ENUM_BATTLE_BUFF.BUFF_TYPE_FOX_HIT) {
    if (isOn) icons.push(foxHitIcon);
  } else if (buff === ENUM_BATTLE_BUFF.BUFF_TYPE_CHANGE_ATTR) {
    // The sign of `attr` tells the direction: plus `ATTACK` gives icon 3, minus `ATTACK` gives 4.
    const rise = BATTLE_BUFF_CHANGE_ATTR[Math.abs(attr) as BATTLE_ATTR];
    if (isOn && rise !== undefined) icons.push(String(attr < 0 ? rise + 1 : rise));
  }
}

/** The heavy strike is told above the one who strikes. */
function stun(event: BattleAttackerEventData, { node }: SceneObjVoFightSpine): void {
  if (event.vo !== undefined) {
    // The event itself goes into the list, not the buff line. `attack` has read `event_attack`
    // before this changes it, so its choice of movement stays the same.
    event.event_attack = ENUM_BATTLE_EVENT_ATTACK.THUMP;
    BattleBeh.Inst().data.hp_list.push(event);
  }
  node?.playEffect(stunEffect, node.top ?? undefined, true, ResPath.UIEffect(stunEffect));
}

export function showShields(event: BattleAttackerEventData): void {
  for (const { vo } of event.takeLines(ENUM_BATTLE_EVENT.ADD_SHIELD)) if (vo) playAtCenter(vo, shieldEffect);
}
