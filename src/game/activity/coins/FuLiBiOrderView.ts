import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { BagData } from '#game/bag/BagData';
import { heldText } from '#game/bag/heldText';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

export interface CoinOrder {
  /** Coins that the order takes. */
  cost_num: number;
  item_id: number;
  /** Pays with coins. */
  sure: () => void;
  /** Pays with money. */
  cancel: () => void;
}

const anchor = 'BtnFulibiBuy';

/** Asks whether an order shall be paid with coins or with money; who closes the window buys nothing. */
@registView
export class FuLiBiOrderView extends BaseView<CoinOrder> {
  protected override viewRegcfg = {
    UIPackName: 'FuLiBiOrder',
    ViewName: 'FuLiBiOrderView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Cell: child<ItemCell>(),
    CostNum: child<UIRichText>(),
    BtnCancel: child<UIButton>(),
    BtnConfirm: child<UIButton>(),
  };

  override InitData({ cost_num, item_id, sure, cancel }: CoinOrder): void {
    const { Board, Cell, CostNum, BtnCancel, BtnConfirm } = this.viewNode;
    Board.SetData(new BoardData(this));
    Board.SetTitleShow(false);
    const flush = () => {
      Cell.SetData(Item.Create({ item_id, num: Item.GetNum(item_id) }, { is_num: true }));
      UH.SetText(CostNum, heldText({ item_id, num: cost_num }));
    };
    this.AddSmartDataCare(BagData.Inst().BagItemData, flush, 'OtherChange');
    flush();
    const pay = (way: () => void) => {
      this.closeView();
      way();
    };
    BtnCancel.onClick(() => pay(cancel));
    BtnConfirm.onClick(() => {
      if (Item.GetNum(item_id) >= cost_num) pay(sure);
      else PublicPopupCtrl.Inst().Center(Format(Language.FuLiBi.NotEnough, Item.GetName(item_id)));
    });
    hooks.guideAnchor(anchor, BtnConfirm);
  }

  override CloseCallBack(): void {
    hooks.guideAnchor(anchor, null);
  }
}
