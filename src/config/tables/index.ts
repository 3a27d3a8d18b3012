import type { ActivitiesTables } from './activities';
import type { AdvanceTables } from './advance';
import type { AtelierTables } from './atelier';
import type { BagTables } from './bag';
import type { BoxTables } from './box';
import type { CardsTables } from './cards';
import type { CollectionsTables } from './collections';
import type { ContestsTables } from './contests';
import type { EventsTables, LingFuliTable } from './events';
import type { GrowthTables } from './growth';
import type { ItemsTables } from './items';
import type { OffersTables } from './offers';
import type { PetsTables, PetWeaponTable } from './pets';
import type { RoleTables } from './role';
import type { ShopsTables } from './shops';
import type { SkillsTables } from './skills';
import type { SocialTables } from './social';
import type { StagesTables } from './stages';
import type { TextsTables } from './texts';

export interface Tables
  extends ActivitiesTables,
    AdvanceTables,
    BagTables,
    BoxTables,
    CardsTables,
    ContestsTables,
    AtelierTables,
    CollectionsTables,
    EventsTables,
    GrowthTables,
    PetsTables,
    ItemsTables,
    OffersTables,
    RoleTables,
    ShopsTables,
    SkillsTables,
    SocialTables,
    StagesTables,
    TextsTables {}

/** The tables that a file fills. */
export type TableName = keyof Tables;

/** Sheets of rows, rows by id, or texts by code. */
export type TableKind = 'sheets' | 'rows' | 'texts';

export interface TableLoad {
  /** `null`: the file is loaded and counted, and its content is not kept. */
  readonly table: TableName | null;
  /** Relative to the resource bundle, without extension. */
  readonly path: string;
  readonly kind: TableKind;
}

const load = <Name extends TableName | null>(table: Name, path: string, kind: TableKind = 'sheets') => ({
  table,
  path,
  kind,
});

