/*
 * Sets up three funds that differ in their table, their message and what drives them: role level,
 * box level or power. `serveFund` takes these parts as functions and returns a sender for each
 * fund, which login calls. The level and box funds share the message fields and the reading of a
 * claim.
 */
import Long from 'long';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { PUT_REASON_TYPE } from '#game/bag/PUT_REASON_TYPE';
import { FUND_REWARD } from '#game/offer/fund/FUND_OP_TYPE';
import { fundRows } from '#game/offer/fund/fundRows';
import {
  type PB_CSRandActivityOperaReq,
  PB_SCRaBoxFundInfo,
  PB_SCRaCapacityFundInfo,
  PB_SCRaLevelFundInfo,
} from '#proto';
import type { Feature } from '../Feature';
import { boxLevel } from './box';
import { role } from './role';
import { powerOf } from './roleGrowth';
import { type FundClaim, serveFund } from './serveFund';

interface Flags {
  common: number;
  higher: number;
  phases: number;
}

/**
 * The two messages that use this name their fields alike and take the flags as plain numbers.
 */
const smallFlags = ({ common, higher, phases }: Flags) => ({
  commonFetchFlag: common,
  seniorFetchFlag: higher,
  phaseBuyFlag: phases,
});

/** The free and the paid rewards of a row are claimed apart. */
function claimOf({ param1, param2 }: PB_CSRandActivityOperaReq): FundClaim {
  // A claim names exactly one row by its `seq`. Any `param1` other than SENIOR counts as a claim
  // of the free reward.
  return { isWanted: ({ seq }) => seq === param2, isHigher: param1 === FUND_REWARD.SENIOR };
}

const sendLevelFund = serveFund({
  activity: ACTIVITY_TYPE.LevelFund,
  reason: PUT_REASON_TYPE.PUT_REASON_RA_LEVEL_FUND,
  // `rows` and `prices` are functions, so the table is looked up when the fund needs it and not at
  // import.
  rows: () => fundRows(Cfg.CfgLevelFundData!.gift_configure),
  prices: () => Cfg.CfgLevelFundData!.phase_configure,
  progress: (player) => role.of(player).level,
  tell: (flags) => PB_SCRaLevelFundInfo.create(smallFlags(flags)),
  claimOf,
  advert: AdType.level_fun,
});

const sendBoxFund = serveFund({
  activity: ACTIVITY_TYPE.BoxFund,
  reason: PUT_REASON_TYPE.PUT_REASON_RA_BOX_FUND,
  rows: () => fundRows(Cfg.CfgBoxFundData!.gift_configure),
  prices: () => Cfg.CfgBoxFundData!.phase_configure,
  progress: boxLevel,
  tell: (flags) => PB_SCRaBoxFundInfo.create(smallFlags(flags)),
  claimOf,
  advert: AdType.box_fun,
});

const sendScoreFund = serveFund({
  activity: ACTIVITY_TYPE.ScoreFund,
  reason: PUT_REASON_TYPE.PUT_REASON_RA_CAPACITY_FUND,
  rows: () => fundRows(Cfg.CfgScoreFund!.gift_configure),
  prices: () => Cfg.CfgScoreFund!.phase_configure,
  progress: powerOf,
  // This message wants the two fetch flags as unsigned Longs, while the phases stay a plain
  // number. `Long.fromNumber` turns a negative number into 0 when unsigned, so `common` and
  // `higher` have to arrive non-negative.
  tell: ({ common, higher, phases }) =>
    PB_SCRaCapacityFundInfo.create({
      commonFetchFlag: Long.fromNumber(common, true),
      seniorFetchFlag: Long.fromNumber(higher, true),
      phaseBuyFlag: phases,
    }),
});

/** The funds of the welfare hub. */
export const fundsFeature: Feature = {
  name: 'funds',
  handlers: [],
  onLogin(player) {
    for (const send of [sendLevelFund, sendBoxFund, sendScoreFund]) send(player);
  },
};
