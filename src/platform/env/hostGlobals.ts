import { publishGlobal, readGlobal } from './globals';
import { helpOlderBrowsers } from './olderBrowsers';
import { PlainTextDecoder, PlainTextEncoder } from './textCoding';

/** The milliseconds that have passed by a clock that may be set back, which takes none of them away. */
function passedTime(): () => number {
  let passed = 0;
  let last = Date.now();
  return () => {
    const now = Date.now();
    passed += Math.max(0, now - last);
    last = now;
    return passed;
  };
}

// What hosts of mini-games lack, and without which the client's libraries do not even load: comes before them.
const standard = {
  TextEncoder: PlainTextEncoder,
  TextDecoder: PlainTextDecoder,
  performance: { now: passedTime() },
  navigator: { userAgent: '' },
};
helpOlderBrowsers();
for (const [name, value] of Object.entries(standard))
  if (readGlobal(name) === undefined) publishGlobal(name, value);
