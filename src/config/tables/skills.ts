export interface PassiveSkillRow {
  skill_id: number;
  skill_icon: number;
  skill_name: string;
  skill_level: number;
  skill_color: number;
  skill_desc: string;
  att_type: number;
}

/** Effects of a cast: each column holds one id or several joined by ",", "0" for none. */
export interface SkillEffectRow {
  skill_effect_id1: string;
  skill_effect_id2: string;
  skill_effect_id3: string;
  skill_effect_end: string;
}

export interface PassiveSkillTable {
  /** Skill n of one level only is row n - 1; skills with several levels follow, one row a level. */
  passive_cfg: PassiveSkillRow[];
  /** By skill id. */
  special_effects: Record<string, SkillEffectRow & { skill_id: number }>;
}

export interface ActiveSkillTable {
  scroll_skill: { seq: number; energy: number }[];
  /** By `seq`. */
  scroll_skill_tx: Record<string, SkillEffectRow & { seq: number; skill_effect_type: number }>;
}

export interface SkillsTables {
  CfgPassiveSkillData: PassiveSkillTable;
  CfgActiveSkillData: ActiveSkillTable;
}
