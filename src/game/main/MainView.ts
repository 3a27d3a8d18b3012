import './hubComponents';
import { hooks } from '#framework/hooks';
import { HotUpdate } from '#launch/HotUpdate';
import { Progress } from '#launch/Progress';
import type { UIComponent } from '#platform/ui/UIComponent';
import { uiRoot } from '#platform/ui/UIRoot';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import type { MainBottom } from './MainBottom';
import type { MainCenter } from './MainCenter';
import type { MainTop } from './MainTop';

const designHeight = 1500;

/** The hub of the game; it stays open for the whole run, beneath every other window. */
@registView
export class MainView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Main,MainBox,MainTask',
    isVital: true,
    ViewName: 'MainView',
    LayerType: ViewLayer.ButtomMain,
  };
  protected override viewNode = {
    TopInfo: child<MainTop>(),
    CenterInfo: child<MainCenter>(),
    BottomInfo: child<MainBottom>(),
    Bg: child<UIComponent>(),
  };

  override DoOpenWaitHandle(): void {
    this.WindowSizeChange();
  }

  override InitData(): void {
    const { TopInfo, CenterInfo, BottomInfo } = this.viewNode;
    TopInfo.InitData();
    CenterInfo.InitData();
    BottomInfo.InitData();
  }

  override OpenCallBack(): void {
    hooks.reportProgress(Progress.MainViewOpened);
    HotUpdate.startSucceeded();
  }

  /** The scenery is as high as the screen; at its sides it has some to spare. */
  override WindowSizeChange(): void {
    this.viewNode.Bg.setScale(uiRoot.height / designHeight);
  }
}
