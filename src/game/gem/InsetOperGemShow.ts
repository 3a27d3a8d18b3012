import { UIEvent, type UITouch } from '#platform/ui/UIEvent';
import type { UILoader } from '#platform/ui/UILoader';
import { GemAtelierData } from './GemAtelierData';
import { GemDrawingShow } from './GemDrawingShow';
import { CellKind, coveredBy, type DrawingCell, InsetCheckSize } from './gemPlaces';

/** The drawing on which gems are laid: a gem can be taken by each cell that it covers. */
export class InsetOperGemShow extends GemDrawingShow {
  protected override readonly cellSize = InsetCheckSize;
  /** Told of the slot whose gem the player wants to take along. */
  onTake: (slot: number, touch: UITouch) => void = () => {};

  protected override isDrawn({ kind }: DrawingCell): boolean {
    return kind === CellKind.Gem;
  }

  protected override addCell(cell: DrawingCell): UILoader {
    const picture = super.addCell(cell);
    picture.touchable = true;
    picture.draggable = true;
    picture.on(UIEvent.DragStart, (touch: UITouch) => {
      picture.stopDrag();
      const slots = GemAtelierData.Inst().GetNetGemInfo(this.GetData());
      const slot = slots.findIndex((gem) => coveredBy(gem).includes(cell.place));
      if (slot >= 0) this.onTake(slot, touch);
    });
    return picture;
  }
}
