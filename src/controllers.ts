import { LoginCtrl } from '#boot/login/LoginCtrl';
import { AnnounceCtrl } from '#boot/notices/AnnounceCtrl';
import { RechargeCtrl } from '#boot/orders/RechargeCtrl';
import { ChatFilter } from '#config/filter/ChatFilter';
import type { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { OpenServerCtrl } from '#game/activity/carnival/OpenServerCtrl';
import { FuliTurntableCtrl } from '#game/activity/draws/FuliTurntableCtrl';
import { InviteFriendCtrl } from '#game/activity/invite/InviteFriendCtrl';
import { TodayShareCtrl } from '#game/activity/share/TodayShareCtrl';
import { ShouQActCtrl } from '#game/activity/shouq/ShouQActCtrl';
import { AngelCtrl } from '#game/angel/AngelCtrl';
import { ArenaCtrl } from '#game/arena/ArenaCtrl';
import { PeakArenaCtrl } from '#game/arena/PeakArenaCtrl';
import { ShenQiCtrl } from '#game/artifact/ShenQiCtrl';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { AdventureCtrl } from '#game/battle/stages/AdventureCtrl';
import { BlockCtrl } from '#game/blocks/BlockCtrl';
import { CoreCrisisCtrl } from '#game/cores/CoreCrisisCtrl';
import { FishCtrl } from '#game/digging/FishCtrl';
import { ShuXingBossCtrl } from '#game/dungeon/boss/ShuXingBossCtrl';
import { DungeonCtrl } from '#game/dungeon/chief/DungeonCtrl';
import { LoopMineCtrl } from '#game/dungeon/wheel/LoopMineCtrl';
import { EscortCtrl } from '#game/escort/EscortCtrl';
import { ClothAchievementCtrl } from '#game/fashion/ClothAchievementCtrl';
import { FashionCtrl } from '#game/fashion/FashionCtrl';
import { GemAtelierCtrl } from '#game/gem/atelier/GemAtelierCtrl';
import { GuildCtrl } from '#game/guild/GuildCtrl';
import { InscriptionCtrl } from '#game/inscription/InscriptionCtrl';
import { BagCtrl } from '#game/main/bag/BagCtrl';
import { BoxCtrl } from '#game/main/box/BoxCtrl';
import { EnchantCtrl } from '#game/main/enchant/EnchantCtrl';
import { EquipBagCtrl } from '#game/main/equip/EquipBagCtrl';
import { MountCtrl } from '#game/mount/MountCtrl';
import { FirstChargeCtrl } from '#game/offer/firstcharge/FirstChargeCtrl';
import { BoxFundCtrl } from '#game/offer/fund/BoxFundCtrl';
import { LevelFundCtrl } from '#game/offer/fund/LevelFundCtrl';
import { ScoreFundCtrl } from '#game/offer/fund/ScoreFundCtrl';
import { ExclusiveGiftBagCtrl } from '#game/offer/gift/ExclusiveGiftBagCtrl';
import { LuckyGiftCtrl } from '#game/offer/gift/LuckyGiftCtrl';
import { MoreServerActivityCtrl } from '#game/offer/hub/MoreServerActivityCtrl';
import { ServerActivityCtrl } from '#game/offer/hub/ServerActivityCtrl';
import { LeiChongYouLiCtrl } from '#game/offer/leichong/LeiChongYouLiCtrl';
import { ItemRecyclingCtrl } from '#game/offer/recycling/ItemRecyclingCtrl';
import { ClothShopCtrl } from '#game/offer/shop/ClothShopCtrl';
import { MysteryShopCtrl } from '#game/offer/shop/MysteryShopCtrl';
import { ShopCtrl } from '#game/offer/shop/ShopCtrl';
import { WarOrderCtrl } from '#game/offer/warorder/WarOrderCtrl';
import { PetCtrl } from '#game/pet/PetCtrl';
import { PetGuardCtrl } from '#game/pet/trial/PetGuardCtrl';
import { ActivityCtrl } from '#game/role/activity/ActivityCtrl';
import { ChatCtrl } from '#game/role/chat/ChatCtrl';
import { EmperorImproveCtrl } from '#game/role/emperor/EmperorImproveCtrl';
import { ForeverCardCtrl } from '#game/role/forevercard/ForeverCardCtrl';
import { FunOpen } from '#game/role/funopen/FunOpen';
import { FunOpenRewardCtrl } from '#game/role/funreward/FunOpenRewardCtrl';
import { GMCmdCtrl } from '#game/role/gm/GMCmdCtrl';
import { GuideCtrl } from '#game/role/guide/GuideCtrl';
import { ZhuZhanCtrl } from '#game/role/help/ZhuZhanCtrl';
import { KnightCardCtrl } from '#game/role/knightcard/KnightCardCtrl';
import { LetterCtrl } from '#game/role/letter/LetterCtrl';
import { MonthlyCardCtrl } from '#game/role/monthlycard/MonthlyCardCtrl';
import { OtherRoleCtrl } from '#game/role/other/OtherRoleCtrl';
import { PelletCtrl } from '#game/role/pellet/PelletCtrl';
import { PrivilegeCtrl } from '#game/role/privilege/PrivilegeCtrl';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { RankCtrl } from '#game/role/rank/RankCtrl';
import { RealmCtrl } from '#game/role/realm/RealmCtrl';
import { TaskCtrl } from '#game/role/task/TaskCtrl';
import { VipCtrl } from '#game/role/vip/VipCtrl';
import { LingShiCtrl } from '#game/spirits/LingShiCtrl';
import { StarMapCtrl } from '#game/starmap/StarMapCtrl';
import { TerritoryCtrl } from '#game/territory/TerritoryCtrl';
import { TrialCtrl } from '#game/tower/trial/TrialCtrl';
import { PublicPopupCtrl } from '#ui/dialogs/PublicPopupCtrl';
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
  ClothShopCtrl,
  ExclusiveGiftBagCtrl,
  ServerActivityCtrl,
  OpenServerCtrl,
  InviteFriendCtrl,
  FirstChargeCtrl,
  FashionCtrl,
  LeiChongYouLiCtrl,
  MoreServerActivityCtrl,
  LuckyGiftCtrl,
  MonthlyCardCtrl,
  ForeverCardCtrl,
  OtherRoleCtrl,
  EquipBagCtrl,
  AnnounceCtrl,
  TodayShareCtrl,
  ScoreFundCtrl,
  InscriptionCtrl,
  KnightCardCtrl,
  ClothAchievementCtrl,
  TerritoryCtrl,
  WarOrderCtrl,
  EnchantCtrl,
  PeakArenaCtrl,
  CoreCrisisCtrl,
  ItemRecyclingCtrl,
  PetGuardCtrl,
  ChatCtrl,
  LetterCtrl,
  PelletCtrl,
  FuliTurntableCtrl,
  EmperorImproveCtrl,
  PrivilegeCtrl,
  VipCtrl,
  ShuXingBossCtrl,
  ZhuZhanCtrl,
  ShouQActCtrl,
  FunOpenRewardCtrl,
  RealmCtrl,
];
