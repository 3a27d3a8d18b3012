/** What a player reads after watching a rewarded video. */
export const adv = {
  daily: '观看视频成功，获得{0}钻石',
  speed: '观看视频成功，升级时间减少{0}分钟',
  inscription_turntable: '观看视频成功，获得{0}次铭文抽奖机会',
  knight_card: '观看视频成功，获得骑士之证奖励',
  weekend_rechagre: '观看视频成功，送累充额度',
  canvas_ling: '观看视频成功,送夺宝令',
  level_fun: '观看视频成功,双倍领取',
  box_fun: '观看视频成功,双倍领取',
  today_share: '观看视频成功，双倍奖励',
  draw: '观看视频任务完成,开始抽奖',
  territory_refresh: '观看视频成功,刷新所有资源',
};

/**
 * Neither text has a placeholder, so both are complete as they stand.
 */
export const FundAdv = {
  title: '双倍领取',
  LevelFundAdvTip: '完整观看广告后可双倍领取奖励',
};

/**
 * {0} takes a waiting time with its units, because the text adds none itself.
 */
export const Advertisement = {
  TimeStr: '{0}后可观看',
};
