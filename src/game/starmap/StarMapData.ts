import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCStarMapInfo, PB_SCStarMapOpRet } from '#proto';
import { STAR_MAP_RET_TYPE } from './STAR_MAP_RET_TYPE';

class StarMapFlushInfo {
  /** Grows with every change that the star map's windows and red dot look at. */
  @smartdata needflush = 0;
}

/** A point of a constellation; at level 0 it is not activated. */
export interface StarPoint {
  type: number;
  grade: number;
  id: number;
  level: number;
}

/** By id; objects, unlike lists, take any number that a server may send, and keep them in order. */
type Points = Record<number, StarPoint | undefined>;

/** The levels of the constellations' points, as the server last told them. */
export class StarMapData extends DataBase {
  readonly flush_info = CreateSMD(StarMapFlushInfo);
  /** By type, grade and id. */
  private star_map_info: Record<number, Record<number, Points>> = {};

  /** Windows and the red dot look at everything again. */
  flush(): void {
    this.flush_info.needflush++;
  }

  override onSwitch(): void {
    this.star_map_info = {};
    this.flush();
  }

  SetSCStarMapInfo({ starMapList }: Pick<PB_SCStarMapInfo, 'starMapList'>): void {
    for (const { type, grade, id, level } of starMapList) {
      this.star_map_info[type] ??= {};
      this.star_map_info[type][grade] ??= {};
      this.star_map_info[type][grade][id] = { type, grade, id, level };
    }
    this.flush();
  }

  SetSCStarMapOpRet({ retType, param1, param2, param3, param4 }: PB_SCStarMapOpRet): void {
    const point = this.GetStarMapNetInfo(param1, param2)[param3];
    if (retType === STAR_MAP_RET_TYPE.LEVEL_UP && point !== undefined) point.level = param4;
    this.flush();
  }

  /** A constellation's points by id. */
  GetStarMapNetInfo(type: number, grade: number): Points {
    return this.star_map_info[type]?.[grade] ?? {};
  }

  /** The grades of a type that the server has told. */
  GetGrades(type: number): number[] {
    return Object.keys(this.star_map_info[type] ?? []).map(Number);
  }
}
