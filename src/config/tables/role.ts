import type { AttrAmount, ItemAmount } from './cells';
import type { TaskCondition } from './TaskCondition';

/** One function that is locked at first; an empty text stands for "none". */
export interface FunOpenRow {
  seq: number;
  /** The module key that the row answers for. */
  client_id: number | '';
  /** The window key that the row answers for. */
  class_name: string;
  server_id: number;
  level: number;
  /** The main-quest task that must be finished, 0 for none. */
  task: number;
  /** On servers opened before this time the old level and task count. */
  time_stamp: number | string;
  old_level: number | '';
  old_task: number | '';
  /** Closed before this day since the server's opening. */
  day: number | '';
  name: string;
  level_min: number;
  level_max: number;
  /** The level that the level-up window announces from `level_min` to `level_max`. */
  level_open: number | '';
  client_icon: string;
  txt: string;
  reward: ItemAmount | '';
}

export interface FunOpenTable {
  funopen: FunOpenRow[];
}

export interface DundriesOtherRow {
  rename: ItemAmount[];
  battle_spend_level2: number;
  battle_spend_level3: number;
  chatlv: number;
}

export interface DundriesLoseRow {
  seq: number;
  /** The window that the advice leads to, 0 for none. */
  mod_key: number;
  show_icon: number;
  show_txt: string;
  act_type: number | '';
}

export interface DundriesShowAttRow {
  att_type: number;
  is_show: number;
}

export interface DundriesZhuzhanRow {
  zhuzhan_type: number;
  zhuzhan_num1: number;
  zhuzhan_num2: number;
}

export interface DundriesTable {
  other: DundriesOtherRow[];
  lose: DundriesLoseRow[];
  show_att: DundriesShowAttRow[];
  zhuzhan: DundriesZhuzhanRow[];
}

export interface RoleExpRow {
  level: number;
  exp: number;
}

export interface RoleExpBaseAttRow {
  level: number;
  /** What a role of this level has without equipment. */
  base_att: AttrAmount[];
}

export interface RoleExpOtherRow {
  max_level: number;
}

export interface RoleExpTable {
  exp_config: RoleExpRow[];
  base_att: RoleExpBaseAttRow[];
  other: RoleExpOtherRow[];
}

export interface TitleRow {
  seq: number;
  name: string;
  /** 0 to 4. */
  title_color: number;
  for_item_id: number;
  desc: string;
  is_auto: number;
}

export interface TitleCfgTable {
  titile: TitleRow[];
}

export interface AttScoreRow {
  role_level: number;
  /** Weight of the attribute in the role's power; one column per attribute. */
  speed_score: number;
  hp_score: number;
  att_score: number;
  def_score: number;
  xixue_score: number;
  fanji_score: number;
  lianji_score: number;
  shanbi_score: number;
  baoji_score: number;
  jiyun_score: number;
  de_xixue_score: number;
  de_fanji_score: number;
  de_lianji_score: number;
  de_shanbi_score: number;
  de_baoji_score: number;
  de_jiyun_score: number;
  baonue_score: number;
  renai_score: number;
  nining_score: number;
  jinliao_score: number;
  huifu_score: number;
  qiling_score: number;
  luecai_score: number;
  jiaodoushi_score: number;
  zuizhongshanghai_score: number;
}

export interface ScoreTable {
  att_score: AttScoreRow[];
}

export interface AchieveTaskRow {
  seq: number;
  /** The total costume level that the row needs. */
  param: number;
  dec: string;
  att: AttrAmount[];
}

export interface AchieveTable {
  achieve_task: AchieveTaskRow[];
}

export interface TaskRow {
  task_id: number;
  condition: TaskCondition;
  /** The progress at which the task is done. */
  param: number;
  param_1: number;
  task_des: string;
  /** The goal as it is shown behind the progress. */
  task_plan: number;
  guide_id: number;
  /** 1: the guide starts by itself. */
  is_auto: number;
  reward: ItemAmount[];
}

export interface TaskTable {
  task_list: TaskRow[];
}

export interface GuideListRow {
  id: number;
  name: string;
}

export interface GuideRow {
  /** The guide that the step belongs to. */
  step_id: number;
  /** 1 goes on by itself, 2 a button to press, 3 a line of the guide. */
  step_type: number;
  /** The button's anchor name. */
  step_param_1: string;
  /** The window that has to open for this step; a guide's last step names none. */
  step_param_2: string;
  offset_x: number;
  offset_y: number;
  arrow_tip: string;
}

export interface GuideTable {
  guide_list: GuideListRow[];
  guide: GuideRow[];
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
