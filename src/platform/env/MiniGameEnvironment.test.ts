import { afterEach, expect, test, vi } from 'vitest';
import { publishGlobal } from './globals';
import { MiniGameEnvironment } from './MiniGameEnvironment';

afterEach(() => publishGlobal('wx', undefined));

test('the mini-game host is found by its global; it is sent bare buffers and tells absent texts apart', () => {
  const sent: ArrayBuffer[] = [];
  const listen = vi.fn();
  const stored = new Map([['empty', '']]);
  publishGlobal('wx', {
    getSystemInfoSync: () => ({ platform: 'ios', system: 'iOS 17' }),
    getFileSystemManager: () => ({ readFileSync: () => '{"files":{},"standIns":{}}' }),
    getStorageInfoSync: () => ({ keys: [...stored.keys()] }),
    getStorageSync: (key: string) => stored.get(key) ?? '',
    connectSocket: () => ({
      onOpen: listen,
      onMessage: listen,
      onError: listen,
      onClose: listen,
      send: ({ data }: { data: ArrayBuffer }) => sent.push(data),
    }),
  });
  const environment = MiniGameEnvironment.find()!;
  expect(environment.kind).toBe('wechat');
  expect([environment.storage.get('empty'), environment.storage.get('absent')]).toEqual(['', null]);
  const socket = environment.openSocket('wss://game', {} as never);
  socket.send(new Uint8Array([1, 2, 3, 4]).subarray(1, 3));
  expect([...new Uint8Array(sent[0]!)]).toEqual([2, 3]);
});

test('elsewhere there is none', () => {
  expect(MiniGameEnvironment.find()).toBeUndefined();
});
