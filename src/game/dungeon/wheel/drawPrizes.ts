import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { askChange } from '#ui/popups/askOnce';
import { DUO_BAO_REQ_TYPE } from './DUO_BAO_REQ_TYPE';
import { LoopMineCtrl } from './LoopMineCtrl';
import { LoopMineData } from './LoopMineData';
import type { PrizePool } from './PrizePool';

/**
 * Draws so many prizes, unless the player hears why not. The window of the wheel shows what comes of it.
 * Answers whether there were tickets.
 */
export function drawPrizes(pool: PrizePool, count: number, asked?: () => void): boolean {
  const data = LoopMineData.Inst();
  const { ItemLackError, NeedReflush } = Language.LoopMine;
  if (!data.HasTickets(pool, Math.max(1, count))) {
    PublicPopupCtrl.Inst().Center(ItemLackError);
    return false;
  }
  if (data.GetDrawCount(pool) === 0) {
    PublicPopupCtrl.Inst().Center(NeedReflush);
    return true;
  }
  const send = () => {
    data.SetLoopMark(pool, count);
    LoopMineCtrl.Inst().SendCSDuoBaoReq(DUO_BAO_REQ_TYPE.DRAW, pool, count);
    asked?.();
  };
  askChange(
    'wheel',
    data.flush_info,
    () => data.itemsOf(pool),
    send,
    (isDrawn) => {
      if (!isDrawn) data.ClearLoopMark();
    },
  );
  return true;
}
