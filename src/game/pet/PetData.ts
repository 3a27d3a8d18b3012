import { DataBase } from '#framework/DataBase';
import { CreateSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import type {
  PB_SCPetSendEvoAttr,
  PB_SCRoleClothData,
  PB_SCRolePetAllInfo,
  PB_SCRolePetData,
  PB_SCRolePetSignleInfo,
  PB_SCRoleTSGemData,
  PB_SCRoleTSGemSignleInfo,
} from '#proto';
import type { PetSkillInfo } from './petSkills';

/** Counts without a meaning of their own: each grows when what it names has changed. */
export class PetResultData {
  @smartdata init = 0;
  /** A pet that was known before. */
  @smartdata is_pet_change = 0;
  /** A pet came or went. */
  @smartdata is_pet_list_change = 0;
  @smartdata is_ts_gem_change = 0;
  @smartdata is_ts_gem_list_change = 0;
  @smartdata is_gem_wash_flag_change = 0;
  /** Who stands in the battle positions. */
  @smartdata is_embattle_change = 0;
  @smartdata flush_gem_red = 0;
  @smartdata flush_ad_red = 0;
  @smartdata flush_evol_red = 0;
  @smartdata flush_evol_attr = 0;
  @smartdata flush_cloth_up = 0;
  @smartdata flush_cloth_wear = 0;
  @smartdata flush_cloth_red = 0;
}

export type PetFlag = keyof PetResultData;

type PetAllInfo = Pick<PB_SCRolePetAllInfo, 'petList' | 'tsGemList' | 'fightPetIndex' | 'clothList'>;

/** The player's pets, special gems, battle positions and pet skins, as the server last told them. */
export class PetData extends DataBase {
  readonly ResultData = CreateSMD(PetResultData);
  /** Nothing before the server's first message. */
  PetAllInfo: PetAllInfo | undefined;
  /** The pet that the pet window shows; 0 for none. */
  CurShowPetIndex = 0;
  /** The attributes after an evolution, entry n for attribute type n + 1, of the pet that was last asked about. */
  evol_attr: PB_SCPetSendEvoAttr | undefined;
  /** The skill cells that were built last. */
  cur_pet_skill_info: PetSkillInfo | undefined;

  /** Raises counts, so that their subscribers hear of a change. */
  raise(...flags: readonly PetFlag[]): void {
    for (const flag of flags) this.ResultData[flag]++;
  }

  // ---- what the player has

  get pets(): readonly PB_SCRolePetData[] {
    return this.PetAllInfo?.petList ?? [];
  }

  get tsGems(): readonly PB_SCRoleTSGemData[] {
    return this.PetAllInfo?.tsGemList ?? [];
  }

  /** The skins that are unlocked. */
  get cloths(): readonly PB_SCRoleClothData[] {
    return this.PetAllInfo?.clothList ?? [];
  }

  GetPetInfo(petIndex: number): PB_SCRolePetData | undefined {
    return this.pets.find((pet) => pet.petIndex === petIndex);
  }

  GetGemInfo(gemIndex: number): PB_SCRoleTSGemData | undefined {
    return this.tsGems.find((gem) => gem.gemIndex === gemIndex);
  }

  IsHavePet(): boolean {
    return this.pets.length > 0;
  }

  /** The pet in a battle position. */
  petInFight(position: number): PB_SCRolePetData | undefined {
    return this.GetPetInfo(this.PetAllInfo?.fightPetIndex[position] ?? 0);
  }

  // ---- what the server tells; nothing counts before it has told all

  SetRolePetAllInfo({ petList, tsGemList, fightPetIndex, clothList }: PetAllInfo): void {
    this.PetAllInfo = { petList, tsGemList, fightPetIndex, clothList };
    this.raise('init', 'is_pet_list_change', 'is_ts_gem_list_change', 'is_embattle_change');
    this.raise('flush_gem_red', 'flush_evol_red', 'flush_cloth_wear', 'flush_cloth_red');
  }

  SetRolePetSignleInfo({ petNode }: Pick<PB_SCRolePetSignleInfo, 'petNode'>): void {
    if (this.PetAllInfo === undefined || !petNode) return;
    const isKnown = put(this.PetAllInfo.petList, petNode, 'petIndex');
    this.raise(isKnown ? 'is_pet_change' : 'is_pet_list_change', 'flush_gem_red', 'flush_evol_red');
  }

  SetRoleTSGemSignleInfo({ tsGemNode }: Pick<PB_SCRoleTSGemSignleInfo, 'tsGemNode'>): void {
    if (this.PetAllInfo === undefined || !tsGemNode) return;
    const isKnown = put(this.PetAllInfo.tsGemList, tsGemNode, 'gemIndex');
    this.raise(isKnown ? 'is_ts_gem_change' : 'is_ts_gem_list_change', 'flush_gem_red');
  }

  RecvPetEvoAttr(message: PB_SCPetSendEvoAttr): void {
    this.evol_attr = message;
    this.raise('flush_evol_attr');
  }

  /** The pet leaves its skin behind. */
  DelPet(petIndex: number): void {
    if (this.PetAllInfo === undefined) return;
    this.PetAllInfo.petList = this.PetAllInfo.petList.filter((pet) => pet.petIndex !== petIndex);
    for (const cloth of this.cloths) if (cloth.petIndex === petIndex) cloth.petIndex = 0;
    this.raise('is_pet_list_change', 'flush_gem_red', 'flush_evol_red', 'flush_cloth_wear');
  }

  DelTsGem(gemIndex: number): void {
    if (this.PetAllInfo === undefined) return;
    this.PetAllInfo.tsGemList = this.PetAllInfo.tsGemList.filter((gem) => gem.gemIndex !== gemIndex);
    this.raise('is_ts_gem_list_change', 'flush_gem_red');
  }

  override onSwitch(): void {
    this.PetAllInfo = undefined;
    this.CurShowPetIndex = 0;
    this.evol_attr = undefined;
    this.cur_pet_skill_info = undefined;
    SMDTriggerNotify(this.ResultData);
  }
}

/** Replaces the record with the same key, or adds it; true when there was one. */
function put<T, K extends keyof T>(list: T[], record: T, key: K): boolean {
  const index = list.findIndex((other) => other[key] === record[key]);
  if (index < 0) list.push(record);
  else list[index] = record;
  return index >= 0;
}
