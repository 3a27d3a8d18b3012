import { DataHelper } from '#config/helpers/DataHelper';
import type { Currency2 } from '#ui/widgets/Currency';
import { Item } from '../bag/Item';
import { EnchantCost } from './EnchantCost';

const materials = [EnchantCost.MOFEN, EnchantCost.FALI, EnchantCost.SHENGMING, EnchantCost.MOHE];

/** Shows how much the player has of each material of enchanting. */
export function showMaterials(...fields: readonly Currency2[]): void {
  fields.forEach((field, index) => {
    const id = materials[index]!;
    field.SetCurrencyId(id, DataHelper.ConverMoney(Item.GetNum(id)));
  });
}
