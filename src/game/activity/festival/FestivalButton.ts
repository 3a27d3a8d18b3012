/*
 * Puts a festival's entrance on a screen: a click opens the window, and a timer and a red dot tell
 * what waits there. The abstract class does the work, while its subclasses only name the festival
 * and the window. Every change of the festival's record leads to Flush, which reads visibility,
 * dot and end time afresh, so the button keeps no copy of the festival's state.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { ColorStr } from '#framework/helpers/richText';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { ViewManager } from '#ui/ViewManager';
import type { ViewClass } from '#ui/ViewRegistry';
import { showTimeLeft } from '../showTimeLeft';
import type { FestivalData } from './FestivalData';
import { AngelFesView, StarMapFesView } from './FestivalView';
import { AngelFesData, StarMapFesData } from './festivals';

/** The way to a festival, on the screen of its system. It shows while the player can take part. */
abstract class FestivalButton extends BaseItemGB {
  override viewNode = { timer: child<TimeMeter>(), RedPoint: child<RedPoint>() };
  private readonly handleCollector = HandleCollector.Create();

  protected abstract readonly festival: FestivalData;
  protected abstract readonly window: ViewClass;

  override onConstruct(): void {
    super.onConstruct();
    const { festival } = this;
    const { timer } = this.viewNode;
    this.onClick(() => ViewManager.Inst().OpenView(this.window));
    timer.SetOutline(true, COLORSTR.Green2);
    // When the timer calls back, CheckTime sets `show_time` to 0 if the end has passed; that
    // change of the record brings the Flush that hides the button.
    timer.SetCallBack(() => festival.CheckTime());
    // `show_time` is only as fresh as the last look, so it is renewed before the first Flush reads
    // it through IsShown.
    festival.CheckTime();
    this.handleCollector.Add(SMDHandle.Create(festival.flush_info, () => this.Flush()));
    this.Flush();
  }

  private Flush(): void {
    const { festival } = this;
    const { timer, RedPoint } = this.viewNode;
    this.visible = festival.IsShown();
    RedPoint.SetNum(festival.GetRedNum());
    showTimeLeft(timer, festival.GetEndTime(), ColorStr('{0}', COLORSTR.White));
  }

  override onDestroy(): void {
    super.onDestroy();
    // The festival's data outlives the button, so without this its record would go on flushing
    // destroyed nodes.
    HandleCollector.Destory(this.handleCollector);
  }
}

export class AngelBtnFes extends FestivalButton {
  protected readonly festival = AngelFesData.Inst();
  protected readonly window = AngelFesView;
}

export class StarMapBtnFes extends FestivalButton {
  protected readonly festival = StarMapFesData.Inst();
  protected readonly window = StarMapFesView;
}
