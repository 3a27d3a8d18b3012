import { COLORS } from '#framework/enums/COLORS';

/** How the five fields of spirits look; equipment of a spirit's field is stronger with it. */
export const LingShiConfig = {
  /** Sprites in "CommonAtlas". */
  CellAttr: { 1: 'LingShiA1', 2: 'LingShiA2', 3: 'LingShiA3', 4: 'LingShiA4', 5: 'LingShiA0' } as Readonly<
    Record<number, string | undefined>
  >,
  AttrColors: {
    1: COLORS.LingShi1,
    2: COLORS.LingShi2,
    3: COLORS.LingShi3,
    4: COLORS.LingShi4,
    5: COLORS.LingShi5,
  } as Readonly<Record<number, number | undefined>>,
};
