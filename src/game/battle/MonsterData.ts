import { Cfg } from '#config/tables/index';
import type { MonsterGroupRow, MonsterRow } from '#config/tables/stages';
import { DataBase } from '#framework/DataBase';
import { BATTLE_ATTR_CFG } from '#framework/enums/BATTLE_ATTR';

/** An attribute of a monster, as attribute lists show it. */
export interface MonsterAttr {
  attrType: number;
  attrValue: number | undefined;
}

/** The monsters, and the groups of them that stages name. A group is known by its first monster. */
export class MonsterData extends DataBase {
  CfgMonsterGroup(groupId: number): MonsterGroupRow | undefined {
    return Cfg.CfgMonsterGroupData?.[groupId];
  }

  CfgMonster(monsterId: number): MonsterRow | undefined {
    return Cfg.CfgMonsterData?.[monsterId];
  }

  CfgMonsterByMonsterGroupId(groupId: number): MonsterRow | undefined {
    const group = this.CfgMonsterGroup(groupId);
    return group && this.CfgMonster(group.monster_id_0);
  }

  /** Always all attributes; those of an unknown group have no values. */
  CfgMonsterAttrsByMonsterGroupId(groupId: number): MonsterAttr[] {
    const monster = this.CfgMonsterByMonsterGroupId(groupId);
    const columns = Object.keys(BATTLE_ATTR_CFG) as (keyof typeof BATTLE_ATTR_CFG)[];
    return columns.map((column) => ({ attrType: BATTLE_ATTR_CFG[column], attrValue: monster?.[column] }));
  }

  CfgMonsterNameByMonsterGroupId(groupId: number): string {
    return this.CfgMonsterByMonsterGroupId(groupId)?.name ?? '';
  }

  CfgMonsterResIdByMonsterGroupId(groupId: number): number {
    return this.CfgMonsterByMonsterGroupId(groupId)?.res_id ?? 0;
  }
}
