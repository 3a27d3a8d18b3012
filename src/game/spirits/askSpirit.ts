import { askChange } from '#ui/popups/askOnce';
import { LingShiData } from './LingShiData';

/** Sends a request that changes a spirit, unless the one before is still unanswered. */
export function askSpirit(id: number, send: () => void): void {
  const data = LingShiData.Inst();
  askChange('LingShi', data.FlushData, () => data.GetLingShiInfo(id), send);
}
