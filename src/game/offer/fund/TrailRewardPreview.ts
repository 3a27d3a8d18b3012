/*
 * Shows two lists of rewards that the opener hands over as the window's parameter. InitData turns
 * each list into item entries and fills its UIList. The window looks up no fund itself, so the
 * opener decides which rewards count as common and which as special.
 */
import type { ItemAmount } from '#config/tables/cells';
import { Item } from '#game/bag/Item';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/**
 * The entries of special_list end up in the node called higher_list; common_list keeps its name.
 */
export interface RewardPreviewParam {
  common_list: readonly ItemAmount[];
  special_list: readonly ItemAmount[];
}

/** All that a fund brings, to everybody and to those who have bought it. */
@registView
export class TrailRewardPreview extends BaseView<RewardPreviewParam> {
  protected override viewRegcfg = {
    UIPackName: 'TrailRewardPreview',
    ViewName: 'RewardPreviewVIew',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    higher_list: child<UIList>(),
    common_list: child<UIList>(),
  };

  /**
   * Fills the window once. It follows no data, so it goes on showing the lists it was opened with.
   */
  override InitData({ common_list, special_list }: RewardPreviewParam): void {
    const { viewNode: nodes } = this;
    nodes.Board.SetData(new BoardData(this));
    nodes.higher_list.SetData(Item.DefaultCreateListItem(special_list));
    nodes.common_list.SetData(Item.DefaultCreateListItem(common_list));
  }
}
