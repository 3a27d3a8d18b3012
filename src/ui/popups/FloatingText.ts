import { Tween } from '#platform/tween/Tween';
import { UIComponent } from '#platform/ui/UIComponent';
import { UIPackage } from '#platform/ui/UIPackage';
import { FloatingTextDate } from './FloatingTextDate';
import type { FloatingTextFadeItem } from './FloatingTextFadeItem';

const gap = 3;
const slideSeconds = 0.3;
/** A new line rises from this many places below its own. */
const risenPlaces = 6;

/**
 * The stack of floating texts: a new line rises from below and pushes the others up; each fades by itself.
 * One text follows the other as soon as the slide before has ended, and none is dropped.
 */
export class FloatingText extends UIComponent {
  /** The lines on screen, the newest first. */
  private readonly float_list: FloatingTextFadeItem[] = [];
  private readonly pool_list: FloatingTextFadeItem[] = [];
  private is_playing = false;

  /** Texts have joined the queue. */
  Init(): void {
    if (!this.is_playing) this.FixCreateItem();
  }

  /** The player has gone on to another window. */
  EndGains(): void {
    for (const row of this.float_list) if (FloatingTextDate.Inst().isOver(row.GetData())) row.visible = false;
  }

  private FixCreateItem(): void {
    const text = FloatingTextDate.Inst().GetFloatQuene();
    if (text === undefined) return;
    const row = this.GetInPool();
    row.SetData(text);
    this.float_list.unshift(row);
    this.PlayFloatItem(row);
  }

  private GetInPool(): FloatingTextFadeItem {
    const row = this.pool_list.pop() ?? this.addChild(this.createRow());
    row.visible = true;
    return row;
  }

  private createRow(): FloatingTextFadeItem {
    return UIPackage.create('TopLayer/FloatingTextFadeItem', this.bindings) as FloatingTextFadeItem;
  }

  private SetInPool(row: FloatingTextFadeItem): void {
    row.visible = false;
    this.pool_list.push(row);
  }

  private PlayFloatItem(newest: FloatingTextFadeItem): void {
    this.is_playing = true;
    const step = newest.height + gap;
    let top = 0;
    for (const row of this.float_list) {
      row.setPosition(
        Math.round((this.width - row.width) / 2),
        row === newest ? risenPlaces * step : top + step,
      );
      const slide = new Tween(row).to({ y: top }, slideSeconds);
      if (row === newest) slide.call(() => this.endSlide());
      slide.start();
      top -= row.height + gap;
    }
    newest.getTransition('t0')?.play(() => this.endOldest());
  }

  private endSlide(): void {
    this.is_playing = false;
    this.FixCreateItem();
  }

  private endOldest(): void {
    const oldest = this.float_list.pop();
    if (oldest !== undefined) this.SetInPool(oldest);
  }
}
