/*
 * Lists ranges of places in a ranking with the items they bring. Title, tip and rows come from the
 * opener as one parameter and are shown as given; the view reads no player data, so it suits any
 * ranking with rows of this shape. Each row turns its two places into text through rankRangeText
 * and its items into a list of cells.
 */
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** What the places from one to another of a ranking bring. */
export interface RankRewardRow {
  /**
   * The first place of the range; paihang_2 is the last, and both belong to it.
   */
  paihang_1: number;
  paihang_2: number;
  paihang_reward?: readonly ItemAmount[];
  /** Read when the other list is absent. */
  item_list?: readonly ItemAmount[];
}

export interface RankRewardParam {
  title: string;
  tip: string;
  list_data: readonly RankRewardRow[];
}

/** A range that begins after this place has no end. */
const lastClosedPlace = 100;

/**
 * Places 1 and 1 give 1, places 4 and 10 give 4-10, and places 101 and 200 give RewardRankLater
 * with 101. The comparison is strict, so 100 and 200 still give 100-200. Equal places are handled
 * first, so 150 and 150 give just 150.
 */
export function rankRangeText({ paihang_1: first, paihang_2: last }: RankRewardRow): string {
  if (first === last) return String(first);
  return first > lastClosedPlace
    ? Format(Language.Trial.TrialTower.RewardRankLater, first)
    : `${first}-${last}`;
}

class TrialTrialTowerPanelRewardItem extends BaseItem<RankRewardRow> {
  override viewNode = { RankShow: child<UIText>(), RewardList: child<UIList>() };

  override SetData(row: RankRewardRow): void {
    super.SetData(row);
    const { RankShow, RewardList } = this.viewNode;
    UH.SetText(RankShow, rankRangeText(row));
    // An empty paihang_reward still wins over item_list, because only null or undefined is passed
    // over. With neither list the row has no items.
    RewardList.SetData(Item.DefaultCreateListItem(row.paihang_reward ?? row.item_list ?? []));
  }
}

/** Lists what the places of a ranking bring; who opens it says which. */
@registView
export class TrialRewardView extends BaseView<RankRewardParam> {
  protected override viewRegcfg = {
    UIPackName: 'TrialReward',
    ViewName: 'TrialRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'TrialRewardItem', ExtendsClass: TrialTrialTowerPanelRewardItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    TipsShow: child<UIText>(),
    ShowList: child<UIList>(),
  };

  override InitData({ title, tip, list_data }: RankRewardParam): void {
    const { Board, TipsShow, ShowList } = this.viewNode;
    Board.SetData(new BoardData(this, title));
    UH.SetText(TipsShow, tip);
    // The rows are not sorted here, so the opener decides their order.
    ShowList.SetData(list_data);
  }
}
