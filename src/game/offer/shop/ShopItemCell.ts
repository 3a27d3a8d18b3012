/*
 * Draws one shop cell, either goods paid with a currency or a top-up tier, and starts the matching
 * purchase on a click. `SetData` picks the kind and both ways share `showItem` and `setAnchor`. A
 * cell can be given other goods later, so each way sets all the parts that the other may have
 * changed. Two fields remember the item drawn and the anchor registered, which keeps repeated
 * updates from doing that work again.
 */
import { Language } from '#config/Language';
import type { ShopRow } from '#config/tables/shops';
import { COLORS } from '#framework/enums/COLORS';
import { CommonId } from '#framework/enums/CommonId';
import { hooks } from '#framework/hooks';
import { Item } from '#game/bag/Item';
import { RechargeData, type RechargeListInfo } from '#game/orders/RechargeData';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ShopData } from './ShopData';
import type { ShopGoods } from './shopPages';

/** `moneyShow` counts hundredths. */
const moneyShowUnit = 100;

/** Goods for a currency, or a tier of the top-up list. */
export class ShopItemCell extends BaseItem<ShopGoods> {
  override viewNode = {
    GpDouble: child<UIObject>(),
    TxtName: child<UIText>(),
    ItemCell: child<ItemCell>(),
    ImgPrice: child<UILoader>(),
    TxtPrice: child<UIText>(),
    BtnBuy: child<UIObject>(),
    TxtLimit: child<UIText>(),
    GpSellOut: child<UIObject>(),
  };
  /**
   * Item and amount drawn last, as `showItem` writes them; empty before the first draw.
   */
  private shown = '';
  /**
   * Name this cell is registered under for the tutorial; empty while it has none.
   */
  private anchor = '';

  override onConstruct(): void {
    super.onConstruct();
    this.onClick(() => this.buy());
  }

  override SetData(goods: ShopGoods): void {
    super.SetData(goods);
    // Tiers carry an `info` field and table rows do not; `buy` tells them apart by the same test.
    if ('info' in goods) this.showTier(goods);
    else this.showGoods(goods);
  }

  private showGoods(row: ShopRow): void {
    const { GpDouble, TxtPrice, TxtLimit, GpSellOut, ImgPrice } = this.viewNode;
    const { exchange_item_id, exchange_item_num, quota_type, param } = row;
    // The cell may have shown the first tier before, so its anchor has to go.
    this.setAnchor('');
    GpDouble.visible = false;
    this.showItem(row.item_id, row.item_num);
    UH.GoldIcon(ImgPrice, exchange_item_id);
    const isShort = Item.GetNum(exchange_item_id) < exchange_item_num;
    UH.SetText(TxtPrice, exchange_item_num, isShort ? COLORS.Red1 : COLORS.Yellow2);
    // With a quota of 5 and 2 bought, the text ends in 3/5.
    const left = param - ShopData.Inst().GetBuyCount(row.index);
    TxtLimit.visible = quota_type > 0;
    UH.SetText(TxtLimit, `${Language.Shop.limit_desc[quota_type] ?? ''}${left}/${param}`);
    // Goods without a quota can have a `param` of 0, which makes `left` 0 as well; the test of
    // `quota_type` keeps them from looking sold out.
    GpSellOut.visible = quota_type > 0 && left <= 0;
  }

  private showTier({ info, recharge_times }: RechargeListInfo): void {
    const { GpDouble, TxtPrice, TxtLimit, GpSellOut, ImgPrice } = this.viewNode;
    // Tier 0 gets the name Chongzhi0; other tiers clear the name.
    this.setAnchor(info.seq === 0 ? `Chongzhi${info.seq}` : '');
    // Shown as long as this tier has not been bought.
    GpDouble.visible = recharge_times === 0;
    this.showItem(CommonId.Diamond, Number(info.addGold));
    UH.SpriteName(ImgPrice, 'CommonButton', 'RenMinBiXiaoHuang');
    // A `moneyShow` of 600 is shown as 6.
    UH.SetText(TxtPrice, Number(info.moneyShow) / moneyShowUnit, COLORS.Yellow2);
    TxtLimit.visible = false;
    GpSellOut.visible = false;
  }

  private showItem(item_id: number, num: number): void {
    // The separator keeps pairs apart: item 1 with 23 gives 1x23, item 12 with 3 gives 12x3.
    const key = `${item_id}x${num}`;
    if (this.shown === key) return;
    this.shown = key;
    const { ItemCell, TxtName } = this.viewNode;
    ItemCell.SetData(Item.Create({ item_id, num }, { is_click: false, is_num: true }));
    UH.SetText(TxtName, Item.GetName(item_id));
  }

  private buy(): void {
    const goods = this.GetData();
    if ('info' in goods) RechargeData.Inst().DoRecharge(goods);
    else ShopData.Inst().sendBuy(goods);
  }

  /** The tutorial points at the first tier. */
  private setAnchor(name: string): void {
    // Redraws with the same name stop here, so the anchor is not taken away and set again.
    if (this.anchor === name) return;
    // The old name is released before the new one is set, so the cell holds one name at most.
    if (this.anchor !== '') hooks.guideAnchor(this.anchor, null);
    if (name !== '') hooks.guideAnchor(name, this.viewNode.BtnBuy);
    this.anchor = name;
  }

  override onDestroy(): void {
    super.onDestroy();
    // Without this the tutorial would keep pointing at the button of a destroyed cell.
    this.setAnchor('');
  }
}
