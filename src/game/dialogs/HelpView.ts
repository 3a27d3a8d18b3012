import { Cfg } from '#config/tables/index';
import { Common } from '#config/texts/shared';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** Explains a feature: the help text of a number, or a text as it is. */
@registView
export class HelpView extends BaseView<number | string> {
  protected override viewRegcfg = {
    UIPackName: 'CommonHelp',
    ViewName: 'HelpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = { Desc: child<UIText>(), Board: child<CommonBoard3>() };

  override InitData(help: number | string): void {
    const row = Cfg.CfgLanguageData?.textdesc[Number(help) - 1];
    this.viewNode.Board.SetData(new BoardData(this, row?.title ?? Common.Explain));
    UH.SetText(this.viewNode.Desc, row?.desc ?? help);
  }
}
