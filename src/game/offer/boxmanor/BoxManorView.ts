import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { PackPanel } from '../pack/PackPanel';
import { BoxManorData } from './BoxManorData';

/** The page of the packs that change with the day. */
class BoxManorView extends PackPanel {
  override viewNode = { List: child<UIList>(), timer: child<TimeMeter>() };

  protected get offer(): BoxManorData {
    return BoxManorData.Inst();
  }

  protected override Flush(): void {
    super.Flush();
    this.showTimeLeft(this.viewNode.timer, this.offer.type);
  }
}

/** For the hub that shows the page. */
export const boxManorComponents: ExtendCfg[] = [{ ResName: 'BoxManorView', ExtendsClass: BoxManorView }];
