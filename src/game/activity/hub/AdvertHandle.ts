import type { AdType } from '#framework/enums/AdType';
import { HandleBase } from '#framework/handles/HandleBase';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { ObjectPool } from '#framework/ObjectPool';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { advertState, watchAdvert } from '#game/role/adverts';
import { RoleData } from '#game/role/RoleData';
import type { UIObject } from '#platform/ui/UIObject';

/** A page's button that shows while an advert can be watched, and shows the advert. */
export class AdvertHandle extends HandleBase<[button: UIObject, type: AdType, tip: string]> {
  private readonly cares = HandleCollector.Create();
  private timer: TimerHandle | undefined;

  static Create(button: UIObject, type: AdType, tip: string): AdvertHandle {
    return ObjectPool.Get(AdvertHandle).init(button, type, tip);
  }

  register(): void {
    const [button, type, tip] = this.values;
    const role = RoleData.Inst();
    const flush = () => this.flush();
    this.cares.Add(SMDHandle.Create(role.AdFlush, flush));
    this.cares.Add(SMDHandle.Create(role.ResultData, flush, 'roleLevel'));
    button.onClick(() => watchAdvert(type, tip));
    flush();
  }

  unregister(): void {
    this.cares.RemoveAll();
    Timer.Inst().CancelTimer(this.timer);
  }

  private flush(): void {
    const [button, type] = this.values;
    const { next, isReady } = advertState(type);
    button.visible = isReady;
    Timer.Inst().CancelTimer(this.timer);
    if (next > gameClock.server) this.timer = Timer.Inst().AddServerTimer(() => this.flush(), next);
  }
}
