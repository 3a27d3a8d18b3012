import type { TowerFund } from '#game/offer/fund/TowerFund';
import {
  type FundRowData,
  TowerFundCell,
  TowerFundRender,
  TowerFundView,
} from '#game/offer/fund/TowerFundView';
import type { UIText } from '#platform/ui/UIText';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { inscriptionFund } from './inscriptionFund';

/** A row that opens with a floor. */
class InscriptionChengJiuRender extends TowerFundRender {
  override viewNode = {
    Common: child<TowerFundCell>(),
    Higher1: child<TowerFundCell>(),
    Higher2: child<TowerFundCell>(),
    Num: child<UIText>(),
  };

  override SetData(data: FundRowData): void {
    super.SetData(data);
    UH.SetText(this.viewNode.Num, data.row.need);
  }
}

/** The fund of the inscription tower. */
@registView
export class InscriptionChengJiuView extends TowerFundView {
  protected override viewRegcfg = {
    UIPackName: 'InscriptionChengJiu',
    ViewName: 'InscriptionChengJiuView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'InscriptionChengJiuRender', ExtendsClass: InscriptionChengJiuRender },
    { ResName: 'InscriptionChengJiuCell', ExtendsClass: TowerFundCell },
  ];

  protected override get fund(): TowerFund {
    return inscriptionFund;
  }
}
