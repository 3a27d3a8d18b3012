/*
 * Lists the dungeon entries and opens the one that is clicked, then closes itself. The entries
 * come from the fixed `dungeonEntries` table, and each cell follows its own lock state, so this
 * view has nothing to redraw.
 */
import { clickSound } from '#game/audio/clickSound';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { openFeature } from '#game/unlocks/openFeature';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { DungeonEnterCell } from './DungeonEnterCell';
import { dungeonEntries, petGuardGuide } from './dungeonEntries';

/** The ways into all dungeons. */
@registView
export class DungeonEnterView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Dungeon',
    ViewName: 'DungeonEnter',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'DungeonEnterCell', ExtendsClass: DungeonEnterCell }];
  protected override viewNode = { BtnClose: child<UIObject>(), EnterList: child<UIList>() };

  override InitData(): void {
    const { BtnClose, EnterList } = this.viewNode;
    BtnClose.onClick(() => this.closeView());
    EnterList.SetData(dungeonEntries, (cell: DungeonEnterCell) => this.enter(cell));
  }

  override OpenCallBack(): void {
    // Scrolls only while the guide stands at the step for this entry, so that its cell is brought
    // into view; without a current step the comparison fails and the list stays put.
    if (GuideCtrl.Inst().CurStepCfg()?.step_param_1 !== petGuardGuide) return;
    this.viewNode.EnterList.scrollToView(dungeonEntries.findIndex(({ guide }) => guide === petGuardGuide));
  }

  private enter(cell: DungeonEnterCell): void {
    clickSound();
    // The cell holds its entry, so the target is read from there and no index is needed.
    openFeature(cell.GetData().view);
    this.closeView();
  }
}
