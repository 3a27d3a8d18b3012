/*
 * Draws a constellation's lines with a pool of cells. ChangeLineGroup lays the cells out and then
 * lights them, while FlushLine alone is enough when only levels have changed. A cell's index is
 * its line's index in starMapLines, so FlushLine has to be called for the constellation that was
 * laid out last.
 */
import { UIPackage } from '#platform/ui/UIPackage';
import { BaseItem } from '#ui/BaseItem';
import type { StarLineCell } from './StarLineCell';
import { constellationKey, StarMapPointPos } from './StarMapConfig';
import { starLevel, starMapLines } from './starPoints';

/** From a point's corner to its middle. */
const middle = { x: 34, y: 35 };

/** The lines of the constellation on show; they are used again for the next one. */
export class StarMapLineMapFix extends BaseItem {
  private readonly cells: StarLineCell[] = [];

  ChangeLineGroup(type: number, grade: number): void {
    const places = StarMapPointPos[constellationKey(type, grade)] ?? [];
    // In 1_1 point 0 has its corner at 235,32, so its lines meet at 269,67.
    const middleOf = (id: number) => ({ x: places[id]!.x + middle.x, y: places[id]!.y + middle.y });
    const lines = starMapLines(type, grade);
    for (const [index, [first, second]] of lines.entries()) {
      this.cells[index] ??= this.addChild(UIPackage.create('StarMap/line', this.bindings) as StarLineCell);
      this.cells[index].Join(middleOf(first), middleOf(second));
    }
    // Cells beyond the new count are hidden and kept: after ten lines, a constellation with nine
    // hides the tenth cell.
    for (const [index, cell] of this.cells.entries()) cell.visible = index < lines.length;
    this.FlushLine(type, grade);
  }

  FlushLine(type: number, grade: number): void {
    for (const [index, [first, second]] of starMapLines(type, grade).entries()) {
      this.cells[index]?.Light(starLevel(type, grade, first) > 0, starLevel(type, grade, second) > 0);
    }
  }
}
