/*
 * Adds slot type tabs to the harness list. The first fill uses slot 0, and choosing a tab stores
 * its index as the slot and refills the list.
 */
import { Language } from '#config/Language';
import type { UIList } from '#platform/ui/UIList';
import type { TabCfg } from '#ui/frames/BoardCfg';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { HarnessListView, listNodes } from './HarnessListView';
import { HarnessMenu } from './harnessMenu';
import { slotTypes } from './harnessPieces';

/** The harness bag, with a tab for each slot type. */
@registView
export class MountEquipBagView extends HarnessListView {
  protected override viewRegcfg = {
    UIPackName: 'MountEquipBag',
    ViewName: 'MountEquipBagView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * This override replaces the base's nodes, so the shared ones are spread in again for showList
   * and flush.
   */
  protected override viewNode = { ...listNodes(), TabList: child<UIList>() };
  protected override readonly menu = HarnessMenu.Bag;

  override InitData(): void {
    const { TabList } = this.viewNode;
    const { EquipBagTitle, EquipTypeName } = Language.Mount;
    this.showList(EquipBagTitle);
    const tabs: TabCfg[] = slotTypes.map((slot) => ({ titleName: EquipTypeName[slot]! }));
    TabList.SetData(tabs, () => {
      // The tab's position is used as the slot type itself, so slotTypes has to run 0, 1, 2 and so
      // on.
      this.slot = TabList.selectedIndex;
      this.flush();
    });
  }
}
