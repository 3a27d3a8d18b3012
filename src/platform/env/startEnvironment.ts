import { BrowserEnvironment } from './BrowserEnvironment';
import { useEnvironment } from './Environment';
import { MiniGameEnvironment } from './MiniGameEnvironment';
import { NativeEnvironment } from './NativeEnvironment';
import { helpOlderBrowsers } from './olderBrowsers';
import { provideTextCoding } from './textCoding';

/** Finds out where the program runs; comes before anything else. */
export function startEnvironment(): void {
  helpOlderBrowsers();
  provideTextCoding();
  const page = NativeEnvironment.isPresent ? NativeEnvironment : BrowserEnvironment;
  useEnvironment(MiniGameEnvironment.find() ?? new page());
}
