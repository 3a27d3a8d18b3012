import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { ManualData } from './ManualData';

/** No server tells of the knights' manual yet: it has nothing to claim. */
export class ManualCtrl extends BaseCtrl {
  protected override initCtrl(): void {
    const { result_data } = ManualData.Inst();
    this.handleCollector.Add(RemindRegister.Create(Mod.Other.Manual, result_data, () => 0));
  }
}
