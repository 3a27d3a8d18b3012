import { bit } from '#framework/helpers/bit';
import { PB_SCWaBaoInfo } from '#proto';
import { type Player, PlayerState } from '../Player';
import { newSteppedState } from '../SteppedLevel';

/** What a player has in the digging mode: digging itself and what grows with it share it. */
export const digging = new PlayerState('digging', () => ({
  /** When the next stamina arrives, in seconds. */
  staminaEnd: 0,
  /** The largest size of every item that was dug up. */
  records: new Map<number, number>(),
  /** How many finds of each digging type there were. */
  finds: [0, 0, 0, 0, 0],
  showcase: newSteppedState(),
}));

/** What each request does, by its operation. */
export const diggingRequests = new Map<number, (player: Player, param1: number, param2: number) => void>();

/** Called after every find, once it is counted and recorded. */
export const findListeners: ((player: Player) => void)[] = [];

export function sendDiggingInfo(player: Player): void {
  const { staminaEnd, showcase } = digging.of(player);
  player.send(
    PB_SCWaBaoInfo.create({
      tiLiItme: staminaEnd,
      collectionLevel: showcase.level,
      collectionBuyTimes: showcase.steps,
      collectionLevelFetchFlag: bit.flag([...showcase.fetched]),
      collectionLevelUpTime: showcase.upgradeEnd,
    }),
  );
}
