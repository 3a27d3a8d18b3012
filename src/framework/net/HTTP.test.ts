import { beforeEach, expect, test, vi } from 'vitest';
import type { HttpResult } from '#platform/env/Environment';
import { FakeNetwork } from '#tests/fixtures/fakeNetwork';
import { Debugger } from '../Debugger';
import { HTTP } from './HTTP';

let network: FakeNetwork;
beforeEach(() => {
  network = new FakeNetwork();
});

test.each<[ask: 'GetString' | 'GetJson', result: HttpResult, told: unknown[]]>([
  ['GetString', { ok: true, status: 200, text: 'ok' }, [200, 'ok', 'ok']],
  ['GetString', { ok: false }, [-1, '', 'Network error']],
  ['GetJson', { ok: true, status: 404, text: '{"a":1}' }, [404, { a: 1 }, '{"a":1}']],
  ['GetJson', { ok: true, status: 200, text: 'ok' }, [200, null, 'ok']],
  ['GetJson', { ok: true, status: 200, text: '' }, [200, null, '']],
  ['GetJson', { ok: false }, [-1, null, 'Network error']],
])('%s reports %j', (ask, result, told) => {
  const callback = vi.fn();
  HTTP[ask]('http://host/?sid=1', callback);
  network.requests[0]?.answer(result);
  expect(callback.mock.calls).toEqual([told]);
});

test('logs no query, which may hold a token', () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  Debugger.isDebug = true;
  HTTP.GetJson('https://host/verify?token=secret');
  Debugger.isDebug = false;
  expect(log.mock.calls).toEqual([['https://host/verify']]);
  expect(network.requests[0]?.request.url).toMatch(/^https:\/\/host\/verify\?token=secret&v=\d/);
  log.mockRestore();
});

test('posts a text as it is and anything else as JSON', () => {
  HTTP.PostJson('http://host/', 'text');
  HTTP.PostJson('http://host/', { a: 1 });
  expect(network.requests.map(({ request }) => request.body)).toEqual(['text', '{"a":1}']);
});
