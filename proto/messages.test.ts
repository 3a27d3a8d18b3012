/*
 * Checks the classes exported by #proto through their own methods, without comparing stored bytes.
 * The first test finds the classes by the prefix of their export names and looks at fresh
 * messages; the second sends filled ones through encode and decode. The tests share no state.
 */
import Long from 'long';
import { expect, test } from 'vitest';
import * as messages from '#proto';

test('every message class keeps its own name and starts with readable values', () => {
  const classes = Object.entries(messages).filter(([name]) => name.startsWith('PB_'));
  expect(classes).not.toEqual([]);
  for (const [name, type] of classes) {
    const message = type.create();
    expect(message.constructor.name).toBe(name);
    // Values still at their defaults take no bytes, so decoding has to supply them again.
    expect(type.encode(message).finish()).toHaveLength(0);
  }
  const mail = messages.PB_MailBriefData.create();
  expect([mail.mailIndex, mail.subject.length, mail.itemData]).toEqual([0, 0, []]);
});

test('64-bit, negative, nested and repeated values survive the wire', () => {
  // This is 2^64 - 1, which a JavaScript number can't hold exactly; hence Long and equals.
  const flags = Long.fromString('18446744073709551615', true);
  const name = new TextEncoder().encode('剑🗡');
  // 4294967295 is 2^32 - 1; read as signed it would return as -1.
  const player = messages.PB_RoleInfo.create({ roleId: 4294967295, name, cap: Long.fromNumber(-5) });
  const sent = [
    messages.PB_SCRaLeiChongInfo.encode(messages.PB_SCRaLeiChongInfo.create({ fetchFlag: flags })),
    messages.PB_SCArenaInfo.encode(
      messages.PB_SCArenaInfo.create({ roleinfo: [player], targetRank: [3, 0] }),
    ),
    messages.PB_SCLoginToAccount.encode(messages.PB_SCLoginToAccount.create({ result: -2 })),
  ].map((writer) => writer.finish());

  expect(messages.PB_SCRaLeiChongInfo.decode(sent[0]).fetchFlag.equals(flags)).toBe(true);
  const arena = messages.PB_SCArenaInfo.decode(sent[1]);
  expect(arena.targetRank).toEqual([3, 0]);
  expect(arena.roleinfo[0].roleId).toBe(4294967295);
  expect([...arena.roleinfo[0].name]).toEqual([...name]);
  expect(arena.roleinfo[0].cap.toNumber()).toBe(-5);
  expect(messages.PB_SCLoginToAccount.decode(sent[2]).result).toBe(-2);
});
