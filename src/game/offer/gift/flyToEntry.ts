import { ACTIVITY_ENTER_TYPE } from '#game/activity/ACTIVITY_ENTER_TYPE';
import type { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { Tween } from '#platform/tween/Tween';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { BaseView } from '#ui/BaseView';
import { ViewManager } from '#ui/ViewManager';

const flightSeconds = 0.3;
/** From the middle of the screen to the first button of the right-hand column, and from there to the next. */
const way = { x: 320, y: -195, next: -120 };

const flying = new WeakSet<UIComponent>();

/** Closes an offer's window by letting it shrink into the button that opens it again. */
export function flyToEntry(window: BaseView, type: ACTIVITY_TYPE): void {
  const { view } = window;
  const entries = ActivityRandData.Inst().GetActBtnList(ACTIVITY_ENTER_TYPE.Right);
  const place = entries.sort((a, b) => a.seq - b.seq).findIndex(({ act_type }) => act_type === type);
  const close = () => ViewManager.Inst().CloseView(window);
  if (view === null || place < 0) {
    close();
    return;
  }
  if (flying.has(view)) return;
  flying.add(view);
  view.setPivot(0.5, 0.5);
  const end = { x: view.x + way.x, y: view.y + way.y + way.next * place, scaleX: 0, scaleY: 0 };
  new Tween(view).to(end, flightSeconds).call(close).start();
}
