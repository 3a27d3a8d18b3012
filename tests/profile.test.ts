import { beforeEach, expect, test } from 'vitest';
import { CommonId } from '#framework/enums/CommonId';
import { Item } from '#game/bag/Item';
import { VipData } from '#game/offer/vip/VipData';
import { OtherRoleCtrl } from '#game/role/other/OtherRoleCtrl';
import { RoleData } from '#game/role/RoleData';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSGetOtherRoleInfo, PB_CSMailReq, PB_CSRoleNameSetReq, PB_CSRoleSystemSetReq } from '#proto';
import { textsIn } from './fixtures/parts';
import { TestClient } from './TestClient';

let client: TestClient;
const gold = 40000;

const choose = (view: string, list: string, index: number) =>
  client.find<UIList>(view, list).OnSelectedItem(index);
const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

async function openSettings(tab: number): Promise<void> {
  if (!client.isOpen('RoleSettingView')) await client.open('RoleSettingView');
  choose('RoleSettingView', 'board/TabList', tab);
  await client.frames(3);
}

beforeEach(async () => {
  client = await TestClient.playAnew();
  await client.logIn();
  await client.wait(1);
  for (const view of ['LetterView', 'GuideView']) client.close(view);
});

beforeEach(() => {
  client.texts.length = 0;
});

test('a mail is read, its attachments are taken once, and one tap deals with all others', async () => {
  await openSettings(3);
  const mails = 'RoleSettingMailPanel/MailList';
  await client.tap('RoleSettingView', `${mails}/0`);
  await client.shows('MailDetailView');
  const before = Item.GetNum(gold);
  await client.tap('MailDetailView', 'BtnGet');
  await client.until('the gold is there', () => Item.GetNum(gold) === before + 5000);
  expect(textOf('RoleSettingView', `${mails}/0/StateShow`)).toBe('已领取');
  client.close('CommonRewardView');
  expect(RoleData.Inst().GetMailRedPoint()).toBe(1);
  await client.tap('RoleSettingView', 'RoleSettingMailPanel/BtnGet');
  await client.until('no attachment waits', () => RoleData.Inst().GetMailRedPoint() === 0);
  client.close('CommonRewardView');
  await client.tap('RoleSettingView', 'RoleSettingMailPanel/BtnDelete');
  await client.until('only the unread mail is left', () => RoleData.Inst().MailList.length === 1);
  expect(client.sent(PB_CSMailReq).map(({ type }) => type)).toEqual([3, 4, 6, 5]);
});

test('a gift code brings a mail once', async () => {
  await openSettings(1);
  const exchange = async (code: string) => {
    client.type('RoleSettingView', 'RoleSettingSettingPanel/CodeInput', code);
    await client.tap('RoleSettingView', 'RoleSettingSettingPanel/BtnExchange');
    await client.until('the service has answered', () => client.texts.length > 0);
    await client.frames(5);
    return client.texts.splice(0);
  };
  const mails = RoleData.Inst().MailList.length;
  for (const empty of ['', ' ']) expect(await exchange(empty)).toEqual(['请输入兑换码']);
  expect(await exchange('a&card=WELCOME')).toEqual(['兑换码错误']);
  expect(await exchange(' WELCOME ')).toContain('兑换成功，奖励已发送到邮箱');
  expect(await exchange('WELCOME')).toEqual(['不能重复使用']);
  expect(RoleData.Inst().MailList).toHaveLength(mails + 1);
});

test('a switch is stored on the server', async () => {
  await openSettings(1);
  await client.tap('RoleSettingView', 'RoleSettingSettingPanel/SwitchMusic');
  expect(client.sent(PB_CSRoleSystemSetReq).at(-1)?.systemSetList).toMatchObject([
    { systemSetType: 0, systemSetParam: 1 },
  ]);
  client.close('RoleSettingView');
});

