/*
 * Runs the pets' trials: a player fights them in order and claims one reward for each level won. A
 * won fight moves passed up, and passed in turn decides what may be claimed. The client gets the
 * state at login, after each fight and with each successful claim.
 */
import { Cfg } from '#config/tables/index';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { PET_GUARD_OP_TYPE } from '#game/pet/trial/PET_GUARD_OP_TYPE';
import { PB_CSPetFbReq, PB_SCPetFbInfo } from '#proto';
import { fight } from '../battle/fight';
import { type Feature, on } from '../Feature';
import { longFlag } from '../longFlag';
import { type Player, PlayerState } from '../Player';
import { addItems } from './bag';
import { trialRules } from './trialRules';

enum Refusal {
  NotPassed = 503,
  Claimed = 504,
}

const trial = new PlayerState('petTrial', () => ({ passed: 0, claimed: new Set<number>() }));

const rowOf = (level: number) => Cfg.CfgPetClothFB!.pet_game.find((row) => row.level === level);

function sendTrial(player: Player): void {
  const { passed, claimed } = trial.of(player);
  player.send(PB_SCPetFbInfo.create({ passLevel: passed, fetchFlag: longFlag(claimed) }));
}

function challenge(player: Player, level: number): void {
  const state = trial.of(player);
  const row = rowOf(level);
  // Only the level right after the last one passed may be fought: with 3 passed that is 4, and a
  // level already won is refused too.
  if (row === undefined || level !== state.passed + 1) {
    player.refuse(Refusal.NotPassed);
    return;
  }
  const { won } = fight(player, ENUM_BATTLE.PET_FB, row.monster_id, undefined, trialRules(row));
  if (won) state.passed = level;
  sendTrial(player);
}

function claim(player: Player, level: number): void {
  const { passed, claimed } = trial.of(player);
  // Level 0 needs its own check because it isn't above passed, even for a player who has won
  // nothing.
  if (level === 0 || level > passed) player.refuse(Refusal.NotPassed);
  else if (claimed.has(level)) player.refuse(Refusal.Claimed);
  else {
    // Marked before the items are given, so a repeated request finds the level claimed.
    claimed.add(level);
    sendTrial(player);
    // The row exists, since passed grows only through challenge, which found each level's row.
    // Just the first item of the win list is given.
    addItems(player, rowOf(level)!.win.slice(0, 1), PUT_REASON_TYPE.PUT_REASON_PET_FB);
  }
}

/** The pets' trials: fights one after the other, each with a reward to claim. */
export const petTrialFeature: Feature = {
  name: 'petTrial',
  handlers: [
    on(PB_CSPetFbReq, (player, { type, p1 }) => {
      if (type === PET_GUARD_OP_TYPE.FIGHT) challenge(player, p1);
      else if (type === PET_GUARD_OP_TYPE.REWARD) claim(player, p1);
    }),
  ],
  onLogin: sendTrial,
};
