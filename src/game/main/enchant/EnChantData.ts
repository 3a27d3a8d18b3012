import { DataBase } from '#framework/DataBase';
import type { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { PB_EquipFuMoData, type PB_SCEquipFuMoListInfo, type PB_SCEquipFuMoOneInfo } from '#proto';

export class EnChantResultData {
  @smartdata ChantAllInfo: PB_SCEquipFuMoListInfo | undefined;
  @smartdata ChantOneInfo: PB_SCEquipFuMoOneInfo | undefined;
}

/** The enchantments of the equipment slots; they belong to the slot, not to the piece in it. */
export class EnChantData extends DataBase {
  readonly ResultData = CreateSMD(EnChantResultData);
  private EnchantData: PB_EquipFuMoData[] = [];

  SetEquipFuMoListInfo(message: PB_SCEquipFuMoListInfo): void {
    this.EnchantData = message.fumoList;
    this.ResultData.ChantAllInfo = message;
  }

  SetEquipFuMoOneInfo(message: PB_SCEquipFuMoOneInfo): void {
    if (message.fumoData) this.EnchantData[message.equipType] = message.fumoData;
    this.ResultData.ChantOneInfo = message;
  }

  /** A slot without an entry has never been enchanted. */
  GetEquipEnchantLevel(slot: EQUIP_TYPE): PB_EquipFuMoData {
    return this.EnchantData[slot] ?? PB_EquipFuMoData.create();
  }

  override onSwitch(): void {
    this.EnchantData = [];
    this.ResultData.ChantAllInfo = undefined;
    this.ResultData.ChantOneInfo = undefined;
  }
}
