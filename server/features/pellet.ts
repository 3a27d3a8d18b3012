/*
 * Lets a role swallow pills for lasting attributes, up to a limit that grows with its level. Only
 * the counts are stored; the attributes are worked out from them whenever they are asked for.
 */
import { Cfg } from '#config/tables/index';
import { PB_CSShuXingDanReq, PB_SCShuXingDanInfo } from '#proto';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { pay } from './bag';
import { role } from './role';
import { attributeSources, sendAttributes } from './roleGrowth';

enum Refusal {
  WrongCount = 104,
  Limit = 100_027,
}

/** How many pills the role has taken, by type. */
const used = new PlayerState('pellet', () => Cfg.CfgPellet!.pellet_configure.map(() => 0));

function sendUsed(player: Player): void {
  player.send(PB_SCShuXingDanInfo.create({ shuXingDangList: used.of(player) }));
}

function take(player: Player, type: number, times: number): void {
  const row = Cfg.CfgPellet!.pellet_configure.find((pill) => pill.type === type);
  if (row === undefined || times === 0) {
    player.refuse(Refusal.WrongCount);
    return;
  }
  // The type is also the index into the counts, so the table's types must match its row places.
  // With up_limit_num 3 a role of level 10 may take 30; at 29, a request for 2 is refused whole.
  const taken = used.of(player)[type]! + times;
  if (taken > row.up_limit_num * role.of(player).level) player.refuse(Refusal.Limit);
  else if (pay(player, [{ item_id: row.up_order[0]!.item_id, num: row.up_order[0]!.num * times }])) {
    // Must come before sendAttributes, since the attribute source below reads this count.
    used.of(player)[type] = taken;
    sendUsed(player);
    sendAttributes(player);
  }
}

attributeSources.push((player) =>
  Cfg.CfgPellet!.pellet_configure.flatMap(({ type, up_att }) =>
    up_att.map((attr) => ({ type: attr.type, add: attr.add * used.of(player)[type]! })),
  ),
);

/** Pills that make the role stronger for good. */
export const pelletFeature: Feature = {
  name: 'pellet',
  handlers: [on(PB_CSShuXingDanReq, (player, { type, useTimes }) => take(player, type, useTimes))],
  onLogin: sendUsed,
};
