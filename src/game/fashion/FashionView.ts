/*
 * Runs a window in which a suit is picked from one list, a piece of it from a second, and a model
 * shows the role. Picking a piece writes its row and index to the FashionData singleton, and the
 * preview and wear buttons read the piece from there rather than from the lists. Watches on
 * costume data, the role's appearance and the bag repaint the window through FlushTabShow and
 * FlushItemChange. Wearing goes through a server request, and success is judged by whether the
 * piece's worn state has flipped.
 */
import { Language } from '#config/Language';
import type { ClothesRow } from '#config/tables/advance';
import { Mod } from '#framework/mod/Mod';
import { BagCtrl } from '#game/bag/BagCtrl';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { KNAPSACK_REQ_TYPE } from '#game/bag/KNAPSACK_REQ_TYPE';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { paintName } from '#game/dialogs/paintName';
import { RoleData } from '#game/role/RoleData';
import { openFeature } from '#game/unlocks/openFeature';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { FASHION_TYPE } from './FASHION_TYPE';
import { FashionAttrItem } from './FashionAttrItem';
import { FashionClothesItem, FashionClothesItem2 } from './FashionClothesItem';
import { FashionData } from './FashionData';
import { FashionUplevel } from './FashionUplevel';

const playerActor = 10001;
/** How far an arrow moves the suits: by one of them. */
const suitStep = 180;

/** Where the panel of a piece stands. */
const operaPlaces: Readonly<Record<number, number>> = {
  [FASHION_TYPE.HU_DUN]: 112,
  [FASHION_TYPE.KAI_JIA]: 246,
  [FASHION_TYPE.WU_QI]: 381,
  [FASHION_TYPE.TOU_KUI]: 516,
};

