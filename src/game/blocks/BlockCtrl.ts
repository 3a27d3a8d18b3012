/*
 * Passes block messages between the server and BlockData. A PB_SCBuildBlockInfo goes straight into
 * the data, whose counters drive the red dot and the window that shows new blocks. In the other
 * direction the public send methods build a parameter list in the order that the request type
 * prescribes, and one private method sends it. A request changes nothing locally; blocks, worn
 * model and achievements change when a notice comes back.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { blockRewards } from '#game/bag/BagNoticeFun';
import { itemArrivals } from '#game/bag/itemArrivals';
import { openFeature } from '#game/unlocks/openFeature';
import { PB_CSBlockReq, PB_SCBuildBlockInfo } from '#proto';
import { BlockReqType } from './BlockConfig';
import { BlockData } from './BlockData';

export class BlockCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCBuildBlockInfo, this.OnBuildBlockInfo)];
  }

  protected override ModCfg() {
    // BlockEnterView has nothing to fill in without a worn model, so with InfoMapId 0 the feature
    // opens BlockView directly.
    const open = () => openFeature(BlockData.Inst().InfoMapId > 0 ? 'BlockEnterView' : 'BlockView');
    return [{ modKey: Mod.Block.View, open }];
  }

  protected override initCtrl(): void {
    const data = BlockData.Inst();
    // The red dot depends on full models and the active achievement, so it is counted again when
    // blocks enter or leave a model or an achievement is activated, not when a block merely joins
    // the bag.
    this.handleCollector.Add(
      RemindRegister.Create(
        Mod.Block.View,
        data.FlushData,
        () => data.GetBlockRedNum(),
        'FlushInfo',
        'FlushInfoInlay',
        'FlushInfoRemove',
        'FlushInfoAchieve',
      ),
    );
    this.handleCollector.Add(SMDHandle.Create(data.FlushData, () => data.ShowAdded(), 'FlushInfoAdd'));
    blockRewards.keep = (others) => {
      data.AddItems = [...data.AddItems, ...others];
    };
    // The first model is worn at once.
    itemArrivals.set(ITEM_BIG_TYPE.BlockModel, ({ itemId, num }) => {
      if (data.InfoMapId === 0 && Number(num) > 0) this.SendShenQiReqMapWear(itemId);
    });
  }

  private OnBuildBlockInfo(message: PB_SCBuildBlockInfo): void {
    BlockData.Inst().SetBuildBlockInfo(message);
  }

  /** Puts a block with its corner on a column and row, counted from 1. */
  SendBlockReqInlay(model: number, blockIndex: number, column: number, row: number): void {
    this.SendBlockReq(BlockReqType.inlay, [model, blockIndex, column, row]);
  }

  SendShenQiReqRemove(model: number, blockIndex: number): void {
    this.SendBlockReq(BlockReqType.remove, [model, blockIndex]);
  }

  SendShenQiReqCompose(blockIndices: readonly number[]): void {
    // The compose layout starts with a 0 before the blocks, so blocks 7, 8 and 9 travel as [0, 7,
    // 8, 9].
    this.SendBlockReq(BlockReqType.compose, [0, ...blockIndices]);
  }

  SendShenQiReqActivate(seq: number): void {
    this.SendBlockReq(BlockReqType.activate, [seq]);
  }

  SendShenQiReqMapWear(model: number): void {
    this.SendBlockReq(BlockReqType.map_wear, [model]);
  }

  private SendBlockReq(opType: BlockReqType, param: number[] = []): void {
    const message = this.GetProtocol(PB_CSBlockReq);
    message.opType = opType;
    message.param = param;
    this.SendToServer(message);
  }
}
