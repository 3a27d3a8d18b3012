export const Chat = {
  Tab: ['本服', '跨服'],
  EmptyStr: '不能发送空消息',
  IllegalContent: '输入的内容含有敏感字符',
  Help: '协战邀请',
  HelpType: ['助力BOSS', '协助爬塔'],
  ChatError: '发言过于频繁，请稍后再试',
};

export const ZhuZhan = {
  Tab: ['铭文之塔', '属性BOSS'],
  HelpTimes: '剩余协助次数：{0}',
  InviteTimes: '剩余邀请次数：{0}',
  // A chat line that holds this token is shown as an invitation; {0} is three numbers joined by ";".
  Link: '{invite_help;{0}}',
  Title: '协战',
  NotExist: '该邀请已失效',
  NotHelpSelf: '无法协助自己',
  SendSucc: '已发送助力请求',
  SendError: '次数不足',
};
