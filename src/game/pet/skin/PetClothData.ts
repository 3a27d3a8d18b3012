import type { PetClothRow, PetSkillLevelRow } from '#config/tables/advance';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { FunOpen } from '#game/unlocks/FunOpen';
import type { PB_SCRoleClothData } from '#proto';
import { PetData } from '../PetData';

/** The two grades of skins. */
export enum ClothQuality {
  Epic = 7,
  Legend = 8,
}

/** The pet skins: what they are, what their skills say, and which can be unlocked or raised. */
export class PetClothData extends DataBase {
  /** The grade that the skin window shows; it stays as the player left it. */
  CurQualityIndex = ClothQuality.Epic;

  GetPetSkillDataById(id: number): PetClothRow | undefined {
    return Cfg.CfgPetClothData?.all_pet_cloth.find((row) => row.id === id);
  }

  GerAllPetClothData(quality: ClothQuality): PetClothRow[] {
    return Cfg.CfgPetClothData?.all_pet_cloth.filter(({ color }) => color === quality) ?? [];
  }

  /** The player's record of a skin; a locked one has none. */
  clothOf(id: number): PB_SCRoleClothData | undefined {
    return PetData.Inst().cloths.find(({ itemId }) => itemId === id);
  }

  /** The skin that a pet wears. */
  wornBy(petIndex: number): PetClothRow | undefined {
    const cloth = PetData.Inst().cloths.find((other) => petIndex > 0 && other.petIndex === petIndex);
    return cloth && this.GetPetSkillDataById(cloth.itemId);
  }

  // ---- skills

  GetSkillDataByIdAndLevel(id: number, level: number): PetSkillLevelRow[] {
    const rows = Cfg.CfgPetClothData?.pet_skill_level ?? [];
    return rows.filter((row) => row.id === id && row.cloth_skill_level === level);
  }

  /** A skill at a level; its icon is its key. */
  GetSkillDataBySkillIconAndLevel(icon: number, level: number): PetSkillLevelRow | undefined {
    const rows = Cfg.CfgPetClothData?.pet_skill_level;
    return rows?.find((row) => row.skill_icon === icon && row.cloth_skill_level === level);
  }

  /** A skill's text with the numbers, which stand between "-" marks, in a colour. */
  GetText(text: string, color: string): string {
    return text
      .split('-')
      .reduce((all, part, index) => all + (index % 2 === 1 ? `<color=#${color}>` : '</color>') + part);
  }

  // ---- levels

  /** How many of the skin's item lead to a level; nothing for one that does not exist. */
  GetUpSkillLevelData(id: number, level: number): number | undefined {
    const rows = Cfg.CfgPetClothData?.pet_cloth_up;
    return rows?.find((row) => row.id === id && row.petcloth_order === level)?.petcloth_count;
  }

  /** 1 when the player holds what leads to the level. */
  GetRed(id: number, level: number): number {
    const need = this.GetUpSkillLevelData(id, level);
    return Number(need !== undefined && Item.GetNum(id) >= need);
  }

  /** 1 when the skin can be unlocked or raised. */
  canRise(id: number): number {
    return this.GetRed(id, (this.clothOf(id)?.level ?? 0) + 1);
  }

  GerAllRed(): number {
    if (!PetData.Inst().IsHavePet() || !FunOpen.Inst().GetFunIsOpen(Mod.Pet.View).is_open) return 0;
    return Number(Cfg.CfgPetClothData?.all_pet_cloth.some(({ id }) => this.canRise(id) > 0) ?? false);
  }

  override onSwitch(): void {
    this.CurQualityIndex = ClothQuality.Epic;
  }
}
