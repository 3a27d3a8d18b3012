import type { Row } from './cells';

export interface GetWayTable {
  get_way: Record<string, Row>;
}

export interface ItemRetrieveTable {
  retrieve: Row[];
  level: Row[];
}

export interface PelletTable {
  pellet_configure: Row[];
}

export interface BagTable {
  bag: Row[];
}

export interface BagTables {
  CfgGetWayData: GetWayTable;
  CfgItemRetrieve: ItemRetrieveTable;
  CfgPellet: PelletTable;
  CfgBagData: BagTable;
}
