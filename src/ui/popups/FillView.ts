import { BaseView } from '../BaseView';
import { ViewLayer } from '../ViewLayer';
import { registView } from '../ViewRegistry';

/** Fills the screen on the top layer for the whole run. */
@registView
export class FillView extends BaseView {
  protected override viewRegcfg = { UIPackName: 'FillBlank', ViewName: 'FillView', LayerType: ViewLayer.Top };
}
