/*
 * Lists the pages of the handbook with their progress and red points, and opens a page when it is
 * tapped. The view only hands over one picture for each page; the row takes the map from it and
 * gets its numbers from `FishData`. A change in finds, collectibles or activations sets the whole
 * list again, which is how the rows come to read new numbers. A button beside the list opens the
 * sum of the attributes.
 */
import { Language } from '#config/Language';
import type { OrbPictureRow } from '#config/tables/collections';
import { Format } from '#framework/helpers/Format';
import { RoleAttrView } from '#game/role/profile/RoleAttrView';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { FishConfig } from '../FishConfig';
import { FishData } from '../FishData';
import { FishCollectRewardView } from './FishCollectRewardView';

/** A page of the handbook; it goes by any picture of its map. */
class FishHandbookItem extends BaseItemGB<OrbPictureRow> {
  override viewNode = {
    BgShow: child<UILoader>(),
    LocShow: child<UILoader>(),
    ProgressShow: child<UIText>(),
    RedPointShow: child<RedPoint>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The page is read at the tap, not when the row is built, so the handler follows whatever
    // `SetData` gave the row last.
    this.onClick(() => {
      ViewManager.Inst().OpenView(FishCollectRewardView, { orb_map: this.GetData().orb_map });
    });
  }

  override SetData(page: OrbPictureRow): void {
    super.SetData(page);
    const { BgShow, LocShow, ProgressShow, RedPointShow } = this.viewNode;
    const data = FishData.Inst();
    const { orb_map } = page;
    const sprite = FishConfig.HandbookSpName[orb_map] ?? '';
    // For a map this counts activated pictures, for page 0 the collectibles that the player has. A
    // picture that is complete but not activated does not count yet.
    const count = data.GetWaBaoCollectNums(orb_map);
    // Page 0 waits for a collectible that can be raised, a map's page for a picture that can be
    // activated, hence two different checks.
    const isWaiting =
      orb_map === 0 ? data.GetWabaoCollectUpRedPoint() : data.GetWabaoCollectionBookActiveRedPoint(orb_map);
    UH.SpriteName(BgShow, 'FishHandbook', sprite);
    // The sprite of the lettering bears the same name as the background, with `_Loc` before it, so
    // both must be in the package.
    UH.SpriteName(LocShow, 'FishHandbook', `_Loc${sprite}`);
    // With 3 of 8 pictures activated, the text is given 3 and 8.
    UH.SetText(
      ProgressShow,
      Format(Language.Fish.FishHandbook.ProgressShow, count, data.CfgPictureInfo(orb_map).length),
    );
    RedPointShow.SetNum(isWaiting);
  }
}

/** What was ever dug up, by map, and what it adds to the role. */
@registView
export class FishHandbookView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FishHandbook',
    ViewName: 'FishHandbookView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ItemHandbook', ExtendsClass: FishHandbookItem }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BtnAttr: child<UIButton>(),
    ShowList: child<UIList>(),
  };

  override InitData(): void {
    const { Board, BtnAttr } = this.viewNode;
    const data = FishData.Inst();
    Board.SetData(new BoardData(this));
    // The attributes are summed at the tap, so the popup shows the state of that moment and does
    // not need to be watched here.
    BtnAttr.onClick(() => {
      ViewManager.Inst().OpenView(RoleAttrView, { attrList: data.GetCollectAttrListShow() });
    });
    // `WaBaoIntegrityFlush` stands in for the map of finds, which changes in place. The book info
    // also covers the bag, since `BagNumChange` notifies it.
    this.AddSmartDataCare(
      data.ResultData,
      () => this.Flush(),
      'WaBaoIntegrityFlush',
      'WaBaoCollectionBookInfo',
      'WaBaoBookListInfo',
    );
    this.Flush();
  }

  /**
   * The pages come from the tables alone and stay the same; setting them again serves to refresh
   * the rows.
   */
  private Flush(): void {
    this.viewNode.ShowList.SetData(FishData.Inst().CfgPictureTypeShow());
  }
}
