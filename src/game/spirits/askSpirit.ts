import { askOnce } from '#ui/popups/askOnce';
import { LingShiData } from './LingShiData';

/** Sends a request that changes a spirit, unless the one before is still unanswered. */
export function askSpirit(id: number, send: () => void): void {
  const data = LingShiData.Inst();
  // The server answers with a new record.
  const before = data.GetLingShiInfo(id);
  askOnce('LingShi', data.FlushData, () => data.GetLingShiInfo(id) !== before, send);
}
