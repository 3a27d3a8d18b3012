import { ViewLayer } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ACTIVITY_ENTER_TYPE } from '../ACTIVITY_ENTER_TYPE';
import { HubView } from './HubView';

/** The welfare hub: cards, funds and the gifts of every day. */
@registView
export class ServerActivityView extends HubView {
  protected override viewRegcfg = {
    UIPackName: 'Serveractivity',
    ViewName: 'ServerActivityView',
    LayerType: ViewLayer.Buttom,
  };
  protected override readonly enterType = ACTIVITY_ENTER_TYPE.DAILY;
}
