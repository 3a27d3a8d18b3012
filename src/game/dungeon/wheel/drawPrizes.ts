import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { askOnce } from '#ui/popups/askOnce';
import { DUO_BAO_REQ_TYPE } from './DUO_BAO_REQ_TYPE';
import { LoopMineCtrl } from './LoopMineCtrl';
import { LoopMineData } from './LoopMineData';
import type { PrizePool } from './PrizePool';

/**
 * Draws so many prizes, unless the player hears why not or still waits for the last ones. The window of the wheel
 * shows what comes of it. Answers whether there were tickets.
 */
export function drawPrizes(pool: PrizePool, count: number, asked?: () => void): boolean {
  const data = LoopMineData.Inst();
  const { ItemLackError, NeedReflush } = Language.LoopMine;
  if (data.IsLoopMark()) return true;
  if (!data.HasTickets(pool, count)) {
    PublicPopupCtrl.Inst().Center(ItemLackError);
    return false;
  }
  if (data.GetDrawCount(pool) === 0) {
    PublicPopupCtrl.Inst().Center(NeedReflush);
    return true;
  }
  const isAnswered = () => data.GetDrawn() !== undefined || !data.IsLoopMark();
  const send = () => {
    data.SetLoopMark(pool, count);
    LoopMineCtrl.Inst().SendCSDuoBaoReq(DUO_BAO_REQ_TYPE.DRAW, pool, count);
    asked?.();
  };
  askOnce(`wheel ${pool}`, data.flush_info, isAnswered, send, (isDrawn) => {
    if (!isDrawn) data.ClearLoopMark();
  });
  return true;
}