/** Every table load, in the order in which they start. */
export const catalogue = [
  load('ErrorInfo', 'config/errornum', 'texts'),
  load('CfgSensitivewordsData', 'other/config_sensitivewords'),
  load('CfgFunOpen', 'config/funopen_auto'),
  load('CfgBoxData', 'config/unpack_auto'),
  load('CfgMaoXianData', 'config/maoxian_auto'),
  load('CfgDundriesData', 'config/sundries_auto'),
  load('CfgEquipData', 'config/item/equipment_auto', 'rows'),
  load('CfgShopData', 'config/shop_cfg_auto'),
  load('CfgOtherData', 'config/item/other_auto', 'rows'),
  load('CfgGiftData', 'config/item/gift_auto', 'rows'),
  load('CfgWaBaoData', 'config/item/wabao_cfg_auto', 'rows'),
  load('CfgBlockModelItemData', 'config/item/model_item_auto', 'rows'),
  load('CfgBlockItemData', 'config/item/block_item_auto', 'rows'),
  load('CfgLingShiItemData', 'config/item/lingshi_item_auto', 'rows'),
  load('CfgKnightsData', 'config/knights_auto'),
  load('CfgLingZhuData', 'config/lingzhu_auto'),
  load('CfgRoleExpData', 'config/roleexp_auto'),
  load('CfgTitleItemData', 'config/item/title_item_auto', 'rows'),
  load('CfgTitleCfgData', 'config/titile_cfg_auto'),
  load('CfgShenMiData', 'config/shop_shenmi_auto'),
  load('CfgAngelData', 'config/angel_auto'),
  load('CfgEquipAngleData', 'config/item/equipment_angle_cfg_auto', 'rows'),
  load('CfgScoreData', 'config/score_cfg_auto'),
  load('CfgMountData', 'config/mount_auto'),
  load('CfgLanguageData', 'config/language_cfg_auto'),
  load('CfgShiLianPagodaData', 'config/shilian_pagoda_auto'),
  load('CfgShiLianGuMoData', 'config/gumo_pagoda_auto'),
  load('CfgGuildData', 'config/guild_auto'),
  load('CfgOrbData', 'config/orb_auto'),
  load('CfgShenQiData', 'config/shenqi_auto'),
  load('CfgInscriptionTowerData', 'config/inscription_tower_auto'),
  load('CfgBlockData', 'config/block_auto'),
  load('CfgLingShiData', 'config/lingshi_auto'),
  load('CfgAchieveData', 'config/achieve_auto'),
  load('CfgExclusiveGiftBagData', 'config/zhuanshulibao_auto'),
  load('CfgEquipShiLianData', 'config/item/equipment_shilian_auto', 'rows'),
  load('CfgXinFuBiPinData', 'config/xinfubipin_auto'),
  load('CfgKnightCardData', 'config/knight_card_auto'),
  load('CfgTaskData', 'config/task_cfg_auto'),
  load('CfgMonsterGroupData', 'config/monster_group_auto', 'rows'),
  load('CfgMonsterData', 'config/monster_auto', 'rows'),
  load('CfgClothShopData', 'config/cloth_shop_auto'),
  load('CfgArenaData', 'config/arena_auto'),
  load('CfgGuideData', 'config/function_guide_auto'),
  load('CfgStarMapData', 'config/starmap_auto'),
  load('CfgPetData', 'config/pet_auto'),
  load('CfgEscortData', 'config/escort_auto'),
  load('CfgActivityData', 'config/activity_main_auto'),
  load('CfgActivityOpenData', 'config/randactivityopencfg_auto'),
  load('CfgRechargeData', 'config/chongzhireward_spid_auto'),
  load('CfgBoxFundData', 'config/baoxiangjijin_auto'),
  load('CfgCommodityGuildData', 'config/shangpinhanghui_auto'),
  load('CfgGemData', 'config/item/gemstone_auto', 'rows'),
  load('CfgGemDrawData', 'config/item/gemstone_drawing_auto', 'rows'),
  load('CfgGemCfgData', 'config/gem_cfg_auto'),
  load('CfgLevelFundData', 'config/dengjijijin_auto'),
  load('CfgGuMoChengJiuData', 'config/gumochengjiu_auto'),
  load('CfgDuoBaoData', 'config/duobao_auto'),
  load('CfgCaveLootData', 'config/dongxueduobao_auto'),
  load('CfgWeekendRechargeData', 'config/zhoumoleichong_auto'),
  load('CfgWeekHaoLiData', 'config/zhoumohaoli_auto'),
  load('CfgInviteFriendData', 'config/baozilaile_auto'),
  load('CfgFirstCharge', 'config/shouchong_auto'),
  load('CfgBoxManorData', 'config/baoxiangzhuangyuan_auto'),
  load('CfgFashion', 'config/model_clothes_auto'),
  load('CfgSevenDaysData', 'config/qiriqiandao_auto'),
  load('CfgServerBoxOpenData', 'config/kaixiangdaji_auto'),
  load('CfgNeoServerData', 'config/xinfutehui_auto'),
  load('CfgNeoShopData', 'config/jishishangdian_auto'),
  load('CfgCelebrateData', 'config/kaifuqingdian_auto'),
  load('CfgLeiChong', 'config/leichong_auto'),
  load('CfgDebrisData', 'config/item/debris_auto', 'rows'),
  load('CfgLuckyGift', 'config/xingyunliyu_auto'),
  load('CfgDailyGift', 'config/richanglibao_auto'),
  load('CfgMonthlyCard', 'config/month_card_auto'),
  load('CfgForeverCard', 'config/zhongshen_card_auto'),
  load('CfgGetWayData', 'config/getway_cfg_auto'),
  load('CfgPassiveSkillData', 'config/passive_skill_auto'),
  load('CfgPetItemData', 'config/item/pet_item_auto', 'rows'),
  load('CfgJinRiFenXiang', 'config/jinrifenxiang_auto'),
  load('CfgScoreFund', 'config/pingfenjijin_auto'),
  load('CfgInscriptionData', 'config/inscription_auto'),
  load('CfgInscriptionItemData', 'config/item/inscription_item_auto', 'rows'),
  load('CfgAngelFesData', 'config/fazhenshengdian_auto'),
  load('CfgAdData', 'config/ad_cfg_auto'),
  load('CfgStarMapFesData', 'config/xingtushengdian_auto'),
  load('CfgChaoZhiXianLi', 'config/chaozhixianli_auto'),
  load('CfgInscriptionChengJiuData', 'config/mingwenchengjiu_auto'),
  load('CfgLianChongZengLi', 'config/lianchongzengli_auto'),
  load('CfgWeekLianChongData', 'config/zhoumolianchong_auto'),
  load('CfgEnchantData', 'config/fumo_auto'),
  load('CfgTerritoryData', 'config/territory_auto'),
  load('CfgWarOrderData', 'config/wuxianzhanling_auto'),
  load('CfgDFArena', 'config/df_arena_auto'),
  load('CfgLimitCore', 'config/limit_core_auto'),
  load('CfgItemRetrieve', 'config/item_retrieve_auto'),
  load('CfgPetClothData', 'config/pet_cloth_auto'),
  load('CfgIntegralTurntableData', 'config/jifenzhuanpan_auto'),
  load('CfgPetClothFB', 'config/pet_cloth_game_auto'),
  load('CfgShenQiDuoBao', 'config/shenqiduobao_auto'),
  load('CfgHarnessData', 'config/item/harness_item_auto', 'rows'),
  load('CfgTianXuanZhiLiData', 'config/tianxuanzhili_auto'),
  load('CfgTerritoryGift', 'config/lingdilibao_auto'),
  load('CfgShouChongDingZhiData', 'config/shouchongzhuanshu_auto'),
  load('CfgScrollItemData', 'config/item/scroll_item_auto', 'rows'),
  load(null, 'config/maoxian_auto'),
  load('CfgActiveSkillData', 'config/active_skill_auto'),
  load('CfgPellet', 'config/pellet_auto'),
  load('CfgFuliTurntableData', 'config/fuli_turntable_auto'),
  load('CfgHongBao', 'config/wanyuanhongbao_auto'),
  load('CfgFuLiBi', 'config/fulibi_auto'),
  load('CfgPrivilegeCard', 'config/privilege_card_auto'),
  load('CfgBagData', 'config/bag_cfg_auto'),
  load('CfgMeiRiMiaoSha', 'config/meirimiaosha_auto'),
  load('CfgChaoZhiHaoLi', 'config/chaozhihaoli_auto'),
  load('CfgVip', 'config/vip_auto'),
  load('CfgOneLeiChong', 'config/one_leichong_auto'),
  load('CfgSevenLeiChong', 'config/seven_leichong_auto'),
  load('CfgShuXingBoss', 'config/shuxingboss_auto'),
  load('CfgTouXiangData', 'config/touxiang_auto'),
  load('CfgRealm', 'config/realm_auto'),
] satisfies readonly TableLoad[];

/** Names the tables that have columns but no file. */
const _forgotten: Record<Exclude<TableName, (typeof catalogue)[number]['table']>, never> = {};

/**
 * The tables themselves: the JSON object of each file, shared by all readers and never changed.
 * `null` until loaded. The last two have no file yet and stay `null`: read them as empty tables.
 */
export const Cfg = {
  ...Object.fromEntries(catalogue.filter(({ table }) => table !== null).map(({ table }) => [table, null])),
  CfgPetWeapon: null,
  CfgLingFuliData: null,
} as { [Name in TableName]: Tables[Name] | null } & {
  CfgPetWeapon: PetWeaponTable | null;
  CfgLingFuliData: LingFuliTable | null;
};
