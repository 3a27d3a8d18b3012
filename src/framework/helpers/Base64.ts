import { bytesOfText, textOfBytes } from './byteText';
import { utf8Bytes, utf8Text } from './utf8';

const ALPHABET = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/';

/** Base64 over the UTF-8 form of texts, on every host. */
export const Base64 = {
  encode(text?: string | null): string {
    const bytes = utf8Bytes(text ?? '');
    let result = '';
    for (let start = 0; start < bytes.length; start += 3) {
      const [first = 0, second = 0, third = 0] = bytes.subarray(start, start + 3);
      const word = (first << 16) | (second << 8) | third;
      const digits = [18, 12, 6, 0].map((shift) => ALPHABET[(word >> shift) & 63]).join('');
      result += digits.slice(0, bytes.length - start + 1).padEnd(4, '=');
    }
    return result;
  },

  /** Skips whatever is no Base64, such as line breaks. */
  decode(text: string): string {
    const digits = text.replace(/[^A-Za-z0-9+/=]/g, '');
    const bytes: number[] = [];
    for (let start = 0; start < digits.length; start += 4) {
      const group = digits.slice(start, start + 4).replace(/=.*/, '');
      const word = [...group.padEnd(4, 'A')].reduce((sum, digit) => sum * 64 + ALPHABET.indexOf(digit), 0);
      bytes.push(...[word >> 16, (word >> 8) & 255, word & 255].slice(0, Math.max(0, group.length - 1)));
    }
    return utf8Text(Uint8Array.from(bytes));
  },

  /** A text to its UTF-8 bytes, as a byte text. */
  utf8_encode: (text: string): string => textOfBytes(utf8Bytes(text)),
  utf8_decode: (byteText: string): string => utf8Text(bytesOfText(byteText)),
};
