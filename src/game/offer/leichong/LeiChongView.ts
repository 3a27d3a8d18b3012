/*
 * Opens the recharge hub, either with the usual parameters or directly at the tab of one activity,
 * whose type is translated into the tab's `modkey` before the base class sees it.
 */
import type { ModParam } from '#framework/mod/ModManger';
import { ACTIVITY_ENTER_TYPE } from '#game/activity/ACTIVITY_ENTER_TYPE';
import type { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { HubView } from '#game/activity/hub/HubView';
import { hubTabs } from '#game/activity/hub/hubTabs';
import { ViewLayer } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** The hub of the offers for those who recharge. */
@registView
export class LeiChongView extends HubView {
  protected override viewRegcfg = {
    UIPackName: 'LeiChong',
    ViewName: 'LeiChongView',
    LayerType: ViewLayer.Buttom,
  };
  protected override readonly enterType = ACTIVITY_ENTER_TYPE.LeiChong;

  /** An activity's type also names its tab. */
  override InitData(param?: Partial<ModParam> | ACTIVITY_TYPE): void {
    if (typeof param !== 'number') super.InitData(param);
    else {
      // Only entries that the hub shows now are searched. Without a match the key becomes
      // `Number(undefined)`, which is NaN and equals no tab's key.
      const tab = hubTabs(this.enterType).find(({ act_type }) => act_type === param);
      super.InitData({ modkey: Number(tab?.mod_key) });
    }
  }
}
