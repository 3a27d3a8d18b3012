/*
 * Checks which answer to the terms a start begins with, how links in notices are rewritten, and
 * when new notices open by themselves. The first test runs the real UserProtocolData on a storage
 * of its own for each case. The last one replaces the http reply, the clock and the view manager's
 * calls, then drives AnnounceCtrl with server messages.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { LoginData } from '#game/login/LoginData';
import { FunOpen } from '#game/unlocks/FunOpen';
import { PackageData } from '#launch/PackageData';
import type { QueryData, SwitchList } from '#launch/QueryData';
import { clock } from '#platform/clock';
import type { EnvironmentKind } from '#platform/env/Environment';
import { useEnvironment } from '#platform/env/Environment';
import { PB_SCNoticeTimeRet } from '#proto';
import { joined } from '#tests/fixtures/joined';
import { MemoryStorage } from '#tests/fixtures/MemoryStorage';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { ViewManager } from '#ui/ViewManager';
import { AnnounceCtrl, FixRichTextForUrl } from './AnnounceCtrl';
import { UserProtocolData } from './UserProtocolData';

const query = (switch_list: SwitchList): QueryData => ({
  server_info: { spid: 'abc', server_list: [] },
  param_list: { switch_list, update_notice_query_url: 'http://notices' },
  version_info: {},
});

beforeEach(() => {
  // The spies sit on shared instances and would otherwise carry over into the next test.
  vi.restoreAllMocks();
});

/**
 * The answer stored before the start; undefined leaves the storage untouched.
 */
const before = { fresh: undefined, given: true, refused: false };

// A former refusal turns into agreement when nobody asks, while a former agreement outlasts mode 2
// and is withdrawn only by the hook mode.
test.each<[keyof typeof before, SwitchList, boolean, EnvironmentKind?]>([
  ['fresh', {}, true],
  ['refused', {}, true],
  ['fresh', { user_protocol_mode: 1 }, false],
  ['given', { user_protocol_mode: 2 }, true],
  ['given', { user_protocol_hook_mode: 1 }, false],
  ['fresh', { audit_version: 1 }, false],
  // Each platform has a review of its own.
  ['fresh', { audit_version: 1 }, true, 'wechat'],
  ['fresh', { wx_audit_version: 1 }, false, 'wechat'],
])(
  'a start after "%s" with %o: the terms count as agreed: %s',
  (former, switches, isAgreed, kind = 'test') => {
    // Has to come before the answer is stored, which would otherwise land in the storage of the
    // case before.
    useEnvironment(Object.assign(new NodeEnvironment(), { kind, storage: new MemoryStorage() }) as never);
    PackageData.Inst().setQueryData(query(switches));
    const answer = before[former];
    if (answer !== undefined) UserProtocolData.SetUserProtocolAgree(answer);
    UserProtocolData.InitUserProtocolAgreeStatus();
    expect(UserProtocolData.IsUserProtocolAgree()).toBe(isAgreed);
  },
);

test('links of notices get a scheme where they lack one', () => {
  // Only the url that opens a tag is touched: the "?url=b" inside the address, the link that has
  // https and the bare "url=d" stay as they are.
  const content = '{【}url=a.com/?url=b{】}A{【}/url{】} [url=https://c.com]C[/url] url=d';
  expect(FixRichTextForUrl(content)).toBe(
    '[url=http://a.com/?url=b]A[/url] [url=https://c.com]C[/url] url=d',
  );
});

test('notices that are new to the player open once by themselves', () => {
  // Notices count in whole seconds, the clock in milliseconds.
  const now = Math.floor(clock.now / 1000);
  const notice = (add_time: number, end_time: number) => ({
    beg_time: 0,
    end_time,
    add_time,
    title: '',
    content: '',
  });
  // Notice a ends at this very second and still counts; c ended a second ago and drops out,
  // although it was added last.
  const answer = { ret: 0, data: { a: notice(5, now), b: notice(7, now + 9), c: notice(9, now - 1) } };
  const http = vi.fn((_request, done) => done({ ok: true, status: 200, text: JSON.stringify(answer) }));
  useEnvironment(Object.assign(new NodeEnvironment(), { http }));
  LoginData.SetUrlParm(query({}));
  clock.setWall(now * 1000);
  const open = vi.spyOn(ViewManager.Inst(), 'OpenView').mockReturnValue(undefined);
  // Calls back at once, so that the test needn't wait for a package.
  vi.spyOn(ViewManager.Inst(), 'LoadCommonPack').mockImplementation((done) => done());
  const isOpen = vi.spyOn(FunOpen.Inst(), 'GetFunIsOpen').mockReturnValue({ is_open: false, content: '' });
  const { player } = joined([AnnounceCtrl], []);
  const tell = (noticeTime: number) => player.send(PB_SCNoticeTimeRet.create({ noticeTime }));
  tell(6);
  expect(http).not.toHaveBeenCalled();
  isOpen.mockReturnValue({ is_open: true, content: '' });
  // Notice b, added at 7, is new to a player who has seen all up to 6. The 0 after it would make
  // both new again, yet nothing opens a second time.
  tell(6);
  tell(0);
  expect(open).toHaveBeenCalledOnce();
  expect(
    AnnounceCtrl.Inst()
      .GetAnnounceInfo()
      .map(({ add_time }) => add_time),
  ).toEqual([7, 5]);
});
