import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import type { Currency } from '#game/widgets/Currency';
import type { UIText } from '#platform/ui/UIText';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { BoxOfferItem, boxOfferNodes } from './BoxOfferItem';
import { type BoxDrawOffer, freeBox } from './boxDraws';

/** A box with what the player has of its price, and with the adverts that are left today. */
export class BoxDrawItem extends BoxOfferItem {
  override viewNode = { ...boxOfferNodes(), Times: child<UIText>(), CurrencyShow: child<Currency>() };

  override SetData(offer: BoxDrawOffer): void {
    super.SetData(offer);
    const kind = offer.AdType === AdType.inscription_tower_draw ? offer.AdType : '';
    UH.SpriteName(this.viewNode.Box, 'BoxDraw', `Box${offer.index}${kind}`);
  }

  protected override showPrice(price: ItemAmount): void {
    super.showPrice(price);
    const { Times, CurrencyShow } = this.viewNode;
    CurrencyShow.visible = true;
    CurrencyShow.SetCurrencyId(price.item_id, true);
    CurrencyShow.BtnAddShow(false);
    UH.SetText(Times, '');
  }

  protected override showAdvert(): void {
    super.showAdvert();
    const { Times, CurrencyShow } = this.viewNode;
    const { left } = freeBox(this.GetData().AdType);
    CurrencyShow.visible = false;
    UH.SetText(
      Times,
      left === Number.POSITIVE_INFINITY ? '' : Format(Language.LimitCoreDraw.FreeLimitTime, left),
    );
  }
}
