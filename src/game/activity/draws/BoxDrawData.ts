import { CfgItem } from '#game/bag/CfgItem';
import type { PB_SCGetItemNotice } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { cardsPerBox, OpenedBox } from './OpenedBox';

/** The last box of the pets or with inscriptions. */
export class BoxDrawData extends OpenedBox<CfgItem> {
  /** Why the items came: it tells the pets' boxes from those with inscriptions. */
  BoxGetType: number | undefined;

  get BoxRet(): readonly CfgItem[] {
    return this.result.cards;
  }

  GetBoxRet(index: number): CfgItem | undefined {
    return this.BoxRet[index];
  }

  /** Shows the box as it opens. With fewer cards than a box holds the items are only in the bag. */
  SetBoxRet({ getType, itemList }: Pick<PB_SCGetItemNotice, 'getType' | 'itemList'>): void {
    this.BoxGetType = getType;
    this.result.cards = itemList
      .map(({ itemId, num }) => new CfgItem(itemId, Number(num)))
      .filter(({ num }) => num > 0)
      .slice(0, cardsPerBox);
    if (this.BoxRet.length === cardsPerBox) ViewManager.Inst().OpenView('BoxDrawRewardView');
  }

  override onSwitch(): void {
    super.onSwitch();
    this.BoxGetType = undefined;
  }
}
