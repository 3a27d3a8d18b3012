/*
 * Lists the pieces of a single slot type, with the picker's menu on each. It is opened from a
 * slot's menu, and its bag_index parameter holds that slot type, not a piece's index.
 */
import { Language } from '#config/Language';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { HarnessListView } from './HarnessListView';
import { HarnessMenu } from './harnessMenu';

/** Offers the pieces for one slot. */
@registView
export class MountEquipSelectView extends HarnessListView<{ bag_index: number }> {
  protected override viewRegcfg = {
    UIPackName: 'MountEquipBag',
    ViewName: 'MountEquipSelectView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override readonly menu = HarnessMenu.Picker;

  override InitData({ bag_index }: { bag_index: number }): void {
    // Has to come before showList, which fills the list at once and would otherwise show slot 0.
    this.slot = bag_index;
    this.showList(Language.Mount.EquipSelectTitle);
  }
}
