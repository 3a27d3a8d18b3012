/**
 * Holds the texts for the player's own pages: settings, mail, renaming, gift codes, VIP, promotion
 * and the unlocking of features. Most are single sentences with values put in by number; lists are
 * used where a code or kind selects the text.
 */
export const RoleSetting = {
  TabInfo: '角色信息',
  TabSetting: '设置',
  TabNotice: '通知设置',
  TabMail: '邮件',
  Info: {
    LevelShow: 'Lv.{0}',
    UidShow: 'UID：{0}',
    ServerShow: '当前服务器：{0}服',
  },
  MailGet: ['未领取', '已领取'],
  RewardGet: '领取奖励',
  OK: '确定',
  Date: '{0}-{1}-{2}',
  Time: '{0:D2}:{1:D2}:{2:D2}',
  MailTip: '您有新的邮件，请注意查收',
  Role: '主角',
  Pet: '宠物',
  EmptyStr: '名字不能为空',
  ChangeNameTip: '改名将会消耗 {0}*{1}',
  ChangeNameFreeTip: '首次改名免费',
  ChangeNameSucc: '修改名字成功',
  ChangeHeadSucc: '更换头像成功',
  TipName: '请输入新的名字',
  LengthMax: '超过字数限制',
};

export const Role = {
  ScoreShow: '评分：{0}',
  GuildShow: '骑士团：{0}',
  Wu: '无',
};

/**
 * RetCode is indexed by the result of an exchange: 0 is success, 1 to 9 are reasons for failure,
 * and a code beyond them has no text here.
 */
export const CDKeyExchange = {
  RetCode: [
    '兑换成功，奖励已发送到邮箱',
    '兑换码错误',
    '不能重复使用',
    '区服错误',
    '兑换码已过期',
    '兑换码已被使用',
    '请达到指定等级后兑换',
    '其他错误',
    '兑换码已失效',
    '累充金额不足',
  ],
  EmptyHint: '请输入兑换码',
  OtherError: '兑换失败，请稍后再试',
};

export const FriendsRank = {
  Title: '好友排行',
};

/**
 * NextTip takes the amount paid, the amount still missing and the level it leads to, in that
 * order.
 */
export const Vip = {
  Vip: 'VIP ',
  LevelTip: 'vip等级不足',
  NextTip:
    '已充值<color=#FFE065>{0}</color>元，再充值<color=#FFE065>{1}</color>元' +
    '即可成为<color=#FFEA86>VIP{2}</color>',
  PrivilegeTip: '<color=#D68741>【VIP{0}】</color>可享受以下特权',
};

/**
 * condition_desc is empty at 0; 1 asks for a knight level and 2 for a number of tasks.
 */
export const Manual = {
  condition_desc: ['', '骑士等级达到{0}级', '完成{0}个任务'],
  tip: '晋升条件未达成',
  chen_hao: '称号：{0}',
  add_money: '出售金币增加{0}%',
};

export const Realm = {
  Level: '{0}级',
  UpLevel: '请先完成晋升任务',
  UpLose: '晋升失败，请先提升战力',
};

export const Pellet = {
  Title: ['属性丹', '资质丹'],
  UsedError1: '该丹药已达使用上限',
};

export const FunOpen = {
  LevelTip: '角色等级到达{0}级后开启',
  TaskTip: '任务未完成，完成之后再来体验',
  OpenTip: '功能暂未开启',
  DayTip: '开服第{0}天开启',
};

/**
 * LevelTip takes the levels still missing, unlike FunOpen.LevelTip, which takes the level
 * required: at level 12, a feature of level 20 needs 8 here and 20 there.
 */
export const FunOpenReward = {
  LevelTip: '还需提升{0}级解锁功能',
  TaskTip: '完成{0}任务解锁功能',
};

export const Task = {
  Finsh: '已完成',
};
