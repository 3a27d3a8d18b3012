import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { GET_TYPE } from '#game/main/bag/GET_TYPE';
import type { PB_ItemData, PB_SCBlockNode, PB_SCBuildBlockInfo } from '#proto';
import { CommonRewardView } from '#ui/dialogs/CommonRewardView';
import { ViewManager } from '#ui/ViewManager';

/** What a notice about the blocks tells. */
export enum BlockNotice {
  /** Everything, after a login. */
  init = 0,
  add = 1,
  map_wear = 6,
}

/** Flags without a meaning of their own: each flips when its kind of notice has arrived. */
class BlockFlushData {
  @smartdata FlushInfo = false;
  @smartdata FlushInfoAdd = false;
  @smartdata FlushInfoMapWear = false;
}

/** The player's blocks and the model that is placed. */
export class BlockData extends DataBase {
  readonly FlushData = CreateSMD(BlockFlushData);
  private info: PB_SCBuildBlockInfo | undefined;
  /** What came together with new blocks and is shown with them. */
  AddItems: readonly (PB_ItemData | PB_SCBlockNode)[] = [];

  /** The placed model, 0 for none. */
  get InfoMapId(): number {
    return this.info?.mapId ?? 0;
  }

  SetBuildBlockInfo(notice: PB_SCBuildBlockInfo): void {
    const { FlushData } = this;
    if (notice.sendType === BlockNotice.init) {
      this.info = notice;
      FlushData.FlushInfo = !FlushData.FlushInfo;
    } else if (this.info !== undefined && notice.sendType === BlockNotice.add) {
      this.info.blockList.push(...notice.blockList);
      FlushData.FlushInfoAdd = !FlushData.FlushInfoAdd;
      this.showNew(notice.blockList);
    } else if (this.info !== undefined && notice.sendType === BlockNotice.map_wear) {
      this.info.mapId = notice.mapId;
      FlushData.FlushInfoMapWear = !FlushData.FlushInfoMapWear;
    }
  }

  private showNew(blocks: readonly PB_SCBlockNode[]): void {
    const reward_data = [...this.AddItems, ...blocks];
    this.AddItems = [];
    ViewManager.Inst().OpenView(CommonRewardView, {
      reward_data,
      get_type: GET_TYPE.PUT_REASON_CUSTOM_BLOCK,
    });
  }

  override onSwitch(): void {
    this.info = undefined;
    this.AddItems = [];
    this.FlushData.FlushInfo = !this.FlushData.FlushInfo;
  }
}
