/*
 * Holds the guild boss and the members' training. The boss belongs to the guild and is shared by
 * its members, while fights, claimed rewards and training levels belong to the player. The boss
 * has to be reached through bossOf, which starts the new month's round on first access. Training
 * levels lie in one flat array for both types and feed the player's attributes through
 * attributeSources. Steps that cost something check first, pay next and change the state last.
 */
import { Cfg } from '#config/tables/index';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { Mod } from '#framework/mod/Mod';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { GuildPartType, partsOfType } from '#game/guild/GuildConfig';
import { PB_SCGuildRoleInfo } from '#proto';
import { monstersOf } from '../battle/Fighter';
import { fight } from '../battle/fight';
import { monthOf } from '../calendar';
import { longFlag } from '../longFlag';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { addItems, pay, summed } from './bag';
import { type Guild, guildOf } from './guilds';
import { servePeriodRewards } from './periodRewards';
import { attributeSources, sendAttributes } from './roleGrowth';

enum Refusal {
  NoTimes = 502,
  NotReached = 100_026,
  Highest = 100_029,
}

/** What a player has reached in their guilds; it stays when they leave. */
const progress = new PlayerState('guildProgress', () => ({
  levels: new Array<number>(2 * partsOfType).fill(0),
}));

const fights = new PeriodState('guildFights', () => ({ count: 0 }));

const table = () => Cfg.CfgGuildData!;

/** A round of bosses lasts for a month. */
function bossOf(player: Player, guild: Guild): Guild['boss'] {
  const month = monthOf(player);
  if (guild.boss.month !== month) guild.boss = { month, seq: 0, life: 1 };
  return guild.boss;
}

const bossRewards = servePeriodRewards({
  name: '骑士团首领',
  mod: Mod.Guild.Main,
  period: monthOf,
  reached(player) {
    const guild = guildOf(player);
    // seq is the number of bosses beaten this month as well as the place of the present one: at 3,
    // the rows 0, 1 and 2 can be claimed. Without a guild it counts as 0.
    const beaten = guild === undefined ? 0 : bossOf(player, guild).seq;
    return table()
      .guild_boss_property.filter(({ boss_seq }) => boss_seq < beaten)
      .map(({ boss_seq, win }) => [boss_seq, win]);
  },
});

/** How the guild's boss and the player's fights stand, as the guild's info tells it. */
export function bossInfo(player: Player, guild: Guild) {
  // The share of life goes out in ten-thousandths, rounded up so that a boss with 0.00001 left
  // shows 1 and not 0.
  const { seq, life } = bossOf(player, guild);
  return {
    bossLevel: seq,
    bossFightTime: fights.of(player).count,
    bossHpPer: Math.ceil(life * 10_000),
  };
}

export function sendProgress(player: Player): void {
  const fightBossRewardFlag = longFlag(bossRewards.claimed(player));
  player.send(
    PB_SCGuildRoleInfo.create({ exercisePartLevel: progress.of(player).levels, fightBossRewardFlag }),
  );
}

/** Every fight takes from the boss what the player did to it. The caller tells the guild afterwards. */
export function fightBoss(player: Player, guild: Guild): void {
  const boss = bossOf(player, guild);
  const row = table().guild_boss_property.find(({ boss_seq }) => boss_seq === boss.seq);
  const today = fights.of(player);
  // The table prices each fight by its number, here the next one. No price means that the fights
  // are used up, no row for the boss that all are beaten; both get the same refusal.
  const price = table().guild_boss_item.find(({ fight_time }) => fight_time === today.count + 1);
  if (row === undefined || price === undefined) {
    player.refuse(Refusal.NoTimes);
    return;
  }
  const { fight_item_id: item_id, fight_item_num: num } = price;
  if (num > 0 && !pay(player, [{ item_id, num }])) return;
  today.count++;
  const attrs = monstersOf(row.monster_group).flatMap((monster) => monster.attrs);
  const life = attrs.reduce((sum, { type, add }) => (type === BATTLE_ATTR.HP ? sum + add : sum), 0);
  const { damage } = fight(player, ENUM_BATTLE.GUILD_BOSS, row.monster_group);
  addItems(player, table().other[0]!.win, PUT_REASON_TYPE.PUT_REASON_GUILD_BOSS_FIGHT);
  // With 0.3 left, 2000 damage to a group of 10000 HP leaves 0.1, while 4000 gives -0.1, which is
  // raised to 0. The next boss then starts at 1, and surplus damage is lost.
  boss.life = Math.max(boss.life - damage / life, 0);
  if (boss.life === 0) Object.assign(boss, { seq: boss.seq + 1, life: 1 });
}

export function claimBoss(player: Player, seq: number): void {
  if (bossRewards.claim(player, seq)) sendProgress(player);
}

// ---- training

const levelsOf = (player: Player, type: number): number[] =>
  progress.of(player).levels.slice(type * partsOfType, (type + 1) * partsOfType);

const totalOf = (player: Player, type: number): number =>
  levelsOf(player, type).reduce((sum, level) => sum + level, 0);

const rowsOf = (type: number, id: number) =>
  table().player_exercise.filter(({ part_type, part_id }) => part_type === type && part_id === id);

attributeSources.push((player) =>
  progress.of(player).levels.flatMap((level, part) => {
    if (level === 0) return [];
    // Undoes the index sum type * partsOfType + id: if a type had 6 parts, index 8 would be part 2
    // of type 1.
    const rows = rowsOf(Math.floor(part / partsOfType), part % partsOfType);
    return rows.find(({ part_level }) => part_level === level)?.part_att ?? [];
  }),
);

function isOpen(player: Player, type: number): boolean {
  const { adavnced_build_open_level } = table().other[0]!;
  return (
    type !== GuildPartType.advanced || totalOf(player, GuildPartType.primary) >= adavnced_build_open_level
  );
}

export function exercise(player: Player, type: number, id: number): void {
  // An id without a stored level counts as level 0. If the table has no row for it either, it ends
  // in the same refusal as a part at its top.
  const level = levelsOf(player, type)[id] ?? 0;
  const next = rowsOf(type, id).find(({ part_level }) => part_level === level + 1);
  if (next === undefined) player.refuse(Refusal.Highest);
  else if (!isOpen(player, type) || totalOf(player, type) < next.part_limit_level)
    player.refuse(Refusal.NotReached);
  else if (pay(player, next.exercise)) {
    // levelsOf returns a slice, so the new level must be written to the stored array itself.
    progress.of(player).levels[type * partsOfType + id] = level + 1;
    sendProgress(player);
    sendAttributes(player);
  }
}

/** Begins a type of training anew; all that it took comes back. */
export function resetExercise(player: Player, type: number): void {
  // Collected before the levels are cleared. For a part at level 3, the costs of levels 1, 2 and 3
  // are taken together.
  const spent = levelsOf(player, type).flatMap((level, id) =>
    rowsOf(type, id).flatMap(({ part_level, exercise: costs }) => (part_level <= level ? costs : [])),
  );
  // Comes before paying, so the price of a reset is not taken when there is nothing to give back.
  if (spent.length === 0) {
    player.refuse(Refusal.NotReached);
    return;
  }
  if (!pay(player, table().other[0]!.rebuild)) return;
  progress.of(player).levels.fill(0, type * partsOfType, (type + 1) * partsOfType);
  sendProgress(player);
  sendAttributes(player);
  addItems(player, summed(spent));
}
