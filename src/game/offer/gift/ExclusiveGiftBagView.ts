/*
 * Fills in the exclusive packs' side of the gift window. The base class picks the pack, handles
 * paging and buying, and calls show whenever a pack must be drawn; this class adds the close
 * button, two effects and the texts. The window opens with the key of a pack, and begins with the
 * first pack if that key matches none.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { RechargeData } from '#game/orders/RechargeData';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { type Pack, packsLeft } from '../pack/Pack';
import { ExclusiveGiftBagData } from './ExclusiveGiftBagData';
import { GiftView, giftNodes } from './GiftView';

const boxEffect = 4164146;
const buttonEffect = 4164144;

/** Sells the packs that are on offer for this player only, one at a time. */
@registView
export class ExclusiveGiftBagView extends GiftView {
  protected override viewRegcfg = {
    UIPackName: 'ExclusiveGiftBag',
    ViewName: 'ExclusiveGiftBagView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  /**
   * Replaces the base's nodes, so the shared ones are spread in again: the base's InitData and
   * drawing still need the paging and buy buttons.
   */
  protected override viewNode = {
    ...giftNodes(),
    Purchase: child<UIText>(),
    Price: child<UIText>(),
    list: child<UIList>(),
    BtnClose: child<UIObject>(),
    EffShowBox: child<UIEffectShow>(),
    EffShowBtn: child<UIEffectShow>(),
  };

  protected get offer(): ExclusiveGiftBagData {
    return ExclusiveGiftBagData.Inst();
  }

  override InitData(key: unknown): void {
    const { BtnClose, EffShowBox, EffShowBtn } = this.viewNode;
    // Calls the base's closeView, which lets the window fly to its entry instead of just
    // vanishing.
    BtnClose.onClick(() => this.closeView());
    EffShowBox.PlayEff(boxEffect);
    EffShowBtn.PlayEff(buttonEffect);
    // Opening the window counts as having looked, so the entry's dot goes out even if nothing is
    // bought.
    this.offer.ClearFirstRemind();
    // Comes last because it draws at once: it calls show for the chosen pack, or closes the window
    // if there is none.
    super.InitData(key);
  }

  protected show(pack: Pack): void {
    const { Purchase, Price, list } = this.viewNode;
    const texts = Language.ExclusiveGift;
    UH.SetText(Purchase, Format(texts.Purchase, packsLeft(pack), pack.value));
    // The pack's price is kept in the unit of the recharge table and becomes money only here, for
    // display.
    UH.SetText(Price, Format(texts.Price, RechargeData.GoldToMoney(pack.price)));
    list.SetData(Item.DefaultCreateListItem(pack.rewards));
  }
}
