/*
 * Shows the GuMo fund in the shared fund window, adding only what concerns stars. FundPanel asks
 * the fund getter which fund to work with, and the rows are drawn by TrailChengJiuRender. Each row
 * shows the stars it needs, while the window shows the stars earned so far, so the two can be
 * compared.
 */
import type { Fund } from '#game/offer/fund/Fund';
import { FundCell, FundPanel, FundRender, type FundRowData } from '#game/offer/fund/FundPanel';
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
class TrailChengJiuRender extends FundRender {
  override viewNode = {
    Common: child<FundCell>(),
    Higher1: child<FundCell>(),
    Higher2: child<FundCell>(),
    NumBg: child<UILoader>(),
    StarNeed: child<UIText>(),
  };

  /**
   * The base class fills the cells; the star badge is added afterwards.
   */
  override SetData(data: FundRowData): void {
    super.SetData(data);
    const { NumBg, StarNeed } = this.viewNode;
    // Sprite 1 is for a row whose stars are reached, sprite 2 for one still out of reach.
    UH.SpriteName(NumBg, 'TrailChengJiu', `JiangLiZhuangTai${data.fund.IsReached(data.row) ? 1 : 2}`);
    UH.SetText(StarNeed, data.row.need);
  }
}

/** The fund of the tower of GuMo. */
@registView
export class TrailChengJiuView extends FundPanel {
  protected override viewRegcfg = {
    UIPackName: 'TrailChengJiu',
    ViewName: 'TrailChengJiuView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'TrailChengJiuRender', ExtendsClass: TrailChengJiuRender },
    { ResName: 'TraiChengJiuItem', ExtendsClass: FundCell },
  ];
  protected override viewNode = {
    RewardList: child<UIList>(),
    BtnBuy: child<CommonButtonBuy>(),
    BtnYiJian: child<UIObject>(),
    BtnRewardShow: child<UIObject>(),
    BtnClose: child<UIObject>(),
    StarNum: child<UIText>(),
  };

  /**
   * The same object serves the tower panel's fund button, so both places judge by one state.
   */
  protected override get fund(): Fund {
    return guMoFund;
  }

  /**
   * The total covers all layers and is the number that guMoFund gives as its progress.
   */
  protected override Flush(): void {
    super.Flush();
    UH.SetText(this.viewNode.StarNum, TrialData.Inst().GetTrailAllStarNum());
  }
}
