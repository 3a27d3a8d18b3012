import type { ACTIVITY_ENTER_TYPE } from './ACTIVITY_ENTER_TYPE';

/** What an entry button shows in place of its row's values. */
export interface ActIconTitle {
  title?: string;
  icon?: string;
  lower_effect?: number | string;
  over_effect?: number | string;
  type?: ACTIVITY_ENTER_TYPE;
}

/** Offers whose entry button changes its look, by module key; each registers its own, with the record whose changes count. */
export const MainActIconTitle = new Map<number, { origin?: object; show(): ActIconTitle | undefined }>();
