/*
 * Plays the single events of a round. `BattleBeh.onEventNext` picks a step from `steps` by the
 * event's type; the step shows the event through `blows` and `SkillEffects` and then has to call
 * `onEventNext` itself, at once, after a pause or when a movement has ended, or the replay would
 * stand still. Waiting goes through `later` and `after`, which drop their callbacks once the fight
 * is over.
 */
import { ROLE_SETTING_TYPE } from '#framework/enums/ROLE_SETTING_TYPE';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { RoleData } from '#game/role/RoleData';
import { ViewManager } from '#ui/ViewManager';
import { BattleData } from '../BattleData';
import { SPINE_ANI_STATE } from '../bodies/ObjSpineConfig';
import type { BattleAttackerEventData } from '../report/BattleEventData';
import { ENUM_BATTLE_EVENT, ENUM_BATTLE_EVENT_ATTACK } from '../report/BattleEvents';
import { SceneObjShiVo } from '../report/SceneObjShiVo';
import { BattleBeh } from './BattleBeh';
import { showEffects, showShields } from './blows';

const swingEffect = '4164016';
/** Seconds after a step, at the slowest speed. */
const shortPause = 0.1;
const pauseAfterCast = 0.3;
/** For each blow of a cast that strikes many. */
const pausePerBlow = 0.35;
const manyBlows = 5;
/** Seconds until a spirit appears in front of everything, and from there to its cast. */
const beforeCutIn = 1;
const cutIn = 1.5;
const stops = 0;
const casts = 1;

type Step = (event: BattleAttackerEventData) => void;

/** How each thing that happens in a round is played. Every step leads on to the next one. */
export const steps: Partial<Record<ENUM_BATTLE_EVENT, Step>> = {
  [ENUM_BATTLE_EVENT.SKILL]: attack,
  [ENUM_BATTLE_EVENT.EVENT_ATTACK]: goHome,
  [ENUM_BATTLE_EVENT.PASSIVE]: passive,
  [ENUM_BATTLE_EVENT.EVENT_ALIVE]: revive,
  [ENUM_BATTLE_EVENT.ADD_BUFF](event) {
    showEffects(event);
    BattleBeh.Inst().onEventNext();
  },
  [ENUM_BATTLE_EVENT.EVENT_PASSIVE_EFFECT](event) {
    if (event.p3 === stops) BattleBeh.Inst().skillEffects.stop(event);
    BattleBeh.Inst().onEventNext();
  },
  [ENUM_BATTLE_EVENT.EVENT_SHI_INFO]: spiritChange,
  [ENUM_BATTLE_EVENT.EVENT_SHI_SKILL]: spiritCast,
};

/** A normal attacker runs up to its target first; the others strike from where they stand. */
function attack(event: BattleAttackerEventData): void {
  const replay = BattleBeh.Inst();
  const { vo, target, event_attack } = event;
  const attacker = vo?.node;
  if (!attacker || target === undefined) {
    replay.onEventNext();
    return;
  }
  // Called when the blow lands and again by `end`; `isOn` lets the effects show just once.
  const hit = () => {
    if (event.isOn) return;
    event.isOn = true;
    showEffects(event);
  };
  const end = () => {
    // A swing that takes too long has not told when it lands.
    hit();
    replay.onEventNext();
  };
  const swing = () => {
    attacker.playEffect(swingEffect);
    AudioManager.Inst()?.Play(AudioTag.GongJi);
    replay.after((done) => attacker.playOnce(SPINE_ANI_STATE.ATTACK, done, hit), end);
  };
  // A `FANJI` attacker rises one above its own place, the others one above their target: with the
  // target at 3 the attacker gets 4. `goHome` puts the index back.
  if (event_attack === ENUM_BATTLE_EVENT_ATTACK.FANJI) attacker.setIndex(vo!.index_show + 1);
  else attacker.setIndex(target.index_show + 1);
  // If the run takes longer than the patience of `after`, `end` comes instead of `swing`: the blow
  // is shown without its animation and the replay goes on.
  if (event_attack !== ENUM_BATTLE_EVENT_ATTACK.NORMAL) swing();
  else replay.after((done) => attacker.moveToVo(target, undefined, done), swing, end);
}

