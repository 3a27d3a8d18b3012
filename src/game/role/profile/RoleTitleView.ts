/*
 * Shows the role's titles in a list, the worn one at the top and details of the selected one. Two
 * sources decide the state of a title: the role's info says which is worn, and the bag says which
 * are owned, as a title is an item there. A change in either refills the list and redraws both
 * other parts. A tap only selects and clears the red dot; wearing needs the button, which uses the
 * item and then waits for the role's info to name it.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import type { TitleRow } from '#config/tables/role';
import { BagCtrl } from '#game/bag/BagCtrl';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { RoleConfig } from '../RoleConfig';
import { RoleData } from '../RoleData';

/**
 * Accepts undefined, which is never worn, so callers can pass a lookup that found nothing.
 */
const isWorn = (title: TitleRow | undefined) =>
  title !== undefined && RoleData.Inst().GetTitleId() === title.for_item_id;
const isOwned = ({ for_item_id }: TitleRow) => Item.GetNum(for_item_id) > 0;

const lockedAlpha = 0.5;

/**
 * Without a title the badge for colour 0 is used, so the loader still gets a picture when nothing
 * is worn.
 */
const showBadge = (loader: UILoader, title: TitleRow | undefined) =>
  UH.SpriteName(loader, 'CommonAtlas', RoleConfig.TitleColor2BgSp1[title?.title_color ?? 0]!);

class TitleItem extends BaseItemGB<TitleRow> {
  override viewNode = {
    BgSp: child<UILoader>(),
    NameShow: child<UIText>(),
    GpUsing: child<UIObject>(),
    GpLock: child<UIObject>(),
    RedPoint: child<RedPoint>(),
  };

  override SetData(title: TitleRow): void {
    super.SetData(title);
    const { BgSp, NameShow, GpUsing, GpLock } = this.viewNode;
    showBadge(BgSp, title);
    UH.SetText(NameShow, title.name);
    GpUsing.visible = isWorn(title);
    // Locked means neither worn nor owned. A title that is worn stays unlocked even if the bag
    // holds no item for it.
    GpLock.visible = !isWorn(title) && !isOwned(title);
    BgSp.alpha = GpLock.visible ? lockedAlpha : 1;
    this.FlushRedPoint();
  }

  /**
   * Reads the row through GetData, so SetData must have stored it first. Kept apart so that
   * OnSelect can redraw the dot without filling the whole cell.
   */
  FlushRedPoint(): void {
    this.viewNode.RedPoint.SetNum(RoleData.Inst().TitleRedInfo.get(this.GetData().for_item_id) ?? 0);
  }
}

class TitleAttrItem extends BaseItem<AttrAmount> {
  override viewNode = { AttrShow: child<UIText>() };

  override SetData(attr: AttrAmount): void {
    super.SetData(attr);
    UH.SetText(
      this.viewNode.AttrShow,
      `${AttrListName[attr.type]} +${AttrHelper.Percent(attr.type, attr.add)}`,
    );
  }
}

/** All titles: the player looks at them, and wears one of those that they own. */
@registView
export class RoleTitleView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'RoleTitle',
    ViewName: 'RoleTitleView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'TitleItem', ExtendsClass: TitleItem },
    { ResName: 'TitleAttrItem', ExtendsClass: TitleAttrItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    TitleBg: child<UILoader>(),
    TitleShow: child<UIText>(),
    GpEmpty: child<UIObject>(),
    TitleList: child<UIList>(),
    NameShow: child<UIText>(),
    DescShow: child<UIText>(),
    LineShow: child<UIObject>(),
    AttrList: child<UIList>(),
    AttrEmpty: child<UIObject>(),
    GpUsing: child<UIObject>(),
    BtnUse: child<UIButton>(),
  };
  /**
   * The list is filled from this array and selected looks up its index in it, so the order has to
   * stay the same while the view is open.
   */
  private readonly titles = RoleData.Inst().GetRoleTitleShowList();

  override InitData(): void {
    const { Board, TitleList, BtnUse } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnUse.onClick(this.OnClickUse, this);
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.FlushTitles(), 'roleinfo');
    // Owning a title depends on the bag and not on roleinfo, so locks and the use button need this
    // second source.
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushTitles(), 'TitleItemChange');
    TitleList.SetData(this.titles, (item: TitleItem) => this.OnSelect(item));
    this.FlushWorn();
  }

  private FlushTitles(): void {
    const { TitleList } = this.viewNode;
    TitleList.SetData(this.titles);
    // Brings the selected title back into sight after the list has been filled again.
    TitleList.scrollToView(TitleList.selectedIndex);
    this.FlushWorn();
    this.FlushSelected();
  }

  private FlushWorn(): void {
    const { TitleBg, TitleShow, GpEmpty } = this.viewNode;
    const worn = RoleData.Inst().GetRoleTitleInfo(RoleData.Inst().GetTitleId());
    showBadge(TitleBg, worn);
    UH.SetText(TitleShow, worn?.name);
    GpEmpty.visible = worn === undefined;
  }

  /** Whoever has looked at a new title needs no red dot for it any more. */
  private OnSelect(item: TitleItem): void {
    const { for_item_id } = item.GetData();
    // The count is set to 0 before the item draws its dot, as FlushRedPoint reads it from the same
    // map. Titles without a count are left alone, which spares a needless change.
    if (RoleData.Inst().TitleRedInfo.get(for_item_id)) RoleData.Inst().SetTitleRedInfo(for_item_id, 0);
    item.FlushRedPoint();
    this.FlushSelected();
  }

  private get selected(): TitleRow | undefined {
    // Undefined when nothing is selected, since an index of -1 finds no row; the callers stop in
    // that case.
    return this.titles[this.viewNode.TitleList.selectedIndex];
  }

  private FlushSelected(): void {
    const { selected: title } = this;
    if (title === undefined) return;
    const { NameShow, DescShow, LineShow, AttrList, AttrEmpty, GpUsing, BtnUse } = this.viewNode;
    const attrs = Item.GetTitleAttr(title.for_item_id);
    UH.SetText(NameShow, title.name);
    UH.SetText(DescShow, title.desc);
    // Exactly one of the next three shows: the description for a title that the player lacks, the
    // mark for the worn one, or the button for one that is owned but not worn.
    DescShow.visible = !isWorn(title) && !isOwned(title);
    GpUsing.visible = isWorn(title);
    BtnUse.visible = !isWorn(title) && isOwned(title);
    AttrList.SetData(attrs);
    LineShow.visible = attrs.length > 0;
    AttrEmpty.visible = attrs.length === 0;
  }

  private OnClickUse(): void {
    const { selected } = this;
    if (selected === undefined) return;
    // There is no request of its own for wearing: using one of the title's item does it. The
    // answer is seen when isWorn turns true in the role's info.
    const wear = () => BagCtrl.Inst().SendUseItem(selected.for_item_id, 1);
    askOnce(`wear title ${selected.for_item_id}`, RoleData.Inst().ResultData, () => isWorn(selected), wear);
  }
}
