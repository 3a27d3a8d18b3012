/*
 * Shows a fixed notice in the shared frame; its BgBlock mask dims the screen but, unlike
 * BgBlockClose, takes no tap that would close the window.
 */
import { BaseView } from '../BaseView';
import { BoardData } from '../BoardData';
import type { CommonBoard3 } from '../frames/CommonBoard3';
import { child } from '../nodes';
import { ViewLayer, ViewMask } from '../ViewLayer';
import { registView } from '../ViewRegistry';

/** For whom the game is made; the package holds the text. */
@registView
export class AgeTipView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'AgeTip',
    ViewName: 'AgeTipView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = { Board: child<CommonBoard3>() };

  override InitData(): void {
    // InitData gets no data here, so the frame receives the view alone, without a title.
    this.viewNode.Board.SetData(new BoardData(this));
  }
}
