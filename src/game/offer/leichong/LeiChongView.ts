import { ACTIVITY_ENTER_TYPE } from '#game/activity/ACTIVITY_ENTER_TYPE';
import { HubView } from '#game/activity/hub/HubView';
import { ServeractivityItem } from '#game/activity/hub/ServeractivityItem';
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
  protected override extendsCfg = [{ ResName: 'BtnAct', ExtendsClass: ServeractivityItem }];
  protected override readonly enterType = ACTIVITY_ENTER_TYPE.LeiChong;
}
