/*
 * Adds a countdown to the common page of recharge tiers, once for the day and once for the week.
 * The base class works through `offer`, which each subclass answers with its own data; period end,
 * time format and record all come from there. Both pages use the same item component and differ in
 * nothing else.
 */
import { Language } from '#config/Language';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { type LeiChongPeriodData, LeiChongQiTianData, LeiChongYiTianData } from './LeiChongPeriodData';
import { RechargeTierCell, RechargeTiersPanel, tierNodes } from './RechargeTiersPanel';

/** A page of the rewards for what is recharged within a period. */
abstract class LeiChongPeriodView extends RechargeTiersPanel {
  override viewNode = { ...tierNodes(), ActTime: child<TimeMeter>() };

  protected abstract override get offer(): LeiChongPeriodData;

  protected override InitPanel(): void {
    super.InitPanel();
    const { offer } = this;
    const { ActTime } = this.viewNode;
    ActTime.Align = 'left';
    // One period follows the other.
    ActTime.StampTime(() => offer.ActEndTime, offer.timeFormat, Language.LeiChongYiTian.TimeStr);
    // No field is named, because the page depends on both the recharged amount and the claimed
    // flags.
    this.AddSmartDataCare(this.offer.ActInfo, () => this.Flush());
  }
}

class LeiChongYiTianView extends LeiChongPeriodView {
  protected get offer(): LeiChongYiTianData {
    return LeiChongYiTianData.Inst();
  }
}

class LeiChongQiTianView extends LeiChongPeriodView {
  protected get offer(): LeiChongQiTianData {
    return LeiChongQiTianData.Inst();
  }
}

const parts: ExtendCfg[] = [{ ResName: 'LeiChongPeriodItem', ExtendsClass: RechargeTierCell }];

/** For the hub that shows the pages. */
export const leiChongYiTianComponents: ExtendCfg[] = [
  { ResName: 'LeiChongYiTianView', ExtendsClass: LeiChongYiTianView },
  ...parts,
];
export const leiChongQiTianComponents: ExtendCfg[] = [
  { ResName: 'LeiChongQiTianView', ExtendsClass: LeiChongQiTianView },
  ...parts,
];
