import protobuf from 'protobufjs/minimal.js';
import { PB_CSHeartbeatReq } from '#proto';
import { classOfMessage, type MessageClass } from './MessageClass';
import { MsgId } from './MsgId';

const { Reader, Writer } = protobuf;

/** Bytes of the length, which counts what follows it, and of the message id; both little-endian. */
const WORD = 4;
const HEAD = 2 * WORD;

/** Packs a message into a frame: length, message id, body. One socket message carries one whole frame. */
export const BaseProtocolHelper = {
  getHeadlen(frame: Uint8Array): number {
    return readWord(frame, 0);
  },

  getHearbeat(): PB_CSHeartbeatReq {
    return PB_CSHeartbeatReq.create({ reserve: 0 });
  },

  checkPackage(bytes: Uint8Array): boolean {
    return bytes.length >= HEAD && readWord(bytes, 0) === bytes.length - WORD;
  },

  getPackageId(frame: Uint8Array): number {
    return readWord(frame, WORD);
  },

  getPackageData<T extends object>(frame: Uint8Array, type: MessageClass<T>): T {
    const reader = Reader.create(frame);
    reader.pos = HEAD;
    return type.decode(reader);
  },

  /** Nothing for a message whose class has no id. */
  handlePackageData(message: object): Uint8Array | undefined {
    const type = classOfMessage(message);
    const id = MsgId.GetMsgId(type);
    if (id === 0) {
      console.error(`未注册协议: ${type.name}`);
      return undefined;
    }
    // The length is known last, so it is written over its place.
    const frame = type.encode(message, Writer.create().fixed32(0).fixed32(id)).finish();
    writeWord(frame, 0, frame.length - WORD);
    return frame;
  },
};

function readWord(bytes: Uint8Array, at: number): number {
  return (bytes[at]! | (bytes[at + 1]! << 8) | (bytes[at + 2]! << 16) | (bytes[at + 3]! << 24)) >>> 0;
}

function writeWord(bytes: Uint8Array, at: number, value: number): void {
  bytes[at] = value;
  bytes[at + 1] = value >>> 8;
  bytes[at + 2] = value >>> 16;
  bytes[at + 3] = value >>> 24;
}
