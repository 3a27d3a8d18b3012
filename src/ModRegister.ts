import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { BoxDrawView } from '#game/activity/draws/BoxDrawView';
import { MoreServerActivityView } from '#game/activity/hub/MoreServerActivityView';
import { AngelView } from '#game/angel/AngelView';
import { ArenaEnterView } from '#game/arena/ArenaEnterView';
import { ArenaRankView } from '#game/arena/ArenaRankView';
import { PeakArenaRankView } from '#game/arena/PeakArenaRankView';
import { ShenQiView } from '#game/artifact/ShenQiView';
import { BagView } from '#game/bag/BagView';
import { AdventureView } from '#game/battle/stages/AdventureView';
import { BlockShopView } from '#game/blocks/BlockShopView';
import { BlockView } from '#game/blocks/BlockView';
import { FishView } from '#game/digging/screen/FishView';
import { ShuXingBossListView } from '#game/dungeon/boss/ShuXingBossListView';
import { ChiefDungeonView } from '#game/dungeon/chief/ChiefDungeonView';
import { DungeonEnterView } from '#game/dungeon/DungeonEnterView';
import { LoopMineView } from '#game/dungeon/wheel/LoopMineView';
import { EscortView } from '#game/escort/EscortView';
import { ClothAchievementView } from '#game/fashion/ClothAchievementView';
import { FashionView } from '#game/fashion/FashionView';
import { GemAtelierMainView } from '#game/gem/GemAtelierMainView';
import { LetterView } from '#game/guide/LetterView';
import { GuildView } from '#game/guild/GuildView';
import { FriendsRankView } from '#game/host/FriendsRankView';
import { InscriptionView } from '#game/inscription/InscriptionView';
import { InscriptionTowerView } from '#game/inscription/tower/InscriptionTowerView';
import { MainOtherView } from '#game/main/MainOtherView';
import { MainView } from '#game/main/MainView';
import { MountMainView } from '#game/mount/MountMainView';
import { FirstChargeView } from '#game/offer/firstcharge/FirstChargeView';
import { ExclusiveGiftBagView } from '#game/offer/gift/ExclusiveGiftBagView';
import { LuckyGiftView } from '#game/offer/gift/LuckyGiftView';
import { KnightCardView } from '#game/offer/knightcard/KnightCardView';
import { LeiChongView } from '#game/offer/leichong/LeiChongView';
import { ItemRecycling } from '#game/offer/recycling/ItemRecycling';
import { ClothShopView } from '#game/offer/shop/ClothShopView';
import { MysteryShopView } from '#game/offer/shop/MysteryShopView';
import { ShopView } from '#game/offer/shop/ShopView';
import { PetGuardView } from '#game/pet/trial/PetGuardView';
import { RealmView } from '#game/role/realm/RealmView';
import { LingShiDrawView } from '#game/spirits/LingShiDrawView';
import { StarMapMainView } from '#game/starmap/StarMapMainView';
import { TerritoryView } from '#game/territory/TerritoryView';
import { GuMoView } from '#game/tower/gumo/GuMoView';
import { TrialView } from '#game/tower/trial/TrialView';

/** The windows that module keys open; hubs with many pages declare their own. */
export class ModRegister extends BaseCtrl {
  protected override ModCfg() {
    return [
      { modKey: Mod.Fashion.View, vClass: FashionView },
      { modKey: Mod.Adventure.View, vClass: AdventureView },
      { modKey: Mod.Other.View, vClass: MainOtherView },
      { modKey: Mod.Fish.View, vClass: FishView },
      { modKey: Mod.Angel.View, vClass: AngelView },
      { modKey: Mod.Mount.View, vClass: MountMainView },
      { modKey: Mod.GemAtelier.View, vClass: GemAtelierMainView },
      { modKey: Mod.Trial.View, vClass: TrialView },
      { modKey: Mod.GuMo.View, vClass: GuMoView },
      { modKey: Mod.LoopMine.View, vClass: LoopMineView },
      { modKey: Mod.ShuXingBoss.View, vClass: ShuXingBossListView },
      { modKey: Mod.Dungeon.View, vClass: DungeonEnterView },
      { modKey: Mod.Chief.View, vClass: ChiefDungeonView },
      { modKey: Mod.Chief.gold, vClass: ChiefDungeonView },
      { modKey: Mod.Chief.mount, vClass: ChiefDungeonView },
      { modKey: Mod.Escort.View, vClass: EscortView },
      { modKey: Mod.Arena.View, vClass: ArenaRankView },
      { modKey: Mod.ArenaEnter.Main, vClass: ArenaEnterView },
      { modKey: Mod.PeakArena.Main, vClass: PeakArenaRankView },
      { modKey: Mod.ShenQi.Main, vClass: ShenQiView },
      { modKey: Mod.LingShiDraw.View, vClass: LingShiDrawView },
      { modKey: Mod.Inscription.Main, vClass: InscriptionView },
      { modKey: Mod.FriendsRank.Main, vClass: FriendsRankView },
      { modKey: Mod.Territory.Main, vClass: TerritoryView },
      { modKey: Mod.KnightCard.Main, vClass: KnightCardView },
      { modKey: Mod.Main.View, vClass: MainView },
      { modKey: Mod.PetGuard.Main, vClass: PetGuardView },
      { modKey: Mod.Pet.PetBox, vClass: BoxDrawView },
      { modKey: Mod.Guild.Main, vClass: GuildView },
      { modKey: Mod.ClothAchievement.View, vClass: ClothAchievementView },
      { modKey: Mod.FirstCharge.View, vClass: FirstChargeView },
      { modKey: Mod.LeiChong.View, vClass: LeiChongView },
      { modKey: Mod.LuckyGift.View, vClass: LuckyGiftView },
      { modKey: Mod.ExclusiveGiftBag.View, vClass: ExclusiveGiftBagView },
      { modKey: Mod.MoreServer.view, vClass: MoreServerActivityView },
      { modKey: Mod.InscriptionTower.Main, vClass: InscriptionTowerView },
      { modKey: Mod.Letter.View, vClass: LetterView },
      ...[Mod.Shop.View, Mod.Shop.GoldShop, Mod.Shop.DiamondShop, Mod.Trial.TrialShop].map((modKey) => ({
        modKey,
        vClass: ShopView,
      })),
      ...Object.values(Mod.ClothShopView).map((modKey) => ({ modKey, vClass: ClothShopView })),
      { modKey: Mod.MysteryShopView.View, vClass: MysteryShopView },
      { modKey: Mod.ItemRecycling.Main, vClass: ItemRecycling },
      { modKey: Mod.Block.View, vClass: BlockView },
      { modKey: Mod.BlockShop.View, vClass: BlockShopView },
      { modKey: Mod.StarMap.View, vClass: StarMapMainView },
      { modKey: Mod.Bag.View, vClass: BagView },
      { modKey: Mod.Realm.View, vClass: RealmView },
    ];
  }
}
