import { guard } from '#platform/events';
import { Singleton } from '../Singleton';
import type { BaseCtrl } from './BaseCtrl';

/** Makes the controllers, and once all of them exist initialises them, both in the given order. */
export class CtrlManager extends Singleton {
  ctrl_list: readonly BaseCtrl[] = [];

  Init(classes: readonly { Inst(): BaseCtrl }[]): void {
    this.ctrl_list = classes.map((type) => type.Inst());
    for (const ctrl of this.ctrl_list) guard(ctrl, ctrl.OnInit, ctrl);
  }
}
