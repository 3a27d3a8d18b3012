/*
 * Registers the window of the GuMo tower, which is little more than a frame: it takes its layout
 * from the Trial package and leaves the content to TrialGuMoTowerPanel. That panel is the single
 * tab, so the tab bar stays hidden. Closing the window ends the guide and notifies the channel.
 */
import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel, tuiSongID } from '#game/host/GameToChannel';
import { BaseView } from '#ui/BaseView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { TrialGuMoTowerPanel } from './TrialGuMoTowerPanel';

/** The tower of GuMo. */
@registView
export class GuMoView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Trial',
    ViewName: 'TrialView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      {
        titleName: Language.Trial.TabGuMoTower,
        panel: TrialGuMoTowerPanel,
        viewName: 'TrialGuMoTowerPanel',
        modKey: Mod.GuMo.View,
        guide: 'TrialTabGuMo',
        helpTips: 10,
      },
    ],
    HideTabbar: true,
  };

  /**
   * The guide is stopped first, then the channel gets the tuisong message with the gumo id.
   */
  override CloseCallBack(): void {
    GuideCtrl.Inst().ForceStop();
    ChannelAgent.Inst().OnMessage(GameToChannel.tuisong, tuiSongID.gumo);
  }
}
