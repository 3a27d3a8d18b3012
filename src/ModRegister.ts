/*
 * Builds one flat list that pairs module keys with the window classes that show them, and returns
 * it from an override of BaseCtrl's ModCfg. An entry gets there in one of two ways: written out
 * for a single key, or spread from tabsOf, which covers a whole key group at once. The class keeps
 * no state, and the list is made anew at each call. The windows are imported as values, so loading
 * this module also loads the module of each window class named here.
 */
import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { Mod, type ModGroup } from '#framework/mod/Mod';
import { FuLiBiHeadView } from '#game/activity/coins/FuLiBiHeadView';
import { AngelFesView, StarMapFesView } from '#game/activity/festival/FestivalView';
import { MoreServerActivityView } from '#game/activity/hub/MoreServerActivityView';
import { NewServerCompetitionView } from '#game/activity/race/NewServerCompetitionView';
import { ShouQActView } from '#game/activity/shouq/ShouQActView';
import { AngelView } from '#game/angel/AngelView';
import { ArenaEnterView } from '#game/arena/ArenaEnterView';
import { ArenaRankView } from '#game/arena/ArenaRankView';
import { PeakArenaRankView } from '#game/arena/PeakArenaRankView';
import { ShenQiView } from '#game/artifact/ShenQiView';
import { BagView } from '#game/bag/BagView';
import { AdventureView } from '#game/battle/stages/AdventureView';
import { BlockShopView } from '#game/blocks/BlockShopView';
import { BoxInfoView } from '#game/box/BoxInfoView';
import { BoxTrustView } from '#game/box/BoxTrustView';
import { ChatView } from '#game/chat/ChatView';
import { FishView } from '#game/digging/screen/FishView';
import { FishToolUpView } from '#game/digging/tools/FishToolUpView';
import { ShuXingBossListView } from '#game/dungeon/boss/ShuXingBossListView';
import { ChiefDungeonView } from '#game/dungeon/chief/ChiefDungeonView';
import { DungeonEnterView } from '#game/dungeon/DungeonEnterView';
import { LoopMineView } from '#game/dungeon/wheel/LoopMineView';
import { EscortView } from '#game/escort/EscortView';
import { ClothAchievementView } from '#game/fashion/ClothAchievementView';
import { FashionView } from '#game/fashion/FashionView';
import { GemAtelierGemUpView } from '#game/gem/GemAtelierGemUpView';
import { GemAtelierMainView } from '#game/gem/GemAtelierMainView';
import { LetterView } from '#game/guide/LetterView';
import { FriendsRankView } from '#game/host/FriendsRankView';
import { InscriptionView } from '#game/inscription/InscriptionView';
import { InscriptionTowerView } from '#game/inscription/tower/InscriptionTowerView';
import { MainOtherView } from '#game/main/MainOtherView';
import { MainView } from '#game/main/MainView';
import { MountMainView } from '#game/mount/MountMainView';
import { AnnounceView } from '#game/notices/AnnounceView';
import { FirstChargeView } from '#game/offer/firstcharge/FirstChargeView';
import { ExclusiveGiftBagView } from '#game/offer/gift/ExclusiveGiftBagView';
import { LuckyGiftView } from '#game/offer/gift/LuckyGiftView';
import { KnightCardView } from '#game/offer/knightcard/KnightCardView';
import { LeiChongView } from '#game/offer/leichong/LeiChongView';
import { PrivilegeView } from '#game/offer/privilege/PrivilegeView';
import { ItemRecycling } from '#game/offer/recycling/ItemRecycling';
import { ClothShopView } from '#game/offer/shop/ClothShopView';
import { MysteryShopView } from '#game/offer/shop/MysteryShopView';
import { ShopView } from '#game/offer/shop/ShopView';
import { VipView } from '#game/offer/vip/VipView';
import { PetHuanHuaMain } from '#game/pet/skin/PetHuanHuaMain';
import { PetGuardView } from '#game/pet/trial/PetGuardView';
import { PelletView } from '#game/role/pellet/PelletView';
import { RealmView } from '#game/role/realm/RealmView';
import { RoleSettingView } from '#game/role/setting/RoleSettingView';
import { LingShiDrawView } from '#game/spirits/LingShiDrawView';
import { LingShiListView } from '#game/spirits/LingShiListView';
import { StarMapMainView } from '#game/starmap/StarMapMainView';
import { TerritoryView } from '#game/territory/TerritoryView';
import { GuMoView } from '#game/tower/gumo/GuMoView';
import { TrialView } from '#game/tower/trial/TrialView';
import { FunOpenRewardView } from '#game/unlocks/FunOpenRewardView';
import type { ViewClass } from '#ui/ViewRegistry';

/**
 * Gives every key of a group the same window class. It reads the values of the group and drops
 * their names: a group { A: x, B: y } becomes [{ modKey: x, vClass }, { modKey: y, vClass }], in
 * the order of the group's members. A key added to such a group later is therefore registered
 * without a change here, and an empty group adds nothing. The group must hold nothing but module
 * keys, because whatever else it held would become an entry too.
 */
const tabsOf = (group: ModGroup, vClass: ViewClass) =>
  Object.values(group).map((modKey) => ({ modKey, vClass }));

