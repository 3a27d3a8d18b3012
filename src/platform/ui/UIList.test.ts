/*
 * Checks lists and trees through real rows on the shared UI root: data binding, layout, virtual
 * drawing, looping, taps and folding. `makeList` puts a 400 by 300 list on the root and keeps it
 * in `list`, from which `shown` reads the data its rows were last given. Rows are 50 high with a
 * gap of 10, so entry n starts at 60 * n unless a test changes that. Animations and late layout
 * move on only when `frames` steps the stage.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { usePackage } from '#tests/fixtures/testPackages';
import { touchInput } from '../input/TouchInput';
import { stage } from '../scene/Stage';
import { commonBindings } from './Bindings';
import { UIButton } from './UIButton';
import { SETDATA, UIEvent } from './UIEvent';
import { UIList } from './UIList';
import { uiRoot } from './UIRoot';
import { TreeNode, UITree } from './UITree';

class Row extends UIButton {
  shown: unknown;
  SetData(data: unknown): void {
    this.shown = data;
    // A number as data becomes the row's height, so a row can change its size in the middle of
    // being filled.
    if (typeof data === 'number') this.height = data;
  }
}

usePackage('Test', {
  components: { Row: { is: 'button', size: [200, 50] }, Wide: { size: [400, 30] } },
});
// Without this binding the rows would lack `SetData` and `shown`, which the tests read after a
// cast.
commonBindings.bind('Test', 'Row', Row);

let list: UIList;
const shown = () => list.children.map((row) => (row as Row).shown);
const frames = (count: number) => {
  for (let frame = 0; frame < count; frame++) stage.step(1 / 60);
};
const letters = (count: number) => Array.from({ length: count }, (_, index) => `e${index}`);

/**
 * `setup` overrides the defaults field by field; `made` lets a tree go through the same steps. The
 * package name turns the item "Row" into "Test/Row".
 */
function makeList(setup: Record<string, unknown> = {}, made = new UIList()): UIList {
  list = made;
  list.packageName = 'Test';
  list.setSize(400, 300);
  list.setup({ is: 'list', item: 'Row', gap: 10, columns: 1, ...setup });
  return uiRoot.addChild(list);
}

beforeEach(() => uiRoot.setScreenSize(800, 1500));
// The root outlives each test, so a list left on it could still be hit by the next test's taps.
afterEach(() => uiRoot.removeChildren(true));

describe('data binding', () => {
  it('selects and reports the initial entry to the first handler bound', () => {
    makeList();
    const reported: unknown[] = [];
    const bound = vi.fn();
    list.node.events.on(SETDATA, bound);
    const handler = { OnClickItem: (row: Row) => reported.push(row.shown) };
    list.SetData(letters(5), handler, 2);
    // The first handler stays bound, and -1 has no row to report, so neither handler is called
    // here.
    list.SetData(letters(5), () => reported.push('second handler'), -1);
    expect(reported).toEqual(['e2']);
    expect(list.selectedIndex).toBe(-1);
    // Null keeps the five entries; the missing selection falls back to entry 0, hence "e0".
    list.SetData(null, handler);
    expect(reported).toEqual(['e2', 'e0']);
    list.SetData([], handler);
    expect(reported).toHaveLength(2);
    expect(list.numChildren).toBe(0);
    expect(bound).toHaveBeenCalledTimes(4);
  });

  it('calls a window once that listened to the rows before it became the handler', () => {
    makeList();
    const window = { OnClickItem: vi.fn() };
    // `SetData` binds its handler only while nobody listens for tapped rows. The single call comes
    // from selecting entry 0 at the start.
    list.on(UIEvent.ClickItem, window.OnClickItem, window);
    list.SetData(letters(3), window);
    expect(window.OnClickItem).toHaveBeenCalledTimes(1);
  });

  it('goes on with the other rows when one fails', () => {
    makeList();
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    list.renderer = (index: number, row: Row) => {
      if (index === 1) throw new Error('bad entry');
      row.shown = index;
    };
    // Filling happens in the first drawing pass only, so the bad entry is logged once although
    // drawing takes several passes.
    list.numItems = 3;
    expect(shown()).toEqual([0, undefined, 2]);
    expect(error).toHaveBeenCalledTimes(1);
    error.mockRestore();
  });
});

