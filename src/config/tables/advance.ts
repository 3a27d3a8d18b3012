import type { AttrAmount, IdList, ItemAmount } from './cells';

export interface ClothesRow {
  clothes_id: number;
  clothes_item: number;
  /** `FASHION_TYPE` */
  clothes_type: number;
  res_id: number;
  /** An effect number or name; 0, "0" or empty for none. */
  effect_id: number | string;
  suit_id: number;
  suit_icon: number;
  suit_name: string;
  jihuo_att: AttrAmount[];
  jihuo: ItemAmount[];
}

export interface ClothesUpRow {
  clothes_id: number;
  level: number;
  up_item: number;
  /** What reaching this level takes. */
  up_item_num: number;
  score: number;
  /** Empty at level 1, whose attributes are the piece's `jihuo_att`. */
  dangqian_att: AttrAmount[];
}

export interface FashionTable {
  clothes: ClothesRow[];
  clothes_up: ClothesUpRow[];
}

export interface InscriptionHoleRow {
  hole: number;
  /** The tower floor that opens the slot. */
  unlock: number;
}

export interface InscriptionOtherRow {
  up_item_id: number;
  exp_id_0: number;
  exp_id_1: number;
  exp_id_2: number;
  exp_id_3: number;
  exp_0: number;
  exp_1: number;
  exp_2: number;
  exp_3: number;
}

export interface InscriptionCollectRow {
  id: number;
  /** 1 normal, 2 core. */
  type: number;
  /** The family of which only one may be worn. */
  att_type: number;
  color: number;
  unlock: number;
  up_max_level: number;
  /** Parallel to `up_att`, which each further level adds. */
  base_att: AttrAmount[];
  up_att: AttrAmount[];
}

export interface CoreInscriptionRow {
  id: number;
  level: number;
  color: number;
  skill_id: number;
  skill_level: number;
  up_max_level: number;
  up_item_id: number;
  up_item_num: number;
}

export interface InscriptionUpgradeRow {
  type: number;
  level: number;
  color: number;
  exp: number;
  itemback: number;
}

export interface InscriptionTable {
  hole: InscriptionHoleRow[];
  other: InscriptionOtherRow[];
  collect: InscriptionCollectRow[];
  ts_mingwen: CoreInscriptionRow[];
  upgrade: InscriptionUpgradeRow[];
}

export interface EquipFumoRow {
  part: number;
  fumo_level: number;
  fumo_exp: number;
  cost1: number;
  num1: number;
  cost2: number;
  num2: number;
  cost3: number;
  num3: number;
  cost4: number;
  num4: number;
  /** The bonus value × 100. */
  parm: number;
  dec: string;
  dec2: string;
  /** Seconds that one activation lasts. */
  time: number;
  is_own: number;
  att_type: number;
}

export interface FumoChangeRow {
  seq: number;
  target_item: number;
  item_num: number;
}

export interface EnchantTable {
  equip_fumo: EquipFumoRow[];
  change: FumoChangeRow[];
}

export interface LimitCoreRow {
  limit_tpye: number;
  limit_level: number;
  need_item_id: number;
  /** 0 at the highest level. */
  need_core_num: number;
}

export interface LimitCoreTable {
  core: LimitCoreRow[];
  other: { price1: number; price2: number; level_open: number }[];
}

export interface PetClothRow {
  /** Also the item that unlocks and raises the skin. */
  id: number;
  name: string;
  res_id: number;
  icon_id: number;
  color: number;
  jihuo: ItemAmount[];
}

export interface PetClothUpRow {
  id: number;
  petcloth_order: number;
  petcloth_count: number;
}

export interface PetSkillLevelRow {
  id: number;
  index: number;
  name: string;
  skill_name: string;
  /** Numbers to highlight stand between "-" marks. */
  skill_txt: string;
  skill_type: number;
  skill_id_type: number;
  cloth_skill_level: number;
  /** The icon and the key of the skill. */
  skill_icon: number;
  skill_color: number;
}

export interface ClothEffectRow {
  skill_id_type: number;
  skill_effect_id1: string;
  skill_effect_id2: string;
  skill_effect_id3: string;
  skill_effect_end: string;
}

export interface PetClothTable {
  pet_cloth_up: PetClothUpRow[];
  pet_skill_level: PetSkillLevelRow[];
  all_pet_cloth: PetClothRow[];
  pet_cloth_effect: ClothEffectRow[];
  boss_cloth_effect: ClothEffectRow[];
}

export interface PetGameRow {
  level: number;
  level_stage: number;
  level_stage_game: number;
  game_name: string;
  level_icon_id: number;
  monster_id: number;
  rule_id: IdList;
  level_txt: string;
  score: number;
  win: ItemAmount[];
}

export interface PetClothFBTable {
  pet_game: PetGameRow[];
  challenge_rule: { rule_id: number; rule_desc: string }[];
}

export interface TouXiangTable {
  /** By head number. */
  touxiang: Record<string, { seq: number }>;
}

export interface RealmPromotionRow {
  level: number;
  name: string;
  max_level: number;
  /** The first is the title item of the realm. */
  reward: ItemAmount[];
  score: number;
  score_num: number;
}

export interface RealmTaskRow {
  level: number;
  /** The bit of the claimed flags, unique over all realms. */
  seq: number;
  /** What is counted: 1 role level, 2 boxes opened, 3 box level. */
  condition: number;
  param: number;
  dec: string;
}

export interface RealmTable {
  realm_promotion: RealmPromotionRow[];
  realm_task: RealmTaskRow[];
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
