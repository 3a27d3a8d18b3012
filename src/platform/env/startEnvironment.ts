import { BrowserEnvironment } from './BrowserEnvironment';
import { useEnvironment } from './Environment';
import { NativeEnvironment } from './NativeEnvironment';
import { helpOlderBrowsers } from './olderBrowsers';

/** Finds out where the page runs; comes before anything else. */
export function startEnvironment(): void {
  helpOlderBrowsers();
  useEnvironment(NativeEnvironment.isPresent ? new NativeEnvironment() : new BrowserEnvironment());
}
