/** The materials of enchanting; the first can be turned into the others. */
export enum EnchantCost {
  MOFEN = 40900,
  FALI = 40901,
  SHENGMING = 40902,
  MOHE = 40903,
}
