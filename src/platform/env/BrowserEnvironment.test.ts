/*
 * Checks which name and version are read from a user agent; the two equal Macintosh texts show
 * that touch alone decides between iOS and Mac OS X.
 */
import { expect, test } from 'vitest';
import { describeSystem } from './BrowserEnvironment';

test.each([
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8) Chrome/120.0', true, 'Android', '14'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_2 like Mac OS X)', true, 'iOS', '17.2'],
  ['Mozilla/5.0 (iPad; CPU OS 12_5 like Mac OS X)', true, 'iOS', '12.5'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', true, 'iOS', '10.15.7'],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)', false, 'Mac OS X', '10.15.7'],
  ['Mozilla/5.0 (X11; Linux x86_64)', false, 'Linux', ''],
])('%s, touch: %s, is %s %s', (userAgent, hasTouch, name, version) => {
  // The result also carries the user agent itself, which `toMatchObject` lets pass.
  expect(describeSystem(userAgent, hasTouch)).toMatchObject({ name, version });
});
