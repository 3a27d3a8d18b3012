import { Language } from '#config/Language';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { TabCfg } from '#ui/frames/BoardCfg';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ArenaData } from './ArenaData';
import { PeakArenaData } from './PeakArenaData';
import type { RankRewardBand } from './rankRewards';

/** Whose rewards the window shows. */
export enum ArenaRewardKind {
  Arena = 0,
  PeakArena = 1,
}

class PeakArenaRewardShowCell extends BaseItem<RankRewardBand> {
  override viewNode = { RankIcon: child<UILoader>(), RankText: child<UIText>(), RewardList: child<UIList>() };

  override SetData(band: RankRewardBand): void {
    super.SetData(band);
    const { RankIcon, RankText, RewardList } = this.viewNode;
    const { is_top, rank, list } = band;
    RankIcon.visible = is_top;
    RankText.visible = !is_top;
    if (is_top) UH.SpriteName(RankIcon, 'CommonAtlas', `ShiLianZhiTa${rank}`);
    else UH.SetText(RankText, rank);
    RewardList.SetData(list);
  }
}

/** What the places in the ranking of either arena bring, by day and by week. */
@registView
export class PeakArenaRewardView extends BaseView<{ viewType: ArenaRewardKind } | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'PeakArenaReward',
    ViewName: 'PeakArenaRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'RewardShowCell', ExtendsClass: PeakArenaRewardShowCell }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    List: child<UIList>(),
    ListTab: child<UIList>(),
  };

  override InitData({ viewType } = { viewType: ArenaRewardKind.PeakArena }): void {
    const { Board, List, ListTab } = this.viewNode;
    const data = viewType === ArenaRewardKind.Arena ? ArenaData.Inst() : PeakArenaData.Inst();
    const tabs = Language.PeakArena.RewardTag.map((titleName): TabCfg => ({ titleName }));
    const show = (kind: number) => {
      Board.SetData(new BoardData(this, tabs[kind]?.titleName));
      List.SetData(data.GetRewardList(kind));
    };
    ListTab.SetData(tabs, () => show(ListTab.selectedIndex), 0);
    show(0);
  }
}
