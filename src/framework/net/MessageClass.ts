import type { Reader, Writer } from 'protobufjs/minimal.js';

/** A generated message class, as far as the connection uses it. */
export interface MessageClass<T extends object = object> {
  readonly name: string;
  create(): T;
  encode(message: T, writer?: Writer): Writer;
  decode(bytes: Reader | Uint8Array): T;
}

export function classOfMessage(message: object): MessageClass {
  return message.constructor as unknown as MessageClass;
}
