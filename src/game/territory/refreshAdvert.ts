import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { advertState } from '#game/role/adverts';

/** The advert that brings new items. */
export const refreshAdvert = () => advertState(AdType.territory_refresh);

/** Tells how many are left today. */
export const refreshesLeft = (): string =>
  Format(Language.Inscription.Turntable.FreeTimes, refreshAdvert().left);
