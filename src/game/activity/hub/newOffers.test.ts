/*
 * Checks that each numeric activity type is known in three places: an activity list, the table of
 * opening levels and the server's registries. The activity's mod_key links the first two, since it
 * has to equal a client_id among the openings. Gaps are gathered as sentences and compared with an
 * empty list at the end, so one failing run names them all.
 */
import '#server/features';
import { expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { activityOperations } from '#server/features/activity';
import { offers } from '#server/features/recharge';
import { loadTables } from '#server/tables';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';

const { FaZhenGala, StarMapGala, ScoreFund, GuMoChengJiu, InscripeChengJiu, TerritoryGift } = ACTIVITY_TYPE;
/** Those that have their entries in the windows of other features. */
const elsewhere = [FaZhenGala, StarMapGala, ScoreFund, GuMoChengJiu, InscripeChengJiu, TerritoryGift];

const { FuliTurntable, RandHongBao, ShouChongDingZhi, ZhuanShuLiBaoRuKou, FuLiBi } = ACTIVITY_TYPE;
/** Those that the first level is meant to see. */
const early = [FuliTurntable, RandHongBao, ShouChongDingZhi, ZhuanShuLiBaoRuKou, FuLiBi];

test('each activity has its entry, the level from which it shows, and its side of the server', () => {
  loadTables();
  const { gather, sprite_change, ...lists } = Cfg.CfgActivityData!;
  const entries = Object.values(lists).flat();
  const levels = new Set(Cfg.CfgFunOpen!.funopen.map(({ client_id }) => client_id));
  // A numeric enum also maps its values back to their names, so Object.values returns both; the
  // names are dropped here.
  const types = Object.values(ACTIVITY_TYPE).filter((type) => typeof type === 'number');
  const missing = types.flatMap((type) => {
    const keys = entries.filter(({ act_type }) => act_type === type).map(({ mod_key }) => Number(mod_key));
    const has = {
      'activity_main_auto.json': keys.length > 0 || elsewhere.includes(type),
      'funopen_auto.json': keys.some((key) => levels.has(key)) || [...elsewhere, ...early].includes(type),
      'server/features.ts': activityOperations.has(type) || offers.has(type),
    };
    // An empty array vanishes in flatMap, which leaves the gaps alone.
    return Object.entries(has).flatMap(([file, isThere]) =>
      isThere ? [] : `${ACTIVITY_TYPE[type]} is missing in ${file}`,
    );
  });
  expect(missing).toEqual([]);
});
