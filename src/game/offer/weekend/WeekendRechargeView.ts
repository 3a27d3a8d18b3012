/*
 * Shows the reward tiers for a weekend's credit by adding a timer and an advert button to the
 * shared tier panel. The getter offer supplies the data, and each change of its smart data runs
 * Flush, which draws the tiers first and the time left after them.
 */
import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIObject } from '#platform/ui/UIObject';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { RechargeTierCell, RechargeTiersPanel, tierNodes } from '../leichong/RechargeTiersPanel';
import { WeekendRechargedData } from './WeekendRechargedData';

/** The page of the rewards for a weekend's credit. */
class WeekendRechargeView extends RechargeTiersPanel {
  /**
   * This field replaces the one of the base class, so the shared tier nodes have to be spread into
   * it.
   */
  override viewNode = { ...tierNodes(), ActTime: child<TimeMeter>(), BtnAdv: child<UIObject>() };

  protected get offer(): WeekendRechargedData {
    return WeekendRechargedData.Inst();
  }

  protected override InitPanel(): void {
    super.InitPanel();
    this.offerAdvert(this.viewNode.BtnAdv, AdType.weekend_rechagre, Language.adv.weekend_rechagre);
    // Calls the Flush of this class, so a change of the data refreshes the timer along with the
    // tiers.
    this.AddSmartDataCare(this.offer.WeekendRechargedSmartData, () => this.Flush());
  }

  protected override Flush(): void {
    super.Flush();
    this.showTimeLeft(this.viewNode.ActTime, ACTIVITY_TYPE.WeekendRecharge, Language.WeekHaoLi.TimeLimit);
  }
}

/** For the hub that shows the page. */
export const weekendRechargeComponents: ExtendCfg[] = [
  { ResName: 'WeekendRechargeView', ExtendsClass: WeekendRechargeView },
  { ResName: 'LeiChongPeriodItem', ExtendsClass: RechargeTierCell },
];
