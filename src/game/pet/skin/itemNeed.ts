import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';

/** What the player holds of a skin's item, over what is needed. */
export function skinNeedText(clothId: number, need: number): string {
  const held = Item.GetNum(clothId);
  const { numTip0, numTip1 } = Language.PetHuanHua;
  return Format(held >= need ? numTip1 : numTip0, held, need);
}
