import Long from 'long';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { CommonId } from '#framework/enums/CommonId';
import { ItemColor } from '#framework/enums/ItemColor';
import { utf8Bytes } from '#framework/helpers/utf8';
import { gameClock } from '#framework/time/gameClock';
import { OpenServerData } from '#game/activity/carnival/OpenServerData';
import { FuLiBiData } from '#game/activity/coins/FuLiBiData';
import { BoxDrawData } from '#game/activity/draws/BoxDrawData';
import type { BoxDrawParam } from '#game/activity/draws/boxDraws';
import { ShouQActData } from '#game/activity/shouq/ShouQActData';
import { CfgItem } from '#game/bag/CfgItem';
import { Item } from '#game/bag/Item';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { BattleReportData } from '#game/battle/report/BattleReportData';
import { SceneObjShiVo } from '#game/battle/report/SceneObjShiVo';
import { BoxData } from '#game/box/BoxData';
import { CommGetData, CommGetType } from '#game/dialogs/CommGetData';
import { FastData } from '#game/dialogs/FastData';
import { ShopConfirmData } from '#game/dialogs/ShopConfirmData';
import { FishData } from '#game/digging/FishData';
import { DungeonData } from '#game/dungeon/chief/DungeonData';
import { EquipBagData } from '#game/equip/EquipBagData';
import { FashionData } from '#game/fashion/FashionData';
import { GetUpGradeGemsList } from '#game/gem/gemLists';
import { GemKind } from '#game/gem/gemTables';
import { GetDrawUpNeedDetail } from '#game/gem/oneKeyInlay';
import { GuildData } from '#game/guild/GuildData';
import { GetBoxDrawRateShow } from '#game/inscription/tower/towerRows';
import { ShouChongDingZhiData } from '#game/offer/customizedgift/ShouChongDingZhiData';
import { FirstChargeData } from '#game/offer/firstcharge/FirstChargeData';
import { ExclusiveGiftBagData } from '#game/offer/gift/ExclusiveGiftBagData';
import { LuckyGiftData } from '#game/offer/gift/LuckyGiftData';
import { GetAllGemInfo } from '#game/pet/gem/gemLists';
import { PetGemData } from '#game/pet/gem/PetGemData';
import { PetData } from '#game/pet/PetData';
import { RoleData } from '#game/role/RoleData';
import { RealmData } from '#game/role/realm/RealmData';
import { LingShiData } from '#game/spirits/LingShiData';
import { GetStarMapPointUpParam } from '#game/starmap/starPoints';
import { isSkillNode } from '#game/starmap/talentTree';
import { TerritoryData } from '#game/territory/TerritoryData';
import {
  PB_CSLingZhuData,
  PB_EquipBagData,
  PB_EquipData,
  PB_ItemData,
  PB_RoleInfo,
  PB_SCBattleReport,
  PB_SCBoxEquipInfo,
  PB_SCEscortInterceptData,
  PB_SCEscortShipData,
  PB_SCGuildAppList,
  PB_SCGuildInfo,
  PB_SCGuildMemberList,
  PB_SCGuildReportList,
  PB_SCGuildReportNode,
  PB_SCGuildSearchList,
  PB_SCLingZhuInfo,
  PB_SCMailDetail,
  PB_SCRaCustomizedGift,
  PB_SCRaFirstChongInfo,
  PB_SCTerritoryItemNode,
  PB_SCWaBaoItemInfo,
  PB_WaBaoItemData,
} from '#proto';
import { CommonConfirmTipData } from '#ui/popups/CommonConfirmTipView';
import { CommonTipData } from '#ui/popups/CommonTipView';
import { giveRelics } from './fixtures/relics';

const piece = PB_EquipData.create({ itemId: 5085, equipType: 8, hp: 480, attack: 260, scrollEqBuff: 3 });

/** At which offers of every kind are open. */
const grownLevel = 100;
const hourglass = 40010;
const items = [40000, 40001, 40004, 1012, 1024, 1036, 57000, 40065, 40087, 40088, 2045, 3056];
const attr = [1, 2, 3, 4].map((type) => ({ type, add: type * 120 }));
const amounts = items.map((item_id) => ({ item_id, num: 3 }));
const giftOf = (type: number) =>
  Object.values(Cfg.CfgGiftData!).find(({ gift_type }) => gift_type === type)!.id;
