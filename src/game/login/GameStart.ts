/*
 * Prepares the managers and starts Main once two independent preparations have finished, that of
 * the views and that of the node pools. Each calls initComplete, in either order, and the second
 * call starts the game. Message ids and controllers are set up before the views report, so Main
 * finds them ready.
 */
import { CommonEvent } from '#framework/CommonEvent';
import type { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { CtrlManager } from '#framework/ctrl/CtrlManager';
import { EventCtrl } from '#framework/EventCtrl';
import { MsgIdManger } from '#framework/net/MsgIdManger';
import { NetManager } from '#framework/net/NetManager';
import { Component } from '#platform/scene/Component';
import { NodePools } from '#ui/effects/NodePools';
import { FillView } from '#ui/popups/FillView';
import { MaskView } from '#ui/popups/MaskView';
import { ViewManager } from '#ui/ViewManager';
import { Main } from './Main';

/** Gets the managers ready and hands over to the login sequence. */
export class GameStart extends Component {
  /** Filled by `main.ts`. */
  static controllers: readonly { Inst(): BaseCtrl }[] = [];
  private managerInitCount = 0;
  private readonly needInitCount = 2;

  override start(): void {
    Main.Inst();
    NetManager.Inst().Init();
    ViewManager.Inst().Init(() => {
      MsgIdManger.Inst().Init();
      CtrlManager.Inst().Init(GameStart.controllers);
      this.initComplete();
      ViewManager.Inst().OpenView(FillView, undefined, true);
      ViewManager.Inst().OpenView(MaskView, undefined, true);
    });
    NodePools.Inst()!.Init(() => this.initComplete());
  }

  private initComplete(): void {
    this.managerInitCount++;
    // An exact comparison, so a further call would not start the game again.
    if (this.managerInitCount === this.needInitCount) this.gameStart();
  }

  private gameStart(): void {
    // Listens before MainStart, so that no reconnect after it goes unheard.
    EventCtrl.Inst().on(CommonEvent.NET_RECONS, () => Main.Inst().onReconnect());
    Main.Inst().MainStart();
  }
}
