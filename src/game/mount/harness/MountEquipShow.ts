/*
 * Runs the harness page: a card for each slot, the attributes of the worn pieces together, and the
 * glows. InitPanel binds the clicks, subscribes to the mount data and does the first fill;
 * 'needflush' then redraws everything, while 'equiped' only restarts the glows. Effects follow the
 * page's visibility, starting in OnVisible and stopping in OnUnVisible. The guide anchors set in
 * InitPanel are given back in ClosePanel.
 */
import { hooks } from '#framework/hooks';
import { AttrItemCell } from '#game/widgets/AttrItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BasePanel } from '#ui/BasePanel';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child, childList } from '#ui/nodes';
import { ViewManager } from '#ui/ViewManager';
import { MountData } from '../MountData';
import { HarnessBuyView } from './HarnessBuyView';
import { HarnessMenu, openHarnessMenu } from './harnessMenu';
import { slotTypes, wornAttrs, wornPiece } from './harnessPieces';
import { MountEquipBagView } from './MountEquipBagView';
import type { MountEquipDetailShow } from './MountEquipDetailShow';

const pageEffect = 4169056;

/** An attribute of all worn pieces together. */
export class MountEquipMainAttr extends AttrItemCell {}

/** The page with the worn harness and all that it gives. */
export class MountEquipShow extends BasePanel {
  /**
   * There are as many cards as slot types, and a card's position in Equip_ is used as its slot
   * type for both clicks and data.
   */
  protected override viewNode = {
    Equip_: childList<MountEquipDetailShow>(slotTypes.length),
    BtnBag: child<UIObject>(),
    BtnBuyEquip: child<UIObject>(),
    attr_list: child<UIList>(),
    empty: child<UIObject>(),
    Effect: child<UIEffectShow>(),
  };

  override InitPanel(): void {
    const { Equip_, BtnBag, BtnBuyEquip } = this.viewNode;
    const { flush_info } = MountData.Inst();
    BtnBag.onClick(() => ViewManager.Inst().OpenView(MountEquipBagView));
    BtnBuyEquip.onClick(() => ViewManager.Inst().OpenView(HarnessBuyView));
    for (const [slot, card] of Equip_.entries())
      card.onClick(() => openHarnessMenu(HarnessMenu.Slot, slot, card));
    this.AddSmartDataCare(flush_info, () => this.flush(), 'needflush');
    this.AddSmartDataCare(flush_info, () => this.PlayEff(), 'equiped');
    hooks.guideAnchor('MountEquipBuyEquip', BtnBuyEquip);
    hooks.guideAnchor('MountEquipClick0', Equip_[0]!);
    this.flush();
  }

  private flush(): void {
    const { Equip_, attr_list, empty } = this.viewNode;
    // Every card is filled again, empty slots included, so that a piece taken off disappears from
    // its card.
    for (const [slot, card] of Equip_.entries()) card.SetData({ slot, worn: wornPiece(slot) });
    const attrs = wornAttrs();
    attr_list.SetData(attrs);
    empty.visible = attrs.length === 0;
    // Comes after the cards have their new data, because each one takes the colour of its glow
    // from there.
    this.PlayEff();
  }

  /** The glows rest while another tab shows. */
  PlayEff(): void {
    // Data marks can arrive while the page is hidden, and without this check they would start
    // glows on it. OnVisible starts them when the page is back.
    if (!this.view.visible) return;
    for (const card of this.viewNode.Equip_) card.PlayEff();
  }

  override OnVisible(): void {
    this.viewNode.Effect.PlayEff(pageEffect);
    this.PlayEff();
  }

  override OnUnVisible(): void {
    this.viewNode.Effect.StopAllEff();
    for (const card of this.viewNode.Equip_) card.StopEff();
  }

  override ClosePanel(): void {
    // The anchors point at nodes of this page, so they are cleared before a guide could look for
    // them on a closed one.
    hooks.guideAnchor('MountEquipBuyEquip', null);
    hooks.guideAnchor('MountEquipClick0', null);
  }
}
