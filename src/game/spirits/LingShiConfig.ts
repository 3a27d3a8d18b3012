import { LingShi } from '#config/texts/lingShi';
import { COLORS } from '#framework/enums/COLORS';

/** What a request asks for. */
export enum ReqType {
  level_up = 0,
  star_up = 1,
  skill_up = 2,
  equip_up = 3,
  wearing = 4,
  take_off = 5,
  draw = 6,
}

/** What a message of the server tells. */
export enum SendType {
  init = 0,
  level_up = 1,
  star_up = 2,
  skill_up = 3,
  equip_up = 4,
  wearing = 5,
  take_off = 6,
  draw = 7,
}

type Sprites = Readonly<Record<number, string | undefined>>;

const LING_SHI_STAR_MAX1 = 4;
const LING_SHI_STAR_MAX2 = 5;

/** The numbers of spirits, and how their two qualities (1 SR, 2 SSR) and five fields look. */
export const LingShiConfig = {
  /** Spirits that are worn at a time. */
  LING_SHI_WEAR_MAX: 3,
  /** The most stars, by quality. */
  StarMax: { 1: LING_SHI_STAR_MAX1, 2: LING_SHI_STAR_MAX2 } as Readonly<Record<number, number | undefined>>,

  // Sprites in "CommonAtlas", by quality.
  ItemBgSp: { 1: 'Yin', 2: 'Jin' } as Sprites,
  ItemQuaSp: { 1: 'Sr', 2: 'Ssr' } as Sprites,
  CellBgSp: { 1: 'LingShiB1', 2: 'LingShiB2' } as Sprites,
  CellQuaSp: { 1: 'LingShiC1', 2: 'LingShiC2' } as Sprites,

  /** Sprites in "CommonAtlas", by field. */
  CellAttr: { 1: 'LingShiA1', 2: 'LingShiA2', 3: 'LingShiA3', 4: 'LingShiA4', 5: 'LingShiA0' } as Sprites,
  /** Their backgrounds, in the packages that show them. */
  CellAttrBg: {
    1: 'LingShiAB1',
    2: 'LingShiAB2',
    3: 'LingShiAB3',
    4: 'LingShiAB4',
    5: 'LingShiAB0',
  } as Sprites,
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
