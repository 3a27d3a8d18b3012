/*
 * Fits the shared fund panel to one fund: the window supplies its layout, the classes for its rows
 * and cells, and the fund object, and leaves the rest to the base class. A row first lets the base
 * render take the data and then writes the number that the row needs.
 */
import type { Fund } from '#game/offer/fund/Fund';
import { FundCell, FundPanel, FundRender, type FundRowData } from '#game/offer/fund/FundPanel';
import type { UIText } from '#platform/ui/UIText';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { inscriptionFund } from './inscriptionFund';

/** A row that opens with a floor. */
class InscriptionChengJiuRender extends FundRender {
  override viewNode = {
    Common: child<FundCell>(),
    Higher1: child<FundCell>(),
    Higher2: child<FundCell>(),
    Num: child<UIText>(),
  };

  override SetData(data: FundRowData): void {
    super.SetData(data);
    UH.SetText(this.viewNode.Num, data.row.need);
  }
}

/** The fund of the inscription tower. */
@registView
export class InscriptionChengJiuView extends FundPanel {
  protected override viewRegcfg = {
    UIPackName: 'InscriptionChengJiu',
    ViewName: 'InscriptionChengJiuView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'InscriptionChengJiuRender', ExtendsClass: InscriptionChengJiuRender },
    { ResName: 'InscriptionChengJiuCell', ExtendsClass: FundCell },
  ];

  /**
   * The tower window asks this same object whether to show its fund button and red dot.
   */
  protected override get fund(): Fund {
    return inscriptionFund;
  }
}
