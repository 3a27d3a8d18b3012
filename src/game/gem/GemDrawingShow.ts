/*
 * Paints a drawing as layers of pictures: cells at the bottom, faint hints above them, gems on
 * top. SetData builds the cells and then has FlushGems read the slots from GemAtelierData. The
 * layers hold because cells and hints are inserted by child index, counted from the length of the
 * cell list. Subclasses change the cell size, which cells are drawn and how a cell reacts.
 */
import { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import { UH } from '#ui/UH';
import { GemIconCfg, slotsOfDrawing } from './GemAtelierConfig';
import { GemAtelierData } from './GemAtelierData';
import { CellKind, CheckDrawPos, CheckSize, columnOf, type DrawingCell, gemTypeOf, rowOf } from './gemPlaces';
import type { LayoutGem } from './oneKeyInlay';

/** Rows and columns of a gem's picture: its shape stands in the upper left of it. */
const pictureCells = 6;
const hintAlpha = 0.3;

/** A drawing and the gems that lie on it. */
export class GemDrawingShow extends BaseItem<number> {
  protected readonly cellSize: number = CheckSize;
  private readonly cells: UILoader[] = [];
  private readonly gems: UILoader[] = [];

  /** Shows the drawing of an id. */
  override SetData(drawingId: number): void {
    // For the same id the cells stay and the gems alone are refreshed. For a new one, splice(0)
    // empties the list before it is filled again, so the indices in addCell start at 0.
    if (this._data !== drawingId) {
      super.SetData(drawingId);
      for (const cell of this.cells.splice(0)) cell.dispose();
      for (const cell of CheckDrawPos(drawingId)) if (this.isDrawn(cell)) this.cells.push(this.addCell(cell));
    }
    this.FlushGems();
  }

  protected isDrawn({ kind }: DrawingCell): boolean {
    return kind !== CellKind.None;
  }

  protected addCell({ place, kind }: DrawingCell): UILoader {
    const cell = this.addPicture(1);
    // The cell is not in the list yet, so its length is the next free index. Gem pictures left
    // from an earlier drawing stay above it.
    this.setChildIndex(cell, this.cells.length);
    this.put(cell, place);
    UH.SpriteName(cell, 'GemAtelier', `f_${kind}`);
    return cell;
  }

  /** Shows the gems as the server told them last. */
  FlushGems(): void {
    const slots = GemAtelierData.Inst().GetNetGemInfo(this.GetData());
    // Gem pictures are made once, one per slot, and used again for later drawings.
    while (this.gems.length < slotsOfDrawing) this.gems.push(this.addPicture(pictureCells));
    this.gems.forEach((gem, index) => {
      const { itemId = 0, pos = 0 } = slots[index] ?? {};
      // An empty or absent slot has item id 0; its picture is hidden but keeps its index.
      gem.visible = itemId > 0;
      if (itemId <= 0) return;
      this.put(gem, pos);
      UH.SpriteName(gem, 'GemAtelierInset', GemIconCfg[gemTypeOf(itemId)] ?? '');
    });
  }

  /** Tells where a layout wants its gems, faintly below those that lie there. */
  StartFlyShow(layout: readonly LayoutGem[]): void {
    for (const { item_id, place } of layout) {
      const hint = this.addPicture(pictureCells);
      this.setChildIndex(hint, this.cells.length);
      this.put(hint, place);
      hint.alpha = hintAlpha;
      UH.SpriteName(hint, 'GemAtelierInset', GemIconCfg[gemTypeOf(item_id)] ?? '');
    }
  }

  /**
   * Lasts until the next FlushGems, which shows the gem again if its slot still holds one.
   */
  HideGem(slot: number): void {
    this.gems[slot]!.visible = false;
  }

  ClearGems(): void {
    for (const gem of this.gems) gem.visible = false;
  }

  private addPicture(cells: number): UILoader {
    const picture = new UILoader();
    // Touches go through to what lies below, so a cell under a gem can start a drag where a
    // subclass makes cells touchable.
    picture.touchable = false;
    picture.setSize(cells * this.cellSize, cells * this.cellSize);
    return this.addChild(picture);
  }

  private put(picture: UILoader, place: number): void {
    // With cells of 30 pixels, place 304 is row 3, column 4, and so x 120, y 90.
    picture.setPosition(columnOf(place) * this.cellSize, rowOf(place) * this.cellSize);
  }
}
