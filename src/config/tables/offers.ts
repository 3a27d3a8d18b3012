import type { Row } from './cells';

export interface WeekHaoLiTable {
  gift_configure: Row[];
}

export interface InviteFriendTable {
  reward: Row[];
}

export interface FirstChargeTable {
  other: Row[];
}

export interface BoxManorTable {
  reward: Row[];
}

export interface SevenDaysTable {
  reward: Row[];
}

export interface ServerBoxOpenTable {
  reward: Row[];
  other: Row[];
}

export interface NeoServerTable {
  reward: Row[];
}

export interface NeoShopTable {
  shop_configuration: Row[];
  item_group: Row[];
  other: Row[];
}

export interface CelebrateTable {
  reward: Row[];
  exchange: Row[];
  acc_reward: Row[];
}

export interface LeiChongTable {
  reward: Row[];
  item_show: Row[];
}

export interface LuckyGiftTable {
  gift_configure: Row[];
  other: Row[];
  monitor_pet_special_jewel: Row[];
}

export interface DailyGiftTable {
  reward: Row[];
  other: Row[];
}

export interface JinRiFenXiangTable {
  reward: Row[];
  other: Row[];
}

export interface ScoreFundTable {
  gift_configure: Row[];
  phase_configure: Row[];
  item_reward: Row[];
}

export interface AngelFesTable {
  task_configuration: Row[];
  gift_configuration: Row[];
}

export interface StarMapFesTable {
  task_configuration: Row[];
  gift_configuration: Row[];
}

export interface ChaoZhiXianLiTable {
  gift_configure: Row[];
  buy_configure: Row[];
  other: Row[];
}

export interface InscriptionChengJiuTable {
  gift_configure: Row[];
  phase_configure: Row[];
  other: Row[];
  item_reward: Row[];
}

export interface LianChongZengLiTable {
  gift_configure: Row[];
}

export interface WeekLianChongTable {
  gift_configure: Row[];
}

export interface WarOrderTable {
  reset_time: Row[];
  grade_reward: Row[];
  dailytask: Row[];
  weeklytasks: Row[];
  other: Row[];
  item_reward: Row[];
}

export interface IntegralTurntableTable {
  luck_draw_reward: Row[];
  luck_draw_configuration: Row[];
  rate_show: Row[];
  item_configuration: Row[];
}

export interface ShenQiDuoBaoTable {
  reward: Row[];
  gift_configuration: Row[];
}

export interface TianXuanZhiLiTable {
  gift_configuration: Row[];
  other: Row[];
}

export interface TerritoryGiftTable {
  gift_configure: Row[];
  other: Row[];
}

export interface ShouChongDingZhiTable {
  gift_configure: Row[];
  buy_configure: Row[];
  other: Row[];
}

export interface FuliTurntableTable {
  other: Row[];
}

export interface HongBaoTable {
  level_welfare: Row[];
  day_welfare: Row[];
}

export interface FuLiBiTable {
  reward: Row[];
  draw_reward: Row[];
  jifen_shop: Row[];
  gift_configuration: Row[];
  gift_reward: Row[];
  use_pay: Row[];
  other: Row[];
}

export interface MeiRiMiaoShaTable {
  reward_configuration: Row[];
  other: Row[];
}

export interface ChaoZhiHaoLiTable {
  reward_configuration: Row[];
  other: Row[];
}

export interface OneLeiChongTable {
  reward: Row[];
  other: Row[];
}

export interface SevenLeiChongTable {
  reward: Row[];
  other: Row[];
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
  CfgAngelFesData: AngelFesTable;
  CfgStarMapFesData: StarMapFesTable;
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
  CfgOneLeiChong: OneLeiChongTable;
  CfgSevenLeiChong: SevenLeiChongTable;
}

export interface LingFuliTable {
  gift_configure: Row[];
  other: Row[];
}
