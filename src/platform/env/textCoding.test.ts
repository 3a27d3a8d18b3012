/*
 * Holds both hand-written coders to the results of the platform's own classes.
 */
import { expect, test } from 'vitest';
import { PlainTextDecoder, PlainTextEncoder } from './textCoding';

// A literal % has to survive the encoder's percent escapes, and the lone surrogate encodes as
// U+FFFD.
test.each(['', 'abc%20 +', 'é', '勇者🗡', '\ud83d'])('codes %j like the standard classes', (text) => {
  const bytes = new TextEncoder().encode(text);
  expect(new PlainTextEncoder().encode(text)).toEqual(bytes);
  expect(new PlainTextDecoder().decode(bytes)).toBe(new TextDecoder().decode(bytes));
});
