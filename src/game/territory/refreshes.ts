import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { advertState } from '#game/role/adverts';
import { askChange } from '#ui/popups/askOnce';
import { type ChangingOffer, offerOf } from '#ui/popups/holdOffer';
import { TerritoryData } from './TerritoryData';

/** The advert that brings new items. */
export const refreshAdvert = () => advertState(AdType.territory_refresh);

/** Tells how many are left today. */
export const refreshesLeft = (): string =>
  Format(Language.Inscription.Turntable.FreeTimes, refreshAdvert().left);

const items = () => TerritoryData.Inst().my_territory?.itemList.map(({ seq }) => seq);

/** What new items would replace. */
export const shownItems = (): ChangingOffer => offerOf(TerritoryData.Inst().FlushData, items);

/** Asks for new items, once however they are paid. Tells whether they were asked for. */
export function askRefresh(send: () => void): boolean {
  return askChange('territory refresh', TerritoryData.Inst().FlushData, items, send);
}
