import { md5 } from '@noble/hashes/legacy.js';
import { utf8Bytes } from './utf8';

/** Signs a few requests; it protects nothing by itself. */
export const MD5 = {
  /** The digest of the text's UTF-8 bytes as 32 lower-case digits. */
  encode: (text: string): string =>
    Array.from(md5(utf8Bytes(text)), (byte) => byte.toString(16).padStart(2, '0')).join(''),
};
