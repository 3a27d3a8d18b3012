/*
 * Frames the trial tower as a window whose board holds a single page, TrialTrialTowerPanel, which
 * draws the content.
 */
import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { BaseView } from '#ui/BaseView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { TrialTrialTowerPanel } from './TrialTrialTowerPanel';

/** The trial tower. */
@registView
export class TrialView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Trial',
    ViewName: 'TrialView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * With one page there is nothing to switch to, so the tab bar is hidden.
   */
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      {
        titleName: Language.Trial.TabTrialTower,
        panel: TrialTrialTowerPanel,
        viewName: 'TrialTrialTowerPanel',
        modKey: Mod.Trial.TrialTower,
        helpTips: 11,
      },
    ],
    HideTabbar: true,
  };

  /**
   * A guide may still be running when the window goes, so it is stopped along with it.
   */
  override CloseCallBack(): void {
    GuideCtrl.Inst().ForceStop();
  }
}