const goods = (price: number, limit?: number) =>
  new ShopConfirmData(CommonId.Box, 10, CommonId.Diamond, price, () => {}, limit);

/** The special gem of the sample account with the most affixes. */
const tsGem = new PetGemData(40201, 12, 0, 7);

const boxDraw: BoxDrawParam = {
  ad_type: AdType.inscription_tower_draw,
  price: [500, 2500, 5000].map((num) => [{ item_id: CommonId.Diamond, num }]),
  draw_func() {},
  rate_func: GetBoxDrawRateShow,
};

const result = (battleModeType: ENUM_BATTLE) => ({
  rep: new BattleReportData(
    PB_SCBattleReport.create({ battleModeType, totalDamage: 128_400, scoreChange: 12 }),
  ),
  reward_data: items.slice(0, 3).map((id, index) => new CfgItem(id, 5 + index * 40)),
});

/** The player is the vice president of a guild with some life in it. */
function joinGuild(): void {
  const data = GuildData.Inst();
  const guildName = utf8Bytes('晨曦之誓');
  const people = ['晨曦骑士', '风语者', '糖果小熊'].map((name, index) =>
    PB_RoleInfo.create({ roleId: 0x18000 + index, name: utf8Bytes(name), level: 58 - index * 7 }),
  );
  const [nameA, nameB] = people.map(({ name }) => name);
  data.SetGuildInfo(
    PB_SCGuildInfo.create({
      ...{ guildId: 1001, guildName, guildIcon: 1, guildMemberNum: 3, mPosition: 1 },
      ...{ appLevel: 30, autoApp: 1, bossLevel: 2, bossHpPer: 6420 },
    }),
  );
  data.SetGuildMemberList(
    PB_SCGuildMemberList.create({ memberList: people.map((roleInfo, position) => ({ roleInfo, position })) }),
  );
  data.SetGuildAppList(PB_SCGuildAppList.create({ roleList: people }));
  data.SetGuildSearchList(
    PB_SCGuildSearchList.create({
      guildList: [1, 2, 3].map((id) => ({ guildId: id, guildName, guildIcon: id, guildMemberNum: id * 10 })),
    }),
  );
  data.SetGuildReportList(
    PB_SCGuildReportList.create({
      reportList: [
        { reportKey: 1, type: 1, nameA },
        { reportKey: 2, type: 3, nameA, nameB },
        { reportKey: 3, type: 5, roleInfo: people[2], param_2: 5, param_3: 2 },
      ].map((event) => PB_SCGuildReportNode.create(event)),
    }),
  );
}

/** A grown player has passed some chiefs and used up today's free sweep. */
function meetChiefs(): void {
  RoleData.Inst().SetRoleLevel(grownLevel);
  const lingzhuList = [1, 2].map((stage) => PB_CSLingZhuData.create({ stage, passLevel: 2, sweepCount: 1 }));
  DungeonData.Inst().SetSCLingZhuInfo(PB_SCLingZhuInfo.create({ lingzhuList }));
}

/** A find waits to be sold or shown. */
function digUp(itemId: number): void {
  const itemData = PB_WaBaoItemData.create({ itemId, attrType1: 1, attrValue1: 320 });
  FishData.Inst().ResultData.WaBaoItemInfo = PB_SCWaBaoItemInfo.create({ result: 1, itemData });
}

const skillTalent = () => Cfg.CfgStarMapData!.new_superstar.find(isSkillNode)!;

