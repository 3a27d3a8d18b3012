import { clock } from '../clock';
import type { Keyboard, UIInput } from '../ui/UIInput';
import { uiRoot } from '../ui/UIRoot';
import { css, fontCss } from './canvas';

/** Lays a field of the page over the input that is typed into. */
export class FieldKeyboard implements Keyboard {
  private readonly field = document.createElement('input');
  private input: UIInput | null = null;

  constructor(parent: HTMLElement) {
    const { field } = this;
    Object.assign(field.style, {
      position: 'fixed',
      display: 'none',
      boxSizing: 'border-box',
      border: '0',
      outline: '0',
      background: 'transparent',
    });
    field.autocomplete = 'off';
    field.spellcheck = false;
    field.addEventListener('input', (event) => {
      // An unfinished character belongs to the input method.
      if (!(event as InputEvent).isComposing) this.take();
    });
    field.addEventListener('compositionend', () => this.take());
    field.addEventListener('keydown', (event) => {
      if (event.key === 'Enter' && !event.isComposing) field.blur();
    });
    field.addEventListener('blur', () => this.end());
    parent.append(field);
    // Keyboards make pages smaller, and phones are turned. The windows find their new places first.
    uiRoot.onResize(() => clock.setTimeout(() => this.place(), 0));
  }

  open(input: UIInput): void {
    this.end();
    this.input = input;
    const { field } = this;
    this.place();
    field.type = input.password ? 'password' : 'text';
    field.inputMode = input.restrict === '0-9' ? 'numeric' : 'text';
    field.value = input.text;
    input.editing = true;
    field.focus();
  }

  /** Where its input is now. */
  private place(): void {
    const { field, input } = this;
    if (input === null) return;
    const scale = uiRoot.screenScale;
    const { x, y } = input.localToRoot();
    const corner = input.localToRoot({ x: input.width, y: input.height });
    Object.assign(field.style, {
      display: 'block',
      left: `${x * scale}px`,
      top: `${y * scale}px`,
      width: `${(corner.x - x) * scale}px`,
      height: `${(corner.y - y) * scale}px`,
      padding: `0 ${input.margin * scale}px`,
      font: fontCss({ font: input.font, bold: input.bold, italic: false }, input.fontSize * scale),
      color: css(input.color),
      textAlign: input.align,
    });
  }

  close(input: UIInput): void {
    if (this.input === input) this.hide();
  }

  private take(): void {
    const { field, input } = this;
    if (input === null) return;
    input.type(field.value);
    if (field.value !== input.text) field.value = input.text;
  }

  finish(): void {
    this.field.blur();
  }

  private end(): void {
    const { input } = this;
    if (input === null) return;
    this.take();
    this.hide();
    input.editing = false;
    input.submit();
  }

  private hide(): void {
    this.input = null;
    this.field.style.display = 'none';
  }
}
