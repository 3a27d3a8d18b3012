import { ChatFilter } from '#config/filter/ChatFilter';
import type { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { OpenServerCtrl } from '#game/activity/carnival/OpenServerCtrl';
import { CaveLootCtrl } from '#game/activity/caveloot/CaveLootCtrl';
import { FuLiBiCtrl } from '#game/activity/coins/FuLiBiCtrl';
import { FuliTurntableCtrl } from '#game/activity/draws/FuliTurntableCtrl';
import { FestivalCtrl } from '#game/activity/festival/FestivalCtrl';
import { HongBaoCtrl } from '#game/activity/hongbao/HongBaoCtrl';
import { MoreServerActivityCtrl } from '#game/activity/hub/MoreServerActivityCtrl';
import { ServerActivityCtrl } from '#game/activity/hub/ServerActivityCtrl';
import { IntegralTurntableCtrl } from '#game/activity/integral/IntegralTurntableCtrl';
import { InviteFriendCtrl } from '#game/activity/invite/InviteFriendCtrl';
import { NewServerCompetitionCtrl } from '#game/activity/race/NewServerCompetitionCtrl';
import { TodayShareCtrl } from '#game/activity/share/TodayShareCtrl';
import { ShouQActCtrl } from '#game/activity/shouq/ShouQActCtrl';
import { AngelCtrl } from '#game/angel/AngelCtrl';
import { ArenaCtrl } from '#game/arena/ArenaCtrl';
import { PeakArenaCtrl } from '#game/arena/PeakArenaCtrl';
import { ShenQiCtrl } from '#game/artifact/ShenQiCtrl';
import { ZhuZhanCtrl } from '#game/assist/ZhuZhanCtrl';
import { BagCtrl } from '#game/bag/BagCtrl';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { AdventureCtrl } from '#game/battle/stages/AdventureCtrl';
import { BlockCtrl } from '#game/blocks/BlockCtrl';
import { BoxCtrl } from '#game/box/BoxCtrl';
import { ChatCtrl } from '#game/chat/ChatCtrl';
import { CoreCrisisCtrl } from '#game/cores/CoreCrisisCtrl';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { FishCtrl } from '#game/digging/FishCtrl';
import { ShuXingBossCtrl } from '#game/dungeon/boss/ShuXingBossCtrl';
import { DungeonCtrl } from '#game/dungeon/chief/DungeonCtrl';
import { LoopMineCtrl } from '#game/dungeon/wheel/LoopMineCtrl';
import { EnchantCtrl } from '#game/enchant/EnchantCtrl';
import { EquipBagCtrl } from '#game/equip/EquipBagCtrl';
import { EscortCtrl } from '#game/escort/EscortCtrl';
import { ClothAchievementCtrl } from '#game/fashion/ClothAchievementCtrl';
import { FashionCtrl } from '#game/fashion/FashionCtrl';
import { GemAtelierCtrl } from '#game/gem/GemAtelierCtrl';
import { GMCmdCtrl } from '#game/gm/GMCmdCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { LetterCtrl } from '#game/guide/LetterCtrl';
import { GuildCtrl } from '#game/guild/GuildCtrl';
import { InscriptionCtrl } from '#game/inscription/InscriptionCtrl';
import { LoginCtrl } from '#game/login/LoginCtrl';
import { MountCtrl } from '#game/mount/MountCtrl';
import { AnnounceCtrl } from '#game/notices/AnnounceCtrl';
import { AffordPresentCtrl } from '#game/offer/affordpresent/AffordPresentCtrl';
import { ShenQiDrawCtrl } from '#game/offer/artifactevent/ShenQiDrawCtrl';
import { BoxManorCtrl } from '#game/offer/boxmanor/BoxManorCtrl';
import { ChaoZhiHaoLiCtrl, MeiRiMiaoShaCtrl } from '#game/offer/bundle/BundleCtrl';
import { TianXuanZhiLiCtrl } from '#game/offer/chosengift/TianXuanZhiLiCtrl';
import { CommodityGuildCtrl } from '#game/offer/commodityguild/CommodityGuildCtrl';
import { ContinuePresentCtrl } from '#game/offer/continuepresent/ContinuePresentCtrl';
import { ShouChongDingZhiCtrl } from '#game/offer/customizedgift/ShouChongDingZhiCtrl';
import { DailyGiftCtrl } from '#game/offer/dailygift/DailyGiftCtrl';
import { EmperorImproveCtrl } from '#game/offer/emperor/EmperorImproveCtrl';
import { FirstChargeCtrl } from '#game/offer/firstcharge/FirstChargeCtrl';
import { ForeverCardCtrl } from '#game/offer/forevercard/ForeverCardCtrl';
import { BoxFundCtrl } from '#game/offer/fund/BoxFundCtrl';
import { LevelFundCtrl } from '#game/offer/fund/LevelFundCtrl';
import { ScoreFundCtrl } from '#game/offer/fund/ScoreFundCtrl';
import { ExclusiveGiftBagCtrl } from '#game/offer/gift/ExclusiveGiftBagCtrl';
import { LuckyGiftCtrl } from '#game/offer/gift/LuckyGiftCtrl';
import { KnightCardCtrl } from '#game/offer/knightcard/KnightCardCtrl';
import { LeiChongPeriodCtrl } from '#game/offer/leichong/LeiChongPeriodCtrl';
import { LeiChongYouLiCtrl } from '#game/offer/leichong/LeiChongYouLiCtrl';
import { MonthlyCardCtrl } from '#game/offer/monthlycard/MonthlyCardCtrl';
import { PrivilegeCtrl } from '#game/offer/privilege/PrivilegeCtrl';
import { ItemRecyclingCtrl } from '#game/offer/recycling/ItemRecyclingCtrl';
import { ClothShopCtrl } from '#game/offer/shop/ClothShopCtrl';
import { MysteryShopCtrl } from '#game/offer/shop/MysteryShopCtrl';
import { ShopCtrl } from '#game/offer/shop/ShopCtrl';
import { VipCtrl } from '#game/offer/vip/VipCtrl';
import { WarOrderCtrl } from '#game/offer/warorder/WarOrderCtrl';
import { WeekendRechargeCtrl } from '#game/offer/weekend/WeekendRechargeCtrl';
import { WeekHaoLiCtrl } from '#game/offer/weekend/WeekHaoLiCtrl';
import { WeekLianChongCtrl } from '#game/offer/weekend/WeekLianChongCtrl';
import { RechargeCtrl } from '#game/orders/RechargeCtrl';
import { PetCtrl } from '#game/pet/PetCtrl';
import { PetGuardCtrl } from '#game/pet/trial/PetGuardCtrl';
import { RankCtrl } from '#game/rank/RankCtrl';
import { ManualCtrl } from '#game/role/ManualCtrl';
import { OtherRoleCtrl } from '#game/role/other/OtherRoleCtrl';
import { PelletCtrl } from '#game/role/pellet/PelletCtrl';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { RealmCtrl } from '#game/role/realm/RealmCtrl';
import { LingShiCtrl } from '#game/spirits/LingShiCtrl';
import { StarMapCtrl } from '#game/starmap/StarMapCtrl';
import { TaskCtrl } from '#game/task/TaskCtrl';
import { TerritoryCtrl } from '#game/territory/TerritoryCtrl';
import { TrialCtrl } from '#game/tower/trial/TrialCtrl';
import { FunOpen } from '#game/unlocks/FunOpen';
import { FunOpenRewardCtrl } from '#game/unlocks/FunOpenRewardCtrl';
import { ModRegister } from './ModRegister';

/** All controllers, in the order in which they are created and initialised: of two that want one message the first gets it. */
export const controllers: readonly { Inst(): BaseCtrl }[] = [
  ChatFilter,
  ModRegister,
  FunOpen,
  LoginCtrl,
  BattleCtrl,
  GMCmdCtrl,
  TimeCtrl,
  PublicPopupCtrl,
  BoxCtrl,
  RoleCtrl,
  AdventureCtrl,
  BagCtrl,
  ShopCtrl,
  ManualCtrl,
  DungeonCtrl,
  MountCtrl,
  MysteryShopCtrl,
  AngelCtrl,
  TrialCtrl,
  GuideCtrl,
  FishCtrl,
  ShenQiCtrl,
  BlockCtrl,
  LingShiCtrl,
  RankCtrl,
  TaskCtrl,
  GuildCtrl,
  ArenaCtrl,
  StarMapCtrl,
  BoxFundCtrl,
  LevelFundCtrl,
  ActivityCtrl,
  PetCtrl,
  RechargeCtrl,
  GemAtelierCtrl,
  EscortCtrl,
  LoopMineCtrl,
  WeekendRechargeCtrl,
  ClothShopCtrl,
  ExclusiveGiftBagCtrl,
  ServerActivityCtrl,
  OpenServerCtrl,
  InviteFriendCtrl,
  FirstChargeCtrl,
  FashionCtrl,
  LeiChongYouLiCtrl,
  ContinuePresentCtrl,
  TianXuanZhiLiCtrl,
  ShouChongDingZhiCtrl,
  LeiChongPeriodCtrl,
  BoxManorCtrl,
  AffordPresentCtrl,
  CommodityGuildCtrl,
  ShenQiDrawCtrl,
  MoreServerActivityCtrl,
  LuckyGiftCtrl,
  DailyGiftCtrl,
  MonthlyCardCtrl,
  ForeverCardCtrl,
  OtherRoleCtrl,
  EquipBagCtrl,
  AnnounceCtrl,
  TodayShareCtrl,
  ScoreFundCtrl,
  InscriptionCtrl,
  WeekHaoLiCtrl,
  KnightCardCtrl,
  ClothAchievementCtrl,
  TerritoryCtrl,
  WarOrderCtrl,
  WeekLianChongCtrl,
  EnchantCtrl,
  PeakArenaCtrl,
  CoreCrisisCtrl,
  ItemRecyclingCtrl,
  PetGuardCtrl,
  ChatCtrl,
  LetterCtrl,
  PelletCtrl,
  FuliTurntableCtrl,
  FuLiBiCtrl,
  HongBaoCtrl,
  CaveLootCtrl,
  IntegralTurntableCtrl,
  NewServerCompetitionCtrl,
  FestivalCtrl,
  EmperorImproveCtrl,
  PrivilegeCtrl,
  MeiRiMiaoShaCtrl,
  ChaoZhiHaoLiCtrl,
  VipCtrl,
  ShuXingBossCtrl,
  ZhuZhanCtrl,
  ShouQActCtrl,
  FunOpenRewardCtrl,
  RealmCtrl,
];
