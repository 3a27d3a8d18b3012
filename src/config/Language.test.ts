/*
 * Walks through all texts of Language and checks their placeholders, markup and blanks. Each test
 * compares the paths of the failing texts with an empty list, so a failure names the texts to
 * mend.
 */
import { describe, expect, it } from 'vitest';
import { Format } from '#framework/helpers/Format';
import { Language } from './Language';

type Found = { path: string; text: string; inList: boolean };

/**
 * Only direct items of an array count as in a list; an object inside one sets the mark back for
 * its own texts.
 */
function textsOf(value: unknown, path: string, inList = false): Found[] {
  if (typeof value === 'string') return [{ path, text: value, inList }];
  if (typeof value !== 'object' || value === null) return [];
  const isList = Array.isArray(value);
  return Object.entries(value).flatMap(([key, item]) => textsOf(item, `${path}.${key}`, isList));
}

function hasBalancedTags(text: string): boolean {
  const open: string[] = [];
  for (const [, close, name] of text.matchAll(/[<[](\/?)(color|outline|size|url)\b[^>\]]*[>\]]/g)) {
    // A closing tag must match the one opened last. With none open, pop gives undefined, so a
    // stray closing tag fails too.
    if (!close) open.push(name!);
    else if (open.pop() !== name) return false;
  }
  return open.length === 0;
}

describe('Language', () => {
  const all = textsOf(Language, 'Language');
  const failing = (isSound: (found: Found) => boolean) =>
    all.filter((found) => !isSound(found)).map(({ path }) => path);

  it('holds only placeholders that the formatter fills, numbered without a gap', () => {
    const isFilled = ({ text }: Found) => {
      const indexes = [...text.matchAll(/\{(\d+)/g)].map(([, index]) => Number(index));
      // Counts different indexes: "{0} {2}" gets two arguments, which leaves none for {2}.
      const count = new Set(indexes).size;
      return !/\{\d/.test(Format(text, ...Array.from({ length: count }, () => 1)));
    };
    expect(failing(isFilled)).toEqual([]);
  });

  it('closes every tag of its markup in order', () => {
    expect(failing(({ text }) => hasBalancedTags(text))).toEqual([]);
  });

  it('leaves texts blank only in lists, for codes that have none', () => {
    expect(failing(({ text, inList }) => inList || text.trim() !== '')).toEqual([]);
  });
});
