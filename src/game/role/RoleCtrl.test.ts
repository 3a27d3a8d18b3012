import { beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonEvent } from '#framework/CommonEvent';
import { DataManager } from '#framework/DataManager';
import { EventCtrl } from '#framework/EventCtrl';
import { AdType } from '#framework/enums/AdType';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { ROLE_SETTING_TYPE } from '#framework/enums/ROLE_SETTING_TYPE';
import { utf8Bytes } from '#framework/helpers/utf8';
import { Mod } from '#framework/mod/Mod';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { LevelupView } from '#game/dialogs/LevelupView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { clock } from '#platform/clock';
import { useEnvironment } from '#platform/env/Environment';
import {
  PB_CSRoleSystemSetReq,
  PB_CSRoleWXInfoSetReq,
  PB_ItemData,
  PB_MailAckInfo,
  PB_MailBriefData,
  PB_SCFetchMailAck,
  PB_SCMailDeleteAck,
  PB_SCMailListAck,
} from '#proto';
import { advertsFeature } from '#server/features/adverts';
import { role, roleFeature, sendRole } from '#server/features/role';
import { addExp } from '#server/features/roleGrowth';
import { loadTables } from '#server/tables';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { ViewManager } from '#ui/ViewManager';
import { MailType } from './MailType';
import { RoleCtrl } from './RoleCtrl';
import { RoleData } from './RoleData';
import { roleSources } from './roleSources';

const data = RoleData.Inst();
let server: ReturnType<typeof joined>;
const open = vi.spyOn(ViewManager.prototype, 'OpenView').mockReturnValue(undefined);
const openByKey = vi.spyOn(ViewManager.prototype, 'OpenViewByKey').mockReturnValue(true);
const text = vi.spyOn(PublicPopupCtrl.prototype, 'Center').mockReturnValue();

beforeEach(() => {
  loadTables();
  useEnvironment(new NodeEnvironment());
  DataManager.Inst().onSwitch();
  server = joined([RoleCtrl], [roleFeature, advertsFeature]);
  server.logIn();
  vi.clearAllMocks();
});

const requests = <T extends object>(type: new () => T) =>
  server.requests.filter((request) => request instanceof type) as T[];

test('the role arrives once a login, and grows with its experience', () => {
  const arrived = vi.fn();
  EventCtrl.Inst().on(CommonEvent.LOGIN_SUCC_ROLEDATA, arrived);
  data.inGame = false;
  server.logIn();
  server.logIn();
  expect(arrived).toHaveBeenCalledOnce();
  expect([data.GetRoleName(), data.GetRoleLevel()]).toEqual(['player', 1]);
  const power = data.GetCapability();
  addExp(server.player, data.GetRoleExpByLevel(1) + 3);
  expect([data.GetRoleLevel(), data.GetRoleExp()]).toEqual([2, 3]);
  expect(data.GetCapability()).toBeGreaterThan(power);
  expect(data.GetAttributeData(BATTLE_ATTR.HP)).toBe(340);
  expect(open).toHaveBeenCalledExactlyOnceWith(LevelupView);
  expect(data.GetRoleExpByLevel(100_000)).toBe(-1);
});

test("another role finds nothing of the former one's", () => {
  data.SetTitleRedInfo(59_001, 1);
  DataManager.Inst().onSwitch();
  expect([data.GetRoleId(), data.GetCapability(), data.GetAttributeData(BATTLE_ATTR.HP)]).toEqual([
    0,
    0,
    undefined,
  ]);
  expect([data.AdInfo.size, data.TitleRedInfo.size, data.MailList.length]).toEqual([0, 0, 0]);
});

test('a setting reaches the server once it has told its own', () => {
  data.ChangeRoleSystemSetInfo(ROLE_SETTING_TYPE.SettingMusic, 1);
  expect(requests(PB_CSRoleSystemSetReq)[0]!.systemSetList).toMatchObject([
    { systemSetType: ROLE_SETTING_TYPE.SettingMusic, systemSetParam: 1 },
  ]);
  expect(role.of(server.player).settings[ROLE_SETTING_TYPE.SettingMusic]).toBe(1);
  data.ResultData.RoleSystemSetInfo = undefined;
  data.ChangeRoleSystemSetInfo(ROLE_SETTING_TYPE.SettingMusic, 0);
  expect(requests(PB_CSRoleSystemSetReq)).toHaveLength(1);
  expect(data.GetRoleSystemSetInfo(ROLE_SETTING_TYPE.SettingMusic)).toBe(0);
});