describe('layout', () => {
  // Centred rows start at (400 - 200) / 2 = 100. With the gap [20, 5], the second column starts at
  // 200 + 20 = 220 and the second line at 50 + 5 = 55.
  it.each([
    [{ columns: 1 }, [100, 100, 100], [0, 60, 120]],
    [{ columns: 1, align: 'left' }, [0, 0, 0], [0, 60, 120]],
    [{ columns: 2, align: 'left', gap: [20, 5] }, [0, 220, 0], [0, 0, 55]],
    [{ direction: 'horizontal', align: 'left' }, [0, 210, 420], [0, 0, 0]],
  ])('places rows for %o', (setup, x, y) => {
    makeList(setup);
    list.SetData(letters(3));
    expect(list.children.map((row) => row.x)).toEqual(x);
    expect(list.children.map((row) => row.y)).toEqual(y);
  });

  it('makes room for rows that grow while they are filled, and later', () => {
    makeList();
    list.SetData([50, 120, 50]);
    // The third row starts at 60 + 120 + 10 = 190, and the content ends at 190 + 50 = 240.
    expect(list.children.map((row) => row.y)).toEqual([0, 60, 190]);
    expect(list.scrollPane.contentHeight).toBe(240);
    // A resize outside of drawing is laid out with the next frame, so the new places can be read
    // only after a step.
    list.children[0]!.height = 80;
    frames(1);
    expect(list.children.map((row) => row.y)).toEqual([0, 90, 220]);
  });

  it('leaves a sliding row alone when its place did not change', () => {
    makeList();
    list.SetData(letters(3));
    list.children[0]!.x = 291;
    // Forces a new layout that leaves the first row's place as it was; writing that place again
    // would undo its 291.
    list.children[2]!.height = 70;
    frames(1);
    expect(list.children[0]!.x).toBe(291);
  });
});

describe('virtual lists', () => {
  it('draw only what is in view and reuse the rows', () => {
    makeList({ virtual: true });
    list.SetData(letters(99_999));
    const made = new Set(list.children);
    // The sixth row starts at 300, exactly where the view ends, and is still drawn.
    expect(shown()).toEqual(letters(6));
    // Entry 5000 covers 300000 to 300050, so at 300030 its last 20 are still in view.
    list.scrollPane.posY = 60 * 5000 + 30;
    expect(shown()[0]).toBe('e5000');
    expect(list.numChildren).toBeLessThan(8);
    expect([...made].every((row) => list.children.includes(row))).toBe(true);
    expect(list.entryAt(2)).toBe(5002);
    expect(list.childIndexOf(5002)).toBe(2);
    list.scrollToView(99_998);
    expect(shown().at(-1)).toBe('e99998');
    expect(list.scrollPane.posY).toBe(list.scrollPane.endY);
  });

  it('keep the selection with the entry, not with the row', () => {
    makeList({ virtual: true });
    list.SetData(letters(100));
    list.selectedIndex = 1;
    const selected = () =>
      list.children.filter((row) => (row as Row).selected).map((row) => (row as Row).shown);
    expect(selected()).toEqual(['e1']);
    list.scrollToView(50);
    expect(selected()).toEqual([]);
    list.scrollToView(0);
    expect(selected()).toEqual(['e1']);
    // Entry 1 still exists among 60, so new data does not clear the selection.
    list.SetData(letters(60));
    expect(list.selectedIndex).toBe(1);
  });

  it('find the last entry although the rows are higher than thought, and do not jump on the way back', () => {
    makeList({ virtual: true });
    list.SetData(Array.from({ length: 40 }, () => 90));
    // Rows are expected to be 50 high but turn out 90 once filled, so the target keeps moving
    // while the list looks for it.
    list.scrollToView(39);
    const last = list.children.at(-1)!;
    expect(list.entryAt(list.numChildren - 1)).toBe(39);
    expect(last.y + last.height - list.scrollPane.posY).toBe(300);
    const seen = list.children[1]!;
    const before = seen.localToRoot().y;
    // Rows entering above grow by 40 each. That growth is added to the scroll position, so a row
    // already in view moves by just the 100 scrolled.
    list.scrollPane.posY -= 100;
    expect(seen.localToRoot().y - before).toBeCloseTo(100);
  });

  it('mix components', () => {
    makeList({ virtual: true, align: 'left' });
    list.rowFor = (index) => (index % 2 === 0 ? 'Wide' : 'Test/Row');
    list.SetData(letters(100));
    expect(list.children.slice(0, 3).map((row) => row.resourceName)).toEqual(['Wide', 'Row', 'Wide']);
    // The length comes from the components' sizes, before most entries have been drawn: 1500 +
    // 2500 + 990 = 4990.
    expect(list.scrollPane.contentHeight).toBe(50 * 30 + 50 * 50 + 99 * 10);
  });

  it('go round when they loop', () => {
    makeList({ direction: 'horizontal', align: 'left' });
    // Looping also makes the list virtual, so the setup does not ask for it.
    list.loops = true;
    list.SetData(letters(4));
    list.scrollPane.scrollStep = 210;
    expect(shown()).toEqual(['e0', 'e1']);
    for (const first of ['e1', 'e2', 'e3', 'e0', 'e1']) {
      list.scrollPane.step(1, true);
      frames(40);
      expect(shown()[0]).toBe(first);
    }
    // At 730 the view reaches to 1130: e3 ends at 830, e0 follows at 840 and e1 at 1050.
    list.scrollPane.posX = 3 * 210 + 100;
    expect(shown()).toEqual(['e3', 'e0', 'e1']);
  });
});

