import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ActivityRandData } from '../ActivityRandData';
import { ServerActivityData } from './ServerActivityData';
import { ServerActivityView } from './ServerActivityView';

// Two offers of the group are pages of the other hub.
const { WarOrder: _pass, ForeverCard: _card, ...tabs } = Mod.ServerActivity;

export class ServerActivityCtrl extends BaseCtrl {
  protected override ModCfg() {
    return Object.values(tabs).map((modKey) => ({ modKey, vClass: ServerActivityView }));
  }

  protected override initCtrl(): void {
    ActivityRandData.Inst().Register(tabs.view, () => ServerActivityData.Inst().GetServerIsOPen());
  }
}
