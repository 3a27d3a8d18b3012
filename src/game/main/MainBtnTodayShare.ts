/*
 * Joins the share button to its red dot and its feature; `InitData` adds a handle and a tap
 * handler with each call, so a second call would double both.
 */
import { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { openFeature } from '#game/unlocks/openFeature';
import type { RedPoint } from '#game/widgets/RedPoint';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';

/** Leads to the reward for sharing the game. */
export class MainBtnTodayShare extends BaseItemGB {
  override viewNode = { RedPoint: child<RedPoint>() };
  private readonly handleCollector = HandleCollector.Create();

  /** Called once by the bottom bar. */
  InitData(): void {
    const { TodayShare } = Mod.ServerActivity;
    // The monitor watches the whole `ServerActivity` group, but the dot takes the number of
    // `TodayShare` alone, so reminders of other activities in the group don't light it.
    const showDot = () => this.viewNode.RedPoint.SetNum(RemindCtrl.Inst().GetRemindNum(TodayShare));
    this.handleCollector.Add(RemindGroupMonitor.Create(Mod.ServerActivity, showDot, true));
    this.onClick(() => openFeature(TodayShare));
  }

  override onDestroy(): void {
    super.onDestroy();
    HandleCollector.Destory(this.handleCollector);
  }
}
