/** The highest level of a drawing. */
export const GemDrawMaxLevel = 7;

/** Places for gems on a drawing. */
export const slotsOfDrawing = 6;

/** So many gems of one level make one of the next. */
export const gemsOfStep = 3;

/** What the missing gems of a layout cost of their full price. */
export const purchaseShare = 0.5;

/** The items of drawings that no list shows. */
export const isShielded = (drawingItemId: number) => drawingItemId >= 58012 && drawingItemId <= 58024;

/** The pictures of the gem types. */
export const GemIconCfg: Readonly<Record<number, string | undefined>> = {
  1: 'i_7',
  2: 'i_8',
  3: 'i_9',
  4: 'i_10',
  5: 'i11',
  6: 'i_12',
  7: 'i_13',
  8: 'i_14',
  9: 'i_15',
  10: 'i_16',
  11: 'i_17',
  12: 'i_18',
  13: 'i_1',
  14: 'i_2',
  15: 'i_3',
  16: 'i_4',
  17: 'i_5',
  18: 'i_6',
  19: 'i_19',
};
