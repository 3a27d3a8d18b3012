/** The digging server's operations, as `opType` of a request. */
export enum WaBaoReqType {
  unlock_map = 1,
  enter_map = 2,
  wa_bao = 3,
  sell = 4,
  put_collection = 5,
  collection_sell = 6,
  collection_buy = 7,
  collection_up = 8,
  collection_quicken = 9,
  fresh_task = 10,
  fetch_task = 11,
  tool_up_level = 12,
  tool_up_grade = 13,
  put_collection_book = 14,
  collection_book_level_up = 15,
  activate_book = 16,
  fetch_collection_level_reward = 17,
}

/** The kind of a find; its name for players is in `BoxTypeShows` of the texts. */
export enum WaBaoItemType {
  invalid = -1,
  mineral = 0,
  fossil = 1,
  treasure = 2,
  biology = 3,
  /** Collectibles: sold or kept, never put into the showcase. */
  sundrise = 4,
  max = 5,
}

export enum WaBaoMapConditionType {
  invalid = -1,
  level = 0,
  mineral = 1,
  fossil = 2,
  treasure = 3,
  biology = 4,
  mao_xian = 5,
  max = 6,
}

export enum WaBaoToolType {
  invalid = -1,
  hat = 0,
  shovel = 1,
  light = 2,
  basket = 3,
  glove = 4,
  max = 5,
}

export enum WaBaoToolGradeConditionType {
  invalid = -1,
  level = 0,
  mineral = 1,
  fossil = 2,
  treasure = 3,
  biology = 4,
  max = 5,
}

export enum WaBaoTaskType {
  treasure = 0,
  given = 1,
  max = 2,
}

/** How a dig ended; what failed has a text in `WaBaoFailReason`. */
export enum WaBaoResultType {
  init = -4,
  no_unlucky = -3,
  no_robben = -2,
  no_lose = -1,
  yes = 0,
  yes_new_get = 1,
  yes_new_record = 2,
  max = 3,
}

type ByNumber<T> = Readonly<Record<number, T | undefined>>;

/** Effects of a find by its colour. */
const effects = (first: number, count: number): ByNumber<number> =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [index + 1, first + index]));

export const FishConfig = {
  /** The showcase's rows, one for each kind of find that it takes. */
  BOX_TYPE_MAX: 4,
  BOX_ITEMS_PER: 3,
  BOX_ITEMS_MAX: 6,
  WaBaoReqType,
  WaBaoItemType,
  WaBaoMapConditionType,
  WaBaoToolType,
  WaBaoToolGradeConditionType,
  WaBaoTaskType,
  WaBaoResultType,
  /** By the `resources` of a map. */
  MapSpName: {
    1: 'HaiDiDongXue',
    2: 'SenLinDongXue',
    3: 'HuiShengDongXue',
    4: 'JingQingQiDai',
    5: 'JingQingQiDai',
  } as ByNumber<string>,
  /** By map; 0 are the collectibles. */
  HandbookSpName: {
    0: 'ShouCangPin',
    1: 'HaiDiDongXue',
    2: 'SenLinDongXue',
    3: 'HuiShengDongXue',
    4: 'ShouCangPin',
    5: 'ShouCangPin',
  } as ByNumber<string>,
  WaBaoEff1: effects(4164029, 5),
  WaBaoEff2: effects(4164034, 5),
  WaBaoEff3: effects(4169023, 6),
} as const;
