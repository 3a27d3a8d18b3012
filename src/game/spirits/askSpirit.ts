import { askChange } from '#ui/popups/askOnce';
import { LingShiData } from './LingShiData';

/** The name of all requests that change a spirit. */
export const spiritRequest = 'LingShi';

/** Sends a request that changes a spirit, unless the one before is still unanswered. */
export function askSpirit(id: number, send: () => void): void {
  const data = LingShiData.Inst();
  askChange(spiritRequest, data.FlushData, () => data.GetLingShiInfo(id), send);
}
