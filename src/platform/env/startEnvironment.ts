import { BrowserEnvironment } from './BrowserEnvironment';
import { useEnvironment } from './Environment';
import { MiniGameEnvironment } from './MiniGameEnvironment';
import { NativeEnvironment } from './NativeEnvironment';
import { helpOlderBrowsers } from './olderBrowsers';
import { provideTextCoding } from './textCoding';

/** Finds out where the program runs and gets the environment ready; comes before anything else. */
export async function startEnvironment(): Promise<void> {
  helpOlderBrowsers();
  provideTextCoding();
  const page = NativeEnvironment.isPresent ? NativeEnvironment : BrowserEnvironment;
  useEnvironment(MiniGameEnvironment.find() ?? (await page.start()));
}
