import { RankData } from '#game/rank/RankData';
import { lookAtRole } from './lookAtRole';
import { RANK_TO_OTHER } from './OTHER_ROLE_REQ_TYPE';

/** A tap on a head in the ranking that is open tells who it is; not every ranking tells about its players. */
export function lookAtRanked(roleId: number, value: number): void {
  const { CurRankType } = RankData.Inst();
  const source = CurRankType === undefined ? undefined : RANK_TO_OTHER[CurRankType];
  if (source !== undefined) lookAtRole(roleId, source, value);
}
