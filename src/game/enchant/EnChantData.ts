import type { EquipFumoRow, FumoChangeRow } from '#config/tables/advance';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { gameClock } from '#framework/time/gameClock';
import { PB_EquipFuMoData, type PB_SCEquipFuMoListInfo, type PB_SCEquipFuMoOneInfo } from '#proto';

/** A material and how much of it an enchantment takes. */
export interface EnchantNeed {
  item: number;
  num: number;
}

export class EnChantResultData {
  @smartdata ChantAllInfo: PB_SCEquipFuMoListInfo | undefined;
  @smartdata ChantOneInfo: PB_SCEquipFuMoOneInfo | undefined;
  /** Grows when the player changes what to convert. */
  @smartdata changeflush = 0;
}

/** The enchantments of the equipment slots; they belong to the slot, not to the piece in it. */
export class EnChantData extends DataBase {
  readonly MaxEnchantLevel = 25;
  /** How many slots can be enchanted at the same time. */
  readonly MaxEnchantNum = 3;
  readonly ResultData = CreateSMD(EnChantResultData);
  /** The slot that changed last. */
  ChangeEqipType = EQUIP_TYPE.INVALID;
  private EnchantData: PB_EquipFuMoData[] = [];

  SetEquipFuMoListInfo(message: PB_SCEquipFuMoListInfo): void {
    this.EnchantData = message.fumoList;
    this.ResultData.ChantAllInfo = message;
  }

  SetEquipFuMoOneInfo(message: PB_SCEquipFuMoOneInfo): void {
    if (message.fumoData) this.EnchantData[message.equipType] = message.fumoData;
    this.ChangeEqipType = message.equipType;
    this.ResultData.ChantOneInfo = message;
  }

  // ---- slots

  /** A slot without an entry has never been enchanted. */
  GetEquipEnchantLevel(slot: EQUIP_TYPE): PB_EquipFuMoData {
    return this.EnchantData[slot] ?? PB_EquipFuMoData.create();
  }

  /** What a slot's level costs and gives. */
  GetEquipEnchantLevelData(slot: EQUIP_TYPE, level: number): EquipFumoRow | undefined {
    const rows = Cfg.CfgEnchantData?.equip_fumo;
    return rows?.find(({ part, fumo_level }) => part === slot && fumo_level === level);
  }

  GetMaxEnchatLevel(_slot: EQUIP_TYPE): number {
    return this.MaxEnchantLevel;
  }

  /** The materials of the next enchantment, gold aside. */
  GetEnchantCost(slot: EQUIP_TYPE, level: number): EnchantNeed[] {
    const row = this.GetEquipEnchantLevelData(slot, level);
    if (row === undefined) return [];
    return [
      { item: row.cost2, num: row.num2 },
      { item: row.cost3, num: row.num3 },
      { item: row.cost4, num: row.num4 },
    ].filter(({ num }) => num !== 0);
  }

  // ---- running enchantments

  GetHasEnchantNum(): number {
    return this.endTimes.length;
  }

  /** Whether an enchantment of the slot would start anew, and so needs a free place. */
  GetIsForthEnchant(slot: EQUIP_TYPE): boolean {
    return this.GetEquipEnchantLevel(slot).endTime <= gameClock.server;
  }

  /** Seconds until the next enchantment ends; 0 when none runs. */
  GetShortTime(): number {
    const { endTimes } = this;
    return endTimes.length === 0 ? 0 : Math.min(...endTimes) - gameClock.server;
  }

  private get endTimes(): number[] {
    const now = gameClock.server;
    return this.EnchantData.map(({ endTime }) => endTime).filter((endTime) => endTime > now);
  }

  // ---- conversion

  GetChangeData(): readonly FumoChangeRow[] {
    return Cfg.CfgEnchantData?.change ?? [];
  }

  GetChangeCostForOne(seq: number): FumoChangeRow | undefined {
    return this.GetChangeData().find((row) => row.seq === seq);
  }

  SetChangeViewFlush(): void {
    this.ResultData.changeflush++;
  }

  override onSwitch(): void {
    this.EnchantData = [];
    this.ChangeEqipType = EQUIP_TYPE.INVALID;
    this.ResultData.ChantAllInfo = undefined;
    this.ResultData.ChantOneInfo = undefined;
  }
}
