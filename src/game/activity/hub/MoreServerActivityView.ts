import { ViewLayer } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ACTIVITY_ENTER_TYPE } from '../ACTIVITY_ENTER_TYPE';
import { HubView } from './HubView';

/** The hub of the offers that come and go, with the battle pass and the forever card. */
@registView
export class MoreServerActivityView extends HubView {
  protected override viewRegcfg = {
    UIPackName: 'MoreServer',
    ViewName: 'MoreServerActivityView',
    LayerType: ViewLayer.Buttom,
  };
  protected override readonly enterType = ACTIVITY_ENTER_TYPE.MORE;
}
