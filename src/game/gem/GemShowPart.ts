/*
 * Shows one gem's picture centred on its shape, or nothing when no gem is given.
 */
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { GemIconCfg } from './GemAtelierConfig';
import type { GemEntry } from './gemLists';
import { CheckGridPos, columnOf, rowOf } from './gemPlaces';

/** Rows and columns of a gem's picture. */
const pictureCells = 6;

/** The picture of a gem, with its shape in the middle. */
export class GemShowPart extends BaseItem<GemEntry | undefined> {
  override viewNode = { GemShow: child<UILoader>() };

  override SetData(gem: GemEntry | undefined): void {
    super.SetData(gem);
    const { GemShow } = this.viewNode;
    GemShow.visible = gem !== undefined;
    if (gem === undefined) return;
    const shape = CheckGridPos(gem.gem_id);
    // The last used line plus one, halved, is the shape's middle in cells. For two columns in a
    // picture 360 wide that is 1 / 6 × 360 = 60 pixels. Rows use the width too, so the picture
    // must be square.
    const middle = (lines: number[]) => ((Math.max(...lines) + 1) / 2 / pictureCells) * GemShow.width;
    GemShow.setPosition(
      this.width / 2 - middle(shape.map(columnOf)),
      this.height / 2 - middle(shape.map(rowOf)),
    );
    UH.SpriteName(GemShow, 'GemAtelierInset', GemIconCfg[gem.gem_id] ?? '');
  }
}
