/*
 * Frames the two ways of raising a tool, by level and by grade, as tabs of one view. The view
 * holds no tool state: both panels read the chosen tool from `FishViewInfo` through their shared
 * base class, so the choice must be made there before this view opens.
 */
import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { BaseView } from '#ui/BaseView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FishToolUpGradePanel } from './FishToolUpGradePanel';
import { FishToolUpLevelPanel } from './FishToolUpLevelPanel';
import { FishToolUpViewAttrItem } from './FishToolUpViewAttrItem';

/** Raises the digging tool that `FishViewInfo` names. */
@registView
export class FishToolUpView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FishToolUp',
    ViewName: 'FishToolUpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Both panels fill their `AttrList` with `ToolAttrRow` values, which this row class takes, so it
   * is registered once for the whole view.
   */
  protected override extendsCfg = [{ ResName: 'ItemAttr', ExtendsClass: FishToolUpViewAttrItem }];
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      {
        titleName: Language.Fish.TabToolUpLevel,
        panel: FishToolUpLevelPanel,
        viewName: 'FishToolUpLevelPanel',
        modKey: Mod.FishToolUp.UpLevel,
      },
      {
        titleName: Language.Fish.TabToolUpGrade,
        panel: FishToolUpGradePanel,
        viewName: 'FishToolUpGradePanel2',
        modKey: Mod.FishToolUp.UpGrade,
      },
    ],
  };
}
