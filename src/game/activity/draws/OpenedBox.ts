import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import type { BoxDrawType } from './BoxDrawType';

/** A box holds so many cards. */
export const cardsPerBox = 3;

class Cards<Card> {
  /** A new list with every box. */
  @smartdata cards: readonly Card[] = [];
}

/** What came out of the last box of a feature, and which of its boxes it was. */
export abstract class OpenedBox<Card = unknown> extends DataBase {
  readonly result = CreateSMD(Cards<Card>);
  /** Set by whoever asks for a box: the answer doesn't tell. */
  BoxQuality: BoxDrawType | undefined;

  override onSwitch(): void {
    ResetSMD(this.result);
    this.BoxQuality = undefined;
  }
}