test("the platform's name is offered once for a role; an avatar that comes too late is not shown", () => {
  const user = { nickName: '小明', avatarUrl: 'https://a/first' };
  const loads: { address: string; done: (size?: { width: number; height: number }) => void }[] = [];
  const loadPicture = (address: string, done: (typeof loads)[number]['done']) =>
    loads.push({ address, done });
  useEnvironment(Object.assign(new NodeEnvironment(), { loadPicture }));
  // A head of the game's own stays.
  data.onAvatar(user);
  expect(requests(PB_CSRoleWXInfoSetReq)).toHaveLength(0);
  role.of(server.player).head = '';
  sendRole(server.player);
  expect([data.GetRoleName(), data.GetRoleHeadUrl()]).toEqual([user.nickName, user.avatarUrl]);
  // The server keeps another name than the platform's.
  Object.assign(role.of(server.player), { name: '大明', head: 'https://a/second' });
  sendRole(server.player);
  expect(requests(PB_CSRoleWXInfoSetReq)).toHaveLength(1);
  expect(data.GetRoleName()).toBe('大明');
  expect(loads.map(({ address }) => address)).toEqual([
    'https://a/first?aaa=aa.jpg',
    'https://a/second?aaa=aa.jpg',
  ]);
  loads[1]!.done({ width: 1, height: 1 });
  loads[0]!.done({ width: 1, height: 1 });
  expect(data.avatar_out_texture).toMatchObject({ source: loads[1]!.address });
});

test("a name that the player has chosen stays; the platform's new picture still comes", () => {
  Object.assign(role.of(server.player), { name: '大橘子', head: '', isFirstRename: false });
  sendRole(server.player);
  for (const avatarUrl of ['https://b/first', 'https://b/first', 'https://b/second'])
    data.onAvatar({ nickName: '小明', avatarUrl });
  const { name, head } = role.of(server.player);
  expect([name, head, requests(PB_CSRoleWXInfoSetReq).length]).toEqual(['大橘子', 'https://b/second', 2]);
});

// ---- mails

const mail = (mailType: MailType, mailIndex: number, more = {}) =>
  PB_MailBriefData.create({
    mailType,
    mailIndex,
    subject: utf8Bytes('信'),
    itemData: [PB_ItemData.create()],
    ...more,
  });
const tellMails = (...mailBriefData: PB_MailBriefData[]) =>
  server.player.send(PB_SCMailListAck.create({ mailBriefData }));
const indexes = () => data.MailList.map(({ mailIndex }) => mailIndex);

test('mails are kept by type, each once and in its place', () => {
  tellMails(mail(MailType.Act, 9));
  tellMails(mail(MailType.Usual, 1), mail(MailType.Usual, 2));
  // Both kinds come together at a login: the player is told once.
  expect(text).toHaveBeenCalledTimes(1);
  tellMails(mail(MailType.Usual, 1, { isRead: 1, recvTime: 5 }), mail(MailType.Usual, 3, { isRead: 1 }));
  expect(text).toHaveBeenCalledTimes(1);
  expect(indexes()).toEqual([1, 2, 3, 9]);
  expect(data.MailList[0]!.recvTime).toBe(5);
  const askInfo = [
    PB_MailAckInfo.create({ mailType: MailType.Usual, mailIndex: 1 }),
    PB_MailAckInfo.create({ mailType: MailType.Usual, mailIndex: 2, ret: 1 }),
    PB_MailAckInfo.create({ mailType: MailType.Act, mailIndex: 3 }),
  ];
  server.player.send(PB_SCMailDeleteAck.create({ askInfo }));
  expect(indexes()).toEqual([2, 3, 9]);
});

test('only attachments that wait raise the red dot', () => {
  tellMails(mail(MailType.Usual, 1, { isRead: 1 }), mail(MailType.Usual, 2, { itemData: [] }));
  expect(data.GetMailRedPoint()).toBe(1);
  const askInfo = [PB_MailAckInfo.create({ mailType: MailType.Usual, mailIndex: 1 })];
  server.player.send(PB_SCFetchMailAck.create({ askInfo }));
  expect(data.GetMailRedPoint()).toBe(0);
});

// ---- adverts

test('after some adverts the card that spares them is offered, not too often and not to its holder', () => {
  role.of(server.player).level = 100;
  sendRole(server.player);
  const watch = (seq: AdType, noPrompt = false) => {
    clock.advance(3_600_000);
    Object.assign(server.player, { now: () => clock.now / 1000 });
    openByKey.mockClear();
    RoleCtrl.Inst().ReqAdverReward(seq, 0, 0, noPrompt);
    frames(2);
    return openByKey.mock.calls.length;
  };
  const isListed = vi.spyOn(ActivityRandData.Inst(), 'IsShown').mockReturnValue(true);
  vi.spyOn(roleSources, 'hasAdEquity').mockReturnValueOnce(true);
  expect(watch(AdType.box_speed_up)).toBe(0);
  isListed.mockReturnValueOnce(false);
  expect(watch(AdType.box_speed_up)).toBe(0);
  expect(watch(AdType.daily)).toBe(0);
  expect(watch(AdType.box_speed_up, true)).toBe(0);
  expect(watch(AdType.box_speed_up)).toBe(1);
  expect(openByKey).toHaveBeenCalledWith(Mod.ServerActivity.AdEquity);
  expect(watch(AdType.fish_speed_up)).toBe(0);
  clock.advance(Cfg.CfgAdData!.other[0]!.cd_time * 1000);
  expect(watch(AdType.fish_speed_up)).toBe(1);
});
