/*
 * Keeps the relics that the server sends and joins them with the tables into records for the
 * windows. `SetPetRelicsInfo` stores the raw nodes; the base record adds the table's name and
 * item, and the detail record builds on the base with attributes, experience and the next grade.
 * The skin that the window was opened for is shared state too: it selects the current relic and
 * decides the marks in lists. Changes to the relics or to that skin notify through `flush_info`.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import { Cfg } from '#config/tables/index';
import type { PetWeaponAttr, PetWeaponLevelRow, PetWeaponRow, PetWeaponStageRow } from '#config/tables/pets';
import { PetRelics } from '#config/texts/pet';
import { DataBase } from '#framework/DataBase';
import { Format } from '#framework/helpers/Format';
import { CreateSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import { GetSkillCfgForTs } from '#game/inscription/inscriptionRows';
import type { PB_SCPetRemainsList, PB_SCPetRemainsNode } from '#proto';
import type { RelicsShow, RelicsText } from './relicsRecords';

enum SendType {
  All = 0,
  One = 1,
}

export class PetRelicsInfo {
  @smartdata need_flush = 0;
}

/**
 * What a list needs of a relic. `seq` is its kind and finds the table row, while `index` tells one
 * relic from another of the same kind.
 */
export interface RelicBase {
  seq: number;
  item_id: number;
  name: string;
  level: number;
  grade: number;
  cloth_id: number;
  index: number;
}

export interface RelicDetail extends RelicBase {
  quality: number;
  exp: number;
  ex_type: number;
  ex_id: number;
  for_exp: number;
  /** What the next grade brings: an attribute with its value, or at 0 a passive skill with its level. */
  skill_id: number;
  /**
   * The attribute's value when `skill_id` is above 0, otherwise the id of the passive skill.
   */
  skill_id_param: number;
  skill_level: number;
  model_id: number;
  attr_show: PetWeaponAttr[];
  level_exp: number;
  level_grade: number;
}

/** The relics that strengthen pet skins. Servers tell of none yet, and none can be raised. */
export class PetRelicsData extends DataBase {
  readonly flush_info = CreateSMD(PetRelicsInfo);
  /** By index. */
  relics_list: PB_SCPetRemainsNode[] | undefined;
  /**
   * The skin that the window is open for; undefined while there is none.
   */
  private oper_cloth: number | undefined;

  SetPetRelicsInfo({ sendType, remainsList }: Pick<PB_SCPetRemainsList, 'sendType' | 'remainsList'>): void {
    // A message about a single relic carries it as the first node; if the list is empty, nothing
    // is stored.
    const [one] = remainsList;
    if (sendType === SendType.All) this.relics_list = remainsList;
    else if (sendType === SendType.One && one !== undefined) {
      // Dropping the node with the same index first lets one path serve both a changed and a new
      // relic. With 1, 2 and 3 held, a new 2 replaces the old one and the sort puts it back in the
      // middle.
      const others = this.relics().filter(({ index }) => index !== one.index);
      this.relics_list = [...others, one].sort((a, b) => a.index - b.index);
    }
    SMDTriggerNotify(this.flush_info);
  }

  CheckEmpty(): boolean {
    // True only until a list has arrived; a list without relics counts as known.
    return this.relics_list === undefined;
  }

  private relics(): readonly PB_SCPetRemainsNode[] {
    return this.relics_list ?? [];
  }

  // ---- tables

  GetCfgPetWeapon(kind: number): PetWeaponRow | undefined {
    return Cfg.CfgPetWeapon?.pet_weapon_cfg.find(({ seq }) => seq === kind);
  }

  GetCfgPetWeaponLevel(quality: number, level: number): PetWeaponLevelRow | undefined {
    // Level rows are shared by all kinds of one quality, whereas the attribute rows below are
    // found by kind.
    return Cfg.CfgPetWeapon?.pet_weapon_level.find((row) => row.quality === quality && row.levels === level);
  }

  GetCfgPetWeaponAttr(kind: number, level: number) {
    return Cfg.CfgPetWeapon?.pet_weapon_attribute.find((row) => row.seq === kind && row.levels === level);
  }

  GetCfgPetWeaponStage(kind: number, grade: number): PetWeaponStageRow | undefined {
    return Cfg.CfgPetWeapon?.pet_weapon_stage.find((row) => row.seq === kind && row.steps === grade);
  }

  // ---- relics

  GetPetRelicsBase(relicIndex: number): RelicBase | undefined {
    // Gives undefined both for an index that is not held and for a kind that the table lacks.
    const relic = this.relics().find(({ index }) => index === relicIndex);
    const row = relic && this.GetCfgPetWeapon(relic.seq);
    if (relic === undefined || row === undefined) return undefined;
    const { seq, level, grade, cloth_id, index } = relic;
    return { seq, item_id: row.pet_weapon_item, name: row.name, level, grade, cloth_id, index };
  }

