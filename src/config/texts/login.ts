/*
 * Holds the texts for signing in: accounts, servers, waiting, refusals and the consent to the
 * agreements.
 */
import type { TextMap } from './TextMap';

/**
 * Hex digits without "#", which Protocol adds itself.
 */
const LINK_COLOUR = '48CDFF';

/**
 * BadTips covers just the states 0, 4 and 5 of StateShow; new, crowded and full servers yield
 * undefined, as they have no refusal.
 */
export const Login = {
  RecentLogin: '最近登录',
  Group: '{0}组',
  EmptyAccount: '请输入账号',
  NoRole: '暂无角色',
  OtherLoginTitle: '提示',
  OtherLoginTips: '账号在别处登录，\n点击确定退出。',
  SeverNameShow1: '{0}服 {1}前登录',
  SeverNameShow2: '{0}服',
  RoleNameShow: '{0} {1}级',
  version: '资源版本号:{0}',
  StateShow: { 0: '关闭', 1: '新服', 2: '拥挤', 3: '爆满', 4: '测试', 5: '维护' } as TextMap,
  WaitTips: {
    def: '重连中…',
    tips1: '请稍候…',
  },
  ServerTips: {
    NotOpenTips: '服务器暂未开启，开启时间\n{0}-{1}-{2} {3:D2}:{4:D2}:{5:D2}',
    DeviceTimeTips: '\n\n设备时间 {0}\n如有误差，请校准后重试',
    BadTips: {
      0: '服务器关闭中，暂时无法进入',
      4: '服务器测试中，暂时无法进入',
      5: '服务器维护中，无法进入，维护时\n间请留意公告',
    } as TextMap,
  },
  // Link 1 leads to the privacy policy, link 0 to the user agreement.
  Protocol:
    `我已阅读并同意<color=#${LINK_COLOUR}>[url=1]《隐私政策》[/url]</color>` +
    ` 和<color=#${LINK_COLOUR}>[url=0]《用户协议》[/url]</color>`,
  ProtocolTip: '请先阅读并同意隐私政策与用户协议',
  logout: '是否退出登录',
};

/**
 * Title1 belongs to link 0 of Login.Protocol and Title2 to link 1.
 */
export const UserProtocol = {
  Title1: '用户协议',
  Title2: '隐私政策',
};
