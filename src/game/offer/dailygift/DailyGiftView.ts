import type { ExtendCfg } from '#ui/BaseView';
import { PackPanel } from '../pack/PackPanel';
import { DailyGiftData } from './DailyGiftData';

/** The welfare hub's page of the packs for every day, week and month. */
class DailyGiftView extends PackPanel {
  protected get offer(): DailyGiftData {
    return DailyGiftData.Inst();
  }
}

/** For the hub that shows the page. */
export const dailyGiftComponents: ExtendCfg[] = [{ ResName: 'DailyGiftView', ExtendsClass: DailyGiftView }];
