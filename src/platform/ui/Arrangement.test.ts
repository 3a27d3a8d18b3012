/*
 * Builds small components from a test package and checks where their children end up. Each case
 * creates a component under the root, changes a text, a list, a size or a child's visibility, and
 * compares positions and sizes with what the package's gaps, paddings and content areas add up to.
 * Changes to children are settled in the stage's layout phase, so those cases step one frame
 * before they look.
 */
import { afterEach, expect, it } from 'vitest';
import { usePackage } from '#tests/fixtures/testPackages';
import { stage } from '../scene/Stage';
import type { UIComponent } from './UIComponent';
import type { UIList } from './UIList';
import type { UIObject } from './UIObject';
import { UIPackage } from './UIPackage';
import { uiRoot } from './UIRoot';
import type { UIText } from './UIText';

const box = (width: number, height: number) => ({ is: 'plate', size: [width, height] as [number, number] });

usePackage('FlowTest', {
  components: {
    Frame: { size: [600, 500], content: [50, 100, 500, 300], children: { Bg: { is: 'plate', fill: true } } },
    Dialog: {
      gap: 10,
      children: { Board: 'Frame', TxtDesc: 'text 短', BtnNo: box(200, 80), BtnOk: box(200, 80) },
    },
    Row: {
      size: [500, 100],
      flow: 'row',
      gap: 10,
      padding: 10,
      children: { Icon: box(80, 80), TxtName: 'text 名', Btn: box(100, 60) },
    },
    Page: { gap: 10, children: { List: 'list Row', Btn: box(100, 60) } },
    Records: {
      size: [500, 1000],
      flow: 'none',
      hugs: 'List',
      children: {
        Board: { is: 'plate', at: [0, 0], size: [500, 1000] },
        List: { is: 'list', item: 'Row', columns: 1, gap: 0, at: [0, 100], size: [500, 800] },
        Btn: { is: 'plate', at: [150, 910], size: [200, 80] },
      },
    },
    TallRow: { like: 'Row', size: [500, 200], children: { Icon: { size: [120, 120] } } },
  },
});

/**
 * Having a parent matters: a framed window shifts to keep its middle only once it has one.
 */
const make = (name: string) => uiRoot.addChild(UIPackage.create(`FlowTest/${name}`));
const child = <T extends UIObject>(component: UIComponent, name: string) => component.getChild<T>(name)!;
const place = ({ x, y, width, height }: UIObject) => [x, y, width, height];

afterEach(() => uiRoot.removeChildren(true));

it('lets a window grow with its text and stay where its middle is', () => {
  const dialog = make('Dialog');
  const frame = child(dialog, 'Board');
  const [before, middle] = [dialog.height, dialog.y + dialog.height / 2];
  child<UIText>(dialog, 'TxtDesc').text = '很长的说明'.repeat(60);
  stage.step(1 / 60);
  expect(dialog.height).toBeGreaterThan(before + 100);
  // Positions are rounded to whole pixels, so the middle may be off by a fraction.
  expect(Math.abs(dialog.y + dialog.height / 2 - middle)).toBeLessThanOrEqual(1);
  expect(frame.height).toBe(dialog.height);
  const text = child(dialog, 'TxtDesc');
  expect(child(dialog, 'BtnOk').y).toBe(text.y + text.height + 10);
  // The frame leaves 500 - 100 - 300 = 100 below its content area, and the window keeps that
  // margin as it grows.
  expect(child(dialog, 'BtnOk').y + 80).toBe(dialog.height - 100);
});

it('keeps a window only as tall as its list needs, and in its place', () => {
  const records = make('Records');
  const [board, list, button] = ['Board', 'List', 'Btn'].map((name) => child<UIList>(records, name));
  const heightWith = (rows: number) => {
    list!.SetData(Array.from({ length: rows }));
    // The list leaves 100 above and 100 below it, and the button's top stays 90 above the lower
    // edge, as in the package.
    expect([board!.height, list!.height + 200, button!.y + 90]).toEqual(Array(3).fill(records.height));
    expect(records.y + records.height / 2).toBe(500);
    return records.height;
  };
  // Rows are 100 high without a gap: 3 rows give 300 + 200 = 500. Thirty stop at the package's
  // height of 1000, and an empty list still keeps 220.
  expect([3, 30, 5, 0].map(heightWith)).toEqual([500, 1000, 700, 420]);
  heightWith(3);
  list!.getChildAt(0)!.height += 100;
  stage.step(1 / 60);
  expect(records.height).toBe(600);
});

it('gives the room of hidden children to the others, but moves none that code has placed', () => {
  const dialog = make('Dialog');
  const [no, ok] = [child(dialog, 'BtnNo'), child(dialog, 'BtnOk')];
  // Both buttons and the gap take 410 of the 500 wide content area, which starts at 50, so the
  // first stands at 50 + 45 = 95.
  expect([no.x, ok.x]).toEqual([95, 305]);
  no.visible = false;
  stage.step(1 / 60);
  expect(ok.x).toBe(200);
  // This differs from the x the arrangement gave last, 200, so it counts as placed by code and is
  // left alone.
  ok.x = 333;
  no.visible = true;
  stage.step(1 / 60);
  expect([no.x, ok.x]).toEqual([95, 333]);
});

it('gives texts of a row the width that is left, and lists of a page the height', () => {
  // Of 500, the paddings take 20, the gaps 20 and the two boxes 180, which leaves 280; the y
  // depends on the text's height.
  expect(place(child(make('Row'), 'TxtName')).slice(0, 3)).toEqual([100, expect.any(Number), 280]);
  const page = make('Page');
  page.setSize(500, 700);
  // The list gets 700 less the button's 60 and the gap of 10.
  expect(place(child(page, 'List'))).toEqual([0, 0, 500, 630]);
  expect(place(child(page, 'Btn'))).toEqual([200, 640, 100, 60]);
  const tall = make('TallRow');
  expect([tall.height, child(tall, 'Icon').width, child(tall, 'Btn').width]).toEqual([200, 120, 100]);
});
