import { AskHandle } from '#framework/handles/AskHandle';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { type WaitHandle, WaitHandles } from './WaitHandles';

/** What windows and their pages share: subscriptions that end with them, and waiting until they are ready to show. */
export abstract class ViewPart {
  handleCollector = HandleCollector.Create();
  protected readonly waitHandles = new WaitHandles();

  get handleCollectors(): HandleCollector {
    return this.handleCollector;
  }

  createWaitHandle(handleName: string): WaitHandle {
    return { handleName, complete: false };
  }

  AddWaitHandle(handle: WaitHandle): void {
    this.waitHandles.add(handle);
  }

  /** Asks the server for what is shown here, and again after each login while it is open. */
  AskWhileOpen(ask: () => void): void {
    this.handleCollector.Add(AskHandle.Create(ask));
  }

  /** Calls back, once a frame at most, when one of the fields (any field without names) has changed. */
  AddSmartDataCare<T extends object>(
    data: T,
    callback: () => void,
    ...fields: (keyof T & string)[]
  ): SMDHandle {
    const handle = SMDHandle.Create(data, callback, ...fields);
    this.handleCollector.Add(handle);
    return handle;
  }
}
