import { Cfg } from '#config/tables/index';
import { TimeType } from '#framework/enums/TimeType';

/** Between which times of the day of `now` the ghost boat sails, in seconds of the server's clock. */
export function ghostWindow(now: number): { open: number; close: number } {
  const { open_tiem = 0, continue_time_min = 0 } = Cfg.CfgEscortData?.other[0] ?? {};
  const hours = Math.floor(open_tiem / 100);
  const day = new Date(now * 1000).setHours(0, 0, 0, 0) / 1000;
  const open =
    day + hours * TimeType.TIME_HOUR_SECOND_NUM + (open_tiem % 100) * TimeType.TIME_MINUTE_SECOND_NUM;
  return { open, close: open + continue_time_min * TimeType.TIME_MINUTE_SECOND_NUM };
}

/** Whether the ghost boat sails, and when that changes. */
export function ghostState(now: number): { isOpen: boolean; until: number } {
  const { open, close } = ghostWindow(now);
  if (now < open) return { isOpen: false, until: open };
  const isOpen = now < close;
  return { isOpen, until: isOpen ? close : open + TimeType.TIME_DAY_SECOND_NUM };
}
