import { Cfg } from '#config/tables/index';
import { ZhuZhanType } from '#game/assist/ZhuZhanType';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { fightBoss } from '#game/dungeon/boss/ShuXingBossCtrl';
import { PB_CSShuXingBossReq, PB_SCShuXingBossInfo } from '#proto';
import { fight } from '../battle/fight';
import { happens } from '../chance';
import { type Feature, on } from '../Feature';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { withHelp } from './help';

enum Refusal {
  NotPassed = 503,
  NoTimes = 502,
}

/** Rewards come with a chance in so many. */
const certain = 10_000;

const table = () => Cfg.CfgShuXingBoss!;

/** The highest cleared level by boss type. */
const cleared = new PlayerState('attributeBosses', () => ({
  levels: [...new Set(table().game.map(({ boss_type }) => boss_type))].map(() => 0),
}));
const today = new PeriodState('attributeBossFights', () => ({ fights: 0 }));

function sendBosses(player: Player): void {
  player.send(
    PB_SCShuXingBossInfo.create({
      bossLevel: [...cleared.of(player).levels],
      finishTimes: today.of(player).fights,
    }),
  );
}

function challenge(player: Player, type: number, level: number): void {
  const { levels } = cleared.of(player);
  const row = table().game.find((entry) => entry.boss_type === type && entry.level === level);
  if (row === undefined || level > levels[type]! + 1) {
    player.refuse(Refusal.NotPassed);
    return;
  }
  if (today.of(player).fights >= table().other[0]!.times) {
    player.refuse(Refusal.NoTimes);
    return;
  }
  today.of(player).fights++;
  const rewards = table().reward.filter(({ reward_group }) => reward_group === row.reward_group);
  const { won } = fight(
    player,
    ENUM_BATTLE.SHU_XING_BOSS,
    row.monster_id,
    (result) =>
      result.won ? rewards.filter(({ rate }) => happens(rate / certain)).map(({ reward }) => reward) : [],
    withHelp(player, ZhuZhanType.TYPE_BOSS, type, level),
  );
  if (won) levels[type] = Math.max(levels[type]!, level);
  sendBosses(player);
}

/** Bosses that are strong in one attribute, with some fights a day for all of them. */
export const attributeBossesFeature: Feature = {
  name: 'attributeBosses',
  handlers: [
    on(PB_CSShuXingBossReq, (player, { reqType, param_1, param_2 }) => {
      if (reqType === fightBoss) challenge(player, param_1, param_2);
    }),
  ],
  onLogin: sendBosses,
  onDay: sendBosses,
};
