import type { MessageClass } from '#framework/net/MessageClass';
import {
  PB_CSArenaReq,
  PB_CSCrossArenaReq,
  PB_CSEscortReq,
  PB_CSGuMoPagodaReq,
  PB_CSLingZhuReq,
  PB_CSMainFbReq,
  PB_CSPetFbReq,
  PB_CSRuneReq,
  PB_CSShiLianPagodaReq,
  PB_CSShuXingBossReq,
} from '#proto';
import { ENUM_BATTLE } from './ENUM_BATTLE';

/** The opponent that the player chose, as the result windows show it. */
export interface BattleTarget {
  name: string;
  score: number;
  head_pic: string;
  level: number;
}

/** What is particular to the fights of one mode. */
export interface BattleInfo {
  /** The request for a fight: it gets the operation as `type` and the parameters as `p1`, `p2`. */
  proto?: MessageClass;
  /** Makes the request where its fields have other names. */
  protoFunc?(type: number, ...params: (number | undefined)[]): object;
  /** Against another player's record. */
  isPvP?: boolean;
  /** Filled in by the feature whose opponents are chosen. */
  target?(): BattleTarget | undefined;
  /** The keys of the windows for a victory and for anything else; the usual ones when absent. */
  resultView?: readonly [won: string, lost: string];
}

const duel: BattleInfo = { isPvP: true, resultView: ['FightPvPWinView', 'FightPvPFailView'] };

/** Modes without a request are asked for by their own features, or by nobody. */
export const BATTLE_INFO: Readonly<Record<ENUM_BATTLE, BattleInfo>> = {
  [ENUM_BATTLE.HERO_BATTLE_TYPE_MAIN_FB]: { proto: PB_CSMainFbReq },
  [ENUM_BATTLE.HERO_BATTLE_TYPE_PVP]: { ...duel, proto: PB_CSArenaReq },
  [ENUM_BATTLE.HERO_BATTLE_TYPE_LINGZHU]: { proto: PB_CSLingZhuReq },
  [ENUM_BATTLE.HERO_BATTLE_TYPE_SHI_LIAN_PAGODA]: { proto: PB_CSShiLianPagodaReq },
  [ENUM_BATTLE.HERO_BATTLE_TYPE_GU_MO_PAGODA]: { proto: PB_CSGuMoPagodaReq },
  [ENUM_BATTLE.ESCORT_INTERCEPT]: { proto: PB_CSEscortReq, isPvP: true },
  [ENUM_BATTLE.TEST]: {},
  // Its operation is `operType`, whose start value is the fight.
  [ENUM_BATTLE.HERO_BATTLE_TYPE_INSCRIPTION_TOWER]: { proto: PB_CSRuneReq },
  [ENUM_BATTLE.ESCORT_BOSS]: {
    proto: PB_CSEscortReq,
    resultView: ['FightAccountDamage', 'FightAccountDamage'],
  },
  [ENUM_BATTLE.CROSS_ARENA]: { ...duel, proto: PB_CSCrossArenaReq },
  [ENUM_BATTLE.PET_FB]: { proto: PB_CSPetFbReq },
  [ENUM_BATTLE.GUILD_BOSS]: {},
  [ENUM_BATTLE.SHU_XING_BOSS]: {
    protoFunc: (reqType, param_1, param_2) => PB_CSShuXingBossReq.create({ reqType, param_1, param_2 }),
  },
  [ENUM_BATTLE.ZHU_ZHAN]: {},
};
