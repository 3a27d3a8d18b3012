import { Cfg } from '#config/tables/index';
import { TaskCondition } from '#config/tables/TaskCondition';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { EQUIP_OP_TYPE } from '#game/equip/EQUIP_OP_TYPE';
import {
  PB_CSEquipReq,
  PB_EquipBagData,
  PB_EquipData,
  PB_SCEquipBagListInfo,
  PB_SCEquipBagOneInfo,
} from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { tellProgress } from '../progress';
import { itemStores } from './bag';
import { createEquip, putOn, sell } from './equip';

const noPiece = 113;
const mostPieces = 256;

/** Pieces that wait for the player's decision. No index is given twice, so that a late request never means another piece. */
const equipBag = new PlayerState('equipBag', () => ({
  pieces: new Map<number, PB_EquipData>(),
  nextIndex: 1,
}));

/** What players do with their equipment, by operation; enchanting adds its own. */
export const equipOperations = new Map<EQUIP_OP_TYPE, (player: Player, ...params: number[]) => void>([
  [EQUIP_OP_TYPE.WEAR, wear],
  [EQUIP_OP_TYPE.SELL, sellWaiting],
]);

/** Equipment that comes with rewards waits in the equipment bag; what a full one can't take is sold. */
itemStores.set(ITEM_BIG_TYPE.EQUIP, (player, id, num) => {
  const { pieces } = equipBag.of(player);
  for (let left = num; left > 0; left--) {
    const piece = createEquip(Cfg.CfgEquipData![id]!);
    if (pieces.size < mostPieces) put(player, equipBag.of(player).nextIndex++, piece);
    else sell(player, [piece]);
  }
});

function put(player: Player, index: number, piece?: PB_EquipData): void {
  const { pieces } = equipBag.of(player);
  if (piece === undefined) pieces.delete(index);
  else pieces.set(index, piece);
  player.send(PB_SCEquipBagOneInfo.create({ bagData: entry(index, piece) }));
}

/** An index without a piece is empty. */
const entry = (index: number, bagData = PB_EquipData.create()) => PB_EquipBagData.create({ index, bagData });

function pieceAt(player: Player, index: number): PB_EquipData | undefined {
  const piece = equipBag.of(player).pieces.get(index);
  if (piece === undefined) player.refuse(noPiece);
  return piece;
}

/** The piece that was worn waits in the place of the new one. */
function wear(player: Player, index = 0): void {
  const piece = pieceAt(player, index);
  if (piece === undefined) return;
  put(player, index, putOn(player, piece));
  tellProgress(player, TaskCondition.WearEquipment);
}

function sellWaiting(player: Player, index = 0): void {
  const piece = pieceAt(player, index);
  if (piece === undefined) return;
  put(player, index);
  sell(player, [piece]);
  tellProgress(player, TaskCondition.SellEquipment);
}

export const equipBagFeature: Feature = {
  name: 'equipBag',
  handlers: [
    on(PB_CSEquipReq, (player, { reqType, param1, param2, param3 }) => {
      equipOperations.get(reqType)?.(player, param1, param2, param3);
    }),
  ],
  onLogin(player) {
    const bagList = [...equipBag.of(player).pieces].map(([index, piece]) => entry(index, piece));
    player.send(PB_SCEquipBagListInfo.create({ bagList }));
  },
};
