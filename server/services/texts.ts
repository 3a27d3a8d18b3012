/** The agreement and the notices that the sample services show. */
export const agreement = {
  user_agree_content: [
    '欢迎来到《放置冒险》！',
    '一、账号：请妥善保管您的账号，不要转借他人。',
    '二、行为：请文明游戏，不发布违法或冒犯他人的内容。',
    '三、虚拟物品：游戏内的道具仅供在游戏中使用。',
    '四、服务：我们会尽力保持服务器稳定，并提前公告维护时间。',
  ].join('\n'),
  content: [
    '我们重视您的隐私。',
    '一、我们只收集登录和保存进度所必需的信息：账号、设备编号和游戏记录。',
    '二、这些信息不会出售给第三方。',
    '三、您可以随时联系客服查询或删除您的信息。',
  ].join('\n'),
};

/**
 * In seconds, so `now` has to be given in seconds too.
 */
const day = 86400;

/**
 * The times are worked out anew at each call: both notices have already begun and end 30 days
 * after `now`, and the second is dated one day before the first.
 */
export const notices = (now: number) => [
  {
    beg_time: now - day,
    end_time: now + 30 * day,
    add_time: now - day,
    title: '开服公告',
    content:
      '亲爱的冒险者：\n全新服务器「晨曦草原」现已开启！\n登录即可领取新手礼包，活动期间开启宝箱还有额外惊喜。\n祝您旅途愉快！',
  },
  {
    beg_time: now - 2 * day,
    end_time: now + 30 * day,
    add_time: now - 2 * day,
    title: '更新说明',
    content: '1. 新增灵使与装备灵气。\n2. 优化宝箱自动开启。\n3. 修复若干问题。',
  },
];
