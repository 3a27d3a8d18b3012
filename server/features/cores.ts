import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { CommonId } from '#framework/enums/CommonId';
import { BoxDrawType } from '#game/activity/draws/BoxDrawType';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { CoreCrisisChipToType } from '#game/cores/CoreCrisisType';
import { LIMIT_CORE_OP_TYPE } from '#game/cores/LIMIT_CORE_OP_TYPE';
import { PB_CSLimitCoreReq, PB_SCLimitCoreInfo } from '#proto';
import { between, someOf } from '../chance';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { advertRewards } from './adverts';
import { addItems, pay } from './bag';

const highestLevel = 100_029;

const chips = Object.keys(CoreCrisisChipToType).map(Number);
/** Chips of one core in a box, by its kind: at least and at most. */
const chipsIn: Record<BoxDrawType, readonly [number, number]> = {
  [BoxDrawType.Normal]: [1, 2],
  [BoxDrawType.Middle]: [2, 5],
  [BoxDrawType.High]: [6, 15],
};
const coresPerBox = 3;

/** The levels of the cores, by their kind less 1. */
const cores = new PlayerState('cores', () => chips.map(() => 0));

const sendCores = (player: Player) => player.send(PB_SCLimitCoreInfo.create({ coreLevel: cores.of(player) }));

function levelUp(player: Player, kind: number): void {
  const levels = cores.of(player);
  const level = levels[kind - 1];
  const row = Cfg.CfgLimitCore!.core.find((row) => row.limit_tpye === kind && row.limit_level === level);
  if (row === undefined) return;
  if (row.need_core_num === 0) player.refuse(highestLevel);
  else if (pay(player, [{ item_id: row.need_item_id, num: row.need_core_num }])) {
    levels[kind - 1] = row.limit_level + 1;
    sendCores(player);
  }
}

function open(player: Player, box: BoxDrawType): void {
  const [least, most] = chipsIn[box];
  const drawn = someOf(chips, coresPerBox).map((item_id) => ({ item_id, num: between(least, most) }));
  addItems(player, drawn, PUT_REASON_TYPE.PUT_REASON_LIMIT_CORE_BOX);
}

/** The free box comes with an advert only. */
function buy(player: Player, box: number): void {
  const { price1, price2 } = Cfg.CfgLimitCore!.other[0]!;
  const price = { [BoxDrawType.Middle]: price1, [BoxDrawType.High]: price2 }[box];
  if (price !== undefined && pay(player, [{ item_id: CommonId.Diamond, num: price }])) open(player, box);
}

advertRewards.set(AdType.box_choujiang, (player) => open(player, BoxDrawType.Normal));

/** The cores of the growth systems, and the boxes with their chips. */
export const coresFeature: Feature = {
  name: 'cores',
  handlers: [
    on(PB_CSLimitCoreReq, (player, { type, p1 }) => {
      if (type === LIMIT_CORE_OP_TYPE.LEVEL_UP) levelUp(player, p1);
      else if (type === LIMIT_CORE_OP_TYPE.DRAW) buy(player, p1);
    }),
  ],
  onLogin: sendCores,
};
