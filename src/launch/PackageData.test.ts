import { beforeEach, expect, test } from 'vitest';
import { Debugger } from '#framework/Debugger';
import { useEnvironment } from '#platform/env/Environment';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { PackageData } from './PackageData';
import { readQueryData } from './QueryData';

const data = PackageData.Inst();
const addressOf = (given: object): string => {
  data.init(given);
  return data.query_url.replace(/&device=.*/, '');
};

beforeEach(() => {
  useEnvironment(new NodeEnvironment());
  const launchSettings = { queryHost: 'query.example', debugQueryHost: 'test.example' };
  Object.assign(globalThis, { launchSettings });
});

test.each([
  [{ spid: 'abc' }, 'https://query.example/abc/query.php?plat=abc&version=1.0.0&pkg=1.0.0'],
  [{ isDebug: 'true' }, 'http://test.example/dev/dev-query-r58.php?plat=dev&version=1.0.0&pkg=1.0.0'],
  [{ isDebug: 'yes' }, 'https://query.example/dev/query.php?plat=dev&version=1.0.0&pkg=1.0.0'],
  [{ isDebug: true, isOut: 'true' }, 'https://query.example/dev/query.php?plat=dev&version=1.0.0&pkg=1.0.0'],
  [
    { queryUrl: 'https://own/q', version: '2&x=#/' },
    'https://own/q?plat=dev&version=2%26x%3D%23%2F&pkg=1.0.0',
  ],
])('%j asks %s', (given, address) => {
  expect(addressOf(given)).toBe(address);
});

test('the host names the installation, the query service the channel', () => {
  data.init({ spid: 'abc', isDebug: 'true' });
  expect([data.getPackage_spid(), data.getSpid(), Debugger.isDebug]).toEqual(['abc', 'dev', true]);
  data.setQueryData(readQueryData({ server_info: { spid: 'xyz', server_list: [{}] } })!);
  expect([data.getSpid(), data.getPlatSpid()]).toEqual(['xyz', 'xyz']);
  data.init({});
  expect(Debugger.isDebug).toBe(false);
});

test.each([
  [{ showKf: 'false', hotUpdate: 'false' }, false],
  [{ showKf: 'true', hotUpdate: 'true' }, true],
])('switches as texts: %j', (given, isOn) => {
  data.init(given);
  expect([data.getShowKh(), data.getHotUpdate()]).toEqual([isOn, isOn]);
});

test.each([undefined, null, {}, { login_logo: 'own' }])(
  'the login screen has its pictures with %j',
  (Deploy) => {
    data.init({ Deploy });
    expect(data.getLogin_bg()).toBe('loader/login/login_bg');
    expect(data.getLogin_logo()).toBe(Deploy?.login_logo ?? 'loader/login/login_logo2');
  },
);

test('a device keeps its id, whatever the host calls it', () => {
  data.init({ device: 'host' });
  const id = data.getDevice();
  expect(id).toMatch(/^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/);
  data.init({});
  expect(data.getDevice()).toBe(id);
});

test('white-listed clients get the resources that are meant for them', () => {
  const query = readQueryData({
    server_info: { spid: 'dev', server_list: [{}] },
    param_list: { update_url: 'all' },
    version_info: { assets_info: { main: '1' }, assets_info_white: { main: '2' } },
    white_flag: 1,
  })!;
  data.setQueryData(query);
  expect([query.param_list.update_url, query.version_info.assets_info]).toEqual([undefined, { main: '2' }]);
});

test.each([null, 'down', { error: 1 }, { server_info: null }, { server_info: { server_list: [] } }])(
  '%j is no query data',
  (answer) => {
    expect(readQueryData(answer)).toBeUndefined();
  },
);
