/*
 * Sells the ad equity on a page of the hub, with a list of what it brings and a button that starts
 * the purchase. Flush draws the page from KnightCardData and hasAdEquity, once at the start and
 * again when the card's Info changes. The list's entries come from the language texts; one that is
 * marked with val_show gets its item and number from the card's first-buy reward.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { HubPanel } from '#game/activity/hub/HubPanel';
import { Item } from '#game/bag/Item';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import { HighPerfList } from '#ui/effects/HighPerfList';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { KnightCardData } from '../knightcard/KnightCardData';
import { hasAdEquity } from './hasAdEquity';

/** What the equity spares the player, or with a value what comes with the purchase. */
interface Benefit {
  desc_show: string;
  /**
   * Set where desc_show is a pattern that takes the name of the gift.
   */
  val_show?: boolean;
}

class AdEquityShowItem extends BaseItem<Benefit> {
  override viewNode = { DescShow: child<UIText>(), ValShow: child<UIText>(), Icon: child<UILoader>() };

  override SetData(benefit: Benefit): void {
    super.SetData(benefit);
    const { DescShow, ValShow, Icon } = this.viewNode;
    const { desc_show, val_show } = benefit;
    // Just the first reward item is shown. Without val_show, or with an empty reward list, gift is
    // undefined and the entry stays plain text.
    const [gift] = val_show ? KnightCardData.Inst().CfgKnightCardFirstBuyRewardItem() : [];
    // Set in both cases, so that an item filled again with a plain benefit hides the icon of an
    // earlier gift.
    Icon.visible = gift !== undefined;
    UH.SetText(ValShow, gift?.num);
    UH.SetText(DescShow, gift === undefined ? desc_show : Format(desc_show, Item.GetName(gift.item_id)));
    if (gift !== undefined) UH.SetIcon(Icon, Item.GetIconId(gift.item_id), ICON_TYPE.ITEM);
  }
}

/** The welfare hub's page of the ad equity: bought once, it spares the adverts. */
export class AdEquityView extends HubPanel {
  override viewNode = {
    BgSp: child<UILoader>(),
    BtnBuy: child<CommonButtonBuy>(),
    ShowList: child<UIList>(),
  };

  protected override InitPanel(): void {
    const { BgSp, BtnBuy, ShowList } = this.viewNode;
    BtnBuy.onClick(this.OnClickBuy, this);
    BgSp.icon = 'loader/serveractivity/ad_equity_bg';
    ShowList.content.addComponent(HighPerfList);
    this.AddSmartDataCare(KnightCardData.Inst().ResultData, () => this.Flush(), 'Info');
    this.Flush();
  }

  private Flush(): void {
    const { BtnBuy, ShowList } = this.viewNode;
    // A forever card or a monthly card counts too, so its holder sees the button greyed without
    // having bought anything here.
    const isOwned = hasAdEquity();
    const money = RechargeData.GoldToMoney(KnightCardData.Inst().CfgKnightCardBuyMoney());
    ShowList.SetData(Language.AdEquity.DescShow);
    // The icon goes with the price and is switched off when the title says that the equity is
    // bought.
    BtnBuy.SetIcon(!isOwned, 'RenMinBiDaHuang', 'CommonButton');
    BtnBuy.SetTitle(isOwned ? Language.KnightCard.BtnBuyedShow : String(money));
    BtnBuy.greyed = isOwned;
    BtnBuy.touchable = !isOwned;
  }

  private OnClickBuy(): void {
    // The price is passed on as the config has it; GoldToMoney serves the button's title alone.
    const price = KnightCardData.Inst().CfgKnightCardBuyMoney();
    buyOffer(ACTIVITY_TYPE.AdEquity, price, Language.AdEquity.productName);
  }
}

/** For the hub that shows the page. */
export const adEquityComponents: ExtendCfg[] = [
  { ResName: 'AdEquityView', ExtendsClass: AdEquityView },
  { ResName: 'AdEquityShowItem', ExtendsClass: AdEquityShowItem },
];
