import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';

/** The pages of the recharge hub whose entries name none. */
export const LeiChongPanelRes: Readonly<Record<number, string | undefined>> = {
  [ACTIVITY_TYPE.LeiChong]: 'PanelLeiChongYouLi',
};
