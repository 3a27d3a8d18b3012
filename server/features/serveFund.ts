import type { AdType } from '#framework/enums/AdType';
import { bit } from '#framework/helpers/bit';
import type { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import type { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { FUND_OP_TYPE } from '#game/offer/fund/FUND_OP_TYPE';
import type { FundRow } from '#game/offer/fund/Fund';
import { Trail_CJ_TYPE } from '#game/tower/Trail_CJ_TYPE';
import type { PB_CSRandActivityOperaReq } from '#proto';
import { type Player, PlayerState } from '../Player';
import { activityOperations } from './activity';
import { advertRewards } from './adverts';
import { addItems } from './bag';
import { offers } from './recharge';

enum Refusal {
  NotPassed = 503,
  Claimed = 504,
}

/** Which rewards of which rows a player asks for. */
export interface FundClaim {
  isWanted(row: FundRow): boolean;
  /** Only the free rewards (false), or only the paid ones (true); both without it. */
  isHigher?: boolean;
}

/** What is particular to one fund. */
interface FundService {
  activity: ACTIVITY_TYPE;
  reason: PUT_REASON_TYPE;
  rows(): readonly FundRow[];
  prices(): readonly { phase: number; buy_money: number }[];
  progress(player: Player): number;
  /** The message with the flags of what is claimed and bought. */
  tell(flags: { common: number; higher: number; phases: number }): object;
  /** What an operation other than `INFO` claims; by itself the row that it names first. */
  claimOf?(request: PB_CSRandActivityOperaReq): FundClaim;
  /** The advert that doubles a free reward. */
  advert?: AdType;
}

/** The funds of the towers also let claim everything at once. */
export function towerClaim({ operaType, param1 }: PB_CSRandActivityOperaReq): FundClaim {
  return { isWanted: ({ seq }) => operaType === Trail_CJ_TYPE.YIJIAN || seq === param1 };
}

function rowClaim({ param1 }: PB_CSRandActivityOperaReq): FundClaim {
  return { isWanted: ({ seq }) => seq === param1 };
}

/** Sells a fund and pays out its rows. Answers what tells a player of it. */
export function serveFund(service: FundService): (player: Player) => void {
  const { activity, reason, rows, prices, progress, tell, claimOf = rowClaim, advert } = service;
  const fund = new PlayerState(`fund ${activity}`, () => ({
    bought: new Set<number>(),
    common: new Set<number>(),
    higher: new Set<number>(),
  }));

  function send(player: Player): void {
    const { bought, common, higher } = fund.of(player);
    const [commonFlags, higherFlags, phases] = [common, higher, bought].map((set) => bit.flag([...set]));
    player.send(tell({ common: commonFlags!, higher: higherFlags!, phases: phases! }));
  }

  /** Claims what the rows still hold for the player: the free reward, and the others once their phase is bought. */
  function claim(player: Player, { isWanted, isHigher }: FundClaim, times = 1): void {
    const { bought, common, higher } = fund.of(player);
    const reached = rows().filter((row) => isWanted(row) && row.need <= progress(player));
    const free = reached.filter(({ seq }) => isHigher !== true && !common.has(seq));
    const paid = reached.filter(
      ({ seq, phase }) => isHigher !== false && bought.has(phase) && !higher.has(seq),
    );
    const rewards = [
      ...free.map(({ reward }) => ({ ...reward, num: reward.num * times })),
      ...paid.flatMap((row) => row.higher_reward),
    ];
    if (rewards.length === 0) {
      player.refuse(reached.length === 0 ? Refusal.NotPassed : Refusal.Claimed);
      return;
    }
    for (const { seq } of free) common.add(seq);
    for (const { seq } of paid) higher.add(seq);
    send(player);
    addItems(player, rewards, reason);
  }

  activityOperations.set(activity, (player, request) => {
    if (request.operaType === FUND_OP_TYPE.INFO) send(player);
    else claim(player, claimOf(request));
  });

  if (advert !== undefined) {
    advertRewards.set(advert, (player, wanted) =>
      claim(player, { isWanted: ({ seq }) => seq === wanted, isHigher: false }, 2),
    );
  }

  offers.set(activity, (player, phase) => {
    const row = prices().find((entry) => entry.phase === phase);
    const { bought } = fund.of(player);
    if (row === undefined) return undefined;
    const deliver = () => {
      bought.add(phase);
      send(player);
    };
    return { price: row.buy_money, isOwned: bought.has(phase), deliver };
  });

  return send;
}
