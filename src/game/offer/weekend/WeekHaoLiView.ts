import { Language } from '#config/Language';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { PackPanel } from '../pack/PackPanel';
import { WeekHaoLiData } from './WeekHaoLiData';

/** The page of the weekend's packs. */
class WeekHaoLiView extends PackPanel {
  override viewNode = { List: child<UIList>(), timer: child<TimeMeter>() };

  protected get offer(): WeekHaoLiData {
    return WeekHaoLiData.Inst();
  }

  protected override Flush(): void {
    super.Flush();
    this.showTimeLeft(this.viewNode.timer, this.offer.type, Language.WeekHaoLi.TimeLimit);
  }
}

/** For the hub that shows the page. */
export const weekHaoLiComponents: ExtendCfg[] = [{ ResName: 'WeekHaoLiView', ExtendsClass: WeekHaoLiView }];
