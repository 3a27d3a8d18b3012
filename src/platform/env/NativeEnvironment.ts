import { BrowserEnvironment } from './BrowserEnvironment';
import { readGlobal } from './globals';

/** What a native host program puts into its web view, so that the client can call it. */
interface HostBridge {
  callStaticMethod(
    className: string,
    method: string,
    signature: string,
    ...args: string[]
  ): string | boolean | undefined;
}

const bridge = (): HostBridge | undefined => readGlobal('hostBridge');

/** The web view of a native host program. */
export class NativeEnvironment extends BrowserEnvironment {
  override readonly kind = 'native';

  static get isPresent(): boolean {
    return bridge() !== undefined;
  }

  callHost(
    className: string,
    method: string,
    signature: string,
    ...args: string[]
  ): string | boolean | undefined {
    return bridge()?.callStaticMethod(className, method, signature, ...args);
  }
}
