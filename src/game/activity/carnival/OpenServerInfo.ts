import { smartdata } from '#framework/smartdata/smartdata';

/** Counts what each part of the carnival was told; any change means that its panel is out of date. */
export class OpenServerInfo {
  @smartdata sevendays_needflush = 0;
  @smartdata boxopen_needflush = 0;
  @smartdata neoserver_needflush = 0;
  @smartdata neoshop_needflush = 0;
  @smartdata celebrate_needflush = 0;
}
