/*
 * Shows the level before and after a rise and closes itself through a timer. The only input is the
 * new level; the old one is worked out from it, so the view tells of one step at a time.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { startCloseTimer } from '#game/dialogs/closeTimer';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** Celebrates a spirit's new level, or that of its skills. */
@registView
export class LingShiLevelUpView extends BaseView<number> {
  protected override viewRegcfg = {
    UIPackName: 'LingShiLevelUp',
    ViewName: 'LingShiLevelUpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    TxtBefore: child<UIText>(),
    TxtAfter: child<UIText>(),
    TxtTimer: child<TimeMeter>(),
  };

  override InitData(level: number): void {
    const { TxtBefore, TxtAfter, TxtTimer } = this.viewNode;
    const { LevelShow } = Language.Common;
    // The parameter must be the level already reached: 5 shows 4 before and 5 after.
    UH.SetText(TxtBefore, Format(LevelShow, level - 1));
    UH.SetText(TxtAfter, Format(LevelShow, level));
    // The meter node is handed over to the timer, whose callback closes the view without a click.
    startCloseTimer(TxtTimer, () => this.closeView());
  }
}
