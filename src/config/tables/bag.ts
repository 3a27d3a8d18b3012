import type { AttrAmount, IdList, ItemAmount } from './cells';

export interface GetWayRow {
  id: number;
  desc: string;
  /** The module key that the way opens, 0 for none. */
  open_panel: number;
  /** The activity that must be open, 0 for always. */
  act_type: number;
}

export interface GetWayTable {
  get_way: Record<string, GetWayRow>;
}

export interface RetrieveRow {
  /** The item id. */
  seq: number;
  type: number;
  condition_1: number;
  condition_2: number;
  experience_retrieve: number;
}

export interface RetrieveLevelRow {
  retrieve_level: number;
  /** 0 at the top level. */
  up_exp: number;
  /** The total bonus at this level. */
  up_att: AttrAmount[];
}

export interface ItemRetrieveTable {
  retrieve: RetrieveRow[];
  /** By level: row 0 is level 0. */
  level: RetrieveLevelRow[];
}

export interface PelletRow {
  type: number;
  /** 0 attribute pills, 1 aptitude pills. */
  pellet_type: number;
  /** Uses allowed per role level. */
  up_limit_num: number;
  up_order: ItemAmount[];
  up_att: AttrAmount[];
}

export interface PelletTable {
  pellet_configure: PelletRow[];
}

export interface BagTable {
  /** `item_type`: the item kinds (`ITEM_BIG_TYPE`) of the tab. */
  bag: { name: string; item_type: IdList }[];
}

export interface BagTables {
  CfgGetWayData: GetWayTable;
  CfgItemRetrieve: ItemRetrieveTable;
  CfgPellet: PelletTable;
  CfgBagData: BagTable;
}
