import type { ExtendCfg } from '#ui/BaseView';
import { TimedPackPanel } from '../pack/PackPanel';
import { WeekHaoLiData } from './WeekHaoLiData';

/** The page of the weekend's packs. */
class WeekHaoLiView extends TimedPackPanel {
  protected get offer(): WeekHaoLiData {
    return WeekHaoLiData.Inst();
  }
}

/** For the hub that shows the page. */
export const weekHaoLiComponents: ExtendCfg[] = [{ ResName: 'WeekHaoLiView', ExtendsClass: WeekHaoLiView }];
