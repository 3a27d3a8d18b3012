/*
 * Shows which rewards the places in the interception and escort rankings bring. A tab selects the
 * ranking, EscortData supplies its bands, and each row shows the places of one band with its
 * items. The tab definitions are exported because the ranking view uses the same two tabs in the
 * same order.
 */
import { Language } from '#config/Language';
import type { EscortRankRow } from '#config/tables/social';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { TabCfg } from '#ui/frames/BoardCfg';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { EscortData } from './EscortData';

/** The tabs of both rankings, that of interceptions first. */
export const rankingTabs: TabCfg[] = [
  { titleName: Language.Escort.TabbarName1 },
  { titleName: Language.Escort.TabbarName2 },
];

/** The places that a band of rewards is for. */
export function bandText({ paihang_1: first, paihang_2: last }: EscortRankRow): string {
  // A band of a single place shows just its number: 1 and 1 give "1".
  if (first === last) return String(first);
  const { RankNum, RankNum2 } = Language.Escort;
  // A last place of 0 marks a band without an end: 101 and 0 put only 101 into RankNum, while 4
  // and 10 put both into RankNum2.
  return last === 0 ? Format(RankNum, first) : Format(RankNum2, first, last);
}

class EscortRewardItem extends BaseItem<EscortRankRow> {
  override viewNode = { Name: child<UIText>(), List: child<UIList>() };

  override SetData(band: EscortRankRow): void {
    super.SetData(band);
    UH.SetText(this.viewNode.Name, bandText(band));
    this.viewNode.List.SetData(Item.DefaultCreateListItem(band.paihang_reward));
  }
}

/** What the places in both rankings bring. */
@registView
export class EscortReward extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'EscortReward',
    ViewName: 'EscortReward',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'EscortRewardItem', ExtendsClass: EscortRewardItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TabList: child<UIList>(),
    RewardList: child<UIList>(),
  };

  override InitData(): void {
    const { Board, TabList } = this.viewNode;
    Board.SetData(new BoardData(this, Language.Escort.Title7));
    // The rows are set nowhere but in the tab callback, so the first filling depends on the
    // initial selection of tab 0.
    TabList.SetData(rankingTabs, () => this.OnClickListItem(), 0);
  }

  private OnClickListItem(): void {
    const { TabList, RewardList } = this.viewNode;
    // The reward lookup numbers the rankings the other way round than the tabs: tab 0,
    // interceptions, asks for 1, and tab 1, escorts, asks for 0.
    RewardList.SetData(EscortData.Inst().GetRankReward(TabList.selectedIndex === 0 ? 1 : 0));
    RewardList.scrollToView(0);
  }
}
