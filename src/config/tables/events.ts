import type { ItemAmount, LevelBand } from './cells';

/*
 * Prices in money are thousandths of the money unit.
 * `price_type`: 1 diamonds, 2 gold, 3 money, 4 free.
 */

export interface InviteFriendTable {
  reward: { type: number; invitation_friend_num: number; reward_item: ItemAmount }[];
}

export interface SevenDaysTable {
  reward: { seq: number; login_days: number; reward_item: ItemAmount }[];
}

export interface BoxGoalRow {
  /** The goal's number and its claim bit. */
  type: number;
  /** 1 boxes opened, 2 box level. */
  type_box_num: number;
  type_num: number;
  reward_item: ItemAmount;
}

export interface ServerBoxOpenTable {
  reward: BoxGoalRow[];
  other: { time: number; is_open: number }[];
}

export interface NeoServerRow {
  type: number;
  seq: number;
  name_box: string;
  price_type: number;
  /** 1 total limit, 2 daily limit. */
  limit_type: number;
  /** 0 for no limit. */
  buy_times: number;
  buy_money: number;
  level_min: number;
  level_max: number;
  reward_item: ItemAmount[];
}

export interface NeoServerTable {
  reward: NeoServerRow[];
}

export interface NeoShopGoodRow {
  group_id: number;
  seq: number;
  price_type: number;
  price: number;
  limit_convert_count: number;
  /** In tenths, 10 is the full price; a label only. */
  discount: number;
  item: ItemAmount;
}

export interface NeoShopOtherRow {
  manual_price_type: number;
  manual_price: number;
  daily_refresh_times: number;
  auto_time: number;
  time_refresh_free: number;
  time: number;
  is_open: number;
}

export interface NeoShopTable {
  /** One row per slot of a group. */
  shop_configuration: { type: number; level_min: number; level_max: number; item_group: number }[];
  item_group: NeoShopGoodRow[];
  other: NeoShopOtherRow[];
}

export interface CelebrateTaskRow {
  /** Equal to the row's position. */
  seq: number;
  /** The rows of one type stand together. */
  task_type: number;
  parameter: number;
  describe: string;
  reward_item: ItemAmount[];
}

export interface CelebrateExchangeRow {
  index: number;
  seq: number;
  item_id: number;
  item_num: number;
  exchange_item_id: number;
  exchange_item_num: number;
  limit: number;
}

export interface CelebrateTable {
  reward: CelebrateTaskRow[];
  exchange: CelebrateExchangeRow[];
  acc_reward: { seq: number; jifen: number; reward_item: ItemAmount[] }[];
}

export interface JinRiFenXiangTable {
  reward: (LevelBand & { seq: number; reward_item: ItemAmount[] })[];
  other: { share_times: number; multiple_Ordinary_reward: number; is_open: number }[];
}

export interface FestivalTaskRow extends LevelBand {
  /** The task tab: 1 or 2. */
  task_show: number;
  task_id: number;
  task_type: number;
  parameter: number;
  reward_item: ItemAmount;
  describe: string;
}

export interface FestivalTable {
  task_configuration: FestivalTaskRow[];
}

export interface IntegralSlotRow {
  reward_group: number;
  /** `seq` modulo 14 is the slot on the wheel. */
  seq: number;
  reward: ItemAmount;
  bao_di_id: number;
}

export interface IntegralRateRow extends LevelBand {
  /** 1 special list, 2 common list. */
  name_id: number;
  reward_id: ItemAmount;
  /** Hundredths of a percent. */
  rate: number;
}

export interface IntegralTurntableTable {
  luck_draw_reward: IntegralSlotRow[];
  luck_draw_configuration: { first_consume_score: number; ten_consume_score: number }[];
  rate_show: IntegralRateRow[];
  item_configuration: { consume_item: number; get_score: number }[];
}

export interface FuliTurntableTable {
  /** The rows of one wheel, in table order, are its cells 0 to 7; `rate` in hundredths of a percent. */
  turntable_configuration: { turntable_type: number; reward: ItemAmount[]; rate: number }[];
  turntable_welfare: { turntable_type: number; seq: number; num: number; reward: ItemAmount[] }[];
  /** One row per wheel. */
  other: { item_id: number; first_consume_item_num: number; consume_num: number }[];
}

export interface HongBaoTable {
  level_welfare: { seq: number; level: number; show: number; reward_item: ItemAmount[] }[];
  day_welfare: { seq: number; day: number; show: number; reward_item: ItemAmount[] }[];
}

export interface FuLiBiTaskRow {
  type: number;
  /** 0 daily wheel tasks, 1 daily point tasks, 2 monthly point tasks. */
  task_id: number;
  /** 1 sign-in days, 2 online seconds, 3 recharges, 4 recharged money, 5 days in a row, 6 red packets. */
  task_type: number;
  parameter: number;
  describe: string;
  reward_item: ItemAmount[];
  /** 1 daily, 2 monthly. */
  task_refresh: number;
}

export interface FuLiBiShopRow {
  index: number;
  item_id: number;
  item_num: number;
  exchange_item_id: number;
  exchange_item_num: number;
}

export interface FuLiBiOtherRow {
  /** The wheel ticket. */
  item_id: number;
  jifen_item_id: number;
  flbi_item_id: number;
  first_consume_item_num: number;
  limit_type: number;
}

export interface FuLiBiTable {
  reward: FuLiBiTaskRow[];
  /** `rate` in thousandths of a percent; the cell that gives nothing has no reward. */
  draw_reward: { seq: number; rate: number; reward: ItemAmount[] }[];
  jifen_shop: FuLiBiShopRow[];
  gift_configuration: { type: number; reward_group: number; price: number }[];
  gift_reward: { reward_group: number; reward: ItemAmount; rate: number }[];
  /** The order types that coins may pay. */
  use_pay: { act_type: number }[];
  other: FuLiBiOtherRow[];
}

/** A gift of the channel; the row at position `type` tells of the gift `type`. */
export interface ChannelGiftRow {
  type: number;
  title: string;
  show: string;
  /** 1: the rewards are shown, else a second text. */
  is_open: number;
  reward: ItemAmount[];
  limit_convert_count: number;
  /** 3: the gift has no limit. */
  limit_type: number;
}

export interface LingFuliTable {
  gift_configure: ChannelGiftRow[];
  /** The number of the customer service. */
  other: { kefu_qq: string }[];
}

export interface EventsTables {
  CfgInviteFriendData: InviteFriendTable;
  CfgSevenDaysData: SevenDaysTable;
  CfgServerBoxOpenData: ServerBoxOpenTable;
  CfgNeoServerData: NeoServerTable;
  CfgNeoShopData: NeoShopTable;
  CfgCelebrateData: CelebrateTable;
  CfgJinRiFenXiang: JinRiFenXiangTable;
  CfgAngelFesData: FestivalTable;
  CfgStarMapFesData: FestivalTable;
  CfgIntegralTurntableData: IntegralTurntableTable;
  CfgFuliTurntableData: FuliTurntableTable;
  CfgHongBao: HongBaoTable;
  CfgFuLiBi: FuLiBiTable;
}
