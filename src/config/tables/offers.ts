import type { ItemAmount } from './cells';

/*
 * Prices in money are thousandths of the money unit.
 * `price_type`: 1 diamonds, 2 gold, 3 money, 4 free.
 */

/** The levels for which a row holds, both inclusive; an `end_level` of 0 has no upper bound. */
export interface LevelBand {
  start_level: number;
  end_level: number;
}

export interface WeekHaoLiRow extends LevelBand {
  seq: number;
  limit_convert_count: number;
  /** 0 plain count, 1 total limit, 2 daily limit. */
  limit_type: number;
  price_type: number;
  price: number;
  gift_name: string;
  bg_color: number;
  reward_item: ItemAmount[];
}

export interface WeekHaoLiTable {
  gift_configure: WeekHaoLiRow[];
}

export interface InviteFriendTable {
  reward: { type: number; invitation_friend_num: number; reward_item: ItemAmount }[];
}

export interface FirstChargeRow {
  seq: number;
  pay_num: number;
  item_show: number;
  desc: string;
  show: string;
  reward_item: ItemAmount[];
}

export interface FirstChargeTable {
  /** One row per gear, in claiming order. */
  other: FirstChargeRow[];
}

export interface BoxManorRow extends LevelBand {
  seq: number;
  type: number;
  /** The activity day (1 to 3) on which the pack is offered. */
  refresh_every_day: number;
  reward_item: ItemAmount[];
  /** 1 total limit, 2 daily limit. */
  limit_type: number;
  buy_times: number;
  price_type: number;
  buy_money: number;
  original_price: number;
  gift_color: number;
  gift_name: string;
}

