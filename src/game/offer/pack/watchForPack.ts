import type { AdType } from '#framework/enums/AdType';
import { advertLimit, mayWatchAdvert, watchAdvert } from '#game/role/adverts';

/** Shows the advert that brings a free pack, or tells why it can't be watched now. Without a cap there is no limit a day. */
export function watchForPack(type: AdType, id: number): void {
  if (mayWatchAdvert(type, advertLimit(type) || Number.POSITIVE_INFINITY)) watchAdvert(type, '', id);
}
