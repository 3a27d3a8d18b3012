/*
 * Starts the mini-game environment through a fixture that is handed the host's methods a test
 * cares about, then checks what reaches the host and what comes back.
 */
import { expect, test, vi } from 'vitest';
import { startInHost } from '#tests/fixtures/miniGameHost';
import type { MiniGameHost } from './MiniGameHost';

test('a mini-game host is sent bare buffers, and tells absent texts apart', async () => {
  const sent: ArrayBuffer[] = [];
  const listen = vi.fn();
  const stored = new Map([['empty', '']]);
  const environment = await startInHost({
    getStorageInfoSync: () => ({ keys: [...stored.keys()] }),
    // An absent key reads as the empty text here, so only the list of keys can tell it from a
    // stored empty one.
    getStorageSync: (key: string) => stored.get(key) ?? '',
    connectSocket: () => ({
      onOpen: listen,
      onMessage: listen,
      onError: listen,
      onClose: listen,
      send: ({ data }: { data: ArrayBuffer }) => sent.push(data),
    }),
  });
  expect([environment.storage.get('empty'), environment.storage.get('absent')]).toEqual(['', null]);
  const socket = environment.openSocket('wss://game', {} as never);
  // The view shows two bytes of a buffer of four; passing on its `buffer` uncopied would send all
  // four.
  socket.send(new Uint8Array([1, 2, 3, 4]).subarray(1, 3));
  expect([...new Uint8Array(sent[0]!)]).toEqual([2, 3]);
});

test.each([
  ['wx', 'wechat'],
  ['tt', 'bytedance'],
  ['swan', 'baidu'],
])('the player of %s tries again when the resources do not arrive', async (name, kind) => {
  // Two attempts fail, then `pop` finds nothing and the third succeeds, which makes two questions
  // to the player.
  const failures = ['first', 'second'];
  const showModal = vi.fn<MiniGameHost['showModal']>(({ success }) => success());
  const environment = await startInHost(
    {
      showModal,
      loadSubpackage({ success, fail }: Parameters<MiniGameHost['loadSubpackage']>[0]) {
        setTimeout(failures.pop() === undefined ? success : fail, 0);
        return { onProgressUpdate() {} };
      },
    },
    name,
  );
  expect(environment.kind).toBe(kind);
  expect(showModal).toHaveBeenCalledTimes(2);
});
