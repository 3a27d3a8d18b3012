/*
 * Shows one page of the handbook as a list of pictures and fills it again whenever the finds, the
 * collectibles or the activations change. The page number decides both the rows and their kind:
 * page 0 holds collectibles, the others the pictures of a map. The rows do the rest themselves,
 * requests included.
 */
import { Language } from '#config/Language';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FishData } from '../FishData';
import {
  FishCollectRewardViewAttrItem,
  FishCollectRewardViewCollectRewardItem,
  FishCollectRewardViewCollectRewardUpItem,
} from './collectRewardItems';

/** The pictures of a page: those of a map are activated, those of the collectibles raised. */
@registView
export class FishCollectRewardView extends BaseView<{ orb_map: number } | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'FishCollectReward',
    ViewName: 'FishCollectRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ItemCollectReward', ExtendsClass: FishCollectRewardViewCollectRewardItem },
    { ResName: 'ItemCollectRewardUp', ExtendsClass: FishCollectRewardViewCollectRewardUpItem },
    { ResName: 'ItemAttr', ExtendsClass: FishCollectRewardViewAttrItem },
  ];
  protected override viewNode = { Board: child<CommonBoard2>(), RewardList: child<UIList>() };

  /**
   * Opened without a parameter, the view shows the collectibles.
   */
  override InitData({ orb_map } = { orb_map: 0 }): void {
    const { Board, RewardList } = this.viewNode;
    const data = FishData.Inst();
    const flush = () => RewardList.SetData(data.CfgPictureInfo(orb_map));
    Board.SetData(new BoardData(this, Language.Fish.FishCollectReward.TitleShows[orb_map]));
    // Has to be set before the list is first filled. Both names must match a `ResName` in
    // `extendsCfg`.
    RewardList.rowFor = () => (orb_map === 0 ? 'ItemCollectRewardUp' : 'ItemCollectReward');
    // The map of finds changes in place, so its counter is watched instead. `BagNumChange`
    // notifies `WaBaoCollectionBookInfo`, which keeps the costs in the rows up to date as well.
    this.AddSmartDataCare(
      data.ResultData,
      flush,
      'WaBaoIntegrityFlush',
      'WaBaoCollectionBookInfo',
      'WaBaoBookListInfo',
    );
    flush();
  }
}
