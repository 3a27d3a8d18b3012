/*
 * Exercises the store of guild state through its setters and checks what its queries derive from
 * that state. There is one shared instance, so it is reset before each test and no test relies on
 * what another left behind. The configuration tables are loaded once, and the player's id is fixed
 * at 7, which lets the lookup of own requests match the events built here.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { hooks } from '#framework/hooks';
import {
  PB_RoleInfo,
  PB_SCGuildInfo,
  PB_SCGuildReportList,
  PB_SCGuildReportNode,
  PB_SCGuildRoleInfo,
} from '#proto';
import { loadTables } from '#server/tables';
import { GuildPartType, GuildReportType, MemberOperType, PositionType } from './GuildConfig';
import { GuildData } from './GuildData';

const data = GuildData.Inst();
const ownId = 7;
const { president, vice_president, member } = PositionType;
const { exit, kick_out, appoint_up, appoint_down, appoint_to, appoint_tov } = MemberOperType;
const { help, join } = GuildReportType;

beforeAll(() => {
  loadTables();
  hooks.roleId = () => ownId;
});
beforeEach(() => data.onSwitch());

const event = (reportKey: number, type: GuildReportType, param_3 = 0) =>
  PB_SCGuildReportNode.create({ reportKey, type, param_3, roleInfo: PB_RoleInfo.create({ roleId: ownId }) });

test('a known request for help changes in its place; anything else comes last and is scrolled to', () => {
  const send = (sendType: number, ...reportList: PB_SCGuildReportNode[]) => {
    // The setter only ever raises this flag, so it is lowered here to show whether this one
    // message raised it.
    data.ListToDown = false;
    const { ReportListFlush } = data.ResultData;
    data.SetGuildReportList(PB_SCGuildReportList.create({ sendType, reportList }));
    expect(data.ResultData.ReportListFlush).toBe(ReportListFlush + 1);
    const { reportList: events } = data.ResultData.ReportList;
    return [data.ListToDown, events.map(({ reportKey, param_3 }) => [reportKey, param_3])];
  };
  expect(send(0, event(1, join), event(2, help))).toEqual([
    true,
    [
      [1, 0],
      [2, 0],
    ],
  ]);
  // Only the first event of a single-event message counts, so key 9 is dropped. Key 2 is stored as
  // a request for help and is replaced where it stands.
  expect(send(1, event(2, help, 3), event(9, join))).toEqual([
    false,
    [
      [1, 0],
      [2, 3],
    ],
  ]);
  // Key 1 is stored as a join, not as a request for help, so the same key doesn't match and the
  // event is appended.
  expect(send(1, event(1, help, 4))).toEqual([
    true,
    [
      [1, 0],
      [2, 3],
      [1, 4],
    ],
  ]);
  // An empty message leaves the list as it was, yet the flush counter still grows by one.
  expect(send(1)).toEqual([
    false,
    [
      [1, 0],
      [2, 3],
      [1, 4],
    ],
  ]);
  expect(data.GetGuildRepotInfoByTypeLevel(0, 0)?.reportKey).toBe(2);
});

test.each([
  [president, president, true, []],
  [vice_president, vice_president, true, [exit]],
  [member, member, true, [exit]],
  [president, vice_president, false, [appoint_to, appoint_down, kick_out]],
  [president, member, false, [appoint_to, appoint_up, kick_out]],
  [vice_president, member, false, [appoint_tov, kick_out]],
  [vice_president, president, false, []],
  [vice_president, vice_president, false, []],
  [member, member, false, []],
])('office %i on a row of office %i (own: %s) can do %j', (mPosition, position, isOwnRow, funcs) => {
  data.SetGuildInfo(PB_SCGuildInfo.create({ mPosition }));
  expect(data.GetGuildMemberFuncs(position, isOwnRow)).toEqual(funcs);
});

// The next fight is the count plus one: after 1 fight the second is looked up and is free, after 2
// the third is not. At boss level 50 no boss row is left, so even a free first fight gives no dot.
test.each([
  [0, 0, 1],
  [0, 1, 1],
  [0, 2, 0],
  [0, 4, 0],
  [49, 0, 1],
  [50, 0, 0],
])('boss %i after %i fights has a red dot of %i', (bossLevel, bossFightTime, dot) => {
  data.SetGuildInfo(PB_SCGuildInfo.create({ guildId: 1, bossLevel, bossFightTime }));
  expect(data.GetGuildBossRedPoint()).toBe(dot);
});

// Levels lie in one flat array, six to a type: the first six add up to 21, and the seventh is the
// first advanced one.
test('the two types of training have levels of their own; what is missing is level 0', () => {
  data.SetGuildRoleInfo(PB_SCGuildRoleInfo.create({ exercisePartLevel: [1, 2, 3, 4, 5, 6, 7] }));
  expect(data.GetPartTotal(GuildPartType.primary)).toBe(21);
  expect(data.GetPartLevels(GuildPartType.advanced)).toEqual([7, 0, 0, 0, 0, 0]);
});
