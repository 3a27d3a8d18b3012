/*
 * Lists the spirits in their default order so that one can be picked for a slot. A click on an
 * owned spirit opens LingShiFormatView with its id and the slot from SelIndex; for one that isn't
 * owned a hint appears instead. The slot is a static field and not a view parameter, so the opener
 * has to set it.
 */
import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { LingShiData } from './LingShiData';
import { LingShiFormatView } from './LingShiFormatView';
import { type LingShiItem, listed } from './LingShiItem';
import { GetLingShiShowList } from './LingShiSorts';

/** Chooses the spirit for a slot. */
@registView
export class LingShiSelView extends BaseView {
  /** The slot. */
  static SelIndex = 0;

  protected override viewRegcfg = {
    UIPackName: 'LingShiSel',
    ViewName: 'LingShiSelView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = { Board: child<CommonBoard3>(), List: child<UIList>() };

  override InitData(): void {
    const { Board, List } = this.viewNode;
    Board.SetData(new BoardData(this));
    List.on(UIEvent.ClickItem, this.onItem, this);
    // Used for the first fill and for each data change alike. Red dots are off, since upgrades are
    // not offered here.
    const flush = () => List.SetData(listed(GetLingShiShowList(), false));
    this.AddSmartDataCare(LingShiData.Inst().FlushData, flush, 'FlushLingShiInfo');
    flush();
  }

  private onItem(item: LingShiItem): void {
    const { id } = item.GetData().spirit;
    if (LingShiData.Inst().GetLingShiInfo(id) === undefined) {
      // SelIndex is read at the moment of the click, so the value in force then decides the slot,
      // not the one at opening.
      PublicPopupCtrl.Inst().Center(Language.LingShi.ActiveTips);
    } else ViewManager.Inst().OpenView(LingShiFormatView, { id, index: LingShiSelView.SelIndex });
  }
}
