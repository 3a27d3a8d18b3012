import { utf8Text } from '#framework/helpers/utf8';

const lineBreak = 10;

/** Many small texts in one file: a line with the length of each by its path, then the texts themselves. */
export class Pack {
  private readonly places = new Map<string, readonly [start: number, end: number]>();

  /** Throws when the bytes are not a whole pack. */
  constructor(private readonly bytes: Uint8Array) {
    let at = bytes.indexOf(lineBreak) + 1;
    const lengths = JSON.parse(this.text(0, at)) as Record<string, number>;
    for (const [path, length] of Object.entries(lengths)) {
      this.places.set(path, [at, at + length]);
      at += length;
    }
    if (at !== bytes.length) throw new Error('The pack is not whole');
  }

  read(path: string): string | undefined {
    const place = this.places.get(path);
    return place && this.text(...place);
  }

  private text(start: number, end: number): string {
    return utf8Text(this.bytes.subarray(start, end));
  }
}
