import { Node } from '../scene/Node';
import type { ShapeVisual } from '../scene/Visual';
import { characters } from '../text/characters';
import { parseColor } from '../text/colors';
import type { TextPiece } from '../text/layout';
import { advance } from '../text/measure';
import type { ChildDef } from './definitions';
import { defaultSizes, plates, textStyles } from './theme';
import { UIEvent } from './UIEvent';
import { UIText } from './UIText';

/** Lets a player type into an input: in a field that a page lays over the canvas, or with the host's own keyboard. */
export interface Keyboard {
  /** Calls `type` on every change and `submit` once the player commits or leaves the field. */
  open(input: UIInput): void;
  close(input: UIInput): void;
  /** The player is done with the text, also with what an input method has not settled yet. */
  finish(): void;
}

let keyboard: Keyboard | undefined;

export function useKeyboard(next: Keyboard | undefined): void {
  keyboard = next;
}

/** A finger on a button does not take the focus from the field that is typed into, or does so too late. */
export const endTyping = (): void => keyboard?.finish();

const padding = 18;

/** A field for a line of text. Its events come from the player's typing, not from `text` set by code. */
export class UIInput extends UIText {
  /** The most characters it takes, in UTF-16 units; 0 is no limit. */
  maxLength = 0;
  private plate: ShapeVisual | null = null;
  private inner: Node | undefined;
  private _hint = '';
  private _password = false;
  private _restrict = '';
  private _editing = false;
  private lines: number | undefined;

  constructor() {
    super();
    this.onClick(this.focus, this);
  }

  override setup(def: ChildDef): void {
    this.hint = (def.hint as string | undefined) ?? '';
    this.password = def.password === true;
    this.restrict = (def.restrict as string | undefined) ?? '';
    this.maxLength = (def.max as number | undefined) ?? 0;
    if (def.plate !== 'none') {
      const style = plates[String(def.plate ?? 'field')] ?? plates.field!;
      this.plate = { kind: 'shape', width: 0, height: 0, style, tint: 0xffffff };
      this.node.visual = this.plate;
    }
    const size: [number, number] = def.size ?? [...defaultSizes.input];
    const { lines = 1 } = def;
    this.lines = lines;
    super.setup({ ...def, lines, size });
    this.resizePlate();
  }

  /** Shown while the input is empty. */
  get hint(): string {
    return this._hint;
  }
  set hint(value: string) {
    this._hint = value;
    this.refresh();
  }

  get password(): boolean {
    return this._password;
  }
  set password(value: boolean) {
    this._password = value;
    this.refresh();
  }

  /** The characters that can be typed, as ranges ("0-9a-z"); empty allows all. */
  get restrict(): string {
    return this._restrict;
  }
  set restrict(value: string) {
    this._restrict = value;
  }

  /** On while the player types into the field that covers this one. */
  get editing(): boolean {
    return this._editing;
  }
  set editing(value: boolean) {
    this._editing = value;
    this.refresh();
  }

  focus(): void {
    keyboard?.open(this);
  }

  /** What the player typed, as the whole new text; what is not allowed is left out. */
  type(text: string): void {
    let allowed = text.replace(/[\r\n]/g, '');
    if (this._restrict !== '') allowed = allowed.replace(new RegExp(`[^${this._restrict}]`, 'gu'), '');
    // Half a character at the end would be no text any more.
    if (this.maxLength > 0) allowed = allowed.slice(0, this.maxLength).replace(/[\ud800-\udbff]$/, '');
    if (allowed === this.text) return;
    this.text = allowed;
    this.emit(UIEvent.Changed, this);
  }

  /** The player is done with the text. */
  submit(): void {
    this.emit(UIEvent.Submit, this);
  }

  protected override pieces(): TextPiece[] {
    if (this._editing) return [{ text: '', look: this.look }];
    if (this.text === '') {
      return [
        { text: this._hint, look: { ...this.look, color: parseColor(textStyles.small!.color), bold: false } },
      ];
    }
    return [{ text: this.cut(this._password ? '•'.repeat(this.text.length) : this.text), look: this.look }];
  }

  /** A line longer than the field shows how it begins; small type could not be read. */
  private cut(text: string): string {
    const { font, bold, size } = this.look;
    if (this.lines !== 1) return text;
    const all = characters(text);
    let room = this.width - 2 * padding;
    const end = all.findIndex((character) => {
      room -= advance(character, font, bold) * size;
      return room < 0;
    });
    return end < 0 ? text : `${all.slice(0, end - 1).join('')}…`;
  }

  override get margin(): number {
    return padding;
  }

  /** The text lies on the input's plate. */
  protected override get textNode(): Node {
    if (this.inner === undefined) {
      this.inner = new Node('text');
      this.inner.setPosition(padding, 0);
      this.node.addChild(this.inner);
    }
    return this.inner;
  }

  override refreshGrey(): void {
    super.refreshGrey();
    this.textNode.greyed = this.isGreyed;
  }

  protected override onSizeChanged(): void {
    super.onSizeChanged();
    this.resizePlate();
  }

  private resizePlate(): void {
    if (this.plate === null) return;
    this.plate.width = this.width;
    this.plate.height = this.height;
    this.node.redraw();
  }

  override dispose(): void {
    keyboard?.close(this);
    super.dispose();
  }
}
