/** Texts to their UTF-8 bytes, as the standard class of the name does it. */
export class PlainTextEncoder {
  encode(text = ''): Uint8Array {
    const escaped = encodeURIComponent(text.replace(/\p{Surrogate}/gu, '\ufffd'));
    return Uint8Array.from(escaped.match(/%..|./g) ?? [], (part) =>
      part.length === 1 ? part.charCodeAt(0) : Number.parseInt(part.slice(1), 16),
    );
  }
}

/** The way back. Bytes that are no UTF-8 read as some other text. */
export class PlainTextDecoder {
  decode(bytes: Uint8Array = new Uint8Array()): string {
    let text = '';
    for (let at = 0; at < bytes.length; ) {
      const first = bytes[at]!;
      const length = first < 0x80 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
      const rest = bytes.subarray(at + 1, at + length);
      const code = rest.reduce((sum, byte) => (sum << 6) | (byte & 0x3f), first & (0xff >> length));
      text += code > 0x10ffff ? '\ufffd' : String.fromCodePoint(code);
      at += length;
    }
    return text;
  }
}
