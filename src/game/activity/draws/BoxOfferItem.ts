/*
 * Shows one offered box: four pictures chosen by its index and a buy button that carries either a
 * price or a free advert. SetData stores the offer and ends in flush, which resets the button and
 * then picks one of the two looks. The advert button is made once and calls flush again by itself,
 * so flush must work on whatever look the button had before.
 */
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { gameClock } from '#framework/time/gameClock';
import { AdvertButton } from '#game/widgets/AdvertButton';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { type BoxDrawOffer, freeBox, isPriced, openBox } from './boxDraws';

const waitFontSize = 24;

/** The children that every such box has. */
export const boxOfferNodes = () => ({
  Bg: child<UILoader>(),
  Title: child<UILoader>(),
  Bottom: child<UILoader>(),
  Box: child<UILoader>(),
  BtnBuy: child<CommonButtonBuy>(),
});

/** One of three boxes and what it costs. Its window shows it anew when an advert was watched. */
export class BoxOfferItem extends BaseItem<BoxDrawOffer> {
  override viewNode = boxOfferNodes();
  private advert!: AdvertButton;
  private titleSize = 0;

  override onConstruct(): void {
    super.onConstruct();
    const { BtnBuy } = this.viewNode;
    // Kept because showAdvert may shrink the title; flush puts this size back before it chooses a
    // look.
    this.titleSize = BtnBuy.GetTitle().fontSize;
    // The offer is read at the tap, so the one handler stays right when SetData brings another
    // offer.
    BtnBuy.onClick(() => openBox(this.GetData()));
    this.advert = new AdvertButton(
      BtnBuy,
      Language.ActCommon.Free,
      () => freeBox(this.GetData().AdType),
      () => this.flush(),
    );
  }

  override SetData(offer: BoxDrawOffer): void {
    super.SetData(offer);
    const { Bg, Title, Bottom, Box } = this.viewNode;
    const { index } = offer;
    Bg.icon = `loader/limit_core/CoreBoxDiBan${index}`;
    Title.icon = `loader/limit_core/_LocCoreBoxTitle${index}`;
    Bottom.icon = `loader/limit_core/CoreBoxTuo${index}`;
    Box.icon = `loader/limit_core/CoreBox${index}`;
    this.flush();
  }

  private flush(): void {
    const offer = this.GetData();
    // Stopped before either look is drawn: showAdvert starts it again through its flush, while a
    // button with a price must not be changed by it.
    this.advert.stop();
    this.viewNode.BtnBuy.GetTitle().fontSize = this.titleSize;
    if (offer.price !== undefined && isPriced(offer)) this.showPrice(offer.price);
    else this.showAdvert();
  }

  /**
   * Grey and the red point are cleared here, as the same button may have shown the advert just
   * before.
   */
  protected showPrice({ item_id, num }: ItemAmount): void {
    const { BtnBuy } = this.viewNode;
    BtnBuy.SetBg('AnNiuZhong_Lv', 'CommonButton');
    BtnBuy.greyed = false;
    BtnBuy.ShowRedPoint(false);
    BtnBuy.SetIcon2(true, item_id);
    BtnBuy.title = String(num);
  }

  protected showAdvert(): void {
    const { BtnBuy } = this.viewNode;
    BtnBuy.SetBg('AnNiuXiao_Lv', 'CommonButton');
    BtnBuy.SetIcon(true, 'GuangGaoTuBiao');
    // While the next free box still lies ahead of the server's time, the title gets the smaller
    // size.
    if (freeBox(this.GetData().AdType).next > gameClock.server) BtnBuy.GetTitle().fontSize = waitFontSize;
    this.advert.flush();
  }

  override onDestroy(): void {
    super.onDestroy();
    this.advert.stop();
  }
}