/** The costumes: suits of four pieces that are activated, raised, tried on and worn. */
@registView
export class FashionView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Fashion',
    ViewName: 'FashionView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * The pairing is crossed: resource ClothesItem takes FashionClothesItem2, while ClothesItem2
   * takes FashionClothesItem. Matching them by like names would put the wrong class on both.
   */
  protected override extendsCfg = [
    { ResName: 'ClothesItem', ExtendsClass: FashionClothesItem2 },
    { ResName: 'ClothesItem2', ExtendsClass: FashionClothesItem },
    { ResName: 'AttrItem', ExtendsClass: FashionAttrItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    Model: child<UIModelShow>(),
    CapShow: child<MainCapItem>(),
    TxtName: child<UIText>(),
    Attr: child<FashionAttrItem>(),
    SuitList: child<UIList>(),
    ClothesList: child<UIList>(),
    BtnLeft: child<UIObject>(),
    BtnRight: child<UIObject>(),
    BtnHuanHua: child<CommonButtonBuy>(),
    BtnCancel: child<UIObject>(),
    BtnUplevel: child<CommonButtonBuy>(),
    BtnClothShop: child<UIObject>(),
    BtnBlock: child<UIObject>(),
    Opera: child<UIObject>(),
    OperaBg: child<UIObject>(),
    BtnPreview: child<UIObject>(),
    BtnUplevel2: child<UIButton>(),
  };
  /**
   * The outer index is the place in SuitList, the inner one the place in ClothesList. Handlers
   * turn a selectedIndex into a row through this field, so the lists must be filled from it in
   * unchanged order.
   */
  private suits: readonly (readonly ClothesRow[])[] = [];

  override InitData(): void {
    const { viewNode } = this;
    const data = FashionData.Inst();
    viewNode.Board.SetData(new BoardData(this, Language.Fashion.MainTitle));
    viewNode.BtnUplevel.onClick(this.OnClickUplevel, this);
    viewNode.BtnUplevel2.onClick(this.OnClickUplevel, this);
    viewNode.BtnPreview.onClick(this.OnClickPreview, this);
    viewNode.BtnHuanHua.onClick(this.OnClickHuanHua, this);
    viewNode.BtnCancel.onClick(this.OnClickHuanHua, this);
    viewNode.BtnLeft.onClick(() => viewNode.SuitList.scrollPane.step(-1, true));
    viewNode.BtnRight.onClick(() => viewNode.SuitList.scrollPane.step(1, true));
    viewNode.BtnBlock.onClick(this.OnClickBlock, this);
    viewNode.BtnClothShop.onClick(this.OnClickClothShop, this);
    this.AddSmartDataCare(data.FlushData, () => this.FlushTabShow(), 'flush_all', 'flush_single');
    // A change of looks passes true, so the piece is not selected again; the costume watch above
    // does select it again.
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.FlushTabShow(true), 'appearance');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushItemChange(), 'OtherChange');
    // Must be set before SuitList is filled, because its callback reads the chosen suit out of
    // this field.
    this.suits = data.GetClothesData2();
    viewNode.SuitList.scrollPane.scrollStep = suitStep;
    viewNode.SuitList.SetData(this.suits, () => this.OnClickClothes2(), 0);
    this.showRole();
  }

  /**
   * Takes the looks from RoleData afresh, so skins that were only tried on give way to what the
   * role really wears.
   */
  private showRole(): void {
    const look = RoleData.Inst().GetAppearanceRes(false, false);
    this.viewNode.Model.setPath(ResPath.ActorRole(playerActor), look);
  }

  /**
   * Falls back to an empty suit when the selected index matches none, so callers can fill a list
   * or look up a row without a check of their own.
   */
  private get suit(): readonly ClothesRow[] {
    return this.suits[this.viewNode.SuitList.selectedIndex] ?? [];
  }

  /** A suit was chosen: the same place in it stays chosen. */
  OnClickClothes2(): void {
    const { ClothesList } = this.viewNode;
    ClothesList.SetData(this.suit, () => this.OnClickClothes(), FashionData.Inst().clothes_index);
    // Comes last because choosing a piece makes Opera visible; after a change of suit the panel is
    // to stay shut until a piece is picked.
    this.OnClickBlock();
  }

  /**
   * Makes the selected piece the current one and paints all that depends on it. The row has to be
   * stored in FashionData before showWorn and FlushItemChange run, since both read it from there.
   */
  OnClickClothes(): void {
    const { ClothesList, TxtName, Attr, CapShow, Opera, OperaBg, BtnPreview, BtnUplevel, BtnUplevel2 } =
      this.viewNode;
    const data = FashionData.Inst();
    const row = this.suit[ClothesList.selectedIndex];
    if (row === undefined) return;
    // Kept so that another suit opens at the same place: with index 2 chosen here, the next suit
    // is filled with index 2 as well.
    data.clothes_index = ClothesList.selectedIndex;
    data.select_clothes = row;
    // A piece without an entry counts as level 0, which gives the buttons the activation title
    // instead of the one for raising.
    const level = data.GetClothesInfo(row.clothes_id)?.level ?? 0;
    const [activate = '', rise = ''] = Language.Fashion.Title2;
    UH.SetText(TxtName, Item.GetName(row.clothes_item));
    paintName(TxtName, Item.GetColor(row.clothes_item));
    Attr.SetData(data.GetClothesAttr(row, level)[0]);
    CapShow.SetData(data.GetClothesLevel(row.clothes_id, level)?.score ?? 0);
    BtnUplevel.SetTitle(level === 0 ? activate : rise);
    BtnUplevel2.title = level === 0 ? activate : rise;
    // Moves the panel beside the piece's type: for KAI_JIA the background stands at 246 and both
    // buttons at 254. A type that is not in the table gives 0 and 8.
    const place = operaPlaces[row.clothes_type] ?? 0;
    OperaBg.x = place;
    for (const button of [BtnPreview, BtnUplevel2]) button.x = place + 8;
    Opera.visible = true;
    this.showWorn();
    this.FlushItemChange();
  }

  /**
   * Exactly one of the two buttons is visible at a time. With no piece chosen, it is the one for
   * wearing.
   */
  private showWorn(): void {
    const { BtnHuanHua, BtnCancel } = this.viewNode;
    const row = FashionData.Inst().select_clothes;
    const isWorn = row !== undefined && isOnBody(row);
    BtnHuanHua.visible = !isWorn;
    BtnCancel.visible = isWorn;
  }

  FlushTabShow(keepsPiece = false): void {
    const { SuitList, ClothesList } = this.viewNode;
    this.showRole();
    SuitList.SetData(this.suits);
    ClothesList.SetData(this.suit);
    // Goes by the index in FashionData, not by the list's own state, as the list has just been
    // refilled.
    if (!keepsPiece) ClothesList.OnSelectedItem(FashionData.Inst().clothes_index);
    this.showWorn();
  }

  /** A level that nothing can be paid for is grey; a new piece asks to be worn. */
  FlushItemChange(): void {
    const { BtnHuanHua, BtnUplevel, BtnUplevel2 } = this.viewNode;
    const data = FashionData.Inst();
    const row = data.select_clothes;
    if (row === undefined) return;
    const { clothes_id, clothes_item } = row;
    const level = data.GetClothesInfo(clothes_id)?.level ?? 0;
    // The level's own row names the material; where there is no such row or it names none, the
    // piece's own item stands in.
    const material = data.GetClothesLevel(clothes_id, level)?.up_item ?? clothes_item;
    // Only the count held matters for the grey look: one item is enough to lift it.
    for (const button of [BtnUplevel, BtnUplevel2]) button.greyed = Item.GetNum(material) === 0;
    // The dot needs level 1 exactly and no entry in active_info, so a piece already raised to
    // level 2 shows none even if it was never worn.
    BtnHuanHua.ShowRedPoint(level === 1 && !data.active_info.has(clothes_id));
  }

  OnClickUplevel(): void {
    ViewManager.Inst().OpenView(FashionUplevel);
  }

  /** Tries the piece on until the role's looks are shown anew. */
  OnClickPreview(): void {
    const { Model } = this.viewNode;
    const row = FashionData.Inst().select_clothes;
    // The type decides which part of the model takes res_id. Only the model changes and nothing is
    // sent; with no piece chosen, all the branches fall through.
    if (row?.clothes_type === FASHION_TYPE.HU_DUN) Model.setShiledSkin(row.res_id);
    else if (row?.clothes_type === FASHION_TYPE.KAI_JIA) Model.setBodySkin(row.res_id);
    else if (row?.clothes_type === FASHION_TYPE.WU_QI) Model.setWeaponSkin(row.res_id);
    else if (row?.clothes_type === FASHION_TYPE.TOU_KUI) Model.setHeadSkin(row.res_id);
  }

  /** Wears the piece or takes it off. */
  OnClickHuanHua(): void {
    const data = FashionData.Inst();
    const row = data.select_clothes;
    // Undefined without a piece or without an entry for it; the check below treats that like level
    // 0 and shows the hint to activate first.
    const level = row && data.GetClothesInfo(row.clothes_id)?.level;
    if (row === undefined || !level) {
      PublicPopupCtrl.Inst().Center(Language.Fashion.ActiveTips);
      return;
    }
    // Read before the request, because wearing and taking off send the same message. If the piece
    // was worn, the request is done once isOnBody turns false, and tellWorn then gets false.
    const wasWorn = isOnBody(row);
    const isAsked = askOnce(
      `wear costume ${row.clothes_id}`,
      RoleData.Inst().ResultData,
      () => isOnBody(row) !== wasWorn,
      () => BagCtrl.Inst().SendCSKnapsackReq(KNAPSACK_REQ_TYPE.SHI_ZHUANG_USE, [row.clothes_id]),
      (isDone) => isDone && tellWorn(row, level, !wasWorn),
    );
    // A request that was not taken leaves the dot alone, and a piece already noted keeps its first
    // entry.
    if (!isAsked || data.active_info.has(row.clothes_id)) return;
    data.active_info.set(row.clothes_id, level);
    // No watch in InitData names active_info, so the dot has to be repainted by hand.
    this.FlushItemChange();
  }

  /**
   * Serves the click on the block and also OnClickClothes2, which shuts the panel after a change
   * of suit.
   */
  OnClickBlock(): void {
    this.viewNode.Opera.visible = false;
  }

  OnClickClothShop(): void {
    openFeature(Mod.ClothShopView.View);
  }

  /**
   * FashionData is a singleton that outlives this window, so the value would otherwise carry over
   * to the next opening.
   */
  override CloseCallBack(): void {
    FashionData.Inst().click_jihuo = 0;
  }
}

/**
 * A const below the class is ready only once the module has been evaluated; the methods use it
 * later, but a call while the class is being defined would throw. It looks up the current state on
 * each call, which the done check in OnClickHuanHua relies on.
 */
const isOnBody = ({ clothes_type, clothes_id }: ClothesRow) =>
  FashionData.Inst().GetClothesOnBody(clothes_type, clothes_id);

/**
 * The level is the one from the moment of the click, so the attributes told are those the piece
 * had when the request was made.
 */
function tellWorn(row: ClothesRow, level: number, isWorn: boolean): void {
  const { HuanHuaSuccess, HuanHuaCancel } = Language.Fashion;
  const popups = PublicPopupCtrl.Inst();
  popups.Center(isWorn ? HuanHuaSuccess : HuanHuaCancel);
  for (const attr of FashionData.Inst().GetClothesAttr(row, level)) popups.CenterAttr2(attr, isWorn ? 1 : 0);
}
