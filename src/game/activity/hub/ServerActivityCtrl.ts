import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { ActivityRandData } from '../ActivityRandData';
import { ServerActivityData } from './ServerActivityData';
import { ServerActivityView } from './ServerActivityView';

const {
  view,
  AdEquity,
  MonthlyCardFish,
  ScoreFund,
  TodayShare,
  DailyGift,
  MonthlyCard,
  InviteFriend,
  LevelFund,
  BoxFund,
  HongBaoLevel,
  HongBaoDay,
  FuliTurntable,
} = Mod.ServerActivity;

export class ServerActivityCtrl extends BaseCtrl {
  protected override ModCfg() {
    const keys = [
      view,
      AdEquity,
      MonthlyCardFish,
      ScoreFund,
      TodayShare,
      DailyGift,
      MonthlyCard,
      InviteFriend,
      LevelFund,
      BoxFund,
      HongBaoLevel,
      HongBaoDay,
      FuliTurntable,
    ];
    return keys.map((modKey) => ({ modKey, vClass: ServerActivityView }));
  }

  protected override initCtrl(): void {
    ActivityRandData.Inst().Register(view, () => ServerActivityData.Inst().GetServerIsOPen());
  }
}
