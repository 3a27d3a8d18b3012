import type { ComponentDef } from './definitions';
import { UIEvent } from './UIEvent';
import { UILabel } from './UILabel';
import type { UIObject } from './UIObject';

/**
 * A bar between two values: its child "bar" is as wide as the value's share of the whole. A second child
 * "bar2" can show another value, such as what a gain would lead to.
 */
export class UIProgressBar extends UILabel {
  private _min = 0;
  private _max = 100;
  private _value = 0;
  private _value2 = 0;
  /** What the bar leaves free of the component's width when it is full. */
  private margin = 0;

  override define(def: ComponentDef): void {
    const bar = this.getChild('bar');
    if (bar !== null) this.margin = this.width - bar.width;
    this._max = (def.max as number | undefined) ?? this._max;
    this._value = (def.value as number | undefined) ?? this._value;
    // After the rules by which the bars follow the component's width.
    this.on(UIEvent.SizeChanged, this.refresh, this);
    this.refresh();
  }

  get min(): number {
    return this._min;
  }
  set min(value: number) {
    this._min = value;
    this.refresh();
  }

  get max(): number {
    return this._max;
  }
  set max(value: number) {
    this._max = value;
    this.refresh();
  }

  get value(): number {
    return this._value;
  }
  set value(value: number) {
    this._value = value;
    this.refresh();
  }

  /** The value that the child "bar2" shows. */
  get value2(): number {
    return this._value2;
  }
  set value2(value: number) {
    this._value2 = value;
    this.refresh();
  }

  private refresh(): void {
    this.fill(this.getChild('bar'), this._value);
    this.fill(this.getChild('bar2'), this._value2);
  }

  private fill(bar: UIObject | null, value: number): void {
    if (bar === null) return;
    const range = this._max - this._min;
    const share = range > 0 ? Math.max(0, Math.min(1, (value - this._min) / range)) : 0;
    bar.visible = share > 0;
    bar.width = Math.round((this.width - this.margin) * share);
  }
}
