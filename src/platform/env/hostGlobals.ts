import { publishGlobal, readGlobal } from './globals';
import { helpOlderBrowsers } from './olderBrowsers';
import { PlainTextDecoder, PlainTextEncoder } from './textCoding';

// What hosts of mini-games lack, and without which the client's libraries do not even load: comes before them.
const standard = {
  TextEncoder: PlainTextEncoder,
  TextDecoder: PlainTextDecoder,
  performance: { now: Date.now },
  navigator: { userAgent: '' },
};
helpOlderBrowsers();
for (const [name, value] of Object.entries(standard))
  if (readGlobal(name) === undefined) publishGlobal(name, value);
