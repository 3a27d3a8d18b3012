import { beforeEach, expect, test } from 'vitest';
import { utf8Bytes } from '#framework/helpers/utf8';
import { Item } from '#game/bag/Item';
import { GetBoxLevel, IsBoxCanUp, sendBuy, sendUp } from '#game/box/boxLevel';
import { GuildHelpType, GuildReqType, PositionType } from '#game/guild/GuildConfig';
import { GuildCtrl } from '#game/guild/GuildCtrl';
import { GuildData } from '#game/guild/GuildData';
import { LoginCtrl } from '#game/login/LoginCtrl';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSGuildReq, PB_SCGuildInfo } from '#proto';
import { addItems } from '#server/features/bag';
import { guildFeature } from '#server/features/guild';
import { guildOf } from '#server/features/guilds';
import { role } from '#server/features/role';
import type { Player } from '#server/Player';
import { isResident } from '#server/residents';
import { ViewManager } from '#ui/ViewManager';
import { holdAnswers } from './fixtures/holdAnswers';
import { clearScreen, playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
let player: Player;
const data = GuildData.Inst();
const { ResultData } = data;
const material = 70107;
const diamond = 40001;

const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;
const requests = (type: GuildReqType) => client.sent(PB_CSGuildReq).filter(({ reqType }) => reqType === type);

async function confirm(): Promise<void> {
  await client.shows('DialogTipsView');
  await client.tap('DialogTipsView', 'BtnConfirm');
}

beforeEach(async () => {
  ({ client, player } = await playVeteran(60, true));
});

beforeEach(() => {
  client.texts.length = 0;
});

test('a guild is founded with a name that passes, and opens', async () => {
  await client.open('GuildJoinView');
  await client.until('the guilds are there', () => ResultData.SearchList.guildList.length > 0);
  await client.frames();
  await client.tap('GuildJoinView', 'BtnCreate');
  await client.shows('GuildCreateView');
  const create = async (name: string) => {
    client.type('GuildCreateView', 'InputField', name);
    await client.tap('GuildCreateView', 'BtnCreate');
    return client.texts.splice(0);
  };
  expect(await create('勇')).toEqual(['骑士团名长度小于2，创建失败']);
  expect(client.isOpen('DialogTipsView')).toBe(false);
  const diamonds = Item.GetNum(diamond);
  // A new connection tells the same again.
  data.SetGuildInfo(PB_SCGuildInfo.create());
  await client.frames(3);
  await client.tap('GuildCreateView', 'BtnChange');
  await create('勇者');
  await confirm();
  await client.shows('GuildView');
  expect([client.isOpen('GuildJoinView'), client.isOpen('GuildCreateView')]).toEqual([false, false]);
  expect(textOf('GuildView', 'NameShow')).toBe('团名：勇者');
  expect([ResultData.Info.guildIcon, diamonds - Item.GetNum(diamond)]).toEqual([2, 5000]);
});

test('every search shows what it finds, also after one that has changed nothing', async () => {
  await client.open('GuildJoinView');
  for (const [text, found] of [
    ['', 3],
    ['', 3],
    ['麦田', 1],
    ['没有', 0],
    ['也没有', 0],
    ['风语 ', 1],
  ] as const) {
    client.type('GuildJoinView', 'InputField', text);
    await client.tap('GuildJoinView', 'BtnFlush');
    await client.frames(5);
    expect([text, client.find<UIList>('GuildJoinView', 'ShowList').numItems]).toEqual([text, found]);
  }
});

async function foundGuild(): Promise<void> {
  GuildCtrl.Inst().SendGuildReqCreateGuild(2, '勇者');
  await client.until('it is there', () => data.IsInGuild());
  await client.open('GuildView');
  await client.frames(3);
}

/** The first who applies becomes a member, and nobody else when the president taps twice. */
async function admit(): Promise<void> {
  client.find<UIList>('GuildView', 'board/TabList').OnSelectedItem(1);
  await client.frames(5);
  await client.tap('GuildView', 'panels/GuildInfoPanel/BtnApply');
  await client.shows('GuildApplyView');
  await client.tap('GuildApplyView', 'ShowList/0/BtnAgree');
  await client.until('the applicant is a member', () => ResultData.Info.guildMemberNum === 2);
  await client.tap('GuildApplyView', 'ShowList/0/BtnAgree');
  expect(ResultData.Info.guildMemberNum).toBe(2);
  client.close('GuildApplyView');
  await client.frames(3);
}

test('the president admits who applies and hands out offices from the bubble', async () => {
  await foundGuild();
  const [applicant] = data.GetGuildApplyListShow();
  await admit();
  const button = 'panels/GuildInfoPanel/MemberList/1/BtnOper';
  await client.tap('GuildView', button);
  await client.shows('GuildManageView');
  await client.frames(3);
  const { x, y, width } = ViewManager.Inst().getView('GuildManageView')!.view!;
  expect({ x: x + width, y }).toEqual(client.find('GuildView', button).localToRoot());
  await client.tap('GuildManageView', 'FuncList/1');
  await client.until('there is a vice president', () => data.GetGuildMemberListShow()[1]?.position === 1);
  expect(requests(GuildReqType.appoint).at(-1)?.param).toEqual([applicant!.roleId, 1]);
});

test('who has no guild applies, and is on no list any more with a guild of their own', async () => {
  await foundGuild();
  const names = player
    .everybody()
    .filter(isResident)
    .map((one) => role.of(one).guildName);
  expect(new Set(names)).toEqual(new Set(['晨曦之誓', '风语者联盟', '麦田小队', '']));
  const applicants = async () => {
    await client.frames(3);
    return data.GetGuildApplyListShow().length;
  };
  expect(await applicants()).toBe(names.filter((name) => name === '').length);
  const other = client.world.games[0]!.playerOf('other');
  const [[, serve]] = guildFeature.handlers as unknown as [[unknown, (...request: object[]) => void]];
  const ask = (reqType: GuildReqType, param: number, text = '') =>
    serve(other, PB_CSGuildReq.create({ reqType, param: [param], strParam: utf8Bytes(text) }));
  ask(GuildReqType.join_guild, ResultData.Info.guildId);
  expect(await applicants()).toBe(3);
  ask(GuildReqType.create_guild, 1, '流星');
  expect(await applicants()).toBe(2);
});

test('guilds that only residents lead take who comes, also one that was handed over to them', async () => {
  await foundGuild();
  await admit();
  const [, member] = data.GetGuildMemberListShow();
  GuildCtrl.Inst().SendGuildReqAppoint(member!.roleInfo!.roleId, PositionType.president);
  GuildCtrl.Inst().SendGuildReqGuildList();
  await client.until('all guilds are known', () => ResultData.SearchList.guildList.length === 4);
  for (const { guildId } of [...ResultData.SearchList.guildList]) {
    GuildCtrl.Inst().SendGuildReqQuit();
    await client.until('the player has left', () => !data.IsInGuild());
    GuildCtrl.Inst().SendGuildReqJoinGuild(guildId);
    await client.until('the guild takes the player', () => ResultData.Info.guildId === guildId);
  }
});

test('members shorten the upgrade of the box when they are asked', async () => {
  await foundGuild();
  await admit();
  const level = GetBoxLevel();
  await client.until('the box can be upgraded', () => {
    if (!IsBoxCanUp()) sendBuy();
    return IsBoxCanUp();
  });
  sendUp();
  await client.frames(5);
  await clearScreen(client);
  await client.open('BoxInfoView');
  await client.tap('BoxInfoView', 'BtnHelp');
  // The first upgrade is shorter than what one member's help is worth.
  await client.until('the upgrade has ended', () => GetBoxLevel() === level + 1);
  expect(data.GetGuildRepotInfoByTypeLevel(GuildHelpType.box, level)?.param_3).toBe(1);
  client.close('CommonRewardView');
  await client.frames(3);
});

test('the boss falls, and its reward is claimed once; the third fight of a day costs', async () => {
  await foundGuild();
  await client.open('GuildBossView');
  for (const fought of [1, 2]) {
    const answer = holdAnswers(player);
    await client.tap('GuildBossView', 'BtnFight');
    await client.tap('GuildBossView', 'BtnFight');
    answer();
    await client.until('the fight has counted', () => ResultData.Info.bossFightTime === fought);
    await client.until('the fight has ended', () => client.isOpen('FightAccountWinView'), 60);
    client.close('FightAccountWinView');
    await client.shows('CommonRewardView');
    client.close('CommonRewardView');
    await client.frames(5);
  }
  expect(ResultData.Info.bossLevel).toBe(2);
  expect(textOf('GuildBossView', 'LevelShow')).toBe('Lv.3');
  await client.tap('GuildBossView', 'BtnFight');
  await client.shows('DialogTipsView');
  client.close('DialogTipsView');
  expect(requests(GuildReqType.fight_boss)).toHaveLength(2);

  await client.tap('GuildBossView', 'BtnReward');
  await client.shows('GuildBossRewardView');
  const before = Item.GetNum(material);
  await client.tap('GuildBossRewardView', 'ShowList/0/BtnGet');
  await client.until('the reward is there', () => Item.GetNum(material) === before + 240);
  expect(data.GetGuildBossRewardIsGet(0).is_get).toBe(true);
  for (const view of ['CommonRewardView', 'GuildBossRewardView', 'GuildBossView']) client.close(view);
});

test('a lost fight against the boss brings its reward too, which shows once the fight has been seen', async () => {
  ({ client, player } = await playVeteran(60));
  await foundGuild();
  guildOf(player)!.boss.seq = 30;
  await client.open('GuildBossView');
  const before = Item.GetNum(material);
  await client.tap('GuildBossView', 'BtnFight');
  await client.until('the fight is lost', () => client.isOpen('FightAccountFailView'), 60);
  expect(client.isOpen('CommonRewardView')).toBe(false);
  client.close('FightAccountFailView');
  await client.shows('CommonRewardView');
  expect(textOf('CommonRewardView', 'ListReward/0/Cell/RbTxt')).toBe('100');
  expect(Item.GetNum(material)).toBe(before + 100);
  client.close('CommonRewardView');
  await client.frames(3);

  // Who leaves before its end doesn't see it at the login.
  await client.tap('GuildBossView', 'BtnFight');
  await client.shows('BattleView');
  LoginCtrl.Inst().OnLougout();
  await client.shows('LoginView');
  await client.wait(1);
  expect(client.isOpen('CommonRewardView')).toBe(false);
});

test('training takes its material, and a reset gives it back', async () => {
  await foundGuild();
  addItems(player, [{ item_id: material, num: 240 }]);
  await client.shows('CommonRewardView');
  await clearScreen(client);
  await client.open('GuildTrainView');
  const panel = (child: string) => `GuildTrainPrimaryPanel/${child}`;
  const before = Item.GetNum(material);
  await client.tap('GuildTrainView', panel('ShowItem1'));
  await client.tap('GuildTrainView', panel('BtnTrain'));
  await client.until('the part has grown', () => data.GetPartLevels(0)[1] === 1);
  await client.frames(2);
  expect(textOf('GuildTrainView', panel('ShowItem1/LevelShow'))).toBe('Lv.1');
  expect([before - Item.GetNum(material), client.texts]).toEqual([100, ['攻击 +200']]);
  await client.tap('GuildTrainView', panel('BtnReset'));
  await confirm();
  await client.until('the material is back', () => Item.GetNum(material) === before);
  expect(data.GetPartTotal(0)).toBe(0);
  client.close('CommonRewardView');
  await client.frames(5);
  // What was gained is told to who has left before the answer, too.
  client.texts.length = 0;
  const answer = holdAnswers(player);
  await client.tap('GuildTrainView', panel('BtnTrain'));
  client.close('GuildTrainView');
  answer();
  await client.frames(3);
  expect([client.texts, client.errors]).toEqual([['攻击 +200'], []]);
  await client.frames(5);
});

test('a setting keeps what was chosen until it changes itself; a dismissed guild leaves nothing behind', async () => {
  await foundGuild();
  await client.open('GuildBossView');
  await client.open('GuildSettingView');
  const choice = () => client.find('GuildSettingView').getController('AutoSel')!;
  const tell = async (change: Partial<PB_SCGuildInfo>) => {
    data.SetGuildInfo(PB_SCGuildInfo.create({ ...ResultData.Info, ...change }));
    await client.frames(3);
    return choice().selectedIndex;
  };
  choice().selectedIndex = 1;
  expect([await tell({ bossHpPer: 5 }), await tell({ autoApp: 1 }), await tell({ autoApp: 0 })]).toEqual([
    1, 1, 0,
  ]);

  await client.tap('GuildSettingView', 'BtnDismiss');
  await confirm();
  await client.until('the guild is gone', () => !client.isOpen('GuildView'));
  expect([data.IsInGuild(), client.isOpen('GuildBossView'), client.errors]).toEqual([false, false, []]);
  expect([data.GetGuildMemberListShow(), ResultData.ReportList.reportList]).toEqual([[], []]);
});
