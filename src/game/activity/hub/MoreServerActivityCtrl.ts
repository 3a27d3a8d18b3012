import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { ModManger } from '#framework/mod/ModManger';
import { ActivityRandData } from '../ActivityRandData';
import { MainActIconTitle } from '../MainActIconTitle';
import { MoreServerActivityData } from './MoreServerActivityData';
import { MoreServerActivityView } from './MoreServerActivityView';

// The competition of new servers has a window of its own.
const { view, NewServerCompetition: _window, ...tabs } = Mod.MoreServer;
const { WarOrder, ForeverCard } = Mod.ServerActivity;

export class MoreServerActivityCtrl extends BaseCtrl {
  protected override ModCfg() {
    const keys = [...Object.values(tabs), WarOrder, ForeverCard];
    return keys.map((modKey) => ({ modKey, vClass: MoreServerActivityView }));
  }

  protected override initCtrl(): void {
    const data = MoreServerActivityData.Inst();
    const { ResultData } = data;
    ActivityRandData.Inst().Register(view, () => data.GetMoreServerIsOPen(), ResultData);
    MainActIconTitle.set(view, { origin: ResultData, show: () => data.GetEntryLook() });
    // Two of the hub's offers have their keys in another group.
    for (const group of [Mod.MoreServer, ModManger.TabMod(WarOrder), ModManger.TabMod(ForeverCard)])
      this.handleCollector.Add(RemindGroupMonitor.Create(group, () => data.FlushRedPoint()));
    this.handleCollector.Add(RemindRegister.Create(view, ResultData, () => data.GetAllRed()));
  }
}