describe('taps', () => {
  const tap = (x: number, y: number) => {
    touchInput.begin(0, x, y);
    touchInput.end(0, x, y);
  };

  it('select the row, tell it, and then click the list', () => {
    makeList({ align: 'left' });
    const calls: unknown[] = [];
    list.SetData(letters(4));
    list.on(UIEvent.ClickItem, (row: Row) => calls.push([row.shown, list.selectedIndex]));
    list.onClick(() => calls.push('list'));
    list.children[1]!.onClick(() => calls.push('row'));
    tap(20, 70);
    expect(calls).toEqual(['row', ['e1', 1], 'list']);
  });

  it('toggle entries of a multiple selection, the first one included', () => {
    makeList({ align: 'left', select: 'multiple' });
    list.SetData(letters(4));
    // The taps hit entries 2, 0 and 1 in that order, while the indices come back sorted.
    for (const y of [130, 10, 70]) tap(20, y);
    expect(list.selection.indices).toEqual([0, 1, 2]);
    tap(20, 10);
    expect(list.selection.indices).toEqual([1, 2]);
    list.selection.all();
    expect(list.selection.indices).toEqual([0, 1, 2, 3]);
  });

  it('bring a row that is partly hidden into view, unless that is off', () => {
    makeList({ align: 'left' });
    list.SetData(letters(10));
    for (const [reveals, position] of [
      [false, 20],
      [true, 50],
    ] as const) {
      list.revealsTapped = reveals;
      list.scrollPane.posY = 20;
      // At position 20 this hits content y 310, in entry 5, which covers 300 to 350. Showing it
      // whole takes 350 - 300 = 50.
      tap(20, 290);
      frames(40);
      expect([list.selectedIndex, list.scrollPane.posY]).toEqual([5, position]);
    }
  });
});

it('a tree lists the nodes of open folders', () => {
  const tree = new UITree();
  makeList({ folder: 'Row', leaf: 'Row', align: 'left' }, tree);
  const folders = ['a', 'b'].map(
    (name) => new TreeNode(name, [new TreeNode(`${name}1`), new TreeNode(`${name}2`)]),
  );
  tree.setNodes(folders);
  const folded: unknown[] = [];
  tree.on(UIEvent.Folded, (node: TreeNode) => folded.push(node.data));
  expect(shown()).toEqual(['a', 'b']);
  tree.children[0]!.fireClick();
  expect(shown()).toEqual(['a', 'a1', 'a2', 'b']);
  // Selecting a node in a closed folder opens that folder, which adds the "b" to the reports.
  tree.selectedNode = folders[1]!.children![1]!;
  expect(shown()).toEqual(['a', 'a1', 'a2', 'b', 'b1', 'b2']);
  tree.close(folders[0]!);
  // Closing the first folder moves b2 from entry 5 to entry 3; the selection follows the node.
  expect(tree.selectedNode?.data).toBe('b2');
  expect(folded).toEqual(['a', 'b', 'a']);
});
