import { CommonId } from './CommonId';

/** From and up to an amount, both inclusive; an upper bound of 0 means none. */
type PileTier = readonly [min: number, max: number, icon: string];

/** Icons that grow with the amount. */
export const ExtraItemIcon: Readonly<Record<number, readonly PileTier[]>> = {
  [CommonId.Gold]: [
    [0, 2999, '40000'],
    [3000, 9999, '40000_2'],
    [10000, 19999, '40000_3'],
    [20000, 39999, '40000_4'],
    [40000, 99999, '40000_5'],
    [100000, 0, '40000_6'],
  ],
  [CommonId.Diamond]: [
    [0, 9, '40001'],
    [10, 49, '40001_2'],
    [50, 99, '40001_3'],
    [100, 299, '40001_4'],
    [300, 599, '40001_5'],
    [600, 0, '40001_6'],
  ],
};

/** The icon for this amount; nothing when the item keeps its own icon. */
export function pileIcon(id: number, amount: number): string | undefined {
  return ExtraItemIcon[id]?.find(([min, max]) => amount >= min && (max === 0 || amount <= max))?.[2];
}
