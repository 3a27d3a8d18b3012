import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { BlockConfig, BlockNotice, BlockReqType } from '#game/blocks/BlockConfig';
import { modelAttrs } from '#game/blocks/blockAttrs';
import { fits, gridOf, isFull } from '#game/blocks/blockGrid';
import { PB_CSBlockReq, PB_SCBlockNode, PB_SCBuildBlockInfo } from '#proto';
import { between, happens, oneOf } from '../chance';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { tellProgress } from '../progress';
import { itemNum, itemStores, items } from './bag';
import { attributeSources, sendAttributes } from './roleGrowth';
import { taskStates } from './task';

enum Refusal {
  NotOwned = 100,
  WrongPlace = 500,
  ModelLocked = 599,
  WrongQuality = 600,
  Used = 601,
  WrongCount = 602,
  NotReached = 603,
  IsActive = 604,
}

const fullRate = 10_000;
/** The model that a new account wears, and the blocks that it owns: enough to fill it and to compose some. */
const sampleModel = 69000;
const samples = [
  ...Array.from({ length: 24 }, (_, index) => 68001 + index),
  ...[68030, 68036, 68038, 68042, 68047, 68053, 68055, 68057, 68060, 68060, 68061, 68066, 68067],
];

interface Blocks {
  mapId: number;
  activateSeq: number;
  /** The number that the next block gets. */
  next: number;
  blocks: PB_SCBlockNode[];
}

const state = new PlayerState('blocks', (): Blocks => {
  const own: Blocks = { mapId: sampleModel, activateSeq: 0, next: 1, blocks: [] };
  for (const id of samples) create(own, id);
  return own;
});

taskStates.set(
  TaskCondition.PlaceBlocks,
  (player) => state.of(player).blocks.filter(({ mapId }) => mapId !== 0).length,
);

/** Blocks sit on models only, whatever else the player owns. */
const ownsModel = (player: Player, id: number): boolean =>
  Cfg.CfgBlockModelItemData![id] !== undefined && itemNum(player, id) > 0;

const qualityOf = ({ blockId }: PB_SCBlockNode): number => Cfg.CfgBlockItemData![blockId]!.color ?? 0;

/** Each block has the shape of its kind in a colour of its own. */
function create(own: Blocks, blockId: number): PB_SCBlockNode {
  const shape = Cfg.CfgBlockItemData![blockId]!.shape;
  const color = between(1, BlockConfig.Block_COLOR_NUM);
  const rows = Cfg.CfgBlockData!.block_shape.filter(({ shape_id }) => shape_id === shape);
  const cells = rows.flatMap(({ y_0, y_1, y_2 }) => [y_0, y_1, y_2]);
  const block = PB_SCBlockNode.create({
    blockIndex: own.next++,
    blockId,
    color: Number(cells.map((cell) => cell * color).join('')),
  });
  own.blocks.push(block);
  return block;
}

itemStores.set(ITEM_BIG_TYPE.Block, (player, id, num) => {
  const own = state.of(player);
  tell(
    player,
    BlockNotice.add,
    Array.from({ length: num }, () => create(own, id)),
  );
});

function tell(player: Player, sendType: BlockNotice, blockList: PB_SCBlockNode[] = []): void {
  const { mapId, activateSeq } = state.of(player);
  player.send(PB_SCBuildBlockInfo.create({ sendType, blockList, mapId, activateSeq }));
}

// ---- what blocks give

const onModel = (player: Player, model: number) =>
  state.of(player).blocks.filter(({ mapId }) => mapId === model);

const fullModels = (player: Player): number =>
  [...items(player).keys()].filter((id) => isFull(onModel(player, id))).length;

attributeSources.push((player): AttrAmount[] => {
  const { mapId, activateSeq } = state.of(player);
  const levels = Cfg.CfgBlockData!.model_level.filter(({ seq }) => seq <= activateSeq);
  return [...modelAttrs(mapId, onModel(player, mapId)), ...levels.flatMap(({ achieve }) => achieve)];
});

// ---- requests

