import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { ItemColor } from '#framework/enums/ItemColor';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { BagData } from '#game/bag/BagData';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { Item } from '#game/bag/Item';
import { CommonRewardView } from '#game/dialogs/CommonRewardView';
import { FunOpen } from '#game/unlocks/FunOpen';
import type { PB_ItemData, PB_SCBlockNode, PB_SCBuildBlockInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { BlockNotice } from './BlockConfig';
import { gridOf, isFull, type ModelCell } from './blockGrid';

/** Counts without a meaning of their own: each grows when its kind of notice has arrived. */
class BlockFlushData {
  @smartdata FlushInfo = 0;
  @smartdata FlushInfoAdd = 0;
  @smartdata FlushInfoDelet = 0;
  @smartdata FlushInfoInlay = 0;
  @smartdata FlushInfoRemove = 0;
  @smartdata FlushInfoAchieve = 0;
  @smartdata FlushInfoMapWear = 0;
  @smartdata FlushInfoCompose = 0;
  @smartdata FlushInfoComposeFail = 0;
  /** Grows when another block is lifted, or none any more. */
  @smartdata FillRemoveIndexFlush = 0;
}

const flags: Readonly<Record<BlockNotice, keyof BlockFlushData>> = {
  [BlockNotice.init]: 'FlushInfo',
  [BlockNotice.add]: 'FlushInfoAdd',
  [BlockNotice.delet]: 'FlushInfoDelet',
  [BlockNotice.inlay]: 'FlushInfoInlay',
  [BlockNotice.remove]: 'FlushInfoRemove',
  [BlockNotice.activate]: 'FlushInfoAchieve',
  [BlockNotice.map_wear]: 'FlushInfoMapWear',
  [BlockNotice.compose]: 'FlushInfoCompose',
  [BlockNotice.compose_fail]: 'FlushInfoComposeFail',
};

/** States of `FillRemoveIndex` beside the block that is lifted. */
export const Lifted = {
  None: -1,
  /** The server was asked to move a block: until it answers, the model stays as it is drawn. */
  Asked: -2,
} as const;

/** The player's blocks, the model that is worn, and the achievements of full models. */
export class BlockData extends DataBase {
  readonly FlushData = CreateSMD(BlockFlushData);
  private info: PB_SCBuildBlockInfo | undefined;
  private lifted: number = Lifted.None;
  /** What came together with new blocks and is shown with them. */
  AddItems: readonly (PB_ItemData | PB_SCBlockNode)[] = [];

  // ---- notices

  SetBuildBlockInfo(notice: PB_SCBuildBlockInfo): void {
    const sendType: BlockNotice = notice.sendType;
    if (sendType === BlockNotice.init) this.info = notice;
    else if (this.info !== undefined) this.change(this.info, notice);
    else return;
    const flag = flags[sendType];
    if (flag !== undefined) this.FlushData[flag]++;
    if (sendType === BlockNotice.add) this.AddItems = [...this.AddItems, ...notice.blockList];
  }

  private change(info: PB_SCBuildBlockInfo, { sendType, ...news }: PB_SCBuildBlockInfo): void {
    const told = new Map(news.blockList.map((block) => [block.blockIndex, block]));
    switch (sendType) {
      case BlockNotice.add:
      case BlockNotice.compose:
        info.blockList.push(...news.blockList);
        break;
      case BlockNotice.delet:
        info.blockList = info.blockList.filter(({ blockIndex }) => !told.has(blockIndex));
        break;
      case BlockNotice.inlay:
      case BlockNotice.remove:
        info.blockList = info.blockList.map((block) => told.get(block.blockIndex) ?? block);
        break;
      case BlockNotice.activate:
        info.activateSeq = news.activateSeq;
        break;
      case BlockNotice.map_wear:
        info.mapId = news.mapId;
        break;
    }
  }

  /** Shows new blocks, however many notices brought them, with what came together with them. */
  ShowAdded(): void {
    const reward_data = this.AddItems;
    if (reward_data.length === 0) return;
    this.AddItems = [];
    ViewManager.Inst().OpenView(CommonRewardView, {
      reward_data,
      get_type: GET_TYPE.PUT_REASON_CUSTOM_BLOCK,
    });
  }

  // ---- blocks and models

  /** The highest achievement that is active; those below it are too. */
  get InfoActivateSeq(): number {
    return this.info?.activateSeq ?? 0;
  }

  /** The worn model, 0 for none. */
  get InfoMapId(): number {
    return this.info?.mapId ?? 0;
  }

  get InfoBlockList(): readonly PB_SCBlockNode[] {
    return this.info?.blockList ?? [];
  }

  /** The newest block. */
  get InfoBlockListLast(): PB_SCBlockNode | undefined {
    return this.InfoBlockList.at(-1);
  }

  GetBlock(blockIndex: number): PB_SCBlockNode | undefined {
    return this.InfoBlockList.find((block) => block.blockIndex === blockIndex);
  }

  /** Without a model (0) there are none: blocks in the bag bear that number too. */
  GetBlocksByModelId(model: number): PB_SCBlockNode[] {
    return model === 0 ? [] : this.InfoBlockList.filter(({ mapId }) => mapId === model);
  }

  GetModelBagList(): { item_id: number; num: number }[] {
    return [...BagData.Inst().getItemMap(ITEM_BIG_TYPE.BlockModel)].map(([id, num]) => ({
      item_id: Number(id),
      num,
    }));
  }

  GetBlockModelShow(model: number): ModelCell[] {
    return gridOf(this.GetBlocksByModelId(model));
  }

  /** The model without the block that is lifted. */
  GetBlockModelInfoShow(model: number): ModelCell[] {
    return gridOf(this.GetBlocksByModelId(model).filter(({ blockIndex }) => blockIndex !== this.lifted));
  }

  /** The quality of the worn model. */
  GetBlockMaxColor(): ItemColor {
    return this.InfoMapId > 0 ? Item.GetQuality(this.InfoMapId) : ItemColor.Green;
  }

  /** The block that the player has lifted off the model, or a state of `Lifted`. */
  get FillRemoveIndex(): number {
    return this.lifted;
  }
  set FillRemoveIndex(value: number) {
    this.lifted = value;
    if (value === Lifted.Asked) return;
    this.FlushData.FillRemoveIndexFlush++;
  }

  // ---- achievements

  /** The full models that the player owns. */
  get FillNum(): number {
    return this.GetModelBagList().filter(({ item_id }) => isFull(this.GetBlocksByModelId(item_id))).length;
  }

  GetAchieveShowList() {
    return Cfg.CfgBlockData?.model_level ?? [];
  }

  GetAchieveActive(seq: number, model_num: number): { is_active: boolean; can_active: boolean } {
    return { is_active: this.InfoActivateSeq >= seq, can_active: this.FillNum >= model_num };
  }

  GetBlockAchieveRedPoint(): number {
    const waits = this.GetAchieveShowList().some(({ seq, model_num }) => {
      const { is_active, can_active } = this.GetAchieveActive(seq, model_num);
      return !is_active && can_active;
    });
    return Number(waits);
  }

  GetBlockRedNum(): number {
    return FunOpen.Inst().GetFunIsOpen(Mod.Block.View).is_open ? this.GetBlockAchieveRedPoint() : 0;
  }

  override onSwitch(): void {
    this.info = undefined;
    this.AddItems = [];
    this.FillRemoveIndex = Lifted.None;
    this.FlushData.FlushInfo++;
  }
}
