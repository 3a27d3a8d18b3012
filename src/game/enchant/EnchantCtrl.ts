import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { PB_SCEquipFuMoListInfo, PB_SCEquipFuMoOneInfo } from '#proto';
import { EnChantData } from './EnChantData';

/** Enchantments are asked for with the equipment request of `EquipBagCtrl`. */
export class EnchantCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCEquipFuMoListInfo, this.OnEquipFuMoListInfo),
      receive(PB_SCEquipFuMoOneInfo, this.OnEquipFuMoOneInfo),
    ];
  }

  private OnEquipFuMoListInfo(message: PB_SCEquipFuMoListInfo): void {
    EnChantData.Inst().SetEquipFuMoListInfo(message);
  }

  private OnEquipFuMoOneInfo(message: PB_SCEquipFuMoOneInfo): void {
    EnChantData.Inst().SetEquipFuMoOneInfo(message);
  }
}
