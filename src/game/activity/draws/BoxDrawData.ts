import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { CfgItem } from '#game/bag/CfgItem';
import type { PB_SCGetItemNotice } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import type { BoxDrawType } from './BoxDrawType';

/** A box holds so many cards. */
export const cardsPerBox = 3;

class BoxDrawResult {
  /** A new list with every box. */
  @smartdata cards: readonly CfgItem[] = [];
}

/** What came out of the last box, and which box it was. */
export class BoxDrawData extends DataBase {
  readonly result = CreateSMD(BoxDrawResult);
  /** Set by whoever asks for a box: the answer doesn't tell. */
  BoxQuality: BoxDrawType | undefined;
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
    ResetSMD(this.result);
    this.BoxQuality = undefined;
    this.BoxGetType = undefined;
  }
}
