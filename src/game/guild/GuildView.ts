import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import type { AvatarGuildCell } from '#game/widgets/AvatarGuildCell';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { awaitPicture } from '#ui/awaitPicture';
import { BaseView } from '#ui/BaseView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { GuildData } from './GuildData';
import { GuildHelpPanel } from './GuildHelpPanel';
import { GuildInfoPanel } from './GuildInfoPanel';
import { GuildSettingView } from './GuildSettingView';
import { showGuild } from './showGuild';

const helpTips = 30;

/** The player's guild: what goes on in it, and who belongs to it. */
@registView
export class GuildView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Guild,Chat',
    ViewName: 'GuildView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.BgBlock,
  };
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      {
        panel: GuildHelpPanel,
        viewName: 'GuildHelpPanel',
        titleName: Language.Guild.TabGuildHelp,
        tileShowName: Language.Guild.TabGuild,
        modKey: Mod.Guild.GuildHelp,
        helpTips,
        btnCloseShow: false,
      },
      {
        panel: GuildInfoPanel,
        viewName: 'GuildInfoPanel',
        titleName: Language.Guild.TabGuildInfo,
        tileShowName: Language.Guild.TabGuild,
        modKey: Mod.Guild.GuildInfo,
        helpTips,
        btnCloseShow: false,
      },
    ],
  };
  protected override viewNode = {
    BgSp: child<UILoader>(),
    NameShow: child<UIText>(),
    IdShow: child<UIText>(),
    NumShow: child<UIText>(),
    AvatarShow: child<AvatarGuildCell>(),
    EditorShow: child<UIObject>(),
  };

  override InitData(): void {
    this.viewNode.AvatarShow.onClick(this.OnClickAvatar, this);
    this.AddSmartDataCare(GuildData.Inst().ResultData, () => this.FlushInfo(), 'Info');
    this.FlushInfo();
  }

  override DoOpenWaitHandle(): void {
    awaitPicture(this, this.viewNode.BgSp, 'loader/guild/BeiJing');
  }

  private FlushInfo(): void {
    const data = GuildData.Inst();
    if (!data.IsInGuild()) {
      this.closeView();
      return;
    }
    showGuild(this.viewNode, data.ResultData.Info);
    this.viewNode.EditorShow.visible = data.IsGuildManager();
  }

  private OnClickAvatar(): void {
    if (GuildData.Inst().IsGuildManager()) ViewManager.Inst().OpenView(GuildSettingView);
  }
}
