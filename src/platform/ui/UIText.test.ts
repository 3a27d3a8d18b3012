import { afterEach, describe, expect, it, vi } from 'vitest';
import { UIEvent } from './UIEvent';
import { UIInput, useKeyboard } from './UIInput';
import { UIRichText } from './UIRichText';
import { UIText } from './UIText';

function make<T extends UIText>(type: new () => T, def: object): T {
  const text = new type();
  text.setup({ is: 'text', fontSize: 20, ...def });
  return text;
}

describe('UIText', () => {
  it('has its new size right after a change', () => {
    const text = make(UIText, { at: [0, 0], text: '一二' });
    expect([text.width, text.height]).toEqual([40, 25]);
    text.text = '一二三';
    expect(text.width).toBe(60);
    text.fontSize = 40;
    expect([text.width, text.height]).toEqual([120, 50]);
  });

  it('grows downwards at the width it was given', () => {
    const text = make(UIText, { text: '一二三四五六' });
    expect(text.width).toBe(120);
    text.width = 60;
    expect([text.width, text.height]).toEqual([60, 50]);
  });

  it.each([
    ['a bright colour gets darker', {}, 0x45be29, '32891e'],
    ['white says nothing on paper', {}, 0xffffff, '5b3a26'],
    ['a light text stands on dark ground', { color: '#fffaf0' }, 0x45be29, '45be29'],
    ['an outline would blot small letters', { outline: '#004000' }, 0x45be29, '32891e'],
    ['so do labels', { is: 'label' }, 0xffffff, 'ffffff'],
  ])('is written so that it can be read: %s', (_name, def, color, written) => {
    const text = make(UIText, { text: '一', ...def });
    text.color = color;
    const { visual } = text.node;
    expect(visual?.kind === 'text' && visual.layout.runs[0]!.color.toString(16)).toBe(written);
  });

  it.each([
    [{ fontSize: 29 }, 2],
    [{ fontSize: 30 }, 1],
    [{ fontSize: 30, data: '{"cacheMode":0}' }, 0],
  ])('chooses how it is cached: %j', ({ data, ...def }: { fontSize: number; data?: string }, mode) => {
    const text = new UIText();
    text.data = data;
    text.setup({ is: 'text', ...def });
    expect(text.cacheMode).toBe(mode);
  });
});

describe('UIRichText', () => {
  it('tells which link was tapped', () => {
    const text = make(UIRichText, { at: [0, 0], text: '一二[url=rules]三四[/url]' });
    const targets: string[] = [];
    text.on(UIEvent.Link, (target: string) => targets.push(target));
    text.tap(10, 10);
    text.tap(50, 10);
    expect(targets).toEqual(['rules']);
  });

  it('outlines the whole text with its own outline, which tags may change', () => {
    const text = make(UIRichText, {
      style: 'label',
      outline: { color: '#ff0000', width: 2 },
      text: 'a<color=#00ff00>b</color>',
    });
    const { visual } = text.node;
    const runs = visual?.kind === 'text' ? visual.layout.runs : [];
    expect(runs.map(({ color, outline }) => [color, outline])).toEqual([
      [text.color, { color: 0xff0000, width: 2 }],
      [0x00ff00, { color: 0xff0000, width: 2 }],
    ]);
  });
});

describe('UIInput', () => {
  afterEach(() => useKeyboard(undefined));

  it('keeps to its characters and length, and reports every typed change', () => {
    const input = make(UIInput, { restrict: '0-9', max: 4 });
    const changed = vi.fn();
    input.on(UIEvent.Changed, changed);
    input.type('12a');
    input.type('12b');
    input.type('123456');
    input.text = '7';
    expect(input.text).toBe('7');
    expect(changed).toHaveBeenCalledTimes(2);
  });

  it('is typed into after a tap', () => {
    const open = vi.fn();
    useKeyboard({ open, close: vi.fn(), finish: vi.fn() });
    const input = make(UIInput, {});
    input.emit(UIEvent.Click);
    expect(open).toHaveBeenCalledWith(input);
  });
});
