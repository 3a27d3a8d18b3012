import { afterEach, expect, test } from 'vitest';
import type { MiniGameHost } from '../env/MiniGameHost';
import { UIEvent } from '../ui/UIEvent';
import { endTyping, UIInput, useKeyboard } from '../ui/UIInput';
import { HostKeyboard } from './HostKeyboard';

type Listener = Parameters<MiniGameHost['onKeyboardComplete']>[0];

afterEach(() => useKeyboard(undefined));

/** A host tells of each keyboard that goes, later when the game has hidden it. */
class Host {
  private isUp = false;
  private hasToTell = false;
  private tell: Listener = () => {};

  onKeyboardInput(): void {}

  onKeyboardComplete(listener: Listener): void {
    this.tell = listener;
  }

  showKeyboard(): void {
    if (this.hasToTell) this.tell({ value: 'of the former field' });
    this.hasToTell = false;
    this.isUp = true;
  }

  hideKeyboard(): void {
    this.hasToTell = this.isUp;
    this.isUp = false;
  }

  done(value: string): void {
    this.isUp = false;
    this.tell({ value });
  }
}

test('each field gets its own text, whoever has ended the keyboard of the one before', () => {
  const host = new Host();
  useKeyboard(new HostKeyboard(host as unknown as MiniGameHost));
  const submitted: string[] = [];
  const type = (end: () => void) => {
    const field = new UIInput();
    field.on(UIEvent.Submit, () => submitted.push(field.text));
    field.focus();
    end();
  };
  type(() => host.done('first'));
  type(() => host.done('second'));
  type(endTyping);
  type(() => host.done('fourth'));
  expect(submitted).toEqual(['first', 'second', '', 'fourth']);
});
