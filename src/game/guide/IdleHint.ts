import { Timer, type TimerHandle } from '#framework/Timer';
import { AUTO_STATUS } from '#game/box/BOX_STATUS';
import { BoxData } from '#game/box/BoxData';
import { RoleData } from '#game/role/RoleData';
import { TaskData } from '#game/task/TaskData';
import { Component } from '#platform/scene/Component';
import { UIEvent } from '#platform/ui/UIEvent';
import { uiRoot } from '#platform/ui/UIRoot';
import { ViewManager } from '#ui/ViewManager';
import { GuideCtrl } from './GuideCtrl';

const idleSeconds = 5;
/** From this level on the player finds the way alone. */
const experiencedLevel = 25;

/** Points a new player who has not tapped for a while to the current quest. */
export class IdleHint extends Component {
  private countDown: TimerHandle | undefined;

  override onEnable(): void {
    uiRoot.on(UIEvent.Press, this.onPress, this);
  }

  override onDisable(): void {
    uiRoot.off(UIEvent.Press, this.onPress, this);
    Timer.Inst().CancelTimer(this.countDown);
  }

  private onPress(): void {
    Timer.Inst().CancelTimer(this.countDown);
    if (!GuideCtrl.Inst().IsNoviceGuideEnd() || RoleData.Inst().GetRoleLevel() >= experiencedLevel) return;
    this.countDown = Timer.Inst().AddCountDownTT(
      () => {},
      () => this.show(),
      idleSeconds,
    );
  }

  private show(): void {
    const hasTask = TaskData.Inst().GetCurTaskInfo() !== undefined;
    const isBoxAtRest = BoxData.Inst().getAutoStatus() === AUTO_STATUS.OVER;
    if (hasTask && isBoxAtRest && ViewManager.Inst().CurViewOnlyMain()) GuideCtrl.Inst().HintTask();
  }
}
