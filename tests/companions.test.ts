import { beforeEach, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { utf8Bytes } from '#framework/helpers/utf8';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { Item } from '#game/bag/Item';
import { ChatType } from '#game/chat/ChatType';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { PelletData } from '#game/role/pellet/PelletData';
import { RealmData } from '#game/role/realm/RealmData';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import {
  PB_CSChatSend,
  PB_CSFuncOpenFetch,
  PB_CSKnightsReq,
  PB_CSShuXingDanReq,
  PB_CSZhuZhanReq,
  PB_RoleInfo,
  PB_SCChatList,
  PB_SCChatRet,
  type PB_SCZhuZhanItem,
} from '#proto';
import { setLevel } from '#server/features/roleGrowth';
import type { Player } from '#server/Player';
import { clearScreen } from './fixtures/veteran';
import { TestClient } from './TestClient';

let client: TestClient;
let player: Player;

const textOf = (view: string, path: string) => client.find<UIText>(view, path).text;

async function reachLevel(level: number): Promise<void> {
  setLevel(player, level);
  await client.frames(3);
  await clearScreen(client);
  // An offer that the level brings opens once the main screen is free.
  await client.wait(1);
  await clearScreen(client);
}

beforeEach(async () => {
  client = await TestClient.playAnew();
  // The welcome letter would come between the windows.
  vi.spyOn(GuideCtrl.Inst(), 'CheckNoviceGuide').mockReturnValue();
  await client.logIn();
  player = client.world.games[0]!.playerOf('player');
  await reachLevel(10);
});

beforeEach(() => {
  client.texts.length = 0;
});

test('a function that the role has reached gives its reward once', async () => {
  const dots = () => RemindCtrl.Inst().GetRemindNum(Mod.FunOpenReward.View);
  const row = (index: number) => `List/${index}`;
  await client.open('FunOpenRewardView');
  expect(textOf('FunOpenRewardView', `${row(0)}/Name`)).toBe('坐骑');
  await client.until('a reward waits', () => dots() === 1);
  const before = Item.GetNum(CommonId.Diamond);
  for (const count of [1, 2]) {
    const button = client.find('FunOpenRewardView', `${row(0)}/BtnFetch`);
    button.fireClick();
    button.fireClick();
    await client.until('the reward is there', () => Item.GetNum(CommonId.Diamond) === before + count * 5000);
    await client.shows('CommonRewardView');
    client.close('CommonRewardView');
  }
  expect(client.sent(PB_CSFuncOpenFetch).map(({ serverId }) => serverId)).toEqual([4, 6]);
  await client.until('no reward waits', () => dots() === 0);
  expect(textOf('FunOpenRewardView', `${row(0)}/Tip`)).toBe('还需提升5级解锁功能');
  await reachLevel(15);
  await client.until('the next one can be claimed', () => dots() === 1);
  client.close('FunOpenRewardView');
});

test('one tap takes as many pills as the role can take; at the limit it takes none', async () => {
  await reachLevel(15);
  await client.open('PelletView');
  const power = client.find<UIText>('PelletView', 'PelletList/0/Desc');
  await client.tap('PelletView', 'BagList/1');
  await client.until('a pill is taken', () => PelletData.Inst().GetPelletUsedNum(1) === 1);
  await client.tap('PelletView', 'BtnUse');
  await client.until('all are taken', () => PelletData.Inst().GetPelletUsedNum(3) === 30);
  await client.frames(3);
  const sent = client.sent(PB_CSShuXingDanReq).map(({ type, useTimes }) => [type, useTimes]);
  expect(sent).toEqual([
    [1, 1],
    [0, 30],
    [1, 29],
    [2, 30],
    [3, 30],
  ]);
  expect(power.text).toBe('生命 +9000');
  await client.tap('PelletView', 'BagList/0');
  expect([client.texts, client.sent(PB_CSShuXingDanReq).length]).toEqual([['该丹药已达使用上限'], 5]);
  await client.tap('PelletView', 'TabList/1');
  await client.tap('PelletView', 'BtnUse');
  await client.until('these are taken', () => PelletData.Inst().GetPelletUsedNum(4) === 15);
  await client.frames(3);
  expect(power.text).toBe('生命百分比 +0.75%');
  client.close('PelletView');
});

test('the role stands the trial and rises to the next realm', async () => {
  // Two of the three tasks ask for long play.
  Cfg.CfgRealm!.realm_task = Cfg.CfgRealm!.realm_task.filter(({ condition }) => condition === 1);
  await client.open('RealmView');
  await client.tap('RealmView', 'BtnRealm');
  expect(client.texts).toEqual(['请先完成晋升任务']);
  await client.tap('RealmView', 'List/0/BtnGet');
  await client.until('the task is claimed', () => RealmData.Inst().IsRealmUp());
  await client.tap('RealmView', 'BtnRealm');
  await client.shows('RealmUpEffectView');
  await client.wait(9);
  expect(client.sent(PB_CSKnightsReq).map(({ opType }) => opType)).toEqual([1]);
  await client.shows('RealmUpLevelView');
  expect([textOf('RealmUpLevelView', 'Name1'), textOf('RealmUpLevelView', 'Name2')]).toEqual([
    '见习骑士',
    '正式骑士',
  ]);
  await client.wait(7);
  expect([client.isOpen('RealmUpEffectView'), client.isOpen('RealmUpLevelView')]).toEqual([false, false]);
  client.close('RealmView');
});

/** The invitations in the window. */
const listed = () =>
  client.find<UIList>('ZhuZhanView', 'ListContent').children.map((row) => {
    return (row as unknown as { GetData(): PB_SCZhuZhanItem }).GetData().index;
  });

test('the answer to one help does not free another', async () => {
  await reachLevel(60);
  await client.open('ZhuZhanView');
  const { send } = player;
  const late: object[] = [];
  player.send = (message) => late.push(message);
  const help = (index: number) => client.tap('ZhuZhanView', `ListContent/${listed().indexOf(index)}/BtnHelp`);
  await help(1);
  const firstAnswer = late.splice(0);
  await help(2);
  for (const message of firstAnswer) send(message);
  await client.until('one is helped', () => !listed().includes(1));
  await help(2);
  expect(client.sent(PB_CSZhuZhanReq).map(({ param_1 }) => param_1)).toEqual([1, 2]);
  player.send = send;
  for (const message of late) send(message);
  await client.until('both are helped', () => !listed().includes(2));
  client.close('ZhuZhanView');
});

test('the chat carries words and calls for help; a card leads to who needs it', async () => {
  await reachLevel(60);
  const strip = () => client.find('MainView', 'BottomInfo/ChatItem');
  await client.tap('MainView', 'BottomInfo/ChatItem/Block');
  await client.shows('ChatView');
  await client.frames(2);
  expect(strip().isVisible).toBe(false);
  await client.tap('ChatView', 'BtnSend');
  client.type('ChatView', 'Input', '你好 <color=#ff0000>世界</color>');
  await client.tap('ChatView', 'BtnSend');
  const last = () =>
    client.find('ChatView', `ListContent/${client.find('ChatView', 'ListContent').numChildren - 1}`);
  await client.until('the line is there', () => last().getChild<UIText>('Name')?.text === 'player');
  expect(last().getChild<UIText>('Content')?.text).toBe('你好 <color=#ff0000>世界</color>');
  expect([client.texts, client.sent(PB_CSChatSend).length]).toEqual([['不能发送空消息'], 1]);

  await client.tap('ChatView', 'ListContent/3/BtnHelp');
  await client.shows('ZhuZhanView');
  await client.tap('ZhuZhanView', 'ListContent/0/BtnHelp');
  await client.until('the help has counted', () => !listed().includes(1));
  expect(client.sent(PB_CSZhuZhanReq)).toMatchObject([{ reqType: 2, param_1: 1 }]);
  client.close('ZhuZhanView');
  await client.frames(3);
  expect(client.find('ChatView', 'ListContent/3/BtnHelp').greyed).toBe(true);
  client.close('ChatView');
  await client.frames(3);
  expect(strip().isVisible).toBe(true);
  expect(client.errors).toEqual([]);
});

test('whoever reads older lines of the chat stays there until they speak', async () => {
  await reachLevel(60);
  const tell = (type: ChatType, count: number) => {
    const line = PB_SCChatList.create({
      roleInfo: PB_RoleInfo.create({ roleId: 9 }),
      text: utf8Bytes('你好'),
    });
    player.send(PB_SCChatRet.create({ type, isNew: true, chatList: Array(count).fill(line) }));
    return client.frames(5);
  };
  await client.open('ChatView');
  const { scrollPane } = client.find<UIList>('ChatView', 'ListContent');
  await tell(ChatType.BenFu, 20);
  expect([scrollPane.posY > 0, scrollPane.posY]).toEqual([true, scrollPane.endY]);
  scrollPane.posY = 100;
  await tell(ChatType.KuaFu, 1);
  await tell(ChatType.BenFu, 1);
  expect(scrollPane.posY).toBe(100);
  client.type('ChatView', 'Input', '你好');
  await client.tap('ChatView', 'BtnSend');
  await client.until('the own line shows', () => scrollPane.posY === scrollPane.endY);
  client.close('ChatView');
});
