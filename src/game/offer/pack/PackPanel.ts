import { Language } from '#config/Language';
import { HubPanel } from '#game/activity/hub/HubPanel';
import { BagData } from '#game/bag/BagData';
import type { TimeMeter } from '#game/widgets/TimeMeter';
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

/** A page that also counts down to the end of the offer. */
export abstract class TimedPackPanel extends PackPanel {
  override viewNode = { List: child<UIList>(), timer: child<TimeMeter>() };

  protected override Flush(): void {
    super.Flush();
    this.showTimeLeft(this.viewNode.timer, this.offer.type, Language.WeekHaoLi.TimeLimit);
  }
}
