/*
 * Draws the tab of one phase from its `FundData`: the name, the lock and the red dot.
 */
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import type { FundData, FundPhase } from './FundData';

export interface FundTab {
  data: FundData;
  phase: FundPhase;
}

/** The tab of a fund's phase. */
export class FundChoose extends BaseItemGB<FundTab> {
  override viewNode = { lock: child<UIObject>(), redPoint: child<RedPoint>() };

  override SetData(tab: FundTab): void {
    super.SetData(tab);
    const { data, phase } = tab;
    const { lock, redPoint } = this.viewNode;
    const isUnlocked = data.IsUnlocked(phase);
    this.title = phase.seg_name;
    lock.visible = !isUnlocked;
    // A locked phase shows no dot even if `GetPauseRed` gives 1, since a row's progress and the
    // phase's `show_level` are checked separately.
    redPoint.SetNum(isUnlocked && data.GetPauseRed(phase.phase) > 0);
  }
}
