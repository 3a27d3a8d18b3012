/*
 * Shows a summary of the showcase: its level, the summed attributes of the finds in it and the
 * power they amount to. InitData works all of it out once from the collection held by FishData,
 * and nothing here subscribes to later changes, so the figures stay as they were on opening. The
 * one way onward is the button that leads to FishBoxView.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { sumAttrs } from '#config/helpers/sumAttrs';
import type { AttrItem } from '#game/widgets/AttrItem';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { FishData } from '../FishData';
import { FishBoxView } from './FishBoxView';
import { findAttrs } from './showcaseSlots';

/** What everything in the showcase adds together. */
@registView
export class FishBoxInfoView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ItemInfo',
    ViewName: 'FishBoxInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnEnter: child<UIButton>(),
    LevelShow: child<UIText>(),
    AttCell: child<AttrItem>(),
    CapShow: child<MainCapItem>(),
  };

  override InitData(): void {
    const { Board, BtnEnter, LevelShow, AttCell, CapShow } = this.viewNode;
    const data = FishData.Inst();
    // The collection is a map of maps, so both levels are flattened into one array of nodes,
    // whatever type they belong to.
    const nodes = [...data.ResultData.WaBaoCollectionListInfo.values()].flatMap((row) => [...row.values()]);
    // A node without itemData adds an empty list, so a vacant place leaves the sum untouched.
    const attrs = sumAttrs(nodes.flatMap(({ itemData }) => (itemData ? findAttrs(itemData) : [])));
    Board.SetData(new BoardData(this));
    UH.SetText(LevelShow, `Lv.${data.GetWaBaoInfoCollectionLevel()}`);
    AttCell.SetData(attrs);
    CapShow.SetData(AttrHelper.GetPower(attrs, false));
    BtnEnter.onClick(() => {
      this.closeView();
      ViewManager.Inst().OpenView(FishBoxView);
    });
  }
}
