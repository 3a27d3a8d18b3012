import Long from 'long';
import { bytesOfText, textOfBytes } from './byteText';

/** A word of flags from the server; some have 64 bits. */
export type FlagWord = number | Long;

const SLOTS = 32;

function lowBits(word: FlagWord): number {
  return Long.isLong(word) ? word.low : word;
}

/** Flag words: bit 0, the lowest, stands for the first entry of a list. */
export const bit = {
  StringToUint8Array: bytesOfText,
  Uint8ArrayToString: textOfBytes,

  hasflag(word: FlagWord, position: number): boolean {
    if (Long.isLong(word)) return position < 64 && word.shiftRightUnsigned(position).isOdd();
    return position < SLOTS && ((word >>> position) & 1) === 1;
  },

  /** The 32 low bits in slots 1 to 32, the highest first: bit n is at slot 32 - n. Slot 0 is unused. */
  d2b(word: FlagWord): number[] {
    const low = lowBits(word);
    return Array.from({ length: SLOTS + 1 }, (_, slot) => (slot === 0 ? 0 : (low >>> (SLOTS - slot)) & 1));
  },

  b2d: (slots: readonly number[]): number =>
    slots.reduce((sum, value, slot) => (slot > 0 && value === 1 ? sum + 2 ** (SLOTS - slot) : sum), 0),

  /** The word with these bits set. */
  flag: (positions: readonly number[]): number => positions.reduce((sum, position) => sum + 2 ** position, 0),
};
