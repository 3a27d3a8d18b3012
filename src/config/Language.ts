import { Advertisement, adv, FundAdv } from './texts/adverts';
import { Angel, ClothAchievement, Fashion } from './texts/appearance';
import { Arena, PeakArena } from './texts/arena';
import { Adventure, Battle, FightAccount, MingXiang } from './texts/battle';
import { Block } from './texts/block';
import { Box, Enchant, MainOther } from './texts/box';
import { AdEquity, EmperorImprove, ForeverCard, KnightCard, MonthlyCard, Privilege } from './texts/cards';
import { Chat, ZhuZhan } from './texts/chat';
import { CoreCrisis, LimitCoreDraw } from './texts/cores';
import { BoxDraw, CaveLoot, FuliTurntable, IntegralTurntable } from './texts/draws';
import { Dungeon, ShuXingBoss } from './texts/dungeon';
import { Escort } from './texts/escort';
import { AngelFes, StarMapFes } from './texts/festivals';
import { Fish } from './texts/fish';
import { GemAtelier } from './texts/gemAtelier';
import {
  BoxManor,
  ChaoZhiHaoLi,
  ExclusiveGift,
  LuckyGift,
  MeiRiMiaoSha,
  ShenQiDuoBao,
  WeekHaoLi,
} from './texts/gifts';
import { Guild } from './texts/guild';
import { Inscription } from './texts/inscription';
import { LingShi } from './texts/lingShi';
import { Login, UserProtocol } from './texts/login';
import { LoopMine } from './texts/loopMine';
import { Mount } from './texts/mount';
import { NewServerCompetition, OpenServer } from './texts/newServer';
import { Pet, PetGuard, PetHuanHua, PetRelics } from './texts/pet';
import {
  AffordPresent,
  ContinuePresent,
  LeiChong,
  LeiChongYiTian,
  Recharge,
  ScoreFund,
  WeekendRecharge,
  WeekLianChong,
} from './texts/recharge';
import {
  CDKeyExchange,
  FriendsRank,
  FunOpen,
  FunOpenReward,
  Manual,
  Pellet,
  Realm,
  Role,
  RoleSetting,
  Task,
  Vip,
} from './texts/role';
import {
  ActCommon,
  Common,
  CommonGet,
  DataHelper,
  DateTexts,
  FastBuy,
  FastUse,
  GetWay,
  TextHelper,
  Tip,
  UiTimeMeter,
} from './texts/shared';
import { ShenQi } from './texts/shenQi';
import { ClothShop, CommodityGuildItem, ItemRecycling, MerlinMagic, MysteryShop, Shop } from './texts/shops';
import { StarMap, StarMapSuperNew } from './texts/starMap';
import { Territory } from './texts/territory';
import { TrailChengJiu, Trial } from './texts/trial';
import { ExchangeGold, FuLiBi, HongBao, InviteFriends, ShouQAct, TodayShare } from './texts/welfare';

/** Every fixed text that the client shows, by feature. */
export const Language = {
  Tip,
  Common,
  ActCommon,
  Date: DateTexts,
  TextHelper,
  UiTimeMeter,
  Login,
  RoleSetting,
  Adventure,
  Dungeon,
  Box,
  BoxDraw,
  Manual,
  UserProtocol,
  MysteryShop,
  FastUse,
  Mount,
  Trial,
  Fish,
  ShenQi,
  Guild,
  Block,
  LingShi,
  NewServerCompetition,
  AdEquity,
  KnightCard,
  DataHelper,
  Battle,
  Angel,
  Arena,
  StarMap,
  StarMapSuperNew,
  Pet,
  Escort,
  GemAtelier,
  CommodityGuildItem,
  CaveLoot,
  BoxManor,
  IntegralTurntable,
  ExclusiveGift,
  ClothShop,
  Recharge,
  LoopMine,
  MainOther,
  ClothAchievement,
  InviteFriends,
  Fashion,
  OpenServer,
  FightAccount,
  LeiChong,
  LuckyGift,
  MonthlyCard,
  ForeverCard,
  FunOpen,
  Task,
  GetWay,
  Shop,
  FastBuy,
  CommonGet,
  CDKeyExchange,
  TodayShare,
  ScoreFund,
  Inscription,
  AngelFes,
  AffordPresent,
  adv,
  StarMapFes,
  TrailChengJiu,
  ContinuePresent,
  FriendsRank,
  WeekHaoLi,
  Enchant,
  PeakArena,
  Territory,
  MingXiang,
  WeekLianChong,
  FundAdv,
  LimitCoreDraw,
  CoreCrisis,
  ItemRecycling,
  PetGuard,
  PetHuanHua,
  PetRelics,
  ShenQiDuoBao,
  MerlinMagic,
  ShouQAct,
  Realm,
  Chat,
  Pellet,
  HongBao,
  ExchangeGold,
  FuLiBi,
  FuliTurntable,
  EmperorImprove,
  MeiRiMiaoSha,
  ChaoZhiHaoLi,
  LeiChongYiTian,
  WeekendRecharge,
  Vip,
  ShuXingBoss,
  Privilege,
  ZhuZhan,
  FunOpenReward,
  Advertisement,
  Role,
} as const;
