import type { ItemAmount } from '#config/tables/cells';
import { DataBase } from '#framework/DataBase';
import { Timer, type TimerHandle } from '#framework/Timer';
import { Item } from '#game/bag/Item';
import { CaveLootCtrl } from './CaveLootCtrl';
import { CaveLootData } from './CaveLootData';

export type DrawCount = 1 | 10;

/** Seconds that a draw has for its effect. */
const effectTime = 2;

/** Draws that wait for their effect, with the tokens that they will take. */
export class CaveLootDraws extends DataBase {
  private readonly waiting = new Map<TimerHandle, number>();

  GetCost(count: DrawCount): ItemAmount {
    const {
      item_id = 0,
      first_consume_item_num = 0,
      ten_consume_item_num = 0,
    } = CaveLootData.Inst().GetCaveLootOtherConfig() ?? {};
    return { item_id, num: count === 1 ? first_consume_item_num : ten_consume_item_num };
  }

  CanDraw(count: DrawCount): boolean {
    const { item_id, num } = this.GetCost(count);
    const promised = [...this.waiting.values()].reduce((sum, tokens) => sum + tokens, 0);
    return Item.GetNum(item_id) - promised >= num;
  }

  /** Draws once the effect has told that it shows, and soon in any case. */
  DrawAfter(count: DrawCount, playEffect: (shown: () => void) => void): void {
    const draw = () => {
      Timer.Inst().CancelTimer(timer);
      if (this.waiting.delete(timer)) CaveLootCtrl.Inst().SendChouJiang(count);
    };
    const timer = Timer.Inst().AddRunTimer(draw, effectTime, 1, false);
    this.waiting.set(timer, this.GetCost(count).num);
    playEffect(draw);
  }

  override onSwitch(): void {
    for (const timer of this.waiting.keys()) Timer.Inst().CancelTimer(timer);
    this.waiting.clear();
  }
}