type Request = (player: Player, ...param: number[]) => void;

const requests: Readonly<Record<BlockReqType, Request>> = {
  [BlockReqType.inlay](player, model = 0, blockIndex = 0, posX = 0, posY = 0) {
    const block = state.of(player).blocks.find((own) => own.blockIndex === blockIndex);
    if (block === undefined) player.refuse(Refusal.NotOwned);
    else if (!ownsModel(player, model)) player.refuse(Refusal.ModelLocked);
    else if (block.mapId !== 0) player.refuse(Refusal.Used);
    else if (qualityOf(block) < Cfg.CfgBlockModelItemData![model]!.block_color_min) {
      player.refuse(Refusal.WrongQuality);
    } else if (!fits(gridOf(onModel(player, model)), block.color, posX, posY)) {
      player.refuse(Refusal.WrongPlace);
    } else {
      Object.assign(block, { mapId: model, posX, posY });
      tell(player, BlockNotice.inlay, [block]);
      sendAttributes(player);
      tellProgress(player, TaskCondition.PlaceBlocks);
    }
  },

  [BlockReqType.remove](player, model = 0, blockIndex = 0) {
    const block = onModel(player, model).find((own) => own.blockIndex === blockIndex);
    if (block === undefined || model === 0) {
      player.refuse(Refusal.NotOwned);
      return;
    }
    Object.assign(block, { mapId: 0, posX: 0, posY: 0 });
    tell(player, BlockNotice.remove, [block]);
    sendAttributes(player);
    tellProgress(player, TaskCondition.PlaceBlocks, 0);
  },

  /** What is used up is gone before the new block comes. A failure costs some of the blocks. */
  [BlockReqType.compose](player, _none, ...indices) {
    const own = state.of(player);
    const used = own.blocks.filter(({ blockIndex }) => indices.includes(blockIndex));
    const quality = used[0] === undefined ? 0 : qualityOf(used[0]);
    const rule = Cfg.CfgBlockData!.block_up.find(({ block_type }) => block_type === quality);
    if (rule === undefined || used.length !== rule.block_num) player.refuse(Refusal.WrongCount);
    else if (used.some((block) => qualityOf(block) !== quality)) player.refuse(Refusal.WrongQuality);
    else if (used.some(({ mapId }) => mapId !== 0)) player.refuse(Refusal.Used);
    else {
      const succeeds = happens(rule.rate / fullRate);
      const lost = succeeds ? used : used.slice(rule.return_num);
      own.blocks = own.blocks.filter((block) => !lost.includes(block));
      for (const block of lost) tell(player, BlockNotice.delet, [block]);
      if (!succeeds) {
        tell(player, BlockNotice.compose_fail);
        return;
      }
      const kinds = Object.values(Cfg.CfgBlockItemData!).filter(
        ({ color }) => color === rule.block_type_after,
      );
      tell(player, BlockNotice.compose, [create(own, oneOf(kinds).id)]);
    }
  },

  /** A level brings those before it along. */
  [BlockReqType.activate](player, seq = 0) {
    const own = state.of(player);
    const level = Cfg.CfgBlockData!.model_level.find((row) => row.seq === seq);
    if (seq <= own.activateSeq) player.refuse(Refusal.IsActive);
    else if (level === undefined || fullModels(player) < level.model_num) player.refuse(Refusal.NotReached);
    else {
      own.activateSeq = seq;
      tell(player, BlockNotice.activate);
      sendAttributes(player);
    }
  },

  [BlockReqType.map_wear](player, model = 0) {
    if (!ownsModel(player, model)) {
      player.refuse(Refusal.ModelLocked);
      return;
    }
    state.of(player).mapId = model;
    tell(player, BlockNotice.map_wear);
    sendAttributes(player);
  },
};

export const blocksFeature: Feature = {
  name: 'blocks',
  handlers: [
    on(PB_CSBlockReq, (player, { opType, param }) => requests[opType as BlockReqType]?.(player, ...param)),
  ],
  onLogin(player) {
    tell(player, BlockNotice.init, state.of(player).blocks);
  },
};
