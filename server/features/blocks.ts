import { Cfg } from '#config/tables/index';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { BlockReqType } from '#game/blocks/BlockCtrl';
import { BlockNotice } from '#game/blocks/BlockData';
import { PB_CSBlockReq, PB_SCBlockNode, PB_SCBuildBlockInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { itemNum, itemStores } from './bag';

const NOT_OWNED = 100;
/** Red, yellow, blue and green. */
const colors = 4;

const state = new PlayerState('blocks', () => ({ mapId: 0, blocks: [] as PB_SCBlockNode[] }));

/** Each block has the shape of its kind in a colour of its own. */
function create(blockId: number, blockIndex: number): PB_SCBlockNode {
  const shape = Cfg.CfgBlockItemData![blockId]!.shape;
  const color = 1 + Math.floor(Math.random() * colors);
  const rows = Cfg.CfgBlockData!.block_shape.filter(({ shape_id }) => shape_id === shape);
  const cells = rows.flatMap(({ y_0, y_1, y_2 }) => [y_0, y_1, y_2]);
  return PB_SCBlockNode.create({
    blockIndex,
    blockId,
    color: Number(cells.map((cell) => cell * color).join('')),
  });
}

itemStores.set(ITEM_BIG_TYPE.Block, (player, id, num) => {
  const { blocks } = state.of(player);
  const blockList = Array.from({ length: num }, (_, count) => create(id, blocks.length + count + 1));
  blocks.push(...blockList);
  player.send(PB_SCBuildBlockInfo.create({ sendType: BlockNotice.add, blockList }));
});

function place(player: Player, mapId: number): void {
  if (itemNum(player, mapId) === 0) {
    player.refuse(NOT_OWNED);
    return;
  }
  state.of(player).mapId = mapId;
  player.send(PB_SCBuildBlockInfo.create({ sendType: BlockNotice.map_wear, mapId }));
}

export const blocksFeature: Feature = {
  name: 'blocks',
  handlers: [
    on(PB_CSBlockReq, (player, { opType, param }) => {
      if (opType === BlockReqType.map_wear) place(player, param[0] ?? 0);
    }),
  ],
  onLogin(player) {
    const { mapId, blocks } = state.of(player);
    player.send(PB_SCBuildBlockInfo.create({ sendType: BlockNotice.init, mapId, blockList: blocks }));
  },
};
