import type { Row } from './cells';

export interface BoxTable {
  getway: Row[];
  auto_unpack: Row[];
  random_color: Row[];
  other: Row[];
  color_att: Row[];
}

export interface BoxTables {
  CfgBoxData: BoxTable;
}
