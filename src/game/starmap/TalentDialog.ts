/*
 * Gives the dialogs that activate a talent a common way to show its price and to act on the
 * button. The amount held follows the bag while the dialog is open, and the dialog closes only
 * when activateTalent returns true.
 */
import type { StarMapNewSuperstarRow } from '#config/tables/collections';
import { BagData } from '#game/bag/BagData';
import { heldText } from '#game/bag/heldText';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { UH } from '#ui/UH';
import { activateTalent } from './StarSuperPopupInfo';
import { nodeCost } from './talentTree';

export interface TalentParam {
  node: StarMapNewSuperstarRow;
}

/** The base of the dialogs that activate a talent for its price. */
export abstract class TalentDialog extends BaseView<TalentParam> {
  protected offer({ node }: TalentParam, cell: ItemCell, name: UIText, num: UIText, button: UIObject): void {
    const cost = nodeCost(node);
    // The bag is read anew at each call, whereas the cost is worked out once per offer.
    const showHeld = () => UH.SetText(num, heldText(cost));
    cell.SetData(Item.Create({ item_id: cost.item_id }, { is_click: true }));
    UH.SetText(name, Item.GetName(cost.item_id));
    this.AddSmartDataCare(BagData.Inst().BagItemData, showHeld, 'OtherChange');
    showHeld();
    button.onClick(() => {
      if (activateTalent(node)) this.closeView();
    });
  }
}
