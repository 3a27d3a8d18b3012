import type { ItemAmount, LevelBand } from './cells';

/*
 * Prices in money are thousandths of the money unit.
 * `price_type`: 1 diamonds, 2 gold, 3 money, 4 free.
 */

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
  CfgFirstCharge: FirstChargeTable;
  CfgBoxManorData: BoxManorTable;
  CfgLeiChong: LeiChongTable;
  CfgLuckyGift: LuckyGiftTable;
  CfgDailyGift: DailyGiftTable;
  CfgScoreFund: ScoreFundTable;
  CfgChaoZhiXianLi: ChaoZhiXianLiTable;
  CfgInscriptionChengJiuData: InscriptionChengJiuTable;
  CfgLianChongZengLi: LianChongZengLiTable;
  CfgWeekLianChongData: WeekLianChongTable;
  CfgWarOrderData: WarOrderTable;
  CfgShenQiDuoBao: ShenQiDuoBaoTable;
  CfgTianXuanZhiLiData: TianXuanZhiLiTable;
  CfgTerritoryGift: TerritoryGiftTable;
  CfgShouChongDingZhiData: ShouChongDingZhiTable;
  CfgMeiRiMiaoSha: MeiRiMiaoShaTable;
  CfgChaoZhiHaoLi: ChaoZhiHaoLiTable;
  CfgOneLeiChong: PeriodRechargeTable;
  CfgSevenLeiChong: PeriodRechargeTable;
}
