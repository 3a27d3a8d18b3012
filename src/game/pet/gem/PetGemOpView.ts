/*
 * Opens a small menu beside a filled gem slot, with its place, height and buttons derived from the
 * slot's pos. One button leads to the gems for that slot, the other, shown for special slots only,
 * to PetGemWashView. Both buttons and a click on Block close the menu.
 */
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { isTsGem } from './gemRows';
import { openGemsFor } from './openGemStore';
import { firstTsSlot, type GemSlot } from './PetGemData';
import { PetGemWashView } from './PetGemWashView';

type Point = readonly [x: number, y: number];

/** Where the menu stands beside each slot of the gem window. */
const places: readonly { bg: Point; buttons: Point; isMirrored?: boolean }[] = [
  { bg: [413, 354], buttons: [342, 362] },
  { bg: [690, 354], buttons: [619, 362] },
  { bg: [413, 775], buttons: [342, 783] },
  { bg: [690, 775], buttons: [619, 783] },
  { bg: [308, 562], buttons: [237, 571] },
  { bg: [500, 562], buttons: [416, 571], isMirrored: true },
];
/**
 * Background heights for one button and for two.
 */
const heights = { change: 76, changeAndWash: 149 };

/** The menu of a slot with a gem. */
@registView
export class PetGemOpView extends BaseView<GemSlot> {
  protected override viewRegcfg = {
    UIPackName: 'PetGemOp',
    ViewName: 'PetGemOpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.None,
  };
  protected override viewNode = {
    Bg: child<UIObject>(),
    BtnChange: child<UIObject>(),
    BtnWash: child<UIObject>(),
    GpBtn: child<UIObject>(),
    Block: child<UIObject>(),
  };

  override InitData(slot: GemSlot): void {
    const { Bg, GpBtn, Block, BtnChange, BtnWash } = this.viewNode;
    // The pos is the index into places, so it must lie between 0 and 5; outside that range there
    // is no entry to unpack.
    const { bg, buttons, isMirrored } = places[slot.pos]!;
    // Slots 4 and 5 pass, giving a background height of 149 and the wash button; slots 0 to 3 get
    // 76 and no button.
    const mayWash = slot.pos >= firstTsSlot;
    Bg.setPosition(...bg);
    // A negative horizontal scale flips the background left to right, which only the last slot
    // needs.
    Bg.setScale(isMirrored ? -1 : 1, 1);
    Bg.height = mayWash ? heights.changeAndWash : heights.change;
    GpBtn.setPosition(...buttons);
    BtnWash.visible = mayWash;
    Block.onClick(() => this.closeView());
    BtnChange.onClick(() => {
      openGemsFor(slot);
      this.closeView();
    });
    BtnWash.onClick(() => {
      // The bag_index is handed over because special gems share one item id and could not be told
      // apart by it.
      if (isTsGem(slot.gem_data)) ViewManager.Inst().OpenView(PetGemWashView, slot.gem_data.bag_index);
      this.closeView();
    });
  }
}
