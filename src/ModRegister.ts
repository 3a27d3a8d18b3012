import { FriendsRankView } from '#boot/host/FriendsRankView';
import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { BagView } from '#game/main/bag/BagView';
import { MainOtherView } from '#game/main/hub/MainOtherView';
import { MainView } from '#game/main/hub/MainView';
import { ChatView } from '#game/role/chat/ChatView';
import { FunOpenRewardView } from '#game/role/funreward/FunOpenRewardView';
import { ZhuZhanView } from '#game/role/help/ZhuZhanView';
import { KnightCardView } from '#game/role/knightcard/KnightCardView';
import { LetterView } from '#game/role/letter/LetterView';
import { PelletView } from '#game/role/pellet/PelletView';
import { PrivilegeView } from '#game/role/privilege/PrivilegeView';
import { RealmView } from '#game/role/realm/RealmView';

/** The windows that module keys open; hubs with many pages declare their own. */
export class ModRegister extends BaseCtrl {
  protected override ModCfg() {
    return [
      { modKey: Mod.FriendsRank.Main, vClass: FriendsRankView },
      { modKey: Mod.KnightCard.Main, vClass: KnightCardView },
      { modKey: Mod.Main.View, vClass: MainView },
      { modKey: Mod.Other.View, vClass: MainOtherView },
      { modKey: Mod.Bag.View, vClass: BagView },
      { modKey: Mod.Chat.View, vClass: ChatView },
      { modKey: Mod.Pellet.View, vClass: PelletView },
      { modKey: Mod.Letter.View, vClass: LetterView },
      { modKey: Mod.Privilege.View, vClass: PrivilegeView },
      { modKey: Mod.ZhuZhan.View, vClass: ZhuZhanView },
      { modKey: Mod.Realm.View, vClass: RealmView },
      { modKey: Mod.FunOpenReward.View, vClass: FunOpenRewardView },
    ];
  }
}
