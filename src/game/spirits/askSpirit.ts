import { askChange } from '#ui/popups/askOnce';
import { LingShiData } from './LingShiData';

/** What a spirit's growth is asked by. Levels and stars rise together, skills by themselves. */
export const spiritRequest = (id: number, growth: 'level' | 'skill'): string => `spirit ${id} ${growth}`;

/** Sends a request that raises a spirit, unless the one before is still unanswered. */
export function askSpirit(id: number, growth: 'level' | 'skill', send: () => void): void {
  const data = LingShiData.Inst();
  const reached = () => {
    const { level, star, skillLevel } = data.GetLingShiInfo(id) ?? {};
    return growth === 'skill' ? skillLevel : [level, star];
  };
  askChange(spiritRequest(id, growth), data.FlushData, reached, send);
}
