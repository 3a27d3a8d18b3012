import { expect, test } from 'vitest';
import errornum from '../../../assets/config/errornum.json';
import { Cfg } from '../tables/index';
import { errorText } from './errorText';

const FALLBACK = 'ErrorCode No Generate';

test('codes become texts, unknown ones and all before the table is there become themselves', () => {
  Cfg.ErrorInfo = null;
  expect(errorText(540)).toBe(`${FALLBACK} 540`);
  Cfg.ErrorInfo = errornum;
  expect(errorText(540)).toBe('钻石不足，请前往充值！');
  expect(errorText(100116)).toBe('系统维护中，请稍后再试 ');
  expect([100011, 0, -7].map(errorText)).toEqual([`${FALLBACK} 100011`, `${FALLBACK} 0`, `${FALLBACK} -7`]);
});
