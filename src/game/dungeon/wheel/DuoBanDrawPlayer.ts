/*
 * Shows the eight prizes of a wheel and runs a light over them along a given path. SetData fills
 * the cells and shows how often each prize can still be won. PlayData hides these counts, moves
 * the light by a timer and reports the end through its callback. The timer handle is the state
 * that PlayData, Stop and onDestroy share.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Timer, type TimerHandle } from '#framework/Timer';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child, childList } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { Prize } from './LoopMineData';

/** Degrees between two cells. */
const turn = 45;

export class DuoBaoLoopItem extends BaseItem<Prize> {
  override viewNode = {
    selected: child<UIObject>(),
    ItemCall: child<ItemCell>(),
    TimerShow: child<UIText>(),
  };

  override SetData(prize: Prize): void {
    super.SetData(prize);
    const { ItemCall, TimerShow } = this.viewNode;
    ItemCall.SetData(Item.Create(prize.item, { is_num: true }));
    UH.SetText(TimerShow, Format(Language.LoopMine.ItemLast, prize.last_time));
  }
}

/** A wheel of eight prizes; a light runs over them until it stops at what was won. */
export class DuoBanDrawPlayer extends BaseItem<readonly Prize[]> {
  override viewNode = { Node_: childList<DuoBaoLoopItem>(8), NodeLine: child<UIObject>() };
  private timer: TimerHandle | undefined;

  override onConstruct(): void {
    super.onConstruct();
    this.select(undefined);
  }

  override SetData(prizes: readonly Prize[]): void {
    super.SetData(prizes);
    this.showCounts(true);
    // Prizes beyond the eight nodes are skipped.
    for (const [place, prize] of prizes.entries()) this.viewNode.Node_[place]?.SetData(prize);
  }

  /** Lights a cell in each frame, then calls back. */
  PlayData(path: readonly number[], done: () => void): void {
    // Ends a run that is still going, since two timers would move the same light.
    this.Stop();
    this.showCounts(false);
    let frame = 0;
    const step = () => {
      // Reading past the end of the path gives undefined, which is the sign to call done.
      const cell = path[frame];
      frame++;
      if (cell === undefined) done();
      else this.select(cell);
    };
    this.timer = Timer.Inst().AddRunFrameTimer(step, 1, path.length);
  }

  /**
   * Puts the light out without calling done, and leaves the counts as they are until SetData shows
   * them again.
   */
  Stop(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
    this.select(undefined);
  }

  private select(cell: number | undefined): void {
    for (const [place, node] of this.viewNode.Node_.entries())
      node.viewNode.selected.visible = place === cell;
    // The line turns with the light: cell 3 gives 45 * 3 = 135 degrees, and no cell gives 0.
    this.viewNode.NodeLine.rotation = turn * (cell ?? 0);
  }

  private showCounts(isShown: boolean): void {
    for (const node of this.viewNode.Node_) node.viewNode.TimerShow.visible = isShown;
  }

  override onDestroy(): void {
    super.onDestroy();
    // Only the timer is cancelled here, because Stop would also write to the child nodes.
    Timer.Inst().CancelTimer(this.timer);
  }
}
