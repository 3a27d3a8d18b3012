import { openRewards } from '#game/bag/BagNoticeFun';
import { FuLiBiData } from './FuLiBiData';

/** Shows what the wheel has won, once; `closed` runs when the player has seen it, or at once without a prize. */
export function showWheelPrize(closed?: () => void): void {
  const data = FuLiBiData.Inst();
  const notice = data.GetRewardInfo();
  data.SetRewardInfo(undefined);
  if (notice === undefined) closed?.();
  else openRewards({ reward_data: notice.itemList, get_type: notice.getType, call_back: closed });
}

/** The same for the content of a red packet. */
export function showRedPacket(): void {
  const data = FuLiBiData.Inst();
  const notice = data.GetHongBaoReward();
  data.SetHongBaoReward(undefined);
  if (notice !== undefined) openRewards({ reward_data: notice.itemList, get_type: notice.getType });
}
