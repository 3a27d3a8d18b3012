import { AttrHelper } from '#config/helpers/AttrHelper';
import { sumAttrs } from '#config/helpers/sumAttrs';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { PetWeaponRow } from '#config/tables/pets';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCPetRemainsList, PB_SCPetRemainsNode } from '#proto';

enum SendType {
  All = 0,
  One = 1,
}

export class PetRelicsInfo {
  @smartdata need_flush = false;
}

/** The relics that strengthen pet skins. */
export class PetRelicsData extends DataBase {
  readonly flush_info = CreateSMD(PetRelicsInfo);
  relics_list: readonly PB_SCPetRemainsNode[] = [];

  SetPetRelicsInfo({ sendType, remainsList }: Pick<PB_SCPetRemainsList, 'sendType' | 'remainsList'>): void {
    const isNew = ({ index }: PB_SCPetRemainsNode) => remainsList.some((relic) => relic.index === index);
    if (sendType === SendType.All) this.relics_list = remainsList;
    else if (sendType === SendType.One) {
      const others = this.relics_list.filter((relic) => !isNew(relic));
      this.relics_list = [...others, ...remainsList].sort((a, b) => a.index - b.index);
    }
    SMDTriggerNotify(this.flush_info);
  }

  GetCfgPetWeapon(kind: number): PetWeaponRow | undefined {
    return Cfg.CfgPetWeapon?.pet_weapon_cfg.find(({ seq }) => seq === kind);
  }

  attrsOf({ seq, level }: PB_SCPetRemainsNode): AttrAmount[] {
    const rows = Cfg.CfgPetWeapon?.pet_weapon_attribute ?? [];
    const gained = rows.find((row) => row.seq === seq && row.levels === level)?.up_att ?? [];
    return sumAttrs([...(this.GetCfgPetWeapon(seq)?.pet_att ?? []), ...gained]);
  }

  /** What the next grade brings: an attribute, or a skill. */
  skillText({ seq, grade }: PB_SCPetRemainsNode): string {
    const row = Cfg.CfgPetWeapon?.pet_weapon_stage.find((one) => one.seq === seq && one.steps === grade + 1);
    if (row === undefined) return '';
    const { skill_type, skill_id_type, steps } = row;
    if (skill_type > 0) return `${AttrListName[skill_type]}${AttrHelper.Percent(skill_type, skill_id_type)}`;
    const skills = Cfg.CfgPassiveSkillData?.passive_cfg ?? [];
    const isSkill = (skill: (typeof skills)[number]) =>
      skill.skill_id === skill_id_type && skill.skill_level === steps;
    return skills.find(isSkill)?.skill_desc ?? '';
  }

  override onSwitch(): void {
    this.relics_list = [];
    SMDTriggerNotify(this.flush_info);
  }
}
