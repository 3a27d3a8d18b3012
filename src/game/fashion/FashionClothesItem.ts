/*
 * Draws the cells of the costume window: one for a whole suit and one for a single piece. Both ask
 * FashionData for levels and red dots whenever SetData runs, so a change shows only after the list
 * is filled again. The piece cell also uses up `click_jihuo`, the mark that FashionUplevel leaves
 * when it asks for an activation.
 */
import { Language } from '#config/Language';
import type { ClothesRow } from '#config/tables/advance';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { FashionData } from './FashionData';

const activateEffect = 4164015;

/** A suit in the list. */
export class FashionClothesItem2 extends BaseItemGB<readonly ClothesRow[] | undefined> {
  override viewNode = { Cell: child<ItemCell>(), TxtName: child<UIText>(), RedPoint: child<RedPoint>() };

  override SetData(suit: readonly ClothesRow[] | undefined): void {
    super.SetData(suit);
    const { Cell, TxtName, RedPoint } = this.viewNode;
    // The first piece lends the suit its icon and name. The suit can be undefined, since
    // GetClothesData2 places suits by `suit_id - 1` and a skipped id leaves a gap.
    const first = suit?.[0];
    const isRed = suit?.some((row) => FashionData.Inst().GetClothesRedPoint(row) > 0);
    Cell.SetData(first && Item.Create({ item_id: first.suit_icon }, { is_click: false }));
    UH.SetText(TxtName, first?.suit_name);
    RedPoint.SetNum(isRed ?? false);
  }
}

/** A piece of the chosen suit, under a lock until the player owns it. */
export class FashionClothesItem extends BaseItemGB<ClothesRow> {
  override viewNode = {
    Cell: child<ItemCell>(),
    TxtLevel: child<UIText>(),
    ImgLock: child<UIObject>(),
    RedPoint: child<RedPoint>(),
    UIEffectShow: child<UIEffectShow>(),
  };

  override SetData(row: ClothesRow): void {
    super.SetData(row);
    const { Cell, TxtLevel, ImgLock, RedPoint, UIEffectShow } = this.viewNode;
    const data = FashionData.Inst();
    // A piece missing from the player's list counts as level 0, which means locked here.
    const level = data.GetClothesInfo(row.clothes_id)?.level ?? 0;
    const isOwned = level > 0;
    const show = { is_click: false, eff: isOwned ? 0 : -1 };
    Cell.SetData(Item.Create({ item_id: row.clothes_item }, show));
    UH.SetText(TxtLevel, isOwned ? Format(Language.Fashion.LevelTip, level) : '');
    ImgLock.visible = !isOwned;
    RedPoint.SetNum(data.GetClothesRedPoint(row));
    // The mark is set before the server has answered, so a redraw in between finds the piece still
    // locked and must leave the mark in place.
    if (!isOwned || data.click_jihuo !== row.clothes_id) return;
    // Cleared as soon as it is used, otherwise each later redraw of this cell would play the
    // effect again.
    data.click_jihuo = 0;
    UIEffectShow.PlayEff(activateEffect);
  }
}
