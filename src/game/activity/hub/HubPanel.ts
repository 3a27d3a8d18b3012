import type { AdType } from '#framework/enums/AdType';
import { AskHandle } from '#framework/handles/AskHandle';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import type { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityData } from '../ActivityData';
import { showTimeLeft } from '../showTimeLeft';
import { AdvertHandle } from './AdvertHandle';

/**
 * The base of a page in an activity hub. The hub makes it when its tab is first chosen, and from then on only shows
 * and hides it.
 */
export abstract class HubPanel extends BaseItem {
  private readonly handleCollector = HandleCollector.Create();

  /** Subscribes and draws, once. */
  protected abstract InitPanel(): void;

  /** Its tab was chosen. */
  OnShow(): void {}

  override onConstruct(): void {
    super.onConstruct();
    this.InitPanel();
  }

  /** Counts down to the end of the activity's period; the meter shows while there is time left. */
  protected showTimeLeft(meter: TimeMeter, type: ACTIVITY_TYPE, text?: string): void {
    meter.SetCallBack(() => {
      meter.visible = false;
    });
    meter.visible = showTimeLeft(meter, ActivityData.Inst().GetEndStampTime(type), text);
  }

  /** The button shows while an advert of the kind can be watched; a tap on it does so. */
  protected offerAdvert(button: UIObject, type: AdType, tip: string): void {
    this.handleCollector.Add(AdvertHandle.Create(button, type, tip));
  }

  /** Asks the server for what the page shows, and again after each login while its hub is open. */
  protected AskWhileOpen(ask: () => void): void {
    this.handleCollector.Add(AskHandle.Create(ask));
  }

  /** Calls back, once a frame at most, when one of the fields (any field without names) has changed. */
  protected AddSmartDataCare<T extends object>(
    data: T,
    callback: () => void,
    ...fields: (keyof T & string)[]
  ): void {
    this.handleCollector.Add(SMDHandle.Create(data, callback, ...fields));
  }

  override onDestroy(): void {
    super.onDestroy();
    HandleCollector.Destory(this.handleCollector);
  }
}
