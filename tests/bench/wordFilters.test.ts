import { test } from 'vitest';
import { BannedWordFilter } from '#config/filter/BannedWordFilter';
import { Cfg } from '#config/tables/index';
import { figure } from './figure';
import { sideBySide } from './sideBySide';

const text = '今天晚上八点一起去打世界首领，还缺两个人，有没有人来？来的话在公会频道说一声。';

/** Different words of two to five characters. */
function makeWords(count: number): string[] {
  const words = new Set<string>();
  for (let seed = 1; words.size < count; seed++) {
    const codes = Array.from(
      { length: 2 + (seed % 4) },
      (_, place) => 0x4e00 + ((seed * 7919 ** place) % 3001),
    );
    words.add(String.fromCharCode(...codes));
  }
  return [...words];
}

test('word filters', () => {
  const words = makeWords(50_000);
  Cfg.CfgSensitivewordsData = { Config_SensitiveWords_list: words };
  const filter = BannedWordFilter.ins;
  const search = { run: () => void words.filter((word) => text.includes(word)) };
  const run = () => void BannedWordFilter.ins.filterWord(text);
  figure(
    'Making the tree of 50,000 words and filtering a text : plain search',
    sideBySide({ prepare: () => filter.clear(), run }, search),
    1,
  );
  figure('Filtering a text with the tree : plain search', sideBySide({ run }, search), 1);
});
