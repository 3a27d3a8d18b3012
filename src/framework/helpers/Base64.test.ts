/*
 * Compares the encodings with what Node's `Buffer` yields and the digests with fixed values.
 */
import { expect, test } from 'vitest';
import { Base64 } from './Base64';
import { MD5 } from './MD5';

test.each(['', 'a', 'ab', 'abc', 'abcd', '剑与远方', 'é🗡x'])('%j survives both encodings', (text) => {
  expect(Base64.encode(text)).toBe(Buffer.from(text).toString('base64'));
  expect(Base64.decode(Base64.encode(text))).toBe(text);
  // Latin-1 also maps each byte to the character with that code, which is what a byte text is.
  expect(Base64.utf8_encode(text)).toBe(Buffer.from(text).toString('latin1'));
  expect(Base64.utf8_decode(Base64.utf8_encode(text))).toBe(text);
});

test('decoding skips line breaks and blanks', () => {
  // The 16 digits left give 12 bytes, three for each character.
  expect(Base64.decode('5YmR\n 5LiO 6L+c\r\n5pa5')).toBe('剑与远方');
});

test('digests are over UTF-8, in lower case', () => {
  expect(MD5.encode('')).toBe('d41d8cd98f00b204e9800998ecf8427e');
  expect(MD5.encode('礼包')).toBe('9bc7f8eaba93ad47294f7dd971a66182');
});
