import { beforeEach, expect, test, vi } from 'vitest';
import { clock } from '#platform/clock';
import { PB_CSHeartbeatReq, PB_CSTimeReq, PB_SCChatRet, PB_SCTimeAck } from '#proto';
import { FakeNetwork } from '#tests/fixtures/fakeNetwork';
import { frames } from '#tests/fixtures/frames';
import { CommonEvent } from '../CommonEvent';
import { DataBase } from '../DataBase';
import { EventCtrl } from '../EventCtrl';
import { BaseProtocolHelper } from './BaseProtocolHelper';
import { MsgIdManger } from './MsgIdManger';
import { NetManager } from './NetManager';

class ServerData extends DataBase {
  override onSwitch(): void {
    log.push('reset');
  }
}

const net = NetManager.Inst();
let network: FakeNetwork;
let log: string[];

MsgIdManger.Inst().Init();
ServerData.Inst();
EventCtrl.Inst().on(CommonEvent.NET_RECONS, () => void log.push('retry'));
EventCtrl.Inst().on(CommonEvent.NET_SWITCH, () => void log.push('switched'));

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(console, 'error').mockReturnValue();
  clock.reset();
  network = new FakeNetwork();
  log = [];
  net.Init();
});

const answer = BaseProtocolHelper.handlePackageData(PB_SCTimeAck.create())!;

function connect(host = 'game', attempts?: number): void {
  net.ConnectServer(host, 1, (isConnected) => void log.push(`connected ${isConnected}`), attempts);
}

/** What happened since the last look. */
function seen(): string {
  return log.splice(0).join(', ');
}

function sentIds(): number[] {
  return network.socket.sent.map((frame) => BaseProtocolHelper.getPackageId(frame));
}

test.each([
  ['game', 'ws://game:1'],
  ['wss://game', 'wss://game:1'],
])('opens the address of %s', (host, url) => {
  connect(host);
  expect(network.socket.url).toBe(url);
});

/** Some hosts tell of an open that fails by the close alone. */
test.each(['fail', 'drop'] as const)('gives up after some attempts, two seconds apart: %s', (end) => {
  connect('game', 3);
  for (let attempt = 1; attempt <= 3; attempt++) {
    network.socket[end]();
    expect(seen()).toBe('retry');
    clock.advance(1999);
    expect(network.sockets).toHaveLength(attempt);
    clock.advance(1);
    expect(network.sockets).toHaveLength(attempt + 1);
  }
  network.socket[end]();
  clock.advance(60_000);
  expect(seen()).toBe('connected false');
  expect(network.sockets).toHaveLength(4);
});

test('an address that does not answer fails after a while, like one that refuses', () => {
  connect('game', 1);
  clock.advance(12_000);
  expect(network.sockets.map(({ isClosed }) => isClosed)).toEqual([true, false]);
  clock.advance(60_000);
  expect(seen()).toBe('retry, connected false');
});

test('a dropped connection comes back with its data, its heartbeat and all its attempts', () => {
  connect('game', 2);
  network.socket.open();
  clock.advance(15_000);
  for (let drop = 0; drop < 3; drop++) {
    network.socket.events.onMessage(answer);
    network.socket.drop();
    clock.advance(2000);
    network.socket.open();
  }
  expect(seen()).toBe(['connected true', ...Array(3).fill('retry, connected true')].join(', '));
  clock.advance(35_000);
  expect(sentIds()).toEqual([1053, 1053, 1053]);
});

test('a server that closes each line at once is given up', () => {
  connect('game', 2);
  for (let line = 1; line <= 3; line++) {
    network.socket.open();
    network.socket.drop();
    clock.advance(2000);
  }
  expect(seen()).toBe('connected true, retry, connected true, retry, connected true, connected false');
});

test('a line that has died without a word is opened anew', () => {
  connect();
  network.socket.open();
  for (let second = 0; second < 60; second++) {
    frames(1, 1);
    if (second < 35) network.socket.events.onMessage(answer);
  }
  expect(seen()).toBe('connected true, retry');
  expect(network.sockets.map(({ isClosed }) => isClosed)).toEqual([true, false]);
});

test('who is logged in elsewhere does not come back, however the socket ends', () => {
  connect();
  network.socket.open();
  net.NetNodeStateClosed();
  network.socket.fail();
  clock.advance(60_000);
  expect([seen(), network.sockets.length]).toEqual(['connected true', 1]);
  connect();
  expect(network.sockets).toHaveLength(2);
});

test('an address that is refused at once counts as a failure after the call', () => {
  connect('refused:', 0);
  expect(seen()).toBe('');
  clock.advance(0);
  expect(seen()).toBe('connected false');
  connect();
  network.socket.open();
  expect(seen()).toBe('connected true');
});

