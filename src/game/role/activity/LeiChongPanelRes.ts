import { ACTIVITY_TYPE } from './ACTIVITY_TYPE';

/** The panels of the recharge hub: components of the package "LeiChong". */
export const LeiChongPanelRes: Readonly<Record<number, string | undefined>> = {
  [ACTIVITY_TYPE.LeiChong]: 'PanelLeiChongYouLi',
  [ACTIVITY_TYPE.LianChongZengLi]: 'ContinuePresentView',
  [ACTIVITY_TYPE.TianXuanZhiLi]: 'TianXuanZhiLiView',
  [ACTIVITY_TYPE.ShouChongDingZhi]: 'ShouChongDingZhiView',
};
