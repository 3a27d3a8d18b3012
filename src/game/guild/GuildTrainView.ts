import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Mod } from '#framework/mod/Mod';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { BaseView } from '#ui/BaseView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GuildPartType } from './GuildConfig';
import { GuildData } from './GuildData';
import { GuildTrainAdvancedPanel, GuildTrainPrimaryPanel, GuildTrainViewShowItem } from './GuildTrainPanel';

/** The rules of the guild tell about training too. */
const helpTips = 30;

/** Refuses the advanced training until the primary one has come far enough. */
function refuseAdvanced(): boolean {
  const data = GuildData.Inst();
  const needed = data.CfgOtherAdavncedBuildOpenLevel();
  const isLocked = data.GetPartTotal(GuildPartType.primary) < needed;
  if (isLocked) PublicPopupCtrl.Inst().Center(Format(Language.Guild.GuildTrain.AdvancedOpenTips, needed));
  return isLocked;
}

/** Where the members of a guild train their bodies. */
@registView
export class GuildTrainView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GuildTrain',
    ViewName: 'GuildTrainView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ShowItemP', ExtendsClass: GuildTrainViewShowItem },
    { ResName: 'ShowItemA', ExtendsClass: GuildTrainViewShowItem },
  ];
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      {
        panel: GuildTrainPrimaryPanel,
        viewName: 'GuildTrainPrimaryPanel',
        titleName: Language.Guild.GuildTrain.TabTrainPrimary,
        tileShowName: Language.Guild.GuildTrain.TabTrain,
        modKey: Mod.GuildTrain.Primary,
        helpTips,
        btnCloseShow: false,
      },
      {
        panel: GuildTrainAdvancedPanel,
        viewName: 'GuildTrainAdvancedPanel',
        titleName: Language.Guild.GuildTrain.TabTrainAdvanced,
        tileShowName: Language.Guild.GuildTrain.TabTrain,
        modKey: Mod.GuildTrain.Advanced,
        helpTips,
        btnCloseShow: false,
        check_func: refuseAdvanced,
      },
    ],
  };
}
