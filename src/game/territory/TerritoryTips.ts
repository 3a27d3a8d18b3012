/*
 * Shows a bar whose height tells how far the rewards counted on the player's own territory have
 * come towards the configured maximum.
 */
import { Language } from '#config/Language';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { TerritoryData } from './TerritoryData';

/** The height of the bar once the bots are worn out. */
const fullHeight = 195;

/** Tells how gathers wear the bots out. */
@registView
export class TerritoryTips extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TerritoryTips',
    ViewName: 'TerritoryTips',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = { Board: child<CommonBoard3>(), Line: child<UIObject>() };

  override InitData(): void {
    const { Board, Line } = this.viewNode;
    const data = TerritoryData.Inst();
    // The fallback of 1 keeps the division below from yielding NaN when there is no config.
    const { max_num = 1 } = data.GetOtherCfg() ?? {};
    Board.SetData(new BoardData(this, Language.Territory.Title3));
    // The height is the share of the maximum: a rewardCount of 20 with a max_num of 50 gives 195 *
    // 20 / 50 = 78. Before the own territory is known the count is 0 and the bar is flat.
    Line.height = (fullHeight * (data.my_territory?.rewardCount ?? 0)) / max_num;
  }
}
