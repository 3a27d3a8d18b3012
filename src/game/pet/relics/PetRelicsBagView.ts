/*
 * Shows a window with the relics that `PetRelicsData` offers for the type given at opening.
 * `InitData` reads the list once and uses that same array for the entries and for the empty
 * notice, so the two agree. `PetRelicsBagItem` draws the entries.
 */
import { Language } from '#config/Language';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PetRelicsBagItem } from './PetRelicsBagItem';
import { PetRelicsData } from './PetRelicsData';
import { relicsHelp } from './relicsRecords';

/** The relics to choose from. */
@registView
export class PetRelicsBagView extends BaseView<{ type: number }> {
  protected override viewRegcfg = {
    UIPackName: 'PetRelicsBag,PetRelics',
    ViewName: 'PetRelicsBagView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * The entry's layout belongs to the `PetRelics` package, which is why `UIPackName` lists that
   * package beside the window's own.
   */
  protected override extendsCfg = [
    { PkgName: 'PetRelics', ResName: 'RelicsBagItem', ExtendsClass: PetRelicsBagItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    BagList: child<UIList>(),
    empty: child<UIObject>(),
  };

  override InitData({ type }: { type: number }): void {
    const { Board, BagList, empty } = this.viewNode;
    const relics = PetRelicsData.Inst().GetRelicsSelectList(type);
    Board.SetData(new BoardData(this, Language.PetRelics.SelectViewTitle, relicsHelp));
    BagList.SetData(relics);
    empty.visible = relics.length === 0;
  }
}
