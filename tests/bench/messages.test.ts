import Long from 'long';
import { test } from 'vitest';
import { BaseProtocolHelper } from '#framework/net/BaseProtocolHelper';
import { MsgIdManger } from '#framework/net/MsgIdManger';
import { PB_SCRoleAttrList } from '#proto';
import { figure } from './figure';
import { sideBySide } from './sideBySide';

/** One message takes less time than the clock can tell. */
const thousandTimes = (run: () => void) => ({
  run() {
    for (let turn = 0; turn < 1000; turn++) run();
  },
});

test('messages', () => {
  MsgIdManger.Inst().Init();
  const attrList = Array.from({ length: 20 }, (_, attrType) => ({ attrType, attrValue: 1234 * attrType }));
  const message = PB_SCRoleAttrList.create({ attrList, capability: Long.fromNumber(1_234_567) });
  const framed = thousandTimes(() => {
    const frame = BaseProtocolHelper.handlePackageData(message)!;
    if (BaseProtocolHelper.checkPackage(frame)) BaseProtocolHelper.getPackageData(frame, PB_SCRoleAttrList);
  });
  const bare = thousandTimes(() => {
    PB_SCRoleAttrList.decode(PB_SCRoleAttrList.encode(message).finish());
  });
  figure('Framing and unframing a message : bare protobufjs calls', sideBySide(framed, bare), 1.2);
});
