/*
 * Two displays of a currency that share the choice of picture. Currency reads the amount from the
 * bag and refreshes it on each bag change, and its add button leads to where more is found.
 * Currency2 shows the amount it is handed and subscribes to nothing, so its caller must set it
 * again when the amount changes.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { CommonId, CommonIdAdd } from '#framework/enums/CommonId';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';

/** A currency's picture: the small one, or the item's own. */
function showCurrency(icon: UILoader, id: number, itemIcon: boolean): void {
  if (itemIcon) UH.SetIcon(icon, Item.GetIconId(id), ICON_TYPE.ITEM);
  else UH.GoldIcon(icon, id);
}

/** How much of a currency the player has; it follows the bag. */
export class Currency extends BaseItem<number> {
  override viewNode = { icon: child<UILoader>(), NumShow: child<UIText>(), BtnAdd: child<UIObject>() };
  /**
   * Says which item freshNumber counts and OnClickAdd acts on; 0 until SetCurrencyId is called.
   */
  currnecyType = 0;
  private readonly handleCollector = HandleCollector.Create();

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnAdd.onClick(this.OnClickAdd, this);
    const { BagItemData } = BagData.Inst();
    this.handleCollector.Add(SMDHandle.Create(BagItemData, () => this.freshNumber(), 'OtherChange'));
  }

  SetCurrencyId(id: number, itemIcon = false): void {
    // Set before freshNumber, which reads the id from the field.
    this.currnecyType = id;
    showCurrency(this.viewNode.icon, id, itemIcon);
    this.freshNumber();
  }

  freshNumber(): void {
    UH.SetText(this.viewNode.NumShow, DataHelper.ConverMoney(BagData.Inst().getItemNum(this.currnecyType)));
  }

  /** Where more can be had. */
  OnClickAdd(): void {
    const id = this.currnecyType;
    // Tested first, so an id in this set opens its item info even if it is also one of the shop
    // currencies below. An id that matches none of the three does nothing.
    if (CommonIdAdd.has(id)) Item.OnItemInfo(Item.Create({ item_id: id }));
    else if (id === CommonId.Diamond) ViewManager.Inst().OpenViewByKey(Mod.Shop.DiamondShop);
    else if (id === CommonId.Gold) ViewManager.Inst().OpenViewByKey(Mod.Shop.GoldShop);
  }

  /** Without the button the amount may stand elsewhere. */
  BtnAddShow(show: boolean, place?: { x: number; y: number }, pivot?: { x: number; y: number }): void {
    const { BtnAdd, NumShow } = this.viewNode;
    BtnAdd.visible = show;
    // Place and pivot apply whenever they are given, whether or not the button is shown. They are
    // not undone by a later call without them, so a caller who wants the old place must pass it.
    if (place !== undefined) NumShow.setPosition(place.x, place.y);
    if (pivot !== undefined) NumShow.setPivot(pivot.x, pivot.y, true);
  }

  override onDestroy(): void {
    super.onDestroy();
    HandleCollector.Destory(this.handleCollector);
  }
}

/** A currency with an amount that is given. */
export class Currency2 extends BaseItem<number> {
  override viewNode = { icon: child<UILoader>(), NumShow: child<UIText>() };
  currnecyType = 0;

  SetCurrencyId(id: number, amount: string | number, itemIcon = false): void {
    this.currnecyType = id;
    showCurrency(this.viewNode.icon, id, itemIcon);
    UH.SetText(this.viewNode.NumShow, amount);
  }
}
