/*
 * Fills a popup at opening with the clearance row of the floor that TrialData names as current.
 * That one row feeds both lists: floorRewards turns it into rewards, and its monster group leads
 * to the attributes.
 */
import { MonsterData } from '#game/battle/MonsterData';
import type { AttrRow } from '#game/widgets/AttrItemCell';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { CfgShiLianClearance, floorRewards } from './spoils';
import { TrialData } from './TrialData';

/** What waits on the next floor: the enemy's attributes, and what a victory brings. */
@registView
export class TrialAttrView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TrialAttr',
    ViewName: 'TrialAttrView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    RewardList: child<UIList>(),
    AttrList: child<UIList>(),
  };

  override InitData(): void {
    const { Board, RewardList, AttrList } = this.viewNode;
    Board.SetData(new BoardData(this));
    Board.SetTitleShow(false);
    // With 7 floors passed this is floor 8 as long as the table has a row for it; once all floors
    // are cleared, it is the last passed one.
    const row = CfgShiLianClearance(TrialData.Inst().GetTrialInfoCurLevel());
    // Without a row the board is still set up, but both lists stay unfilled.
    if (row === undefined) return;
    const attrs = MonsterData.Inst().CfgMonsterAttrsByMonsterGroupId(row.monster_group);
    RewardList.SetData(floorRewards(row));
    // An attribute that comes without a value is listed as 0.
    AttrList.SetData(
      attrs.map(({ attrType, attrValue = 0 }): AttrRow => ({ type: attrType, add: attrValue })),
    );
  }
}