export interface BoxManorTable {
  reward: BoxManorRow[];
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

/** A tier of recharged money. */
export interface RechargeTierRow {
  seq: number;
  diamond: number;
  reward_item: ItemAmount[];
}

export interface LeiChongTable {
  reward: RechargeTierRow[];
  item_show: { reward_id: ItemAmount[] }[];
}

export interface LuckyGiftRow extends LevelBand {
  /** Equal to the row's position. */
  seq: number;
  monitor_item_id: number;
  item_num: number;
  cd_time: number;
  price_type: number;
  buy_money: number;
  original_price: number;
  show_style: number;
  desc1: string;
  desc2: string;
  desc3: string;
  icon: number;
  name: string;
  reward_item: ItemAmount[];
}

export interface LuckyGiftTable {
  gift_configure: LuckyGiftRow[];
  other: { duration_time: number }[];
  monitor_pet_special_jewel: { seq: number; item_id: number }[];
}

export interface DailyGiftRow extends LevelBand {
  type: number;
  /** 0 for a free pack. */
  price: number;
  price_type: number;
  limit_convert_count: number;
  /** 2 a day, 3 a week, 4 a month. */
  limit_type: number;
  gift_name: string;
  gift_value: number;
  gift_color: number;
  reward_item: ItemAmount[];
}

export interface DailyGiftTable {
  reward: DailyGiftRow[];
  /** `is_open` 1: free packs need an advert from the day after the role's creation. */
  other: { is_open: number }[];
}

export interface JinRiFenXiangTable {
  reward: (LevelBand & { seq: number; reward_item: ItemAmount[] })[];
  other: { share_times: number; multiple_Ordinary_reward: number; is_open: number }[];
}

/** A row of a reward preview: `sort_seq` 1 common, 2 senior. */
export interface RewardPreviewRow {
  phase: number;
  sort_seq: number;
  item_reward: ItemAmount;
}

export interface ScoreFundRow {
  seq: number;
  phase: number;
  score: number;
  ordinary_item: ItemAmount;
  senior_item: ItemAmount[];
}

export interface ScoreFundTable {
  gift_configure: ScoreFundRow[];
  phase_configure: { phase: number; buy_money: number; show_level: number; seg_name: string }[];
  item_reward: RewardPreviewRow[];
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

export interface DailyPresentRow extends LevelBand {
  seq: number;
  item_id: number;
  /** The activity day from which it can be claimed. */
  active_times: number;
  num_down: number;
  num_up: number;
}

export interface ChaoZhiXianLiTable {
  gift_configure: DailyPresentRow[];
  buy_configure: (LevelBand & { type: number; price: number; buy_reward_item: ItemAmount })[];
  other: { buy_times: number }[];
}

export interface InscriptionFundRow {
  seq: number;
  phase: number;
  /** The tower floor that reaches the row. */
  num: number;
  reward: ItemAmount;
  higher_reward: ItemAmount[];
}

export interface InscriptionChengJiuTable {
  gift_configure: InscriptionFundRow[];
  phase_configure: { phase: number; buy_money: number }[];
  other: { phase: number }[];
  item_reward: RewardPreviewRow[];
}

export interface LianChongRow extends LevelBand {
  seq: number;
  day: number;
  /** 0 recharge, 1 invite friends, else either. */
  task_type: number;
  /** In tenths of money. */
  price: number;
  inv_friend_num: number;
  /** The big reward; empty on an ordinary day. */
  reward1_item: ItemAmount[];
  reward2_item: ItemAmount[];
}

export interface LianChongZengLiTable {
  gift_configure: LianChongRow[];
}

export interface WeekLianChongRow extends LevelBand {
  type: number;
  seq: number;
  acc_price: number;
  /** The rewards of days 1 to 3, then the extra reward. */
  reward1_item: ItemAmount[];
  reward2_item: ItemAmount[];
  reward3_item: ItemAmount[];
  reward4_item: ItemAmount[];
}

export interface WeekLianChongTable {
  /** Three tiers for each level band. */
  gift_configure: WeekLianChongRow[];
}

export interface WarOrderGradeRow {
  time_seq: number;
  open_level: number;
  end_level: number;
  seq: number;
  open_exp: number;
  open_grade: number;
  ordinary_item: ItemAmount;
  senior_item: ItemAmount[];
}

export interface WarOrderTaskRow {
  time_seq: number;
  grade_start: number;
  grade_end: number;
  seq: number;
  describe: string;
  open_panel: number;
  /** Index into the progress lists. */
  type: number;
  parameter: number;
  open_exp: number;
}

export interface WarOrderPreviewRow {
  seq: number;
  grade_start: number;
  grade_end: number;
  sort_seq: number;
  item_reward: ItemAmount;
}

export interface WarOrderTable {
  reset_time: { seq: number; reset_time: number }[];
  grade_reward: WarOrderGradeRow[];
  dailytask: WarOrderTaskRow[];
  weeklytasks: WarOrderTaskRow[];
  other: { buy_exp: number; buy_senior: number; grade_time: number; get_experience: number }[];
  item_reward: WarOrderPreviewRow[];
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

export interface ShenQiTaskRow extends LevelBand {
  seq: number;
  /** What the server counts: 1 draws of artifacts, 2 their levels. */
  task_type: number;
  describe: string;
  parameter: number;
  reward_item: ItemAmount[];
}

export interface ShenQiGiftRow extends LevelBand {
  seq: number;
  reward_item: ItemAmount[];
  limit_type: number;
  limit_convert_count: number;
  price_type: number;
  price: number;
  value: number;
}

export interface ShenQiDuoBaoTable {
  reward: ShenQiTaskRow[];
  gift_configuration: ShenQiGiftRow[];
}

export interface TianXuanGiftRow {
  seq: number;
  name: string;
  discount: number;
  price_type: number;
  price: number;
  gift_value: number;
  item: ItemAmount[];
  limit_convert_count: number;
}

export interface TianXuanZhiLiTable {
  gift_configuration: TianXuanGiftRow[];
  /** `desc`: three titles joined by "|". */
  other: { desc: string; free_reward_item: ItemAmount[] }[];
}

export interface TerritoryGiftRow {
  seq: number;
  start_level: number;
  limit_convert_count: number;
  price_type: number;
  price: number;
  gift_value: number;
  gift_name: string;
  desc: string;
  item: ItemAmount[];
}

export interface TerritoryGiftTable {
  gift_configure: TerritoryGiftRow[];
  other: { duration_time: number }[];
}

export interface ShouChongDingZhiTable {
  gift_configure: (LevelBand & { seq: number; active_times: number; reward_item: ItemAmount[] })[];
  buy_configure: (LevelBand & { type: number; price: number; value: number })[];
  other: { is_open: number; res_id: number }[];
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

export interface FlashSaleRow {
  seq: number;
  price: number;
  limit_convert_count: number;
  gift_name: string;
  reward_item: ItemAmount[];
}

export interface MeiRiMiaoShaTable {
  reward_configuration: FlashSaleRow[];
  other: { all_price: number; gift_value: number }[];
}

export interface ChaoZhiHaoLiTable {
  /** `type` is the page; three rows a page. */
  reward_configuration: (FlashSaleRow & { type: number; gift_value: number })[];
  other: { type: number; all_price: number; discount: number }[];
}

export interface PeriodRechargeTable {
  reward: RechargeTierRow[];
  other: { reward_id: ItemAmount[] }[];
}

export interface OffersTables {
  CfgWeekHaoLiData: WeekHaoLiTable;
  CfgInviteFriendData: InviteFriendTable;
  CfgFirstCharge: FirstChargeTable;
  CfgBoxManorData: BoxManorTable;
  CfgSevenDaysData: SevenDaysTable;
  CfgServerBoxOpenData: ServerBoxOpenTable;
  CfgNeoServerData: NeoServerTable;
  CfgNeoShopData: NeoShopTable;
  CfgCelebrateData: CelebrateTable;
  CfgLeiChong: LeiChongTable;
  CfgLuckyGift: LuckyGiftTable;
  CfgDailyGift: DailyGiftTable;
  CfgJinRiFenXiang: JinRiFenXiangTable;
  CfgScoreFund: ScoreFundTable;
  CfgAngelFesData: FestivalTable;
  CfgStarMapFesData: FestivalTable;
  CfgChaoZhiXianLi: ChaoZhiXianLiTable;
  CfgInscriptionChengJiuData: InscriptionChengJiuTable;
  CfgLianChongZengLi: LianChongZengLiTable;
  CfgWeekLianChongData: WeekLianChongTable;
  CfgWarOrderData: WarOrderTable;
  CfgIntegralTurntableData: IntegralTurntableTable;
  CfgShenQiDuoBao: ShenQiDuoBaoTable;
  CfgTianXuanZhiLiData: TianXuanZhiLiTable;
  CfgTerritoryGift: TerritoryGiftTable;
  CfgShouChongDingZhiData: ShouChongDingZhiTable;
  CfgFuliTurntableData: FuliTurntableTable;
  CfgHongBao: HongBaoTable;
  CfgFuLiBi: FuLiBiTable;
  CfgMeiRiMiaoSha: MeiRiMiaoShaTable;
  CfgChaoZhiHaoLi: ChaoZhiHaoLiTable;
  CfgOneLeiChong: PeriodRechargeTable;
  CfgSevenLeiChong: PeriodRechargeTable;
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
