/*
 * Sends texts, announcements and capability values to the top layer and checks what is on show as
 * time passes. The window is opened once, and the tests share it along with the singletons behind
 * it. What one test leaves on show would therefore turn up in the next, which is why long passes
 * stand at the start or end of some of them.
 */
import { beforeAll, expect, test } from 'vitest';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { RoleData } from '#game/role/RoleData';
import { roleSources } from '#game/role/roleSources';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIText } from '#platform/ui/UIText';
import { loadWidgets } from '#tests/fixtures/widgets';
import { openWindow, part, pass } from '#tests/fixtures/windows';
import { FloatingTextDate } from '#ui/popups/FloatingTextDate';
import { PublicPopupCtrl } from './PublicPopupCtrl';
import { TopLayerView } from './TopLayerView';

const popups = PublicPopupCtrl.Inst();

beforeAll(() => {
  loadWidgets();
  openWindow(TopLayerView);
});

/** The lines on show, the highest first. */
function lines(name: string, text: string): string[] {
  // filter makes a new array, so the sort below leaves the order of the children alone.
  const rows = part<UIComponent>(TopLayerView, name).children.filter(
    (row) => row.visible && row.resourceName !== '',
  );
  return rows.sort((a, b) => a.y - b.y).map((row) => (row as UIComponent).getChild<UIText>(text)!.text);
}

test('texts follow each other and push the earlier ones up; none is dropped', () => {
  // All five are asked for at the same moment but appear in turn: one is up at 0.1, three at 0.8
  // and five at 1.5.
  for (const text of ['1', '2', '3', '4', '5']) popups.Center(text);
  pass(0.1);
  expect(lines('FloatingText', 'title')).toEqual(['1']);
  pass(0.7);
  expect(lines('FloatingText', 'title')).toEqual(['1', '2', '3']);
  pass(0.7);
  expect(lines('FloatingText', 'title')).toEqual(['1', '2', '3', '4', '5']);
  popups.Center('6');
  pass(0.4);
  expect(lines('FloatingText', 'title').at(-1)).toBe('6');
  pass(3);
  expect(lines('FloatingText', 'title')).toEqual([]);
  popups.Center('7');
  pass(0.4);
  expect(lines('FloatingText', 'title')).toEqual(['7']);
  // Seven texts have passed through by now, yet there are six children, so finished texts don't
  // pile up as rows of their own.
  expect(part<UIComponent>(TopLayerView, 'FloatingText').numChildren).toBe(6);
});

test('gains end when another window opens later; other texts stay', () => {
  pass(3);
  popups.Center('done');
  popups.CenterAttr('speed', 1);
  popups.CenterAttr('life', 1);
  pass(0.5);
  // Ends the two gains asked for before it. The plain text stays, and a gain that comes afterwards
  // is shown as usual.
  FloatingTextDate.Inst().EndGains();
  popups.CenterAttr('attack', 1);
  pass(0.5);
  expect(lines('FloatingText', 'title')).toEqual(['done', 'attack']);
  pass(3);
});

test('an announcement starts once the one before has made room', () => {
  const band = part<UIComponent>(TopLayerView, 'MarqueeText');
  popups.Marquee('first');
  popups.Marquee('second');
  // After 1 the second announcement still waits; after 4 both are on the band.
  pass(1);
  expect(lines('MarqueeText', 'Desc')).toEqual(['first']);
  pass(3);
  expect(lines('MarqueeText', 'Desc')).toHaveLength(2);
  pass(12);
  expect(lines('MarqueeText', 'Desc')).toEqual([]);
  expect(band.getChild('BG')!.visible).toBe(false);
});

test('a long announcement does not run over the short one before it', () => {
  popups.Marquee('短'.repeat(12));
  popups.Marquee('长'.repeat(60));
  const band = part<UIComponent>(TopLayerView, 'MarqueeText');
  const edges = () => band.children.filter(({ name, visible }) => name !== 'BG' && visible);
  const gaps: number[] = [];
  for (let time = 0; time < 25; time += 0.1) {
    pass(0.1);
    const [a, b] = edges().sort((left, right) => left.x - right.x);
    // The space from the right edge of the text in front to the left edge of the one behind, taken
    // only while both are on the band.
    if (a !== undefined && b !== undefined) gaps.push(b.x - a.x - a.width);
  }
  // Guards the next check: the minimum of no samples is Infinity, which would pass without proving
  // anything.
  expect(gaps.length).toBeGreaterThan(10);
  expect(Math.min(...gaps)).toBeGreaterThan(band.width / 4);
});

test('a rise of the capability is shown, unless it is the first value or comes with a level', () => {
  const role = RoleData.Inst();
  // The numbers appear 0.8 after the start and go at 1.6, so the pass to 1 reads them on show and
  // the pass to 2 finds them cleared.
  const shown = () => {
    pass(1);
    const item = part<UIComponent>(TopLayerView, 'CapShow');
    const texts = ['CapShow', 'CapAdd'].map((name) => item.getChild<UIText>(name)!.text);
    pass(1);
    expect(item.getChild<UIText>('CapAdd')!.text).toBe('');
    return texts;
  };
  role.SetCapability(5000);
  expect(shown()).toEqual(['', '']);
  role.SetCapability(5600);
  expect(shown()).toEqual(['5600', '+600']);
  // The level has to change before the capability does. The rise from 5600 to 6000 is then held
  // back, because the level is no longer the one seen last.
  role.SetRoleLevel(7);
  role.SetCapability(6000);
  expect(shown()).toEqual(['', '']);
  role.SetCapability(5000);
  expect(shown()).toEqual(['', '']);
  // What the server tells of the pets after the attributes is no rise; a pet that joins later is.
  for (const [pets, texts] of [
    [300, ['', '']],
    [400, ['5400', '+100']],
  ] as const) {
    // The role's own 5000 and the pets are added up. The first 300 is taken in silently; 400 then
    // makes 5400, which is 100 more than the 5300 before.
    roleSources.petCapability = () => pets;
    SMDTriggerNotify(role.ResultData, 'roleCap');
    expect(shown()).toEqual(texts);
  }
});
