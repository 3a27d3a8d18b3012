import { askOnce } from '#ui/popups/askOnce';
import { ADVENTURE_OP_TYPE } from './ADVENTURE_OP_TYPE';
import { AdventureCtrl } from './AdventureCtrl';
import { AdventureData } from './AdventureData';

type RewardOp = Exclude<ADVENTURE_OP_TYPE, ADVENTURE_OP_TYPE.CHALLENGE>;

/** What each reward changes in the player's state. */
const marks = {
  [ADVENTURE_OP_TYPE.RECEIVE]: 'stage',
  [ADVENTURE_OP_TYPE.FETCH_GUAJI]: 'lastFetchTime',
  [ADVENTURE_OP_TYPE.QUICK_FETCH_GUAJI]: 'diaFetchNum',
} as const satisfies Record<RewardOp, string>;

/** Asks for a reward; until it is there the same tap asks for nothing. */
export function askStages(op: RewardOp): void {
  const { ResultData } = AdventureData.Inst();
  const mark = () => ResultData.main_fb_info?.[marks[op]];
  const before = mark();
  askOnce(
    `stages ${op}`,
    ResultData,
    () => mark() !== before,
    () => AdventureCtrl.Inst().SendAdventureReq(op),
  );
}
