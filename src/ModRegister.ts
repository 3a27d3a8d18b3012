import { FriendsRankView } from '#boot/host/FriendsRankView';
import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { MainOtherView } from '#game/main/hub/MainOtherView';
import { MainView } from '#game/main/hub/MainView';
import { LetterView } from '#game/role/letter/LetterView';
import { PrivilegeView } from '#game/role/privilege/PrivilegeView';

/** The windows that module keys open; hubs with many pages declare their own. */
export class ModRegister extends BaseCtrl {
  protected override ModCfg() {
    return [
      { modKey: Mod.FriendsRank.Main, vClass: FriendsRankView },
      { modKey: Mod.Main.View, vClass: MainView },
      { modKey: Mod.Other.View, vClass: MainOtherView },
      { modKey: Mod.Letter.View, vClass: LetterView },
      { modKey: Mod.Privilege.View, vClass: PrivilegeView },
    ];
  }
}
