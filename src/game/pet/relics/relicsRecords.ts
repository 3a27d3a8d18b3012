import type { PetWeaponAttr } from '#config/tables/pets';

/** The help text behind the windows' help buttons. */
export const relicsHelp = 33;

/** Which of its three forms the line about the level takes. */
export enum RelicsInfoType {
  Now = 0,
  NextLevel = 1,
  Grade = 2,
}

export interface RelicsIcon {
  /** Which picture stands in an empty place. */
  empty_type: number;
  id: number;
  is_empty: boolean;
}

export interface RelicsInfo {
  type: RelicsInfoType;
  is_empty: boolean;
  level_show?: string;
  grade_show?: string;
  pre_level?: string;
  next_level?: string;
  is_left?: boolean;
}

export interface RelicsProgress {
  value: number;
  max: number;
}

/** What a picture of a relic shows; its parts leave out what is missing. */
export interface RelicsShow {
  icon_info?: RelicsIcon;
  level_info?: RelicsInfo;
  name_info?: { name: string };
  pre_prog?: RelicsProgress;
  prog?: RelicsProgress;
}

export interface RelicsText {
  attr_list?: (PetWeaponAttr & { pre_show: boolean })[];
  skill_desc?: string;
}
