/*
 * Switches a page between two faces: the draw of a discount, and the shop that sells at it.
 * InitPanel wires the buttons and picks the starting face; Flush then redraws both faces from
 * CommodityGuildData. Which face shows hangs on Is_opened, a flag that lives in the view alone and
 * that Flush can lower but not raise.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { TimedPackPanel } from '../pack/PackPanel';
import { CommodityGuildCtrl } from './CommodityGuildCtrl';
import { CommodityGuildData } from './CommodityGuildData';

/** The page of the goods at a drawn discount: first the draw, then the shop. */
class CommodityGuildView extends TimedPackPanel {
  override viewNode = {
    List: child<UIList>(),
    timer: child<TimeMeter>(),
    star: child<UIObject>(),
    shop: child<UIObject>(),
    StarZhe: child<UIText>(),
    QuestionMark: child<UIObject>(),
    Discount: child<UIText>(),
    chou: child<CommonButtonBuy>(),
    open: child<UIObject>(),
    nowzhekou: child<UIText>(),
  };
  /** Who draws sees the discount before entering; who comes back enters at once. */
  private Is_opened = false;

  protected get offer(): CommodityGuildData {
    return CommodityGuildData.Inst();
  }

  protected override InitPanel(): void {
    const { chou, open } = this.viewNode;
    chou.onClick(() => CommodityGuildCtrl.Inst().SendCommodityChouQu());
    chou.ShowRedPoint(true);
    open.onClick(() => {
      this.Is_opened = true;
      this.Flush();
    });
    // Who has drawn before starts in the shop. A draw made while the page is up leaves the flag
    // false, so the result stays on the star side until open is tapped.
    this.Is_opened = this.offer.GetIsChouqu();
    super.InitPanel();
  }

  protected override Flush(): void {
    super.Flush();
    const { star, shop, StarZhe, QuestionMark, Discount, chou, open, nowzhekou } = this.viewNode;
    const { StarZhe: range, Zhe } = Language.CommodityGuildItem;
    const { offer } = this;
    const isDrawn = offer.GetIsChouqu();
    const discount = Format(Zhe, offer.GetNowZhekou());
    // The next period begins with another draw.
    this.Is_opened &&= isDrawn;
    star.visible = !this.Is_opened;
    shop.visible = this.Is_opened;
    UH.SetText(StarZhe, Format(range, ...offer.GetRange()));
    UH.SetText(Discount, discount);
    UH.SetText(nowzhekou, discount);
    // Before the draw the question mark and the draw button show; afterwards the discount and open
    // take their place. So open can't be tapped without a drawn discount.
    for (const part of [QuestionMark, chou]) part.visible = !isDrawn;
    for (const part of [Discount, open]) part.visible = isDrawn;
  }
}

/** For the hub that shows the page. */
export const commodityGuildComponents: ExtendCfg[] = [
  { ResName: 'CommodityGuildView', ExtendsClass: CommodityGuildView },
];