test('the first new name is free; success is told when the name has changed', async () => {
  await client.open('RoleChangeNameView');
  const rename = async (name: string) => {
    client.find<UIText>('RoleChangeNameView', 'NameInput').text = name;
    await client.tap('RoleChangeNameView', 'BtnChange');
    await client.until('there is an answer', () => client.texts.length > 0);
    return client.texts.splice(0);
  };
  const diamonds = Item.GetNum(CommonId.Diamond);
  for (const blank of ['', ' ']) expect(await rename(blank)).toEqual(['名字不能为空']);
  expect(await rename('一二三四五六七八九')).toEqual(['超过字数限制']);
  expect(client.sent(PB_CSRoleNameSetReq)).toEqual([]);
  // Keyboards add such a blank.
  expect(await rename('小橘子 ')).toEqual(['修改名字成功']);
  expect([RoleData.Inst().GetRoleName(), Item.GetNum(CommonId.Diamond)]).toEqual(['小橘子', diamonds]);
  expect(await rename('小橘子')).toEqual(['不可更改相同名字']);
  expect(await rename('大橘子')).toEqual(['修改名字成功']);
  expect(Item.GetNum(CommonId.Diamond)).toBe(diamonds - 20_000);
  client.close('RoleChangeNameView');
});

test('an owned title is worn', async () => {
  await client.open('RoleTitleView');
  await client.tap('RoleTitleView', 'BtnUse');
  await client.until('the title is worn', () => RoleData.Inst().GetTitleId() === 59000);
  await client.frames(2);
  expect(textOf('RoleTitleView', 'TitleShow')).toBe('初来乍到');
  expect(client.find('RoleTitleView', 'BtnUse').isVisible).toBe(false);
  client.close('RoleTitleView');
});

test('another player is shown and compared; a watcher takes the answer for itself', async () => {
  const resident = 0x18000;
  const watched: number[] = [];
  OtherRoleCtrl.Inst().SendWatchRoleInfo(resident, ({ uid }) => watched.push(uid));
  const leave = () => watched.push(-1);
  OtherRoleCtrl.Inst().SendWatchRoleInfo(resident + 1, leave);
  OtherRoleCtrl.Inst().CancelWatchRoleInfo(resident + 1, leave);
  // Whoever comes back before the answer hears of it: nothing more is asked for.
  OtherRoleCtrl.Inst().SendWatchRoleInfo(resident + 1, ({ uid }) => watched.push(uid));
  await client.wait(1);
  expect([watched, client.isOpen('OrterRoleInfoView')]).toEqual([[resident, resident + 1], false]);
  OtherRoleCtrl.Inst().SendGetOtherRoleInfo(undefined, undefined, resident);
  await client.shows('OrterRoleInfoView');
  expect(textOf('OrterRoleInfoView', 'NameShow')).toBe('晨曦骑士');
  const pieces = textsIn(client.find('OrterRoleInfoView', 'EquipList'));
  expect(pieces).toEqual(Array(12).fill('Lv.50'));
  await client.tap('OrterRoleInfoView', 'BtnAttr');
  await client.shows('OrterRoleAttrInfoView');
  choose('OrterRoleAttrInfoView', 'TabList', 1);
  expect(client.texts).toEqual(['暂无宠物上阵']);
  expect(client.find<UIList>('OrterRoleAttrInfoView', 'TabList').selectedIndex).toBe(0);
  expect(client.sent(PB_CSGetOtherRoleInfo)).toHaveLength(3);
  for (const view of ['OrterRoleAttrInfoView', 'OrterRoleInfoView']) client.close(view);
});

test('the gift of a VIP level is for those who have reached it, once', async () => {
  await client.open('VipView');
  await client.tap('VipView', 'BtnBuy');
  expect(client.texts.splice(0)).toEqual(['vip等级不足']);
  const { GMCmdCtrl } = await import('#game/gm/GMCmdCtrl');
  GMCmdCtrl.Inst().SendGMCommand('addchongzhi', '6000');
  await client.until('the level is reached', () => VipData.Inst().GetVipLevel() === 1);
  await client.tap('VipView', 'BtnBuy');
  await client.until('the gift is bought', () => VipData.Inst().GetRewardFlag(1));
  await client.frames(2);
  expect(textOf('VipView', 'BtnBuy/title')).toBe('已领取');
  expect(client.errors).toEqual([]);
});
