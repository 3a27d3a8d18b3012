/*
 * Shows one gem slot and decides what a click on it does. SetData stores the slot, and the
 * emptiness check, the red mark and the click handler all read that stored copy of the reference.
 * An empty slot is filled through SetGem with the gem that GetMaxGemByType finds, or a notice
 * appears if there is none; a filled slot opens PetGemOpView with the slot as its parameter.
 */
import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { ViewManager } from '#ui/ViewManager';
import { GetGemRedByPos } from './gemReds';
import { gemAttrs } from './gemRows';
import { GetMaxGemByType, SetGem } from './gemSlots';
import type { GemSlot } from './PetGemData';
import type { PetGemLvItem } from './PetGemLvItem';
import { PetGemOpView } from './PetGemOpView';

/** One of a pet's places for gems. */
export class PetGemItem extends BaseItem<GemSlot> {
  override viewNode = {
    Cell: child<PetGemLvItem>(),
    redPoint: child<RedPoint>(),
    BtnAdd: child<UIObject>(),
    ListAttr: child<UIList>(),
    GpInfo: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.onClick(this.OnClickSlot, this);
  }

  private get isEmpty(): boolean {
    // An item id of 0 and a slot not yet set both count as empty.
    return !this._data?.gem_data.item_id;
  }

  override SetData(slot: GemSlot): void {
    // Stores the slot first, since isEmpty below looks at the stored data and would otherwise
    // judge the former slot.
    super.SetData(slot);
    const { Cell, BtnAdd, ListAttr, GpInfo } = this.viewNode;
    BtnAdd.visible = this.isEmpty;
    GpInfo.visible = !this.isEmpty;
    if (!this.isEmpty) Cell.SetData(slot.gem_data);
    ListAttr.SetData(gemAttrs(slot.gem_data));
    this.FlushRed();
  }

  FlushRed(): void {
    // A filled slot never shows the mark. The check for undefined covers a call before the first
    // SetData, when isEmpty is true but there is no pos to ask for.
    this.viewNode.redPoint.SetNum(this.isEmpty && this._data !== undefined && GetGemRedByPos(this._data.pos));
  }

  /** The best gem goes into an empty place at once; a filled one has a menu. */
  private OnClickSlot(): void {
    const { _data } = this;
    if (_data === undefined) return;
    if (!this.isEmpty) {
      ViewManager.Inst().OpenView(PetGemOpView, _data);
      return;
    }
    const gem = GetMaxGemByType(_data.pos);
    if (gem !== undefined) SetGem(_data.pos, gem);
    else PublicPopupCtrl.Inst().Center(Language.Pet.NoItems);
  }
}
