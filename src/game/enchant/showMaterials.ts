import { DataHelper } from '#config/helpers/DataHelper';
import { Item } from '#game/bag/Item';
import type { Currency2 } from '#game/widgets/Currency';
import { EnchantCost } from './EnchantCost';

const materials = [EnchantCost.MOFEN, EnchantCost.FALI, EnchantCost.SHENGMING, EnchantCost.MOHE];

/** Shows how much the player has of each material of enchanting. */
export function showMaterials(...fields: readonly Currency2[]): void {
  fields.forEach((field, index) => {
    const id = materials[index]!;
    field.SetCurrencyId(id, DataHelper.ConverMoney(Item.GetNum(id)));
  });
}
