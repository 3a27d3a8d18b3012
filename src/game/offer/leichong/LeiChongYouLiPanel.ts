/*
 * Supplies the common tier page with the data of the total recharge, and a cell that answers a
 * click on an unreached tier with a message. The page redraws on changes of two records, since
 * claims and total are kept apart.
 */
import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RechargeData } from '#game/orders/RechargeData';
import type { ExtendCfg } from '#ui/BaseView';
import { LeiChongYouLiData } from './LeiChongYouLiData';
import { RechargeTierCell, RechargeTiersPanel } from './RechargeTiersPanel';

class LeiChongCell extends RechargeTierCell {
  protected override OnClickMissing(): void {
    PublicPopupCtrl.Inst().Center(Language.LeiChong.WeiDaCheng);
  }
}

/** The recharge hub's page of the rewards for the whole recharge. */
class LeiChongYouLiPanel extends RechargeTiersPanel {
  protected get offer(): LeiChongYouLiData {
    return LeiChongYouLiData.Inst();
  }

  protected override InitPanel(): void {
    super.InitPanel();
    this.AddSmartDataCare(this.offer.ResultData, () => this.Flush(), 'info');
    // A recharge changes which tiers are reached, but not `info`, so the watch above would miss
    // it.
    this.AddSmartDataCare(RechargeData.Inst().ResultData, () => this.Flush(), 'is_change');
  }
}

/** For the hub that shows the page. */
export const leiChongYouLiComponents: ExtendCfg[] = [
  { ResName: 'PanelLeiChongYouLi', ExtendsClass: LeiChongYouLiPanel },
  { ResName: 'LeiChongCell', ExtendsClass: LeiChongCell },
];
