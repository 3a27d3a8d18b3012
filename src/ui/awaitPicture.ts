/*
 * Ties a window's wait handle to a picture; the callback is set before the path, so an immediate
 * load still completes it.
 */
import type { UILoader } from '#platform/ui/UILoader';
import type { BaseView } from './BaseView';

/** The window shows with the picture. */
export function awaitPicture(view: BaseView, loader: UILoader, path: string): void {
  const arrival = view.createWaitHandle(path);
  view.AddWaitHandle(arrival);
  loader.setLoadedCallback(() => {
    arrival.complete = true;
  });
  loader.icon = path;
}
