import { askOnce } from '#ui/popups/askOnce';
import type { ADVENTURE_OP_TYPE } from './ADVENTURE_OP_TYPE';
import { AdventureCtrl } from './AdventureCtrl';
import { AdventureData } from './AdventureData';

/** Sends a request that the server answers with the player's new state; until then the same tap asks for nothing. */
export function askStages(op: ADVENTURE_OP_TYPE, done?: () => void): void {
  const answered = () => true;
  const send = () => AdventureCtrl.Inst().SendAdventureReq(op);
  askOnce(`stages ${op}`, AdventureData.Inst().ResultData, answered, send, done);
}