function goHome({ vo }: BattleAttackerEventData): void {
  const replay = BattleBeh.Inst();
  vo?.node?.setIndex(vo.index_show);
  // Without a node nobody calls `done`, and the replay goes on when the patience of `after` has
  // run out.
  replay.after(
    (done) => vo?.node?.reSetPos(done),
    () => replay.onEventNext(shortPause),
  );
}

function passive(event: BattleAttackerEventData): void {
  showPassive(event);
  // A `dealyTime` of 0 would go on without any pause, so it becomes 0.1 here. `onEventNext`
  // divides by the speed: 0.6 at double speed waits 0.3 seconds.
  BattleBeh.Inst().onEventNext(event.dealyTime || shortPause);
}

/** Nothing goes on before the fighter stands again. */
function revive(event: BattleAttackerEventData): void {
  const replay = BattleBeh.Inst();
  showPassive(event);
  replay.after(
    (done) => event.vo?.node?.doAlive(done),
    () => replay.onEventNext(event.dealyTime || shortPause),
  );
}

function showPassive(event: BattleAttackerEventData): void {
  const replay = BattleBeh.Inst();
  if (event.skill_passive !== undefined) replay.tell('val_skill_name', event.skill_passive.skill_name);
  // Has to come before `showEffects`, which tells the window of the lists at its end: `start` may
  // add icons to them.
  replay.skillEffects.start(event);
  showEffects(event);
}

function spiritChange(event: BattleAttackerEventData): void {
  const replay = BattleBeh.Inst();
  const { p1: position, p2: skillId, p3: energy, p4: readyRound } = event;
  const key = SceneObjShiVo.keyOf(position, skillId);
  const spirit = BattleData.Inst().cu_battle_data?.data_shi.get(key);
  if (spirit !== undefined) {
    spirit.energy = energy;
    // Rounds left until the spirit is ready, never below 0: ready in round 5, it shows 2 in round
    // 3 and 0 from round 5 on.
    spirit.cd = Math.max(0, readyRound - (replay.data.round ?? 0));
    // `val_shi` holds one key, while several spirits may change before the window looks; the list
    // keeps them all.
    replay.data.shi_list.push(spirit);
    replay.tell('val_shi', key);
  }
  replay.onEventNext();
}

function spiritCast(event: BattleAttackerEventData): void {
  const replay = BattleBeh.Inst();
  if (event.p3 !== casts) {
    replay.onEventNext();
    return;
  }
  const key = SceneObjShiVo.keyOf(event.p1, event.p2);
  replay.tell('val_shi_skill', key);
  const cast = () => {
    replay.skillEffects.start(event);
    showShields(event);
    showEffects(event);
    const blows = event.lines(ENUM_BATTLE_EVENT.INJURED).length;
    // Four blows pause for 0.3 seconds, five for 5 * 0.35 = 1.75, both at the slowest speed.
    replay.onEventNext(blows < manyBlows ? pauseAfterCast : blows * pausePerBlow);
  };
  // With the setting at 0 the spirit's window comes first and the cast follows 2.5 seconds after
  // the step began; another value casts at once.
  if (RoleData.Inst().GetRoleSystemSetInfo(ROLE_SETTING_TYPE.SettingLingShi) !== 0) {
    cast();
    return;
  }
  const spirit = BattleData.Inst().cu_battle_data?.data_shi.get(key);
  replay.later(() => {
    if (spirit !== undefined) ViewManager.Inst().OpenView('BattleLingShi', spirit, true);
    replay.later(cast, cutIn);
  }, beforeCutIn);
}
