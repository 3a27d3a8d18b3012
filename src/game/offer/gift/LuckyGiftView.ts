/*
 * Fills in the lucky packs' side of the gift window. The base class chooses the pack, handles
 * paging and buying, calls show when a pack must be drawn and showTime in every frame. The texts
 * and the banner come from the pack's table row, which is looked up again by the pack's id, while
 * rewards and price come from the pack itself.
 */
import { Language } from '#config/Language';
import { TimeHelper } from '#config/time/TimeHelper';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import type { Pack } from '../pack/Pack';
import { showPrice } from '../pack/showPrice';
import { GiftView, giftNodes } from './GiftView';
import { LuckyGiftData } from './LuckyGiftData';

/** Sells the lucky packs, one at a time. */
@registView
export class LuckyGiftView extends GiftView {
  protected override viewRegcfg = {
    UIPackName: 'LuckyGift',
    ViewName: 'LuckyGiftView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * BtnBuy stands after the spread on purpose: the later key wins and gives the button the type
   * that showPrice gets below.
   */
  protected override viewNode = {
    ...giftNodes(),
    TxtValue: child<UIText>(),
    TxtDesc1: child<UIText>(),
    TxtDesc2: child<UIText>(),
    TxtDesc3: child<UIText>(),
    TxtTime: child<UIText>(),
    List: child<UIList>(),
    BtnBuy: child<CommonButtonBuy>(),
    StyleLoder: child<UILoader>(),
  };

  protected get offer(): LuckyGiftData {
    return LuckyGiftData.Inst();
  }

  protected show(pack: Pack): void {
    // The row is there because a pack is only made from a gift that has one, and the pack's id is
    // that gift's place in the same list.
    const row = this.offer.GetGiftRow(pack)!;
    const { TxtValue, TxtDesc1, TxtDesc2, TxtDesc3, List, BtnBuy, StyleLoder } = this.viewNode;
    const value = RechargeData.GoldToMoney(row.original_price);
    UH.SetText(TxtValue, Format(Language.LuckyGift.value, RechargeData.Inst().GetLocalSign(), value));
    UH.SetText(TxtDesc1, row.desc1);
    UH.SetText(TxtDesc2, row.desc2);
    UH.SetText(TxtDesc3, row.desc3);
    // The banner's sprite is named by the row's style; a show_style of 2 gives HengFu2.
    UH.SpriteName(StyleLoder, 'LuckyGift', `HengFu${row.show_style}`);
    List.SetData(Item.DefaultCreateListItem(pack.rewards));
    showPrice(BtnBuy, pack);
  }

  /** In the last minute also hundredths of a second. */
  protected override showTime(left: number): void {
    // Takes the fraction of the second and cuts it to two digits: 59.25 gives 25, and 7.0625 gives
    // 06 thanks to the padding.
    const hundredths = String(Math.floor((left % 1) * 100)).padStart(2, '0');
    const { day, hour, minute, second } = TimeHelper.FormatDHMS(left);
    // Days are folded into the hours, so 1 day and 2 hours read as 26 hours.
    const time = Format(Language.UiTimeMeter.TimeStr1, day * 24 + hour, minute, second);
    // From 60 seconds upwards the hundredths are left out.
    UH.SetText(this.viewNode.TxtTime, left < 60 ? `${time}:${hundredths}` : time);
  }
}
