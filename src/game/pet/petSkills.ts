import { Cfg } from '#config/tables/index';
import type { PetSkillRow } from '#config/tables/pets';
import { bit } from '#framework/helpers/bit';
import { Item } from '#game/bag/Item';
import type { PB_SCRolePetData } from '#proto';
import { PetData } from './PetData';
import { petOther, petRow } from './petConfig';

export enum PetSkillCellState {
  /** Holds a skill. */
  Show = 0,
  /** Open and empty. */
  Study = 1,
  /** The next one that can be opened. */
  Unlock = 2,
  Lock = 3,
}

export interface PetSkillCellInfo {
  index: number;
  state: PetSkillCellState;
  cfg: PetSkillRow | undefined;
  is_lock: boolean;
  /** The skill or its lock is new since the cells of the same pet were built before. */
  is_effect: boolean;
}

export interface PetSkillInfo {
  pet_index: number;
  /** Skills that are locked against being replaced. */
  lock_num: number;
  skill_list: PetSkillCellInfo[];
}

const closed = -1;

export function skillRow(skillId: number): PetSkillRow | undefined {
  return Cfg.CfgPetData?.pet_skill.find(({ skill_id }) => skill_id === skillId);
}

/** The value of each of a pet's cells: a skill, 0 for an open one, below 0 for a closed one. */
export function cellValues({ petId, skillList }: Pick<PB_SCRolePetData, 'petId' | 'skillList'>): number[] {
  const count = petRow(petId)?.skill_grid_max ?? 0;
  return Array.from({ length: count }, (_, index) => skillList[index] ?? closed);
}

/** Builds a pet's skill cells and keeps them, to notice what is new the next time. */
export function buildSkillCells(pet: PB_SCRolePetData): PetSkillInfo {
  const data = PetData.Inst();
  const last = data.cur_pet_skill_info;
  const before = last?.pet_index === pet.petIndex ? last.skill_list : undefined;
  const values = cellValues(pet);
  const next = values.findIndex((value) => value < 0);
  const skill_list = values.map((value, index): PetSkillCellInfo => {
    if (value <= 0) {
      const closedState = index === next ? PetSkillCellState.Unlock : PetSkillCellState.Lock;
      const state = value === 0 ? PetSkillCellState.Study : closedState;
      return { index, state, cfg: undefined, is_lock: false, is_effect: false };
    }
    const cfg = skillRow(value);
    const is_lock = bit.hasflag(pet.skillLockFlag, index);
    const old = before?.[index];
    const is_effect = cfg !== undefined && old !== undefined && (old.is_lock !== is_lock || old.cfg !== cfg);
    return { index, state: PetSkillCellState.Show, cfg, is_lock, is_effect };
  });
  const lock_num = skill_list.filter(({ is_lock }) => is_lock).length;
  data.cur_pet_skill_info = { pet_index: pet.petIndex, lock_num, skill_list };
  return data.cur_pet_skill_info;
}

/** Whether a skill can be learnt: into an open cell, or in place of another once no cell is closed. */
export function maySkillBeLearnt(pet: PB_SCRolePetData): boolean {
  const values = cellValues(pet);
  return values.includes(0) || values.every((value) => value >= 0);
}

/** What learning costs with so many locked skills, in `use_item_id`. */
export function lockCost(lockNum: number): number {
  const { lock_1 = 0, lock_2 = 0 } = petOther() ?? {};
  return (lockNum > 0 ? lock_1 : 0) + (lockNum > 1 ? lock_2 : 0);
}

/** The skill books in the bag that belong to a page. */
export function heldBooks(page: number): PetSkillRow[] {
  return pageSkills(page).filter(({ skill_item_id }) => Item.GetNum(skill_item_id) > 0);
}

/** All skills of a page. */
export function pageSkills(page: number): PetSkillRow[] {
  return Cfg.CfgPetData?.pet_skill.filter(({ skill_page }) => skill_page === page) ?? [];
}

/** Whether any of the player's pets has the skill. */
export function isSkillOwned(skillId: number): boolean {
  return PetData.Inst().pets.some(({ skillList }) => skillList.includes(skillId));
}