  GetPetRelicsDetail(relicIndex: number): RelicDetail | undefined {
    const base = this.GetPetRelicsBase(relicIndex);
    if (base === undefined) return undefined;
    const { seq, level, grade } = base;
    // The base record exists only if this row was found, hence the `!`; the same holds for the
    // node looked up again for `exp`.
    const row = this.GetCfgPetWeapon(seq)!;
    // The row of the next grade: a relic at grade 2 shows what 3 brings. If there is no such row,
    // the skill fields become 0.
    const stage = this.GetCfgPetWeaponStage(seq, grade + 1);
    const step = this.GetCfgPetWeaponLevel(row.quality, level);
    // A level without a row adds nothing to the attributes.
    const gained = this.GetCfgPetWeaponAttr(seq, level)?.up_att ?? [];
    return {
      ...base,
      quality: row.quality,
      exp: this.relics().find(({ index }) => index === relicIndex)!.exp,
      ex_type: row.pet_weapon_type,
      ex_id: row.pet_weapon_pet_id,
      for_exp: row.levels_1_pet_weapon_exp * level,
      skill_id: stage?.skill_type ?? 0,
      skill_id_param: stage?.skill_id_type ?? 0,
      skill_level: stage?.steps ?? 0,
      model_id: 0,
      attr_show: row.pet_att.map(({ type, add, change }) => {
        // Gains are matched by attribute type, not by position. With a gain of 3, an `add` of 10
        // and a `change` of 2 become 13 and 5.
        const more = gained.find((attr) => attr.type === type)?.add ?? 0;
        return { type, add: add + more, change: change + more };
      }),
      level_exp: step?.exps ?? 0,
      level_grade: step?.need_steps ?? 0,
    };
  }

  /** All relics that the tables know. */
  GetMainBag(): RelicBase[] {
    // The empty array makes `flatMap` drop a relic whose kind has no row, so the result holds no
    // gaps.
    return this.relics().flatMap(({ index }) => this.GetPetRelicsBase(index) ?? []);
  }

  GetLevelBag(): RelicBase[] {
    return this.GetMainBag();
  }

  /** The relic of the skin that the window was opened for. */
  GetLevelOperRelics(): RelicDetail | undefined {
    // The test for above 0 keeps a relic that no skin wears from ever matching.
    const relic = this.relics().find(({ cloth_id }) => cloth_id > 0 && cloth_id === this.oper_cloth);
    return relic && this.GetPetRelicsDetail(relic.index);
  }

  SetOperCloth(cloth: number | undefined): void {
    this.oper_cloth = cloth;
    // Notifies because the current relic and the marks in lists depend on this skin.
    SMDTriggerNotify(this.flush_info);
  }

  GetOperCloth(): number | undefined {
    return this.oper_cloth;
  }

  // ---- what the window's parts show

  GetMainParam(relicIndex: number): { model_info: RelicsShow; attr_info: RelicsText } {
    // Before the first list both parts are empty objects. Once a list is known, an index without a
    // relic gives filled parts instead, with `is_empty` set and the placeholder name.
    if (this.CheckEmpty()) return { model_info: {}, attr_info: {} };
    const relic = this.GetPetRelicsDetail(relicIndex);
    const is_empty = relic === undefined;
    const { LevelShow, GradeDShow, EmptyName } = PetRelics;
    // The icon's id uses `||` rather than `??`, so that a `model_id` of 0 falls back to the item.
    return {
      model_info: {
        icon_info: { empty_type: 0, id: relic?.model_id || relic?.item_id || 0, is_empty },
        level_info: {
          type: 0,
          level_show: is_empty ? '' : Format(LevelShow, relic.level),
          grade_show: is_empty ? '' : Format(GradeDShow, relic.grade),
          is_empty,
        },
        name_info: { name: relic?.name ?? EmptyName },
      },
      attr_info: {
        attr_list: relic?.attr_show.map((attr) => ({ ...attr, pre_show: false })) ?? [],
        skill_desc: relic && skillText(relic),
      },
    };
  }

  GetLevelParam(): { model_info: RelicsShow; attr_info: RelicsText } {
    return { model_info: {}, attr_info: {} };
  }

  /** The relic to raise and the one that goes into it. */
  GetGradeParam() {
    return { select_item: {}, stuff_item: {}, up_text: '', level_desc: '', skill_desc: '' } as {
      select_item?: RelicsShow;
      stuff_item?: RelicsShow;
      up_text: string;
      level_desc: string;
      skill_desc: string;
    };
  }

  GetRelicsSelectList(_type: number): RelicBase[] {
    return [];
  }

  GetRelicsResultInfo(relicIndex: number) {
    const relic = this.GetPetRelicsDetail(relicIndex);
    return { relic, pre_level: 0, attrs: relic?.attr_show ?? [] };
  }

  GetRedNum(): number {
    return 0;
  }

  override onSwitch(): void {
    // Undefined rather than an empty list, so that `CheckEmpty` is true again until the next list
    // arrives.
    this.relics_list = undefined;
    this.oper_cloth = undefined;
    SMDTriggerNotify(this.flush_info);
  }
}

function skillText({ skill_id, skill_id_param, skill_level }: RelicDetail): string {
  // Above 0 the number is an attribute type, which has a name and a formatted value; at 0 the text
  // comes from the skill's row, or is empty if there is none.
  if (skill_id > 0) return `${AttrListName[skill_id]}${AttrHelper.Percent(skill_id, skill_id_param)}`;
  return GetSkillCfgForTs(skill_id_param, skill_level)?.skill_desc ?? '';
}
