import type { Row } from './cells';

export interface FashionTable {
  clothes: Row[];
  clothes_up: Row[];
}

export interface InscriptionTable {
  hole: Row[];
  other: Row[];
  collect: Row[];
  ts_mingwen: Row[];
  upgrade: Row[];
}

export interface EnchantTable {
  equip_fumo: Row[];
  change: Row[];
}

export interface LimitCoreTable {
  core: Row[];
  other: Row[];
}

export interface PetClothTable {
  pet_cloth_up: Row[];
  pet_skill_level: Row[];
  all_pet_cloth: Row[];
  pet_cloth_effect: Row[];
  boss_cloth_effect: Row[];
}

export interface PetClothFBTable {
  pet_game: Row[];
  challenge_rule: Row[];
}

export interface TouXiangTable {
  touxiang: Record<string, Row>;
}

export interface RealmTable {
  realm_promotion: Row[];
  realm_task: Row[];
}

export interface AdvanceTables {
  CfgFashion: FashionTable;
  CfgInscriptionData: InscriptionTable;
  CfgEnchantData: EnchantTable;
  CfgLimitCore: LimitCoreTable;
  CfgPetClothData: PetClothTable;
  CfgPetClothFB: PetClothFBTable;
  CfgTouXiangData: TouXiangTable;
  CfgRealm: RealmTable;
}
