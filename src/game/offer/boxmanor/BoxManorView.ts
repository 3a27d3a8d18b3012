import type { ExtendCfg } from '#ui/BaseView';
import { PackCell } from '../pack/PackCell';
import { TimedPackPanel } from '../pack/PackPanel';
import { BoxManorData } from './BoxManorData';

/** The page of the packs that change with the day. */
class BoxManorView extends TimedPackPanel {
  protected get offer(): BoxManorData {
    return BoxManorData.Inst();
  }
}

/** For the hub that shows the page. */
export const boxManorComponents: ExtendCfg[] = [
  { ResName: 'BoxManorView', ExtendsClass: BoxManorView },
  { ResName: 'BoxManorItem', ExtendsClass: PackCell },
];
