/*
 * Lists guilds for a player who has none, and lets them join one, search, or go on to create their
 * own. The buttons only send requests: results come back through the shared guild data, whose
 * search list fills the rows. The same data tells when the player has got into a guild, and the
 * window then gives way to the guild's own.
 */
import type { AvatarGuildCell } from '#game/widgets/AvatarGuildCell';
import type { UIInput } from '#platform/ui/UIInput';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCGuildNode } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { GuildCreateView } from './GuildCreateView';
import { GuildCtrl } from './GuildCtrl';
import { GuildData } from './GuildData';
import { GuildView } from './GuildView';
import { showGuild } from './showGuild';

class GuildJoinViewShowItem extends BaseItem<PB_SCGuildNode> {
  override viewNode = {
    NameShow: child<UIText>(),
    IdShow: child<UIText>(),
    NumShow: child<UIText>(),
    AvatarShow: child<AvatarGuildCell>(),
    BtnJoin: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The id is read at the click and not when the row is built, since the row gets its guild only
    // later through SetData.
    this.viewNode.BtnJoin.onClick(() => GuildCtrl.Inst().SendGuildReqJoinGuild(this.GetData().guildId));
  }

  override SetData(guild: PB_SCGuildNode): void {
    super.SetData(guild);
    showGuild(this.viewNode, guild);
  }
}

/** The guilds that a player without one can join. */
@registView
export class GuildJoinView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GuildJoin',
    ViewName: 'GuildJoinView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ShowItem', ExtendsClass: GuildJoinViewShowItem }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BtnCreate: child<UIObject>(),
    BtnFlush: child<UIObject>(),
    InputField: child<UIInput>(),
    ShowList: child<UIList>(),
  };

  override InitData(): void {
    const { Board, BtnCreate, BtnFlush, InputField } = this.viewNode;
    const { ResultData } = GuildData.Inst();
    Board.SetData(new BoardData(this));
    BtnCreate.onClick(() => ViewManager.Inst().OpenView(GuildCreateView));
    // The text goes out as typed, even when the field is empty.
    BtnFlush.onClick(() => GuildCtrl.Inst().SendGuildReqSearchGuild(InputField.text));
    this.AddSmartDataCare(ResultData, () => this.FlushList(), 'SearchList');
    // Joining isn't taken as done when the request is sent. Only new guild info moves the player
    // on, so a refused request leaves this window open.
    this.AddSmartDataCare(ResultData, () => this.onJoined(), 'Info');
    this.AskWhileOpen(() => GuildCtrl.Inst().SendGuildReqGuildList());
    // Whatever list is already stored is shown at once, until a newer one arrives.
    this.FlushList();
  }

  private FlushList(): void {
    this.viewNode.ShowList.SetData(GuildData.Inst().ResultData.SearchList.guildList);
  }

  private onJoined(): void {
    // Info can change without the player being in a guild, so the id is checked before the window
    // is swapped.
    if (!GuildData.Inst().IsInGuild()) return;
    this.closeView();
    ViewManager.Inst().OpenView(GuildView);
  }
}
