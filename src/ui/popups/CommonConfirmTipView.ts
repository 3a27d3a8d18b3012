/*
 * Puts a question on the shared frame and runs at most one of two callbacks. InitData keeps the
 * data and wires the buttons, and each button's handler closes the window before it calls back. A
 * tap on the mask goes straight to closeView, so it runs neither callback.
 */
import type { UIButton } from '#platform/ui/UIButton';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseView } from '../BaseView';
import { BoardData } from '../BoardData';
import type { CommonBoard3 } from '../frames/CommonBoard3';
import { child } from '../nodes';
import { UH } from '../UH';
import { ViewLayer, ViewMask } from '../ViewLayer';
import { registView } from '../ViewRegistry';

export type TextAlign = 'left' | 'center' | 'right';

/** A question with two answers; a tap beside the dialog gives neither. */
export class CommonConfirmTipData {
  constructor(
    public title: string,
    public desc: string,
    public confirm_func?: (() => void) | null,
    public cancle_func?: (() => void) | null,
    public align?: TextAlign,
  ) {}
}

@registView
export class CommonConfirmTipView extends BaseView<CommonConfirmTipData> {
  protected override viewRegcfg = {
    UIPackName: 'CommonConfirmTip',
    ViewName: 'CommonConfirmTipView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Desc: child<UIRichText>(),
    BtnConfirm: child<UIButton>(),
    BtnCancel: child<UIButton>(),
  };
  private data!: CommonConfirmTipData;

  override InitData(data: CommonConfirmTipData): void {
    this.data = data;
    const { Board, Desc, BtnConfirm, BtnCancel } = this.viewNode;
    Board.SetData(new BoardData(this, data.title));
    UH.SetText(Desc, data.desc);
    // Without an align the text keeps the alignment that Desc already has.
    if (data.align !== undefined) Desc.align = data.align;
    BtnConfirm.onClick(this.OnClickConfirm, this);
    BtnCancel.onClick(this.OnClickCancel, this);
  }

  OnClickConfirm(): void {
    // Closing comes first because the callback may open this same view with another question,
    // which a later closeView would take away.
    this.closeView();
    this.data.confirm_func?.();
  }

  OnClickCancel(): void {
    this.closeView();
    // A null or missing callback is allowed: the button then just closes the window.
    this.data.cancle_func?.();
  }
}