test('refuses a second connect while the first stands, but reports to the newest caller', () => {
  connect();
  net.ConnectServer('other', 1, () => void log.push('newest'));
  network.socket.open();
  expect(network.sockets).toHaveLength(1);
  expect(seen()).toBe('newest');
});

test('a logout closes for good, also while an attempt waits or opens', () => {
  connect();
  network.socket.open();
  net.LoginOutServer();
  network.socket.drop();
  clock.advance(60_000);
  expect(seen()).toBe('connected true, reset');
  expect(network.sockets).toHaveLength(1);
  expect(sentIds()).toEqual([]);

  for (const wait of [1000, 2000]) {
    connect();
    network.socket.fail();
    clock.advance(wait);
    const count = network.sockets.length;
    net.LoginOutServer();
    network.socket.open();
    clock.advance(60_000);
    expect(seen()).toBe('retry, reset');
    expect(network.sockets).toHaveLength(count);
  }
});

test('a switch resets all data once, at the new server, before the login', () => {
  connect('old');
  network.socket.open();
  network.socket.drop();
  expect(seen()).toBe('connected true, retry');
  // The attempt to reach the old server still waits.
  net.NetNodeStateSwitch();
  connect('new');
  clock.advance(5000);
  expect(network.sockets.map((socket) => socket.url)).toEqual(['ws://old:1', 'ws://new:1']);
  network.socket.open();
  network.socket.drop();
  clock.advance(2000);
  network.socket.open();
  expect(seen()).toBe('reset, switched, connected true, retry, connected true');
});

test('a listener that fails keeps no connection from working', () => {
  const failing = () => {
    throw new Error('broken');
  };
  EventCtrl.Inst().on(CommonEvent.NET_SWITCH, failing);
  net.NetNodeStateSwitch();
  connect();
  network.socket.open();
  EventCtrl.Inst().off(CommonEvent.NET_SWITCH, failing);
  net.SendProtoBuf(PB_CSTimeReq.create());
  expect(sentIds()).toEqual([9050]);
});

test('carries each message to the first receiver of its id', () => {
  const target = {
    received: 0,
    take(message: PB_SCTimeAck) {
      this.received = message.serverTime;
    },
  };
  const second = vi.fn();
  net.RegisterSTCFunc(9000, PB_SCTimeAck, target.take, target);
  net.RegisterSTCFunc(9000, PB_SCTimeAck, second, target);
  net.RegisterSTCFunc(1471, PB_SCChatRet, second, target);
  connect();
  network.socket.open();
  const { onMessage } = network.socket.events;
  const answer = BaseProtocolHelper.handlePackageData(PB_SCTimeAck.create({ serverTime: 7 }))!;

  onMessage(answer.subarray(0, -1));
  onMessage(Uint8Array.of(6, 0, 0, 0, 0xbf, 5, 0, 0, 0x1a, 9));
  expect(target.received).toBe(0);
  onMessage(answer);
  expect(target.received).toBe(7);
  net.RemoveSTCFunc(9000);
  onMessage(BaseProtocolHelper.handlePackageData(PB_SCTimeAck.create({ serverTime: 8 }))!);
  expect(target.received).toBe(7);
  expect(second).not.toHaveBeenCalled();
});

test('loses what is sent without a connection', () => {
  net.SendProtoBuf(PB_CSTimeReq.create());
  expect(console.error).toHaveBeenCalledWith('NetNode request error! current state is 0');
  connect();
  net.SendProtoBuf(PB_CSTimeReq.create());
  network.socket.open();
  expect(sentIds()).toEqual([]);
});

test('packs a message behind its length and id', () => {
  const frame = (reserve: number) => [
    ...BaseProtocolHelper.handlePackageData(PB_CSHeartbeatReq.create({ reserve }))!,
  ];
  expect(frame(0)).toEqual([4, 0, 0, 0, 0x1d, 4, 0, 0]);
  expect(frame(5)).toEqual([6, 0, 0, 0, 0x1d, 4, 0, 0, 8, 5]);
});

test.each([
  [[4, 0, 0, 0, 0x28, 0x23, 0, 0], true],
  [[3, 0, 0, 0, 0x28, 0x23, 0, 0], false],
  [[5, 0, 0, 0, 0x28, 0x23, 0, 0], false],
  [[3, 0, 0, 0, 0x28, 0x23, 0], false],
  [[0, 0, 0, 0], false],
])('checks the frame %j', (bytes, isWhole) => {
  expect(BaseProtocolHelper.checkPackage(Uint8Array.from(bytes))).toBe(isWhole);
});
