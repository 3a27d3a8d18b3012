import { LingShi } from '#config/texts/lingShi';
import { COLORS } from '#framework/enums/COLORS';

/** How the five fields of spirits look; equipment of a spirit's field is stronger with it. */
export const LingShiConfig = {
  /** Sprites in "CommonAtlas". */
  CellAttr: { 1: 'LingShiA1', 2: 'LingShiA2', 3: 'LingShiA3', 4: 'LingShiA4', 5: 'LingShiA0' } as Readonly<
    Record<number, string | undefined>
  >,
  /** Their backgrounds, in the packages that show them. */
  CellAttrBg: {
    1: 'LingShiAB1',
    2: 'LingShiAB2',
    3: 'LingShiAB3',
    4: 'LingShiAB4',
    5: 'LingShiAB0',
  } as Readonly<Record<number, string | undefined>>,
  /** By field; the first entry stands for any. */
  AttrNames: LingShi.CbFieldBox as readonly string[],
  AttrColors: {
    1: COLORS.LingShi1,
    2: COLORS.LingShi2,
    3: COLORS.LingShi3,
    4: COLORS.LingShi4,
    5: COLORS.LingShi5,
  } as Readonly<Record<number, number | undefined>>,
};
