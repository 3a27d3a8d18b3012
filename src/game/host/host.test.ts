/*
 * Drives ChannelAgent against small test hosts and checks both directions: the calls that leave
 * for the host, and the messages that come back through the global NativeAgent. useHost installs
 * an environment whose callHost records its arguments, starts the agent on it and returns the
 * emptied record, so a test sees just the calls that it caused itself. The agent, the controllers
 * and the login data are singletons that outlive a test, so spies are placed on them and taken off
 * again before the next test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { msgType, OPEM_PARAM } from '#framework/enums/OPEM_PARAM';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { LoginCtrl } from '#game/login/LoginCtrl';
import { LoginData } from '#game/login/LoginData';
import { Main } from '#game/login/Main';
import { Order_Data } from '#game/orders/Order_Data';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { CommonContext } from '#game/widgets/CommonContext';
import { WxVibrate } from '#game/widgets/WxVibrate';
import { type Environment, useEnvironment } from '#platform/env/Environment';
import { readGlobal } from '#platform/env/globals';
import { UIButton } from '#platform/ui/UIButton';
import { uiRoot } from '#platform/ui/UIRoot';
import { startInHost } from '#tests/fixtures/miniGameHost';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { ChannelAgent } from './ChannelAgent';
import { GameToChannel } from './GameToChannel';
import type { NativeAgent } from './NativeAgent';

type HostCall = Parameters<NonNullable<Environment['callHost']>>;

/** A native host that answers `Init` as told; answers the calls that it got, without class and signature. */
function useHost(system: string, takesCalls = true) {
  // An entry is the whole argument list: class, method, signature, then the arguments. So place 1
  // holds the method and place 3 the first argument, which the tests below rely on.
  const calls: HostCall[] = [];
  const callHost = (...call: HostCall) => {
    calls.push(call);
    // Method names differ in case between the systems, as Login and login do below, so the match
    // ignores case. Calls other than this one get undefined.
    return /^init$/i.test(call[1]) ? takesCalls : undefined;
  };
  const host = { kind: 'native', system: { name: system, version: '1', userAgent: '' }, callHost };
  useEnvironment(Object.assign(new NodeEnvironment(), host) as unknown as Environment);
  ChannelAgent.Inst().init();
  // Drops what init has sent. The array is emptied in place because callHost goes on pushing to
  // this same one; a new array would stay empty.
  calls.length = 0;
  return calls;
}

const names = (calls: HostCall[]) => calls.map(([, method]) => method);
const host = () => readGlobal<typeof NativeAgent>('NativeAgent')!;

// Without this a muted console.error or a mocked MainLogin would carry over into the tests that
// follow.
beforeEach(() => vi.restoreAllMocks());

test('each system has its own way to call the host', () => {
  const android = useHost('Android');
  ChannelAgent.Inst().CopyText('10001');
  ChannelAgent.Inst().login();
  // Android gets a JNI signature with each call: (Ljava/lang/String;)V takes one string and
  // returns nothing, ()V takes nothing.
  expect(android).toEqual([
    ['MainActivity', 'CopyText', '(Ljava/lang/String;)V', '10001'],
    ['MainActivity', 'Login', '()V'],
  ]);
  const phone = useHost('iOS');
  ChannelAgent.Inst().CopyText('10001');
  ChannelAgent.Inst().login();
  // The names for iOS are Objective-C selectors, in which a colon marks an argument: copyText:
  // takes the text, login takes none.
  expect(phone).toEqual([
    ['NativeOcAgent', 'copyText:', '', '10001'],
    ['NativeOcAgent', 'login', ''],
  ]);
});

test('the host knows who plays before it hears of a payment or a behaviour', () => {
  const calls = useHost('Android');
  const order = Order_Data.initOrder(2, 1, 68, 68_000, '礼包');
  ChannelAgent.Inst().Mai(order);
  ChannelAgent.Inst().Behaveious('LevelUp');
  ChannelAgent.Inst().OnMessage(GameToChannel.KeFu);
  // Mai and Behaveious each send SetUserInfo first, while OnMessage goes alone. That makes five
  // calls out of three, and in texts the order is at 1, the behaviour at 3 and the message at 4.
  expect(names(calls)).toEqual(['SetUserInfo', 'Mai', 'SetUserInfo', 'Behaveious', 'OnMessage']);
  const texts = calls.map((call) => call[3]);
  // The amount is the third argument of initOrder, 68, and not the 68_000 after it. The point puts
  // the second argument before the first: initOrder(2, 1, ...) gives 1-2-0.
  expect(JSON.parse(texts[1]!)).toMatchObject({ moneyAmount: 68, productName: '礼包', point: '1-2-0' });
  // Nothing in this test sets up a role, and the user info then has seven fields, each 0.
  expect(Object.values(JSON.parse(texts[0]!))).toEqual([0, 0, 0, 0, 0, 0, 0]);
  expect(texts.slice(3)).toEqual(['{"type":"LevelUp","param":[]}', '{"type":"KeFu"}']);
});

