import type { TowerFund } from '#game/offer/fund/TowerFund';
import {
  type FundRowData,
  TowerFundCell,
  TowerFundRender,
  TowerFundView,
} from '#game/offer/fund/TowerFundView';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { TrialData } from '../trial/TrialData';
import { guMoFund } from './guMoFund';

/** A row that opens with a number of stars. */
class TrailChengJiuRender extends TowerFundRender {
  override viewNode = {
    Common: child<TowerFundCell>(),
    Higher1: child<TowerFundCell>(),
    Higher2: child<TowerFundCell>(),
    NumBg: child<UILoader>(),
    StarNeed: child<UIText>(),
  };

  override SetData(data: FundRowData): void {
    super.SetData(data);
    const { NumBg, StarNeed } = this.viewNode;
    UH.SpriteName(NumBg, 'TrailChengJiu', `JiangLiZhuangTai${data.fund.IsReached(data.row) ? 1 : 2}`);
    UH.SetText(StarNeed, data.row.need);
  }
}

/** The fund of the tower of GuMo. */
@registView
export class TrailChengJiuView extends TowerFundView {
  protected override viewRegcfg = {
    UIPackName: 'TrailChengJiu',
    ViewName: 'TrailChengJiuView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'TrailChengJiuRender', ExtendsClass: TrailChengJiuRender },
    { ResName: 'TraiChengJiuItem', ExtendsClass: TowerFundCell },
  ];
  protected override viewNode = {
    RewardList: child<UIList>(),
    BtnBuy: child<CommonButtonBuy>(),
    BtnYiJian: child<UIObject>(),
    BtnRewardShow: child<UIObject>(),
    BtnClose: child<UIObject>(),
    StarNum: child<UIText>(),
  };

  protected override get fund(): TowerFund {
    return guMoFund;
  }

  protected override Flush(): void {
    super.Flush();
    UH.SetText(this.viewNode.StarNum, TrialData.Inst().GetTrailAllStarNum());
  }
}
