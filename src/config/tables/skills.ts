import type { Row } from './cells';

export interface PassiveSkillTable {
  passive_cfg: Row[];
  special_effects: Row[];
}

export interface ActiveSkillTable {
  scroll_skill: Row[];
  scroll_skill_tx: Record<string, Row>;
}

export interface SkillsTables {
  CfgPassiveSkillData: PassiveSkillTable;
  CfgActiveSkillData: ActiveSkillTable;
}
