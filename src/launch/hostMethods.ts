import { environment } from '#platform/env/Environment';
import { launchSettings } from './LaunchSettings';

const text = '(Ljava/lang/String;)V';
const none = '()V';

/** The host's methods with their signatures on Android; elsewhere they are selectors of one class. */
const signatures = {
  /** Whether the host takes the channel calls. */
  Init: '()Z',
  Login: none,
  Mai: text,
  SetUserInfo: text,
  Behaveious: text,
  CopyText: text,
  LogOut: none,
  OnMessage: text,
  GetPkgData: '()Ljava/lang/String;',
  LoadComplete: none,
} as const;

const isApple = () => /^ios|^mac/i.test(environment().system.name);

/** Calls a method of the native host program. Without one nothing happens; one that fails ends nothing else. */
export function callHost(method: keyof typeof signatures, ...args: string[]): string | boolean | undefined {
  const host = environment();
  const selector = method[0]!.toLowerCase() + method.slice(1) + (args.length > 0 ? ':' : '');
  try {
    return isApple()
      ? host.callHost?.('NativeOcAgent', selector, '', ...args)
      : host.callHost?.(launchSettings().hostActivity, method, signatures[method], ...args);
  } catch (error) {
    console.error(`The host's ${method} failed:`, error);
    return undefined;
  }
}
