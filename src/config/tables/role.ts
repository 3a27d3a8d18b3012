import type { Row } from './cells';

export interface FunOpenTable {
  funopen: Row[];
}

export interface DundriesTable {
  other: Row[];
  lose: Row[];
  show_att: Row[];
  zhuzhan: Row[];
}

export interface RoleExpTable {
  exp_config: Row[];
  base_att: Row[];
  other: Row[];
}

export interface TitleCfgTable {
  titile: Row[];
}

export interface ScoreTable {
  att_score: Row[];
}

export interface AchieveTable {
  achieve_task: Row[];
}

export interface TaskTable {
  task_list: Row[];
}

export interface GuideTable {
  guide_list: Row[];
  guide: Row[];
}

export interface RoleTables {
  CfgFunOpen: FunOpenTable;
  CfgDundriesData: DundriesTable;
  CfgRoleExpData: RoleExpTable;
  CfgTitleCfgData: TitleCfgTable;
  CfgScoreData: ScoreTable;
  CfgAchieveData: AchieveTable;
  CfgTaskData: TaskTable;
  CfgGuideData: GuideTable;
}
