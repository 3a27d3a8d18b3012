/*
 * Passes the server's enchantment messages on to `EnChantData`, whose smart data the views watch,
 * and opens the enchanting window for the module key. It sends nothing itself.
 */
import { Common } from '#config/texts/shared';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PB_SCEquipFuMoListInfo, PB_SCEquipFuMoOneInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { EnChantData } from './EnChantData';
import { EnchantView } from './EnchantView';

/** Enchantments are asked for with the equipment request of `EquipBagCtrl`. */
export class EnchantCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCEquipFuMoListInfo, this.OnEquipFuMoListInfo),
      receive(PB_SCEquipFuMoOneInfo, this.OnEquipFuMoOneInfo),
    ];
  }

  protected override ModCfg() {
    return [{ modKey: Mod.EquipEnchant.Main, open: () => this.openWornPiece() }];
  }

  /** Whoever comes from a material names no piece: the first worn one shows. */
  private openWornPiece(): void {
    // The list can hold undefined in place of a piece, so the search skips those and takes the
    // first real one in list order.
    const piece = BagData.Inst()
      .GetEquipmentItemList()
      .find((worn) => worn !== undefined);
    // With nothing worn there is no slot to enchant, so a tip appears in place of the window.
    // `EnchantView` reads the slot from the item it is given and can't open without one.
    if (piece === undefined) PublicPopupCtrl.Inst().Center(Common.NotOpenTips);
    else ViewManager.Inst().OpenView(EnchantView, Item.Create(piece));
  }

  private OnEquipFuMoListInfo(message: PB_SCEquipFuMoListInfo): void {
    EnChantData.Inst().SetEquipFuMoListInfo(message);
  }

  private OnEquipFuMoOneInfo(message: PB_SCEquipFuMoOneInfo): void {
    EnChantData.Inst().SetEquipFuMoOneInfo(message);
  }
}
