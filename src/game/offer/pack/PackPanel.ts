import { HubPanel } from '#game/activity/hub/HubPanel';
import { BagData } from '#game/bag/BagData';
import type { UIList } from '#platform/ui/UIList';
import { child } from '#ui/nodes';
import type { PackOffer } from './Pack';

/** A hub's page that lists the packs of an offer. */
export abstract class PackPanel extends HubPanel {
  override viewNode = { List: child<UIList>() };

  protected abstract get offer(): PackOffer;

  protected override InitPanel(): void {
    this.AddSmartDataCare(this.offer.ResultData, () => this.Flush());
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.Flush(), 'OtherChange');
    this.Flush();
  }

  protected Flush(): void {
    this.viewNode.List.SetData(this.offer.GetPackList());
  }
}
