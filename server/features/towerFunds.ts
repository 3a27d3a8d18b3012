import { bit } from '#framework/helpers/bit';
import type { PUT_REASON_TYPE } from '#game/main/bag/PUT_REASON_TYPE';
import type { ACTIVITY_TYPE } from '#game/role/activity/ACTIVITY_TYPE';
import type { FundRow } from '#game/tower/fund/TowerFund';
import { Trail_CJ_TYPE } from '#game/tower/fund/Trail_CJ_TYPE';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { addItems } from './bag';
import { offers } from './recharge';

enum Refusal {
  NotPassed = 503,
  Claimed = 504,
}

/** What is particular to the fund of one tower. */
interface FundService {
  activity: ACTIVITY_TYPE;
  reason: PUT_REASON_TYPE;
  rows(): readonly FundRow[];
  prices(): readonly { phase: number; buy_money: number }[];
  progress(player: Player): number;
  /** The message with the flags of what is claimed and bought. */
  tell(flags: { common: number; higher: number; phases: number }): object;
}

const phase = 1;

/** Sells a fund and pays out its rows. Answers what tells a player of it. */
export function serveFund(service: FundService): (player: Player) => void {
  const { activity, reason, rows, prices, progress, tell } = service;
  const fund = new PlayerState(`fund ${activity}`, () => ({
    isBought: false,
    common: new Set<number>(),
    higher: new Set<number>(),
  }));

  function send(player: Player): void {
    const { isBought, common, higher } = fund.of(player);
    const phases = isBought ? bit.flag([phase]) : 0;
    player.send(tell({ common: bit.flag([...common]), higher: bit.flag([...higher]), phases }));
  }

  /** Claims what the rows still hold for the player: the free reward, and the others once the fund is bought. */
  function claim(player: Player, isWanted: (row: FundRow) => boolean): void {
    const { isBought, common, higher } = fund.of(player);
    const reached = rows().filter((row) => isWanted(row) && row.need <= progress(player));
    const rewards = reached.flatMap(({ seq, reward, higher_reward }) => [
      ...(common.has(seq) ? [] : [reward]),
      ...(isBought && !higher.has(seq) ? higher_reward : []),
    ]);
    if (rewards.length === 0) {
      player.refuse(reached.length === 0 ? Refusal.NotPassed : Refusal.Claimed);
      return;
    }
    for (const { seq } of reached) {
      common.add(seq);
      if (isBought) higher.add(seq);
    }
    send(player);
    addItems(player, rewards, reason);
  }

  activityOperations.set(activity, (player, { operaType, param1 }) => {
    if (operaType === Trail_CJ_TYPE.INFO) send(player);
    else claim(player, ({ seq }) => operaType === Trail_CJ_TYPE.YIJIAN || seq === param1);
  });

  offers.set(activity, (player, bought) => {
    const row = prices().find((entry) => entry.phase === bought);
    if (row === undefined || fund.of(player).isBought) return undefined;
    const deliver = () => {
      fund.of(player).isBought = true;
      send(player);
    };
    return { price: row.buy_money, deliver };
  });

  return send;
}
