/*
 * Checks what LoginData derives from the server list and the role data: the preselected server,
 * the roles of an account, the server groups and the packed channel id. The tests share one
 * LoginData instance, so those about servers set their own list before they verify or count.
 */
import { expect, test } from 'vitest';
import { PackageData } from '#launch/PackageData';
import type { ServerEntry } from '#launch/QueryData';
import { LoginData, type ServerRole } from './LoginData';
import { groupRange } from './serverGroups';

const login = LoginData.Inst();

function useServers(count: number, last_server?: number): void {
  // The ids fall, as 5, 4, 3, 2, 1 for a count of 5, so the sorting in SetServerInfo is tested
  // too.
  const server_list = Array.from({ length: count }, (_, index) => ({ id: count - index })) as ServerEntry[];
  login.SetServerInfo({ spid: 'dev', last_server, server_list });
}

/** Verifies an account that was on the servers at the given times. */
function verify(times?: Record<number, number>): number {
  // Object.entries gives the ids as text, so server_id is text here and the preselection has to
  // turn it into a number.
  const roles = Object.entries(times ?? {}).map(([id, last_login_time]) => [
    id,
    { last_login_time, server_id: id },
  ]);
  // Some services write null for no roles.
  const role_data = times ? (Object.fromEntries(roles) as Record<string, ServerRole>) : null;
  login.SetLoginData({ ret: 0, user: { account: 'a', account_type: 0, uid: 'a' }, role_data });
  return login.ResultData.currentId;
}

// Each case has the servers 1 to 5. In the second one both times are 10: server 2 comes first by
// id, and server 4 is not later, so 2 stays.
test.each<
  [what: string, last: number | undefined, times: Record<number, number> | undefined, chosen: number]
>([
  ['the server played on last', 3, { 1: 10, 2: 30, 4: 20 }, 2],
  ['of two equal times the lower server', 3, { 4: 10, 2: 10 }, 2],
  ['no server that is not listed', 3, { 99: 50, 4: 10 }, 4],
  ['the announced server without a role', 3, undefined, 3],
  ['the first when that is not listed', 99, {}, 1],
])('preselects %s', (_what, last, times, chosen) => {
  useServers(5, last);
  expect(verify(times)).toBe(chosen);
});

test('another account brings its own roles', () => {
  useServers(5);
  verify({ 2: 10 });
  verify();
  expect([login.GetServerRoleInfoById(2), login.GetLastServerList()]).toEqual([undefined, []]);
});

test('works without servers', () => {
  useServers(0, 1);
  expect([verify(), login.GetServerItemInfoById(1), login.GetServerGroupCount()]).toEqual([0, undefined, 1]);
});

test.each([
  [23, ['21-30', '11-20', '1-10'], [23, 22, 21]],
  [20, ['11-20', '1-10'], [20, 19, 18, 17, 16, 15, 14, 13, 12, 11]],
  [7, ['1-10'], [7, 6, 5, 4, 3, 2, 1]],
])('%d servers stand in the groups %j', (count, labels, newest) => {
  useServers(count);
  // Group 0 holds the servers with a role and is left out; 23 servers count 4 groups, which leaves
  // 1 to 3.
  const groups = Array.from({ length: login.GetServerGroupCount() - 1 }, (_, index) => index + 1);
  expect(groups.map((group) => groupRange(count, group))).toEqual(labels);
  expect(login.GetShowServerShowListByGroup(1).map(({ id }) => id)).toEqual(newest);
  expect(groups.flatMap((group) => login.GetShowServerShowListByGroup(group))).toHaveLength(count);
});

// For "ab" that is 97 * 256 + 98 * 65536 = 6447360, with the missing third character adding 0.
test.each([
  ['dev', 1986356224],
  ['ab', 6447360],
])('packs the channel %s', (spid, packed) => {
  PackageData.Inst().setSpid(spid);
  expect(login.palt_spid).toBe(packed);
});