/** What the rounds through all windows open them with, by window key. Most windows need nothing. */
export const windowParams: Record<string, () => unknown> = {
  RoleAttrView: () => ({
    attrList: Array.from({ length: 24 }, (_, index) => ({ attrType: index + 1, attrValue: 100 })),
  }),
  CommonTipView: () => new CommonTipData('提示', '冒险者，欢迎回来！'),
  CommonConfirmTipView: () => new CommonConfirmTipData('提示', '是否继续冒险？'),
  DialogTipsView: () => ({ desc: '是否出售这件装备？', not_tips: true }),
  EquipInfoView: () => Item.Create(piece),
  EquipShiLianInfoView: () => Item.Create({ item_id: 30002, num: 2 }),
  EnchantView: () => Item.Create(piece),
  BattleLingShi: () => new SceneObjShiVo(1, 0),
  FightAccountWinView: () => result(ENUM_BATTLE.HERO_BATTLE_TYPE_MAIN_FB),
  FightAccountFailView: () => result(ENUM_BATTLE.HERO_BATTLE_TYPE_MAIN_FB),
  FightAccountDamage: () => result(ENUM_BATTLE.ESCORT_BOSS),
  FightPvPWinView: () => result(ENUM_BATTLE.HERO_BATTLE_TYPE_PVP),
  FightPvPFailView: () => result(ENUM_BATTLE.CROSS_ARENA),
  BagEquipConpareView: () =>
    EquipBagData.Inst().SetEquipBagListInfo({
      bagList: [PB_EquipBagData.create({ index: 1, bagData: piece })],
    }),
  // Its pages follow the offers of the first recharges.
  LeiChongView: () =>
    FirstChargeData.Inst().SetFirstChargeInfo(
      PB_SCRaFirstChongInfo.create({ firstChongMark: 9, fetchMark: 9 }),
    ),
  BoxEquipView: () => {
    BoxData.Inst().GetboxResultData().equip_info = PB_SCBoxEquipInfo.create({ equipInfo: piece });
  },
  GemAtelierInsetView: () => ({ show_id: 0 }),
  GemAtelierDrawOneKeyView: () => GetDrawUpNeedDetail(1, 2),
  GemChangeTargetView: () => ({ item_id: 57000 }),
  GemAtelierMixSureView: () => GetUpGradeGemsList(GemKind.Normal).slice(0, 3),
  GemAtelierPicUpView: () => ({
    item_id: 58000,
    name: '酒瓶图纸',
    a_color: 3,
    a_level: 2,
    b_color: 2,
    b_level: 1,
    attrList: attr.map(({ type, add }) => ({ type, cur_num: add, next_num: add * 2 })),
  }),
  FashionInfoView: () => ({ item_id: 60102 }),
  FishGetView: () => digUp(20105),
  FishGetMonoView: () => digUp(20901),
  FishInfoView: () => Item.Create({ item_id: 20105 }),
  FishAttrView: () => ({ attrList: FishData.Inst().GetEquipAttrListShow() }),
  FishCollectRewardView: () => ({ orb_map: 1 }),
  GuildView: joinGuild,
  GuildJoinView: joinGuild,
  GuildApplyView: joinGuild,
  GuildSettingView: joinGuild,
  GuildBossView: joinGuild,
  GuildBossRewardView: joinGuild,
  GuildManageView: () => ({ funcs: [4, 2, 1].map((type) => ({ type, roleId: 1 })), pos: { x: 500, y: 700 } }),
  FashionUplevel: () => {
    FashionData.Inst().select_clothes = Cfg.CfgFashion!.clothes[0];
  },
  ExclusiveGiftBagView: () => {
    const data = ExclusiveGiftBagData.Inst();
    // Else the new packs would open the window themselves.
    data.onSwitch();
    const endTimestamp = Math.floor(gameClock.server) + 3600;
    data.OnExclusiveInfo({ gifts: [1, 2].map((seq) => ({ seq, endTimestamp, alreadyBuyTimes: 0 })) });
  },
  ZhuanShuDingZhiPop: () =>
    ShouChongDingZhiData.Inst().SetResultInfo(PB_SCRaCustomizedGift.create({ roleLevel: grownLevel })),
  LuckyGiftView: () => {
    const endTimestamp = Math.floor(gameClock.server) + 3600;
    const giftInfo = [0, 1].map((giftSeq) => ({ giftSeq, endTimestamp, isValid: true }));
    LuckyGiftData.Inst().SetInfo({ giftInfo, openLevel: 1 });
  },
  ItemInfoView: () => ({ item_id: hourglass }),
  AdvDoubleView: () => ({
    title: '双倍领取',
    desc: '完整观看广告后可双倍领取奖励',
    show_item: amounts[0],
    adv_func() {},
    get_func() {},
  }),
  BoxFundRewardView: () => ({ type: 3, pause: 1 }),
  ItemInfoUseView: () => ({ itemId: giftOf(1) }),
  ItemOptionalGiftView: () => ({ itemId: giftOf(3) }),
  RealmUpLevelView: () => {
    RealmData.Inst().ResultData.Info = { level: 2, flag: 7 };
  },
  LingShiUpView: () => ({ id: 80001 }),
  LingShiSkillUpView: () => ({ id: 80001 }),
  LingShiFormatView: () => ({ id: 80001, index: 0 }),
  LingShiLevelUpView: () => 8,
  LingShiDrawResultView: () =>
    LingShiData.Inst().SetDrawRewards(
      [80001, 80003, 80003, 82000, 40000].map((itemId) => PB_ItemData.create({ itemId })),
    ),
  PetGemView: () => {
    PetData.Inst().CurShowPetIndex = 1;
  },
  PetGemInfoView: () => tsGem,
  PetGemOpView: () => ({ gem_data: tsGem, pos: 5 }),
  PetGemReplaceView: () => ({
    cur_data: new PetGemData(40141, 2),
    change_data: new PetGemData(40143, 4),
    call_back() {},
  }),
  PetGemStoreView: () => ({ title: '宝石仓库', func_show: GetAllGemInfo }),
  PetGemWashView: () => tsGem.bag_index,
  PetHuanHuaSkillUpView: () => Cfg.CfgPetClothData!.all_pet_cloth[0],
  PetHuanHuaTips: () => 40226,
  PetGuardDetailView: () => 1,
  GemOnceGetView: () => ({ reward_data: [40141, 40152, 40163].map((itemId) => ({ itemId, num: 2 })) }),
  PetAdvenceSelView: () => ({ pet: PetData.Inst().pets[0], selected: 0, select: () => {} }),
  PetEvolView: () => ({ index: 1 }),
  PetEvolResultView: () => ({ petId: 3 }),
  PetReturnView: () => 1,
  PetSkillSelView: () => ({ pet: PetData.Inst().pets[0], select: () => {} }),
  TrialRewardView: () => ({
    title: '排名奖励预览',
    tip: '根据每周排名结算奖励',
    list_data: Cfg.CfgShiLianPagodaData!.paihang_reward,
  }),
  TrailRewardPreview: () => ({ common_list: amounts, special_list: amounts }),
  ServerActivityView: () => RoleData.Inst().SetRoleLevel(grownLevel),
  MoreServerActivityView: () => RoleData.Inst().SetRoleLevel(grownLevel),
  StarMapSuperNodeActive: () => ({
    node: Cfg.CfgStarMapData!.new_superstar.find(({ route }) => route === 1),
  }),
  StarMapSuperNodeShow: () => ({ node: skillTalent() }),
  StarMapSuperSkillActive: () => ({ node: skillTalent() }),
  StarMapOneKeyView: () => ({ type: 1, grade: 1 }),
  ExStarMapPointUp: () => GetStarMapPointUpParam(0, 0, 0),
  StarMapPointUpView: () => GetStarMapPointUpParam(0, 0, 0),
  ShouQActView: () => {
    const reward = [new CfgItem(CommonId.Diamond, 500), new CfgItem(CommonId.Box, 20)];
    const limits = { is_open: 1, reward, limit_convert_count: 3, limit_type: 1 };
    const titles = ['分享有礼', '添加桌面', '添加彩签'];
    Cfg.CfgLingFuliData = {
      gift_configure: titles.map((title, type) => ({
        type,
        title,
        show: `${title}，领取豪华奖励`,
        ...limits,
      })),
      other: [],
    };
    ShouQActData.Inst().SetRaQQActGift({ fetchCount: [0, 1, 3], operCount: [0, 2, 3] });
  },
  SkillInfoView: () => 3,
  TerritoryItemInfo: () => PB_SCTerritoryItemNode.create({ seq: 1, pos: 50_000 }),
  TerritoryGift: () => {
    RoleData.Inst().SetRoleLevel(grownLevel);
    TerritoryData.Inst().SetGiftInfo({ nowType: 5, buyCount: 0, nextTime: gameClock.server + 3600 });
  },
  EscortQualityUp: () => 2,
  EscortIntercept: () =>
    PB_SCEscortInterceptData.create({
      roleInfo: PB_RoleInfo.create({
        roleId: 7,
        name: utf8Bytes('风语者'),
        level: 52,
        cap: Long.fromNumber(85_000),
      }),
      ship: PB_SCEscortShipData.create({ shipKey: 3, ship: 4, overTime: gameClock.server + 600 }),
    }),
  HolAttireUpView: () => 1,
  HelpView: () => 1,
  MountAwakeView: () => ({ link_id: 0 }),
  MountEquipSelectView: () => ({ bag_index: 0 }),
  MountEquipOpView: () => ({ oper_type: 1, index: 1, pos: { x: 200, y: 400 }, show_type: true }),
  MountEquipDetailView: () => ({ bag_index: 3 }),
  MountEquipWashView: () => ({ bag_index: 3 }),
  MountEquipWashPreView: () => ({ bag_index: 3 }),
  MailDetailView: () =>
    PB_SCMailDetail.create({
      subject: utf8Bytes('欢迎来到冒险世界'),
      contenttxt: utf8Bytes('营地已经为你准备好了，祝旅途愉快。'),
      itemData: [PB_ItemData.create({ itemId: CommonId.Box })],
    }),
  BoxDrawView: () => boxDraw,
  BoxDrawRateView: () => boxDraw,
  BoxDrawRewardView: () => {
    BoxDrawData.Inst().result.cards = items.slice(0, 3).map((id) => new CfgItem(id, 20));
  },
  CommonRateView: () => ({
    list: items.map((item_id, index) => ({ reward: [{ item_id, num: 1 }], rate: 33 + index * 120 })),
  }),
  CommonRewardView: () => ({ reward_data: items.map((itemId, index) => ({ itemId, num: 1 + index * 300 })) }),
  CommonGetView: () => new CommGetData('青羽精灵', attr, ItemColor.Yellow, 7001),
  CommonGetView2: () => new CommGetData('疾风野猪', attr, ItemColor.Color, 1, CommGetType.Ride),
  UpLevelShowView: () => ({ level_before: 9, level_after: 10 }),
  BuyConfirmView: () => goods(150, 2),
  ShopBuyConfirmView: () => goods(15_000),
  FastUseView: () => new FastData(13, hourglass, () => {}),
  FastBuyView: () => Cfg.CfgShopData!.shop[0]!,
  WanNengKaView: () => ({ cost_num: 6 }),
  FuLiBiOrderView: () => ({ cost_num: 30, item_id: FuLiBiData.Inst().CoinItemId, sure() {}, cancel() {} }),
  OpenServerNeoShopConfirmView: () =>
    OpenServerData.Inst()
      .GetNeoShopParam()
      .shop_list.find(({ buy_param }) => buy_param.item_id === CommonId.Diamond),
  ShuXingBossInfoView: () => ({ boss_type: 1 }),
  LoopMineResult: () => ({ show_type: 0, reward: items.slice(0, 6).map((itemId) => ({ itemId, num: 20 })) }),
  LoopMineRecordView: () => ({ title: '夺宝记录', record_list: [{ rec_str: '冒险者获得了金币' }] }),
  ChiefDungeonView: meetChiefs,
  ChiefDungeonMopView: () => {
    meetChiefs();
    return DungeonData.Inst().GetChiefQuickMop(2);
  },
  PetRelicsView: () => {
    giveRelics();
    return { cloth_id: 40226 };
  },
  PetRelicsBagView: () => ({ type: 0 }),
  PetRelicsResultView: () => {
    giveRelics();
    return { index: 0, oper_text: '升级成功', level: 3, skill_desc: '首回合速度提升15%' };
  },
};
