import { smartdata } from '#framework/smartdata/smartdata';
import {
  PB_SCWaBaoBookListInfo,
  PB_SCWaBaoCollectionBookInfo,
  PB_SCWaBaoInfo,
  PB_SCWaBaoItemInfo,
  PB_SCWaBaoMapInfo,
  PB_SCWaBaoSetingInfo,
  PB_SCWaBaoTaskInfo,
  PB_SCWaBaoToolInfo,
  type PB_WaBaoCollectionNode,
  type PB_WaBaoIntegrityNode,
  type PB_WaBaoItemData,
} from '#proto';

/** A find on its way into the showcase; `itemData` is what it takes the place of. */
export interface WaBaoPlacement {
  itemData?: PB_WaBaoItemData | undefined;
  /** Where the slot's icon is on the screen. */
  pos?: Readonly<{ x: number; y: number }>;
  /** Runs at the animation's end. */
  cbe?: () => void;
  /** Runs at its start. */
  cbs?: () => void;
}

/** What the server told last about the digging, and what the screen is to present. */
export class FishResultData {
  @smartdata WaBaoInfo = PB_SCWaBaoInfo.create();
  @smartdata WaBaoMapInfo = PB_SCWaBaoMapInfo.create();
  @smartdata WaBaoItemInfo = PB_SCWaBaoItemInfo.create();
  /** The largest finds by item; changes in place, `WaBaoIntegrityFlush` tells of it. */
  @smartdata WaBaoIntegrityInfo = new Map<number, PB_WaBaoIntegrityNode>();
  /** The showcase by kind of find and slot; changes in place, `WaBaoCollectionFlush` tells of it. */
  @smartdata WaBaoCollectionListInfo = new Map<number, Map<number, PB_WaBaoCollectionNode>>();
  @smartdata WaBaoToolInfo = PB_SCWaBaoToolInfo.create();
  @smartdata WaBaoTaskInfo = PB_SCWaBaoTaskInfo.create();
  @smartdata WaBaoSetingInfo = PB_SCWaBaoSetingInfo.create();
  @smartdata WaBaoCollectionBookInfo = PB_SCWaBaoCollectionBookInfo.create();
  @smartdata WaBaoBookListInfo = PB_SCWaBaoBookListInfo.create();
  /** The swings of the dig that runs; 0 between digs. */
  @smartdata WaBaoState = 0;
  @smartdata WaBaoEffect = { color: 0, itemId: 0 };
  @smartdata WaBaoSellEffect = { itemId: 0 };
  @smartdata WaBaoCollectionFlush = 0;
  @smartdata WaBaoIntegrityFlush = 0;
  @smartdata WaBaoGetAnim: WaBaoPlacement = {};
}
