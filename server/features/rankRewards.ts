import type { ItemAmount } from '#config/tables/cells';
import { MailType } from '#game/role/MailType';
import type { Player } from '../Player';
import { isResident } from '../residents';
import { sendMail } from './mail';

/** What the places up to `last` get; a band without a last (0) goes on to the end. */
interface Band {
  last: number;
  items: readonly ItemAmount[];
}

/**
 * Mails all who have a place in a ranking its reward: called in a feature's `onMidnight` when a day, week or season is
 * over, before the scores begin anew. A place between two bands gets the lower one.
 */
export function rewardPlaces(
  ranking: string,
  places: ReadonlyMap<Player, number>,
  bands: readonly Band[],
): void {
  for (const [player, place] of places) {
    const band = bands.find(({ last }) => place <= last || last === 0);
    if (band === undefined || isResident(player)) continue;
    sendMail(player, {
      type: MailType.Act,
      subject: `${ranking}奖励`,
      text: `恭喜您在${ranking}中获得第${place}名，这是您的奖励，请查收。`,
      items: band.items,
    });
  }
}
