import { BaseView } from '#ui/BaseView';
import { ViewLayer } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** The hub of the game; it stays open for the whole run, beneath every other window. */
@registView
export class MainView extends BaseView {
  protected override viewRegcfg = { UIPackName: 'Main', ViewName: 'MainView', LayerType: ViewLayer.ButtomMain };
}
