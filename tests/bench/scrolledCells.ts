import { BrowserEnvironment } from '#platform/env/BrowserEnvironment';
import { stage } from '#platform/scene/Stage';
import type { UIList } from '#platform/ui/UIList';
import { openWidgetPage } from '#tests/fixtures/widgetPage';
import { itemList } from './itemList';

const frames = 300;
let list: UIList;

export async function show(): Promise<void> {
  await openWidgetPage(await BrowserEnvironment.start());
  const made = itemList(10_000);
  list = made.list;
  list.SetData(made.items);
}

/** Scrolls by more than a line in every frame. */
export function scroll(): Promise<void> {
  return new Promise((resolve) => {
    let frame = 0;
    function scrolledFrame(): void {
      list.scrollPane.posY = frame * 90;
      stage.frame(1 / 60);
      if (++frame === frames) resolve();
      else requestAnimationFrame(scrolledFrame);
    }
    requestAnimationFrame(scrolledFrame);
  });
}
