/*
 * Works on the piece in `FashionData.select_clothes`, where level 0 means an activation and
 * anything above it a rise. FlushFashionShow redraws the window whenever the pieces or the bag
 * change. OnClickUp sends the request through askOnce and judges success by reading the level from
 * FashionData again. A rise leaves the window open for the next one, while an activation closes it
 * and leaves a mark for the cell in the list.
 */
import { Language } from '#config/Language';
import type { ClothesRow } from '#config/tables/advance';
import { COLORS } from '#framework/enums/COLORS';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { BagCtrl } from '#game/bag/BagCtrl';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { KNAPSACK_REQ_TYPE } from '#game/bag/KNAPSACK_REQ_TYPE';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FashionAttrItem } from './FashionAttrItem';
import { FashionData } from './FashionData';

/** Where the present value stands with the next one beside it. */
const besideNext = 50;

/** Activates the chosen costume piece or raises its level. */
@registView
export class FashionUplevel extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Fashion',
    ViewName: 'FashionUplevel',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'AttrItem2', ExtendsClass: FashionAttrItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    TxtName: child<UIText>(),
    AttrCur: child<FashionAttrItem>(),
    Arrow: child<UIObject>(),
    AttrNext: child<FashionAttrItem>(),
    GpCost: child<UIObject>(),
    TxtCostDesc: child<UIText>(),
    CostCell: child<ItemCell>(),
    TxtCost: child<UIText>(),
    BtnUp: child<CommonButtonBuy>(),
    ImgMax: child<UIObject>(),
  };

  override InitData(): void {
    const { Board, BtnUp } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnUp.onClick(this.OnClickUp, this);
    const flush = () => this.FlushFashionShow();
    this.AddSmartDataCare(FashionData.Inst().FlushData, flush, 'flush_single', 'flush_all');
    // The bag is watched as well because the cost line shows how many of the material the player
    // holds.
    this.AddSmartDataCare(BagData.Inst().BagItemData, flush, 'OtherChange');
    this.FlushFashionShow();
  }

  private levelOf({ clothes_id }: ClothesRow): number {
    return FashionData.Inst().GetClothesInfo(clothes_id)?.level ?? 0;
  }

  FlushFashionShow(): void {
    const data = FashionData.Inst();
    const row = data.select_clothes;
    if (row === undefined) return;
    const { Board, TxtName, AttrCur, AttrNext, Arrow, GpCost, BtnUp, ImgMax } = this.viewNode;
    const [activate = '', rise = '', highest = ''] = Language.Fashion.Title2;
    const level = this.levelOf(row);
    // No row for the following level means that the piece is at its highest, and the rest of the
    // method takes `next` as the sign of that.
    const next = data.GetClothesLevel(row.clothes_id, level + 1);
    const title = level === 0 ? activate : rise;
    // Only the first attribute has a place in this window. For levels 0 and 1, GetClothesAttr
    // gives the activation attributes.
    const [current] = data.GetClothesAttr(row, level);
    Board.SetTitle(title);
    UH.SetText(TxtName, Item.GetName(row.clothes_item), Item.QuaColor(row.clothes_item));
    // A piece not yet owned gives nothing, so its value is set to 0 while the type is kept for the
    // name: with an activation value of 50, the window shows 0 beside 50.
    AttrCur.SetData(level === 0 ? current && { ...current, add: 0 } : current);
    AttrNext.SetData(next && data.GetClothesAttr(row, level + 1)[0]);
    // With no next value to its right, the present one moves to the middle: in a view 600 wide, an
    // item of 200 stands at 200.
    AttrCur.x = next === undefined ? (this.view!.width - AttrCur.width) / 2 : besideNext;
    for (const part of [Arrow, GpCost]) part.visible = next !== undefined;
    ImgMax.visible = next === undefined;
    // This sets only the look; OnClickUp turns down a click at the highest level by itself.
    BtnUp.greyed = next === undefined;
    BtnUp.SetTitle(next === undefined ? highest : title);
    // The item comes from the row of the present level and the amount from the row of the next,
    // just as GetClothesRedPoint reads them: going from 3 to 4 takes `up_item` of row 3 and
    // `up_item_num` of row 4. Where the present level has no row, the cost is the piece's own
    // item.
    const material = data.GetClothesLevel(row.clothes_id, level)?.up_item ?? row.clothes_item;
    this.showCost(material, next?.up_item_num ?? 1, level === 0);
  }

  private showCost(itemId: number, num: number, isActivation: boolean): void {
    const { TxtCostDesc, CostCell, TxtCost } = this.viewNode;
    const held = Item.GetNum(itemId);
    UH.SetText(TxtCostDesc, Language.Fashion.CostDesc[isActivation ? 0 : 1]);
    CostCell.SetData(Item.Create({ item_id: itemId }));
    // Holding exactly the needed amount is enough: 5/5 is green, 4/5 is red.
    UH.SetText(TxtCost, `${held}/${num}`, held >= num ? COLORS.Green1 : COLORS.Red1);
  }

  OnClickUp(): void {
    const data = FashionData.Inst();
    const row = data.select_clothes;
    if (row === undefined) return;
    // Kept from before the request, so that the check below can notice the change: starting at 3,
    // the request is fulfilled once the stored level is above 3.
    const level = this.levelOf(row);
    // Level 0 skips this test, so an activation does not depend on a row in the level table.
    if (level > 0 && data.GetClothesLevel(row.clothes_id, level + 1) === undefined) {
      PublicPopupCtrl.Inst().Center(Language.Fashion.FashionMax);
      return;
    }
    const { SHI_ZHUANG_LEVEL_UP } = KNAPSACK_REQ_TYPE;
    const isAsked = askOnce(
      `costume level ${row.clothes_id}`,
      data.FlushData,
      () => this.levelOf(row) > level,
      () => BagCtrl.Inst().SendCSKnapsackReq(SHI_ZHUANG_LEVEL_UP, [row.clothes_id, 0]),
      (hasRisen) => {
        // After a failed request the mark is dropped, so that it cannot set off the effect later.
        // After a success it stays until FashionClothesItem uses it up.
        if (hasRisen) tellRise(row, level);
        else data.click_jihuo = 0;
      },
    );
    // If askOnce did not take the request, neither the mark nor the window may change.
    if (!isAsked || level > 0) return;
    data.click_jihuo = row.clothes_id;
    this.closeView();
  }
}

/** A piece that the role wears makes it stronger at once. */
function tellRise(row: ClothesRow, before: number): void {
  const data = FashionData.Inst();
  AudioManager.Inst()?.Play(before === 0 ? AudioTag.JiHuo : AudioTag.ShengJi);
  // An activation and a rise of a piece that is not worn end with the sound alone, since no gain
  // on the role is to be told.
  if (before === 0 || !data.GetClothesOnBody(row.clothes_type, row.clothes_id)) return;
  const former = data.GetClothesAttr(row, before);
  // The two levels are compared by position in their lists, and only the difference is told: 120
  // before and 150 now gives 30. An attribute with no counterpart at the former level counts in
  // full.
  for (const [index, { type, add }] of data.GetClothesAttr(row, before + 1).entries())
    PublicPopupCtrl.Inst().CenterAttr2({ type, add: add - (former[index]?.add ?? 0) }, 1);
}
