import '#server/features/todayShare';
import { beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { CommonId } from '#framework/enums/CommonId';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { RoleData } from '#game/role/RoleData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIComponent } from '#platform/ui/UIComponent';
import { activityFeature } from '#server/features/activity';
import { itemNum } from '#server/features/bag';
import { frames } from '#tests/fixtures/frames';
import { joined } from '#tests/fixtures/joined';
import { makePanel } from '#tests/fixtures/panels';
import { loadWidgets } from '#tests/fixtures/widgets';
import { ActivityCtrl } from '../ActivityCtrl';
import { TodayShareCtrl } from './TodayShareCtrl';
import { TodayShareData } from './TodayShareData';
import { todayShareComponents } from './TodayShareView';

const data = TodayShareData.Inst();
let server: ReturnType<typeof joined>;
let panel: UIComponent;
const button = (name: string) => panel.getChild<CommonButtonBuy>(name)!;
/** The titles of the buttons on show. */
const buttons = () => {
  frames(2);
  return ['BtnShare', 'BtnDouble'].filter((name) => button(name).visible).map((name) => button(name).title);
};

beforeAll(() => {
  loadWidgets();
  server = joined([ActivityCtrl, TodayShareCtrl], [activityFeature]);
  RoleData.Inst().SetRoleLevel(100);
  makePanel('Serveractivity', todayShareComponents, (made) => {
    panel = made;
  });
  frames(20);
});

test('only a confirmed share of the game brings the reward, once a day', () => {
  const tellHost = vi.spyOn(ChannelAgent.Inst(), 'OnMessage').mockReturnValue();
  const plain = (titles: string[]) => titles.map((title) => title.replace(/\s/g, ''));
  expect(plain(buttons())).toEqual(['分享']);
  button('BtnShare').fireClick();
  EventCtrl.Inst().emit(CommonEvent.PACK_WX_AROUSESHARESUC, '2057');
  expect(plain(buttons())).toEqual(['分享']);
  Cfg.CfgJinRiFenXiang!.other[0]!.is_open = 1;
  EventCtrl.Inst().emit(CommonEvent.PACK_WX_AROUSESHARESUC, '2062');
  expect(plain(buttons())).toEqual(['直接领取', '双倍领取']);

  const before = itemNum(server.player, CommonId.Diamond);
  button('BtnShare').fireClick();
  button('BtnShare').fireClick();
  expect(buttons()).toEqual([]);
  expect(itemNum(server.player, CommonId.Diamond) - before).toBe(1000);
  expect(tellHost.mock.calls).toEqual([['arouseShare', '2062']]);
});

test('the reward is that of the role’s level', () => {
  const diamonds = [100, 101].map((level) => {
    RoleData.Inst().SetRoleLevel(level);
    return data.GetRewardShow()[0]!.Num();
  });
  expect(diamonds).toEqual([1000, 2000]);
});
