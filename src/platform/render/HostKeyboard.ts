import type { MiniGameHost } from '../env/MiniGameHost';
import type { Keyboard, UIInput } from '../ui/UIInput';

/** The longest text that a host lets the player type where the input itself sets no limit. */
const longest = 500;

/** The keyboard of a mini-game host. The input shows what is typed. */
export class HostKeyboard implements Keyboard {
  private input: UIInput | null = null;
  /** Hosts tell later that a keyboard has gone, when the next input may have its own already. */
  private isGoing = false;

  constructor(private readonly host: MiniGameHost) {
    host.onKeyboardInput(({ value }) => this.take(value));
    host.onKeyboardComplete(({ value }) => {
      const wasAsked = this.isGoing;
      this.isGoing = false;
      if (wasAsked) return;
      this.take(value);
      const { input } = this;
      // This keyboard has gone by itself.
      this.input = null;
      input?.submit();
    });
  }

  open(input: UIInput): void {
    this.input = input;
    this.host.showKeyboard({
      defaultValue: input.text,
      maxLength: input.maxLength || longest,
      multiple: false,
      confirmHold: false,
      confirmType: 'done',
    });
  }

  close(input: UIInput): void {
    if (this.input === input) this.hide();
  }

  finish(): void {
    const { input } = this;
    if (input === null) return;
    this.hide();
    input.submit();
  }

  private hide(): void {
    this.input = null;
    this.isGoing = true;
    this.host.hideKeyboard({});
  }

  private take(value: string): void {
    const { input } = this;
    if (input === null) return;
    input.type(value);
    if (input.text !== value) this.host.updateKeyboard?.({ value: input.text });
  }
}
