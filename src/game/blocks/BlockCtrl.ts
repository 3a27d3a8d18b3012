import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { blockRewards } from '#game/main/bag/BagNoticeFun';
import { itemArrivals } from '#game/main/bag/itemArrivals';
import { hubSources } from '#game/main/hub/hubSources';
import { PB_CSBlockReq, PB_SCBuildBlockInfo } from '#proto';
import { BlockData } from './BlockData';

export enum BlockReqType {
  /** Places a model. */
  map_wear = 4,
}

export class BlockCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCBuildBlockInfo, (message) => BlockData.Inst().SetBuildBlockInfo(message))];
  }

  protected override initCtrl(): void {
    const data = BlockData.Inst();
    hubSources.blockView = () => (data.InfoMapId > 0 ? 'BlockEnterView' : 'BlockView');
    blockRewards.keep = (others) => {
      data.AddItems = others;
    };
    // The first model is placed at once.
    itemArrivals.set(ITEM_BIG_TYPE.BlockModel, ({ itemId }) => {
      if (data.InfoMapId === 0) this.SendShenQiReqMapWear(itemId);
    });
  }

  SendShenQiReqMapWear(modelId: number): void {
    this.SendBlockReq(BlockReqType.map_wear, [modelId]);
  }

  private SendBlockReq(opType: BlockReqType, param: number[]): void {
    const message = this.GetProtocol(PB_CSBlockReq);
    message.opType = opType;
    message.param = param;
    this.SendToServer(message);
  }
}
