/*
 * Checks how ChatData stores and parses lines and how preview shortens them, using protocol
 * messages with texts as UTF-8 bytes. The ChatData instance is shared by all tests, and the first
 * one needs it to hold no lines at its start; the others call just ParseContent and preview.
 */
import { expect, test } from 'vitest';
import { utf8Bytes } from '#framework/helpers/utf8';
import { PB_RoleInfo, PB_SCChatList, PB_SCChatRet } from '#proto';
import { ChatData, ChatMessageType } from './ChatData';
import { preview } from './ChatSimpleItem';
import { ChatType } from './ChatType';

const data = ChatData.Inst();
const line = (text: string, name = '小明') =>
  PB_SCChatList.create({
    roleInfo: PB_RoleInfo.create({ roleId: 9, name: utf8Bytes(name) }),
    text: utf8Bytes(text),
  });
const tell = (type: ChatType, isNew: boolean, ...texts: string[]) =>
  data.SetSCChatRet(PB_SCChatRet.create({ type, isNew, chatList: texts.map((text) => line(text)) }));

test('new lines follow the others, a whole list replaces them, another server forgets them', () => {
  const { BenFu, KuaFu } = ChatType;
  const texts = (type: ChatType) => data.GetChatListByType(type).map(({ text }) => text);
  const newest = () => data.GetNewTwo().map(({ text }) => text);
  tell(KuaFu, true, 'a');
  tell(BenFu, false, 'old');
  tell(BenFu, false, '1', '2', '3');
  expect([texts(BenFu), newest()]).toEqual([['1', '2', '3'], ['a']]);
  // An empty whole list clears KuaFu. Until then its single line 'a' was all that GetNewTwo gave,
  // although BenFu held three; now BenFu's last two take its place.
  tell(KuaFu, false);
  expect(newest()).toEqual(['2', '3']);
  tell(BenFu, true, '4');
  expect(newest()).toEqual(['3', '4']);
  data.onSwitch();
  expect(newest()).toEqual([]);
});

test.each([
  ['救命{invite_help;0;3;12}啊', [0, 3, 12]],
  ['{invite_help;1}', [1, Number.NaN, Number.NaN]],
  ['{invite_help;x;;7}', [Number.NaN, Number.NaN, 7]],
  ['{invite_help;}', undefined],
  ['invite_help;0;3;12', undefined],
])('the line %s holds the invitation %s', (text, numbers) => {
  const { showType, helpInfo } = data.ParseContent(line(text));
  expect(showType === ChatMessageType.HELP).toBe(numbers !== undefined);
  expect(helpInfo && [helpInfo.help_type, helpInfo.param1, helpInfo.param2]).toEqual(numbers);
});

// The name and colon take 5 of the 18 widths. Six Chinese characters make 17 and fit, a seventh
// makes 19 and brings the dots; the emoji counts 4, two for each of its UTF-16 units.
test.each([
  ['一二三四五六七八', '小明:一二三四五六七...'],
  ['一二三四五六', '小明:一二三四五六'],
  ['abcdefghijklm', '小明:abcdefghijklm...'],
  ['一二三四五六😀好', '小明:一二三四五六😀...'],
])('the main screen shows of %s: %s', (text, shown) => {
  expect(preview(data.ParseContent(line(text)))).toBe(shown);
});
