import { Timer, type TimerHandle } from '#framework/Timer';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { EscortBoatFrame } from './EscortBoatFrame';

const tiles = 100;
/** Tiles whose number ends in one of these or more come later, so that not all load at once. */
const firstLate = 6;
const seaEffect = 4164058;

/** A piece of the sea. */
export class EscortMapItem extends BaseItem<number> {
  override viewNode = { Icon: child<UILoader>() };
  private timer: TimerHandle | undefined;

  override SetData(tile: number): void {
    super.SetData(tile);
    Timer.Inst().CancelTimer(this.timer);
    const digit = tile % 10;
    const load = () => UH.SpriteName(this.viewNode.Icon, 'EscortMap', `BeiJing_${tile}`);
    if (digit < firstLate) load();
    else this.timer = Timer.Inst().AddRunTimer(load, digit / 10, 1, false);
  }

  override onDestroy(): void {
    super.onDestroy();
    Timer.Inst().CancelTimer(this.timer);
  }
}

/** The sea with the ships on it. */
export class EscortBoatMap extends BaseItem {
  override viewNode = {
    BoatFrame: child<EscortBoatFrame>(),
    UIEffectShow: child<UIEffectShow>(),
    MapList: child<UIList>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.UIEffectShow.PlayEff(seaEffect);
  }

  InitUI(): void {
    this.viewNode.MapList.SetData(Array.from({ length: tiles }, (_, index) => index + 1));
  }

  OnShipListChange(): void {
    this.viewNode.BoatFrame.OnShipListChange(this);
  }
}
