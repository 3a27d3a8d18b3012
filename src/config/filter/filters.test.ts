import { beforeEach, expect, test, vi } from 'vitest';
import { hooks } from '#framework/hooks';
import { Cfg } from '../tables/index';
import { BannedWordFilter } from './BannedWordFilter';
import { ChatFilter } from './ChatFilter';

beforeEach(() => {
  BannedWordFilter.ins.clear();
});

test.each([
  [['ab'], 'xaby', 'x**y'],
  [['ab'], 'aab', 'a**'],
  [['ab'], 'abab', '****'],
  [['ab'], 'AB', undefined],
  [['ab', 'abc'], 'abc', '**c'],
  [['abc', 'bd'], 'abd', undefined],
  [['abc', 'bd'], 'abdbd', 'a**bd'],
  [['', 'x'], 'axa', 'a*a'],
  [['🗡'], 'a🗡', 'a**'],
  [[], 'ab', undefined],
])('of the banned words %j, %j becomes %j', (words, text, masked) => {
  Cfg.CfgSensitivewordsData = { Config_SensitiveWords_list: words };
  const result = BannedWordFilter.ins.filterWord(text);
  expect(result).toEqual({ has: masked !== undefined, filteredWord: masked ?? text });
});

test('the word tree waits for its table, and a find is told to the player', () => {
  const shown = vi.spyOn(hooks, 'showText').mockImplementation(() => {});
  Cfg.CfgSensitivewordsData = null;
  expect(BannedWordFilter.ins.wordHint('坏话').has).toBe(false);
  Cfg.CfgSensitivewordsData = { Config_SensitiveWords_list: ['坏话'] };
  expect(BannedWordFilter.ins.filterWord('说坏话', '$&').filteredWord).toBe('说$&$&');
  BannedWordFilter.ins.wordHint('坏话');
  BannedWordFilter.ins.wordHint('坏话', '请改名');
  expect(shown.mock.calls).toEqual([['不能含有敏感词'], ['请改名']]);
});

test.each([
  [['ab'], 'a b', [[0, 2]]],
  [['ab'], ' a&\t\u3000b ', [[1, 5]]],
  [
    ['aa'],
    'aaaaa',
    [
      [0, 1],
      [2, 3],
    ],
  ],
  [
    ['ab', 'bc'],
    'abc',
    [
      [0, 1],
      [1, 2],
    ],
  ],
  [['ab'], 'AB', []],
  [['a b', '&', ''], 'a b&', []],
  [['ab'], ' & ', []],
])('of the words %j, %j holds %j', (words, text, places) => {
  const matches = ChatFilter.Inst().GetMatchList(text, words);
  expect(matches.map(({ start, end }) => [start, end])).toEqual(places);
});

test('built-in words are found and masked with what spaces them out', () => {
  const filter = ChatFilter.Inst();
  expect(filter.ChatFilter('快来 外 挂 吧')).toBe('快来 *** 吧');
  expect([filter.IsIllegal('外&挂'), filter.IsIllegal('外面挂着')]).toEqual([true, false]);
});
