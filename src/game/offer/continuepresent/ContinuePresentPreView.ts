/*
 * Lists the summed rewards of the big days in a popup with a titled board. The sums are read once
 * in InitData and no data is watched, so a message that arrives meanwhile doesn't alter the list.
 */
import { Language } from '#config/Language';
import { Item } from '#game/bag/Item';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ContinuePresentData } from './ContinuePresentData';

/** What the big days bring together. */
@registView
export class ContinuePresentPreView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ContinuePresent',
    ViewName: 'ContinuePresentPreView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = { Board: child<CommonBoard3>(), RewardList: child<UIList>() };

  override InitData(): void {
    const { Board, RewardList } = this.viewNode;
    Board.SetData(new BoardData(ContinuePresentPreView, Language.ContinuePresent.RatePreView));
    // Claimed days count too, and equal items are merged: 5 and 10 of one item become a single
    // entry of 15.
    RewardList.SetData(Item.DefaultCreateListItem(ContinuePresentData.Inst().GetBigList()));
  }
}
