import type { StarMapNewSuperstarRow } from '#config/tables/collections';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCStarMapInfo } from '#proto';
import type { Place } from './starDrawing';

const noStar = -1;

class StarSuperInfo {
  /** The last activated star of each route. */
  @smartdata bigStarMapLevel: number[] = [];
  /** What the prices of each route are multiplied by. */
  @smartdata bigStarConsume: number[] = [];
}

class SelNodeInfo {
  /** The talent that the window tells about. */
  @smartdata star_node: StarMapNewSuperstarRow | undefined = undefined;
  /** Where it was tapped, in the root's coordinates. */
  pos: Place | undefined;
}

/** The talents that the role has activated, as the server last told them. */
export class StarMapSuperData extends DataBase {
  readonly selNodeInfo = CreateSMD(SelNodeInfo);
  readonly starInfo = CreateSMD(StarSuperInfo);

  /** Without a message no talent is active. */
  SetStarSuperInfo({ nbStarList }: Pick<PB_SCStarMapInfo, 'nbStarList'> = { nbStarList: [] }): void {
    this.starInfo.bigStarMapLevel = nbStarList.map(({ bigStarMapLevel }) => bigStarMapLevel);
    this.starInfo.bigStarConsume = nbStarList.map(({ bigStarConsume }) => bigStarConsume || 1);
  }

  override onSwitch(): void {
    this.SetStarSuperInfo();
    this.selNodeInfo.star_node = undefined;
  }

  SetRouteLevel(route: number, star: number): void {
    SMDTriggerNotify(this.starInfo, 'bigStarMapLevel');
    this.starInfo.bigStarMapLevel[route] = star;
  }

  GetRouteLevel(route: number): number {
    return this.starInfo.bigStarMapLevel[route] ?? noStar;
  }

  GetRouteConsume(route: number): number {
    return this.starInfo.bigStarConsume[route] ?? 1;
  }
}
