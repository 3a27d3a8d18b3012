/*
 * Shows one page of packs with a button that buys them all together. Flush asks the offer for the
 * page's packs and its bundle and remembers the bundle; a click hands that same bundle to
 * BuyBundle, which compares its price with the current one before it orders.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { PackPanel } from '../pack/PackPanel';
import type { Bundle, BundleData } from './BundleData';

/** A page of packs that are also sold all together. */
export abstract class BundlePanel extends PackPanel {
  override viewNode = {
    List: child<UIList>(),
    OnceNode: child<UIObject>(),
    Discount: child<UIText>(),
    BtnBuy: child<CommonButtonBuy>(),
  };
  /**
   * The written type matters: a readonly 0 would get the literal type 0, and subclasses could not
   * set another page.
   */
  protected readonly page: number = 0;
  private bundle: Bundle | undefined;

  protected abstract override get offer(): BundleData<object>;

  protected override InitPanel(): void {
    super.InitPanel();
    this.viewNode.BtnBuy.onClick(() => this.bundle && this.offer.BuyBundle(this.bundle));
  }

  /**
   * Replaces the base method without calling it, as the list takes the packs of one page.
   */
  protected override Flush(): void {
    const { List, OnceNode, Discount, BtnBuy } = this.viewNode;
    const bundle = this.offer.GetBundle(this.page);
    // Stored before the early return, so that a bundle no longer sold is cleared and a click does
    // nothing.
    this.bundle = bundle;
    List.SetData(this.offer.GetPage(this.page));
    OnceNode.visible = bundle !== undefined;
    if (bundle === undefined) return;
    UH.SetText(Discount, bundle.hint);
    BtnBuy.SetTitle(Format(Language.ChaoZhiHaoLi.AllBuy, RechargeData.UnitStrByGold(bundle.price)));
  }
}
