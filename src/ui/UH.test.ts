/*
 * Checks how `UH` writes to text fields and picture loaders, above all when it leaves them as they
 * are.
 */
import { expect, it, vi } from 'vitest';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { useEnvironment } from '#platform/env/Environment';
import { UILoader } from '#platform/ui/UILoader';
import { UIRichText } from '#platform/ui/UIRichText';
import { UIText } from '#platform/ui/UIText';
import { frames } from '#tests/fixtures/frames';
import { NodeEnvironment } from '#tests/fixtures/NodeEnvironment';
import { usePackage } from '#tests/fixtures/testPackages';
import { UH } from './UH';

const red = 0xff0000;

it.each([
  ['a number', new UIText(), 0, undefined, '0', 0],
  ['a missing text', new UIText(), null, undefined, '', 0],
  ['a coloured text', new UIText(), 'a', red, 'a', red],
  ['a coloured rich text', new UIRichText(), 'a', red, '<color=#ff0000>a</color>', 0],
])('writes %s', (_name, field, text, color, shown, fieldColor) => {
  // No row expects 'old', so a field that was not written fails; rich text keeps colour 0 because
  // red goes into its markup.
  field.text = 'old';
  field.color = 0;
  UH.SetText(field, text, color);
  expect([field.text, field.color]).toEqual([shown, fieldColor]);
});

it('leaves a picture of the same name, also of another package', () => {
  const pictures = { Star: { plate: 'panel' }, Item40000: { plate: 'panel' } };
  usePackage('UhTest', { pictures });
  usePackage('CommonAtlas', { pictures });
  const loader = new UILoader();
  UH.SpriteName(loader, 'UhTest', 'Star');
  // The loader already shows a `Star`, so the icon keeps the first package.
  UH.SpriteName(loader, 'CommonAtlas', 'Star');
  expect(loader.icon).toBe('ui://UhTest/Star');
  // `Item40000` differs from `Star`, so this time the icon changes.
  UH.GoldIcon(loader, 40000);
  expect(loader.icon).toBe('ui://CommonAtlas/Item40000');
});

it('tells when an icon is on show, also when it is already', () => {
  useEnvironment(new NodeEnvironment());
  const loader = new UILoader();
  const loaded = vi.fn();
  UH.SetIcon(loader, 0, ICON_TYPE.ITEM, loaded);
  expect(loaded).not.toHaveBeenCalled();
  frames(2);
  expect(loaded).toHaveBeenCalledTimes(1);
  // The icon has its frame by now, so `SetIcon` itself calls back; the missing id below returns
  // before that, which leaves two calls.
  UH.SetIcon(loader, 0, ICON_TYPE.ITEM, loaded);
  UH.SetIcon(loader, undefined, ICON_TYPE.ITEM, loaded);
  expect(loaded).toHaveBeenCalledTimes(2);
});
