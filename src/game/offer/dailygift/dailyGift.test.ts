/*
 * Checks when the free pack starts to ask for an advert, and that a bought one no longer counts as
 * free. The clock and the table's switch are set by hand around one fixed creation time.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { RoleData } from '#game/role/RoleData';
import { PB_SCRaDailyGiftInfo } from '#proto';
import { loadTables } from '../../../../server/tables';
import { DailyGiftData } from './DailyGiftData';

beforeAll(loadTables);

test('the free pack takes an advert from the midnight after the first day on, where the table says so', () => {
  const data = DailyGiftData.Inst();
  const other = Cfg.CfgDailyGift!.other[0]!;
  // Months count from 0, so this is 10 May at 22:30 local time, in seconds.
  const created = new Date(2026, 4, 10, 22, 30).getTime() / 1000;
  RoleData.Inst().ResultData.createTime = created;
  data.SetInfo(PB_SCRaDailyGiftInfo.create({ level: 40, buyCount: [9] }));
  const free = (hours: number, is_open = 1) => {
    vi.spyOn(TimeCtrl.Inst(), 'ServerTime', 'get').mockReturnValue(created + hours * 3600);
    other.is_open = is_open;
    return data.GetPackList().find(({ price }) => price === 0)!;
  };
  // 1.4 hours later it is 23:54, still the first day; 1.5 hours later it is midnight. The last
  // case has the same hour with the switch off.
  expect([free(0).advert, free(1.4).advert, free(1.5).advert, free(1.5, 0).advert]).toEqual([
    undefined,
    undefined,
    AdType.daily_free_gift,
    undefined,
  ]);
  other.is_open = 1;
  expect([free(0).bought, data.HasFree()]).toEqual([9, false]);
});