test('a host that declines hears of the player, but neither pays nor logs out', () => {
  const calls = useHost('Android', false);
  // Mocked so that the game's own logout, which takes over when the host declines, is counted but
  // doesn't run.
  const logOut = vi.spyOn(LoginCtrl.Inst(), 'OnLougout').mockReturnValue();
  ChannelAgent.Inst().Mai(Order_Data.initOrder(2, 1, 68, 68_000, ''));
  ChannelAgent.Inst().Logout();
  ChannelAgent.Inst().OnMessage(GameToChannel.KeFu);
  // Had the payment gone out, SetUserInfo and Mai would stand here too. OnMessage doesn't depend
  // on the answer to Init.
  expect(names(calls)).toEqual(['OnMessage']);
  expect(logOut).toHaveBeenCalledOnce();
});

test("the host's login starts the verification; what can't be read never reaches the log", () => {
  useHost('Android');
  const verify = vi.spyOn(Main.Inst(), 'MainLogin').mockReturnValue();
  const log = vi.spyOn(console, 'error').mockReturnValue();
  // The closing brace is missing, so this doesn't parse. The error of JSON.parse can quote its
  // input, and with it the token, which is why the log is searched for it.
  host().OnLogin('{"token":"secret"');
  expect(verify).not.toHaveBeenCalled();
  expect(log.mock.calls.join()).not.toContain('secret');
  host().OnLogin('{"uid":"7","token":"secret","account":"a7"}');
  expect(verify).toHaveBeenCalledOnce();
  // The host's account is stored under the name accountId.
  expect(LoginData.Inst().GetLoginData()).toMatchObject({ uid: '7', token: 'secret', accountId: 'a7' });
});

test('messages of the host become events, texts and rewards', () => {
  const [watched, avatar, reward] = [vi.fn(), vi.fn(), vi.spyOn(RoleCtrl.Inst(), 'ReqAdverReward')];
  const text = vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockReturnValue();
  reward.mockReturnValue();
  EventCtrl.Inst().on(CommonEvent.PACK_WX_ADVERTSUC, watched);
  EventCtrl.Inst().on(CommonEvent.PACK_WX_BE_AVATAR, avatar);
  const advert = { cfg_ad: { seq: '3' }, is_dia: 0, param: 5 };
  host().Message('wx_advert-e', JSON.stringify(advert));
  // Without auto the advert raises its event but asks for no reward.
  expect(reward).not.toHaveBeenCalled();
  host().Message('wx_advert-e', JSON.stringify({ ...advert, auto: 1 }));
  // The seq arrives as the text '3' and is passed on as the number 3. The event fires for both
  // messages, hence two calls of watched against one of reward.
  expect(reward).toHaveBeenCalledExactlyOnceWith(3, 0, 5);
  expect(watched).toHaveBeenCalledTimes(2);
  host().Message('avatar', '{"nickName":"小明","avatarUrl":"https://a/b"}');
  // A message without data raises no avatar event, so the count stays at one.
  host().Message('avatar');
  expect(avatar).toHaveBeenCalledOnce();
  host().Message('tip', '你好');
  host().Message('unknown', '?');
  expect(text).toHaveBeenCalledExactlyOnceWith('你好');
});

test('a mini-game host vibrates and draws the friends; the touch goes on to the button', async () => {
  const [vibrateShort, postMessage] = [vi.fn(), vi.fn()];
  // The context hands out this same object each time, and it starts at 1 by 1, so the size
  // expected below can come only from the widget.
  const canvas = { width: 1, height: 1 };
  const getOpenDataContext = () => ({ canvas, postMessage });
  useEnvironment(await startInHost({ getOpenDataContext, vibrateShort }));
  const message = Object.assign(new OPEM_PARAM(), { type: msgType.friendScore });
  ChannelAgent.Inst().postMessageToOD(message);
  expect(postMessage).toHaveBeenCalledExactlyOnceWith(message);
  const ranking = new CommonContext();
  ranking.setSize(652, 900);
  ranking.onConstruct();
  uiRoot.addChild(ranking);
  expect(canvas).toEqual({ width: 652, height: 900 });
  ranking.dispose();

  const button = new UIButton();
  button.setSize(100, 100);
  // The WxVibrate covers the whole button, so the touch at 50, 50 lies on both; hitTest must still
  // answer the button, or its click would be lost.
  button.addChild(new WxVibrate()).setSize(100, 100);
  const touch = (type: number) => button.hitTest({ x: 50, y: 50, type });
  expect([touch(0), touch(2)]).toEqual([button, button]);
  expect(vibrateShort).toHaveBeenCalledExactlyOnceWith({ type: 'medium' });
  button.data = '{"WxVibrate:0":1}';
  touch(2);
  // The count is a total: one vibration from the two touches above, and none added by the touch
  // made after data was set.
  expect(vibrateShort).toHaveBeenCalledOnce();
});