/** The windows that module keys open; features with more to say declare their own. */
export class ModRegister extends BaseCtrl {
  /**
   * Spread a group only if all its keys belong to one window. Mod.Trial is written out because its
   * keys part ways: View and TrialTower lead to TrialView, but TrialShop leads to ShopView.
   * Mod.GemAtelier and Mod.MoreServer are divided among two classes in the same manner. Spreading
   * one of these would add a second entry for a key that already has another class. A key added to
   * a written-out group needs its own line here, or this list has no window for it. Several keys
   * may share a class, as the three of Mod.Angel do.
   */
  protected override ModCfg() {
    return [
      ...tabsOf(Mod.Fashion, FashionView),
      { modKey: Mod.Adventure.View, vClass: AdventureView },
      { modKey: Mod.Other.View, vClass: MainOtherView },
      { modKey: Mod.BoxInfo.View, vClass: BoxInfoView },
      { modKey: Mod.BoxTrust.View, vClass: BoxTrustView },
      { modKey: Mod.Fish.View, vClass: FishView },
      ...tabsOf(Mod.FishToolUp, FishToolUpView),
      { modKey: Mod.Angel.View, vClass: AngelView },
      { modKey: Mod.Angel.Up, vClass: AngelView },
      { modKey: Mod.Angel.Res, vClass: AngelView },
      ...tabsOf(Mod.Mount, MountMainView),
      { modKey: Mod.GemAtelier.View, vClass: GemAtelierMainView },
      { modKey: Mod.GemAtelier.InsetView, vClass: GemAtelierMainView },
      { modKey: Mod.GemAtelier.UpGradeView, vClass: GemAtelierGemUpView },
      { modKey: Mod.Trial.View, vClass: TrialView },
      { modKey: Mod.Trial.TrialTower, vClass: TrialView },
      ...tabsOf(Mod.GuMo, GuMoView),
      { modKey: Mod.LoopMine.View, vClass: LoopMineView },
      { modKey: Mod.ShuXingBoss.View, vClass: ShuXingBossListView },
      { modKey: Mod.Dungeon.View, vClass: DungeonEnterView },
      ...tabsOf(Mod.Chief, ChiefDungeonView),
      { modKey: Mod.Escort.View, vClass: EscortView },
      { modKey: Mod.Arena.View, vClass: ArenaRankView },
      { modKey: Mod.ArenaEnter.Main, vClass: ArenaEnterView },
      { modKey: Mod.PeakArena.Main, vClass: PeakArenaRankView },
      { modKey: Mod.ShenQi.Roll, vClass: ShenQiView },
      { modKey: Mod.LingShi.View, vClass: LingShiListView },
      { modKey: Mod.LingShiDraw.View, vClass: LingShiDrawView },
      ...tabsOf(Mod.Inscription, InscriptionView),
      { modKey: Mod.FriendsRank.Main, vClass: FriendsRankView },
      { modKey: Mod.Territory.Main, vClass: TerritoryView },
      { modKey: Mod.KnightCard.Main, vClass: KnightCardView },
      { modKey: Mod.Main.View, vClass: MainView },
      { modKey: Mod.PetGuard.Main, vClass: PetGuardView },
      { modKey: Mod.Pet.PetHuanHua, vClass: PetHuanHuaMain },
      { modKey: Mod.ClothAchievement.View, vClass: ClothAchievementView },
      { modKey: Mod.FirstCharge.View, vClass: FirstChargeView },
      ...tabsOf(Mod.LeiChong, LeiChongView),
      { modKey: Mod.LuckyGift.View, vClass: LuckyGiftView },
      { modKey: Mod.ExclusiveGiftBag.View, vClass: ExclusiveGiftBagView },
      { modKey: Mod.MoreServer.view, vClass: MoreServerActivityView },
      { modKey: Mod.InscriptionTower.Main, vClass: InscriptionTowerView },
      { modKey: Mod.Letter.View, vClass: LetterView },
      ...tabsOf(Mod.Shop, ShopView),
      { modKey: Mod.Trial.TrialShop, vClass: ShopView },
      ...tabsOf(Mod.ClothShopView, ClothShopView),
      { modKey: Mod.MysteryShopView.View, vClass: MysteryShopView },
      { modKey: Mod.ItemRecycling.Main, vClass: ItemRecycling },
      { modKey: Mod.BlockShop.View, vClass: BlockShopView },
      { modKey: Mod.StarMap.View, vClass: StarMapMainView },
      { modKey: Mod.AngelFes.Main, vClass: AngelFesView },
      { modKey: Mod.MoreServer.NewServerCompetition, vClass: NewServerCompetitionView },
      { modKey: Mod.StarMapFes.Main, vClass: StarMapFesView },
      { modKey: Mod.Bag.View, vClass: BagView },
      { modKey: Mod.Realm.View, vClass: RealmView },
      ...tabsOf(Mod.RoleSetting, RoleSettingView),
      { modKey: Mod.Announce.Main, vClass: AnnounceView },
      { modKey: Mod.Chat.View, vClass: ChatView },
      { modKey: Mod.Pellet.View, vClass: PelletView },
      { modKey: Mod.Privilege.View, vClass: PrivilegeView },
      { modKey: Mod.Vip.View, vClass: VipView },
      { modKey: Mod.ShouQ.View, vClass: ShouQActView },
      { modKey: Mod.FuLiBi.View, vClass: FuLiBiHeadView },
      { modKey: Mod.FunOpenReward.View, vClass: FunOpenRewardView },
    ];
  }
}
