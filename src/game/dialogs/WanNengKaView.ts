/*
 * Tells how many vouchers an order takes and how many the player holds, and runs the caller's
 * callback once the player confirms. The held number is drawn on opening and again when the bag
 * reports a change, so it keeps up while the window is open. Nothing is taken from the bag here;
 * the order itself is left to the callback.
 */
import { Recharge } from '#config/texts/recharge';
import { CommonId } from '#framework/enums/CommonId';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

export interface WanNengKaParam {
  /** Vouchers that the order takes. */
  cost_num: number;
  /**
   * Run on confirmation only. Where it is left out, the button just closes the window.
   */
  call_Func?: () => void;
}

/** Asks whether an order shall be paid with vouchers. */
@registView
export class WanNengKaView extends BaseView<WanNengKaParam> {
  protected override viewRegcfg = {
    UIPackName: 'WanNengKa',
    ViewName: 'WanNengKaView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Desc: child<UIText>(),
    Icon: child<UILoader>(),
    HasNum: child<UIText>(),
    BtnConfirm: child<UIButton>(),
  };
  private call_func: (() => void) | undefined;

  override InitData({ cost_num, call_Func }: WanNengKaParam): void {
    this.call_func = call_Func;
    const { Board, Desc, Icon, BtnConfirm } = this.viewNode;
    Board.SetData(new BoardData(this));
    UH.SetIcon(Icon, Item.GetIconId(CommonId.WanNengKa), ICON_TYPE.ITEM);
    UH.SetText(Desc, Format(Recharge.ItemBuyDesc, cost_num));
    BtnConfirm.onClick(this.OnClickConfirm, this);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushNum(), 'OtherChange');
    // The first number can't wait for a change of the bag, so it is drawn right away.
    this.FlushNum();
  }

  private FlushNum(): void {
    UH.SetText(this.viewNode.HasNum, Format(Recharge.ItemNum, Item.GetNum(CommonId.WanNengKa)));
  }

  private OnClickConfirm(): void {
    // The close comes before the callback, so a window that the callback opens is asked for after
    // this one was told to go.
    this.closeView();
    this.call_func?.();
  }
}
