let encoder: TextEncoder | undefined;
let decoder: TextDecoder | undefined;

/** Some hosts get their coders only during start-up, so they are looked for at first use. */
export function utf8Bytes(text: string): Uint8Array {
  encoder ??= new TextEncoder();
  return encoder.encode(text);
}

/** Bytes that are no UTF-8 read as replacement characters. */
export function utf8Text(bytes: Uint8Array): string {
  decoder ??= new TextDecoder();
  return decoder.decode(bytes);
}
