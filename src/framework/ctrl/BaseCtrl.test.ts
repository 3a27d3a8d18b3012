/*
 * Takes two controllers through start, an incoming message and outgoing requests over a fake
 * socket. `FirstCtrl` declares a message and a window and then fails in its set-up; `SecondCtrl`
 * shows that the start goes on regardless. Both write into `log`, whose order the test compares.
 */
import { expect, test, vi } from 'vitest';
import { PB_CSMailReq, PB_SCTimeAck } from '#proto';
import { FakeNetwork } from '#tests/fixtures/fakeNetwork';
import { ModManger } from '../mod/ModManger';
import { BaseProtocolHelper } from '../net/BaseProtocolHelper';
import { MsgIdManger } from '../net/MsgIdManger';
import { NetManager } from '../net/NetManager';
import { BaseCtrl, receive } from './BaseCtrl';
import { CtrlManager } from './CtrlManager';

class Window {}
const log: string[] = [];

class FirstCtrl extends BaseCtrl {
  protected override MsgCfg() {
    // Passed unbound; the controller is registered along with it, which makes `this` work in
    // `onTime`.
    return [receive(PB_SCTimeAck, this.onTime)];
  }
  protected override ModCfg() {
    return [{ modKey: 5006, vClass: Window }];
  }
  protected override initCtrl(): void {
    // Already true, since `OnInit` declares the windows before it calls `initCtrl`.
    log.push(`first, window ${ModManger.Inst().IsView(5006)}`);
    throw new Error('broken');
  }
  private onTime(message: PB_SCTimeAck): void {
    log.push(`time ${message.serverTime} for ${this.constructor.name}`);
  }
}

class SecondCtrl extends BaseCtrl {
  protected override initCtrl(): void {
    log.push('second');
  }
  SendMail(type: number, index?: number): void {
    const message = this.GetProtocol(PB_CSMailReq);
    message.type = type;
    if (index !== undefined) message.p_1 = index;
    this.SendToServer(message);
  }
}

test('controllers start in order, take their messages and reuse their requests', () => {
  const report = vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'log').mockReturnValue();
  const network = new FakeNetwork();
  NetManager.Inst().Init();
  MsgIdManger.Inst().Init();
  CtrlManager.Inst().Init([FirstCtrl, SecondCtrl]);
  // `splice(0)` also empties the log, so the next check sees only what the message adds.
  expect(log.splice(0)).toEqual(['first, window true', 'second']);
  expect(report).toHaveBeenCalledOnce();

  NetManager.Inst().ConnectServer('game', 1);
  network.socket.open();
  network.socket.events.onMessage(
    BaseProtocolHelper.handlePackageData(PB_SCTimeAck.create({ serverTime: 5 }))!,
  );
  // The message was registered before `initCtrl` threw, so it still arrives.
  expect(log).toEqual(['time 5 for FirstCtrl']);

  SecondCtrl.Inst().SendMail(1, 7);
  SecondCtrl.Inst().SendMail(2);
  const sent = network.socket.sent.map((frame) => BaseProtocolHelper.getPackageData(frame, PB_CSMailReq));
  // The second mail gave no index and carries the 7 left in the reused message.
  expect(sent).toMatchObject([
    { type: 1, p_1: 7 },
    { type: 2, p_1: 7 },
  ]);
  expect(FirstCtrl.Inst().GetProtocol(PB_CSMailReq)).not.toBe(SecondCtrl.Inst().GetProtocol(PB_CSMailReq));
});
