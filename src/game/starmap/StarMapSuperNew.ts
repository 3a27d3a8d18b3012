/*
 * Shows the talent tree as a virtual list and keeps one popup beside the chosen talent. The choice
 * lives in StarMapSuperData's selNodeInfo: setting star_node there makes flushPopup fill and place
 * the popup, and letGo clears it to hide the popup again. Changed route levels or prices refresh
 * both list and popup, a change in the bag just the popup. InitData has to set the rows before the
 * list is filled, because rowFor and target both depend on their number.
 */
import { Language } from '#config/Language';
import { storedText } from '#framework/helpers/storage';
import { BagData } from '#game/bag/BagData';
import { RoleAttrView } from '#game/role/profile/RoleAttrView';
import { ancestry } from '#platform/input/rise';
import { UIEvent, type UITouch } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import { awaitPicture } from '#ui/awaitPicture';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { openHelp } from '#ui/frames/openHelp';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { StarMapSuperData } from './StarMapSuperData';
import { jumpKey, StarSuperPopupInfo } from './StarSuperPopupInfo';
import { SuperResetView } from './SuperResetView';
import {
  StarMapSuperGroupItem,
  StarMapSuperNewNodeItem,
  StarMapSuperTabItem,
  StarMapSuperTopItem,
  talentNames,
} from './TalentCells';
import { GetGroupItemDatas, GetSuperStarAllAttr, StarMapSuperNewCfg } from './talentTree';

export const talentHelp = 6;
const background = 'loader/star_map/ChaoXingXiXinBeiJing';

/** The talent tree: four routes on which one talent is activated after the other. */
@registView
export class StarMapSuperNew extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'StarMapSuperNew',
    ViewName: 'StarMapSuperNewView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * The names TopItem, NodeGroupItem and EmptyItem must match what rowFor returns in InitData.
   */
  protected override extendsCfg = [
    { ResName: 'StarNodeItem', ExtendsClass: StarMapSuperNewNodeItem },
    { ResName: 'TopItem', ExtendsClass: StarMapSuperTopItem },
    { ResName: 'NodeGroupItem', ExtendsClass: StarMapSuperGroupItem },
    { ResName: 'StarTag', ExtendsClass: StarMapSuperTabItem },
    { ResName: 'EmptyItem', ExtendsClass: BaseItem },
    { ResName: 'PopupInfo', ExtendsClass: StarSuperPopupInfo },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BG: child<UILoader>(),
    HelpBtn: child<UIObject>(),
    ResetBtn: child<UIObject>(),
    AttriPreBtn: child<UIObject>(),
    InfoBtn: child<UIObject>(),
    List: child<UIList>(),
    PopupInfo: child<StarSuperPopupInfo>(),
  };
  private rows = GetGroupItemDatas();

  override InitData(): void {
    const { Board, HelpBtn, ResetBtn, AttriPreBtn, InfoBtn, List, PopupInfo } = this.viewNode;
    const { selNodeInfo, starInfo } = StarMapSuperData.Inst();
    // The flag lives outside the view and would otherwise keep its value from the last opening.
    talentNames.areShown = false;
    this.rows = GetGroupItemDatas();
    Board.SetData(new BoardData(this, Language.StarMap.SuperStarTitle, talentHelp));
    HelpBtn.onClick(() => openHelp(talentHelp));
    ResetBtn.onClick(() => ViewManager.Inst().OpenView(SuperResetView));
    // The attributes are gathered at the tap, so talents activated while the view is open count
    // too.
    AttriPreBtn.onClick(() => ViewManager.Inst().OpenView(RoleAttrView, { attrList: GetSuperStarAllAttr() }));
    InfoBtn.onClick(this.OnClickInfo, this);
    List.rowFor = (index) => {
      if (index === 0) return 'TopItem';
      return index === this.rows.length - 1 ? 'EmptyItem' : 'NodeGroupItem';
    };
    // A scroll would let go what the tap has just chosen.
    List.revealsTapped = false;
    List.setVirtual();
    this.flushList();
    List.scrollToView(this.target());
    List.on(UIEvent.Scroll, this.letGo, this);
    this.view!.onClick(this.OnClickView, this);
    PopupInfo.visible = false;
    // Drops a choice left from earlier before the popup begins to watch star_node.
    this.letGo();
    const flushPopup = () => this.flushPopup();
    this.AddSmartDataCare(selNodeInfo, flushPopup, 'star_node');
    this.AddSmartDataCare(starInfo, flushPopup, 'bigStarMapLevel', 'bigStarConsume');
    // The popup shows the price against what the bag holds, so it has to follow the bag.
    this.AddSmartDataCare(BagData.Inst().BagItemData, flushPopup, 'OtherChange');
    this.AddSmartDataCare(starInfo, () => this.flushList(), 'bigStarMapLevel', 'bigStarConsume');
  }

  override DoOpenWaitHandle(): void {
    awaitPicture(this, this.viewNode.BG, background);
  }

  override OpenCallBack(): void {
    ViewManager.Inst().CloseView('StarMapMainView');
  }

  private flushList(): void {
    this.viewNode.List.SetData(this.rows);
  }

  /** Where the player activated the last talent, else the last active one of the route that lags behind. */
  private target(): number {
    const stored = storedText(jumpKey());
    const row = stored ? Number(stored) : Number.NaN;
    // NaN fails both comparisons, so a missing or unreadable entry falls through, as does a row
    // beyond the list.
    if (row >= 0 && row < this.rows.length) return row;
    const data = StarMapSuperData.Inst();
    // A route without a talent counts as -1. Levels 4, 2, 3 and 5 give row 3; if one route is
    // still at -1, the result is row 0, the top.
    return Math.min(...StarMapSuperNewCfg.map((_, route) => data.GetRouteLevel(route))) + 1;
  }

  private flushPopup(): void {
    const { PopupInfo } = this.viewNode;
    const { star_node, pos } = StarMapSuperData.Inst().selNodeInfo;
    PopupInfo.visible = star_node !== undefined;
    if (star_node === undefined) return;
    PopupInfo.SetData(star_node);
    // PlaceBy reads the talent's state and route from the popup's data, so SetData has to come
    // first. The place itself is not watched: a new pos without a change of star_node moves
    // nothing.
    if (pos !== undefined) PopupInfo.PlaceBy(this.view!.rootToContent(pos));
  }

  private letGo(): void {
    StarMapSuperData.Inst().selNodeInfo.star_node = undefined;
  }

  /** A tap on another talent has selected that one already, and the popup's button closes it by itself. */
  private OnClickView({ target }: UITouch): void {
    const { PopupInfo } = this.viewNode;
    // While a request is unanswered the button's own handler leaves the popup open; letting go
    // here would close it all the same.
    if (!PopupInfo.visible || ancestry(target).includes(PopupInfo.viewNode.ActiveBtn)) return;
    // The popup's row equals the chosen one when the tap chose nothing new. If they differ,
    // another talent was just selected and must stay so.
    if (PopupInfo.GetData() === StarMapSuperData.Inst().selNodeInfo.star_node) this.letGo();
  }

  private OnClickInfo(): void {
    talentNames.areShown = !talentNames.areShown;
    this.flushList();
  }

  override CloseCallBack(): void {
    // The choice is kept in shared data and would outlive the view.
    this.letGo();
  }
}
