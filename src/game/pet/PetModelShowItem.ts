import type { UIModelShow } from '#game/widgets/UIModelShow';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';

const usualPlace = [144, 253] as const;
/** Bodies that need another place, by their resource. */
const places = new Map<number, readonly [x: number, y: number]>([[40004, [180, 290]]]);

/** Shows a pet's body by its resource. */
export class PetModelShowItem extends BaseItem<number> {
  override viewNode = { ModelShow: child<UIModelShow>() };

  override SetData(res: number): void {
    if (!res || res === this._data) return;
    super.SetData(res);
    this.viewNode.ModelShow.setPosition(...(places.get(res) ?? usualPlace));
    this.viewNode.ModelShow.setPath(ResPath.Npc(res));
  }
}
