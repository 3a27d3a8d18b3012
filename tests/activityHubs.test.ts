import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { CommonId } from '#framework/enums/CommonId';
import { Mod } from '#framework/mod/Mod';
import { HTTP } from '#framework/net/HTTP';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { ActStatusType } from '#game/activity/ActStatusType';
import { MoreServerActivityData } from '#game/activity/hub/MoreServerActivityData';
import { InviteFriendData } from '#game/activity/invite/InviteFriendData';
import { Item } from '#game/bag/Item';
import { LetterCtrl } from '#game/guide/LetterCtrl';
import { RoleData } from '#game/role/RoleData';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIList } from '#platform/ui/UIList';
import { PB_CSRandActivityOperaReq, PB_SCActivityStatus } from '#proto';
import { TestClient } from './TestClient';

let client: TestClient;

beforeEach(async () => {
  client = await TestClient.playAnew();
  await client.logIn();
  LetterCtrl.Inst().SendReq();
  await client.wait(1);
  for (const view of ['CommonRewardView', 'GuideView']) client.close(view);
  RoleData.Inst().SetRoleLevel(100);
  await client.frames(3);
  client.errors.length = 0;
});
afterAll(() => client.world.close());
afterEach(() => {
  expect(client.errors.splice(0)).toEqual([]);
});

const openByKey = (key: number) => client.program.ViewManager.Inst().OpenViewByKey(key);
const pagesOf = (hub: string) => client.find<UIComponent>(hub, 'dot').children;
const shownPage = (hub: string) => pagesOf(hub).find(({ visible }) => visible)?.resourceName;
/** The name on the chosen tab. */
const chosenTab = (hub: string) => {
  const list = client.find<UIList>(hub, 'list');
  return client.find<UIComponent & { title: string }>(hub, `list/${list.childIndexOf(list.selectedIndex)}`)
    .title;
};
async function tell(activityType: ACTIVITY_TYPE, status: ActStatusType): Promise<void> {
  ActivityData.Inst().SetActivityStatus(PB_SCActivityStatus.create({ activityType, status }));
  await client.frames(3);
}

test('the state of each activity is asked for once', () => {
  const asked = client
    .sent(PB_CSRandActivityOperaReq)
    .map(({ randActivityType, operaType, param1 }) => `${randActivityType} ${operaType} ${param1}`);
  expect(asked).toContain(`${ACTIVITY_TYPE.FirstCharge} 0 0`);
  expect(asked).toHaveLength(new Set(asked).size);
});

test('a hub opens at the tab that is asked for, keeps its pages, and goes on when the tab closes', async () => {
  const hub = 'ServerActivityView';
  openByKey(Mod.ServerActivity.InviteFriend);
  await client.shows(hub);
  expect([chosenTab(hub), shownPage(hub)]).toEqual(['协战奖励', 'InviteFriendView']);

  await client.tap(hub, 'list/0');
  expect([chosenTab(hub), shownPage(hub)]).toEqual(['超值月卡', 'MonthlyCardView']);
  openByKey(Mod.ServerActivity.InviteFriend);
  expect([shownPage(hub), pagesOf(hub).length]).toEqual(['InviteFriendView', 2]);

  await tell(ACTIVITY_TYPE.MonthlyCard, ActStatusType.Close);
  expect([chosenTab(hub), shownPage(hub)]).toEqual(['协战奖励', 'InviteFriendView']);
  await tell(ACTIVITY_TYPE.MonthlyCard, ActStatusType.Open);
  await tell(ACTIVITY_TYPE.InviteFriend, ActStatusType.Close);
  expect(shownPage(hub)).toBe('MonthlyCardView');
  await client.tap(hub, 'BtnReturn');
  expect(client.isOpen(hub)).toBe(false);
});

test('who assists others claims a reward for it, once', async () => {
  const hub = 'ServerActivityView';
  const diamonds = () => Item.GetNum(CommonId.Diamond);
  const data = InviteFriendData.Inst();
  await tell(ACTIVITY_TYPE.InviteFriend, ActStatusType.Open);
  await client.open('ZhuZhanView');
  await client.tap('ZhuZhanView', 'ListContent/0/BtnHelp');
  await client.until('the help is counted', () => data.GetInviteJindu() === 1);
  openByKey(Mod.ServerActivity.InviteFriend);
  await client.shows(hub);
  await client.wait(1);

  const row = 'dot/0/list/0';
  const before = diamonds();
  const shown = ['BtnGet', 'BtnInvite', 'HasGet'].filter(
    (name) => client.find(hub, `${row}/${name}`).visible,
  );
  expect([data.GetAllRed(), shown]).toEqual([1, ['BtnGet']]);
  await client.tap(hub, `${row}/BtnGet`);
  await client.until('the diamonds are there', () => diamonds() === before + 1000);
  expect([data.GetAllRed(), data.GetInviteList().at(-1)!.type]).toEqual([0, 0]);
  client.close(hub);
});

test('who follows an invitation is reported with the one who sent it', () => {
  const get = vi.spyOn(HTTP, 'GetJson').mockReturnValue();
  for (const payload of ['2062-a-1-1', '2057-a&b-c-65537-1'])
    EventCtrl.Inst().emit(CommonEvent.PACK_WX_BE_AROUSESHARESUC, payload);
  const [[address]] = get.mock.calls as [[string]];
  expect(get).toHaveBeenCalledOnce();
  expect(Object.fromEntries(new URL(address).searchParams)).toMatchObject({
    userId: 'player',
    share_userId: 'a&b-c',
    share_roleId: '65537',
    share_serverId: '1',
  });
  get.mockRestore();
});

test('the entry of the other offers looks like the only one and shows its red dot', async () => {
  const data = MoreServerActivityData.Inst();
  const dot = () => RemindCtrl.Inst().GetRemindNum(Mod.MoreServer.view);
  const closed = data
    .GetOpenActivityList()
    .filter(({ mod_key }) => mod_key !== Mod.ServerActivity.ForeverCard);
  for (const { act_type } of closed) await tell(Number(act_type), ActStatusType.Close);
  expect([data.GetEntryLook()?.title, dot()]).toEqual(['终身卡', 1]);

  openByKey(Mod.ServerActivity.ForeverCard);
  await client.shows('MoreServerActivityView');
  await client.wait(1);
  expect(dot()).toBe(0);
  await tell(ACTIVITY_TYPE.ForeverCard, ActStatusType.Close);
  expect(client.isOpen('MoreServerActivityView')).toBe(false);
});
