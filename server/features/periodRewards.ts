import type { ItemAmount } from '#config/tables/cells';
import { MailType } from '#game/role/MailType';
import { dayOf, startOf } from '../calendar';
import type { Feature } from '../Feature';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';
import { isResident } from '../residents';
import { summed } from './bag';
import { claim } from './claims';
import { sendMail } from './mail';
import { isUnlocked } from './role';

type Period = (player: Player) => number;

interface RewardService<Key> {
  /** What players know the rewards by. */
  name: string;
  /** The function that shows them. */
  mod?: number;
  /** All that the player has reached, claimed or not, by what requests name it by. */
  reached(player: Player): Iterable<readonly [Key, readonly ItemAmount[]]>;
  /** Each is claimed once in it; a day when absent. */
  period?: Period;
  /** Changes when no more can be claimed, if that isn't with the period. */
  end?: Period;
  /** It is due on each day, whether the player is there or not. */
  isPaid?: boolean;
  /** What comes by mail in place of all that is left, where some of it is of no use any more. */
  late?(player: Player, items: readonly ItemAmount[]): ItemAmount[];
}

/** What players can claim until some midnight. */
interface Ending {
  name: string;
  end: Period;
  /** Claims all that is left. */
  takeRest(player: Player): ItemAmount[];
}

const endings: Ending[] = [];

/** Rewards that players claim once in each period. What is left when it is over comes by mail. */
export function servePeriodRewards<Key extends number | string>(service: RewardService<Key>) {
  const { name, mod, reached, period = dayOf, end = period, isPaid = false, late } = service;
  const claimed = new PeriodState(`rewards ${name}`, () => new Set<Key>(), period);
  endings.push({
    name,
    end,
    takeRest(player) {
      const isDue = (isPaid || claimed.hasBegun(player)) && (mod === undefined || isUnlocked(player, mod));
      const left = [...(isDue ? reached(player) : [])].filter(([key]) => !claimed.of(player).has(key));
      for (const [key] of left) claimed.of(player).add(key);
      const items = left.flatMap(([, items]) => items);
      return late?.(player, items) ?? items;
    },
  });
  return {
    claimed: (player: Player): ReadonlySet<Key> => claimed.of(player),
    /** False when it was refused. */
    claim(player: Player, key: Key, reason?: number): boolean {
      const rewards = new Map(reached(player)).get(key);
      return claim(player, claimed.of(player), key, rewards !== undefined, rewards, reason);
    },
  };
}

/** Looks at each end as it was, however late it is noticed. */
function mailRest(player: Player, lastDay: number): void {
  const names: string[] = [];
  const items: ItemAmount[] = [];
  for (let day = lastDay; day < dayOf(player); day++) {
    const midnight = startOf(day + 1);
    for (const { name, end, takeRest } of endings) {
      const [before, after] = [midnight - 1, midnight].map((time) => player.at(time, () => end(player)));
      const rest = before === after ? [] : player.at(midnight - 1, () => takeRest(player));
      if (rest.length > 0) names.push(name);
      items.push(...rest);
    }
  }
  if (items.length === 0) return;
  sendMail(player, {
    type: MailType.Act,
    subject: '未领取奖励',
    text: `您有奖励在结束前没有领取，现在为您补发，请查收：\n${[...new Set(names)].join('、')}`,
    items: summed(items),
  });
}

export const periodRewardsFeature: Feature = {
  name: 'periodRewards',
  handlers: [],
  onMidnight(someone, lastDay) {
    for (const player of someone.everybody()) if (!isResident(player)) mailRest(player, lastDay);
  },
};
