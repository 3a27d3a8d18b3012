/*
 * Lists the gems that the caller's function supplies and reports clicks back to the caller. The
 * function is asked on opening and again after each change of special gems or of the bag, so the
 * list follows the data without being reopened. Flush sorts each answer with SortGem and shows a
 * notice when it is empty.
 */
import { BagData } from '#game/bag/BagData';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PetData } from '../PetData';
import { SortGem } from './gemLists';
import type { PetGemData } from './PetGemData';
import { gemCell, type PetGemLvItem } from './PetGemLvItem';

export interface PetGemStoreData {
  title: string;
  /** Asked for the gems whenever they may have changed. */
  func_show(): PetGemData[];
  /**
   * Without it the window is for browsing only and clicks have no effect.
   */
  func_select_call?(gem: PetGemData): void;
}

/** Gems to browse or to pick from. */
@registView
export class PetGemStoreView extends BaseView<PetGemStoreData> {
  protected override viewRegcfg = {
    UIPackName: 'PetGemStore,PetGem',
    ViewName: 'PetGemStoreView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [gemCell];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    List: child<UIList>(),
    NoTip: child<UIObject>(),
  };

  override InitData(param: PetGemStoreData): void {
    const { Board, List } = this.viewNode;
    Board.SetData(new BoardData(this, param.title));
    // The window does not close itself after a choice; that is left to the caller.
    List.on(UIEvent.ClickItem, (row: PetGemLvItem) => param.func_select_call?.(row.GetData()));
    const flush = () => this.Flush(param);
    this.AddSmartDataCare(PetData.Inst().ResultData, flush, 'is_ts_gem_change', 'is_ts_gem_list_change');
    this.AddSmartDataCare(BagData.Inst().BagItemData, flush, 'OtherChange');
    flush();
  }

  private Flush({ func_show }: PetGemStoreData): void {
    const { List, NoTip } = this.viewNode;
    // sort reorders the array in place, so func_show has to return one of its own and not a list
    // that others rely on.
    const gems = func_show().sort(SortGem);
    List.SetData(gems);
    NoTip.visible = gems.length === 0;
  }
}
