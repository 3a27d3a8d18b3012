/*
 * Tells the player something and runs an optional callback when the one button is tapped. InitData
 * fills the frame and the text from the data and keeps it for the handler, which closes before it
 * calls back.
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
import type { TextAlign } from './CommonConfirmTipView';

/** Something to tell, with one answer; the close button and a tap beside the dialog do not give it. */
export class CommonTipData {
  constructor(
    public title: string,
    public desc: string,
    public confirm_func?: (() => void) | null,
    public align?: TextAlign,
    /** Shows the frame's close button. */
    public hasClose = true,
  ) {}
}

@registView
export class CommonTipView extends BaseView<CommonTipData> {
  /**
   * The Notice layer keeps this window above a Normal one that opens later, so the shared mask
   * goes on serving this one and a tap beside it closes this one first.
   */
  protected override viewRegcfg = {
    UIPackName: 'CommonTips',
    ViewName: 'CommonTipView',
    LayerType: ViewLayer.Notice,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Desc: child<UIRichText>(),
    BtnConfirm: child<UIButton>(),
  };
  private data!: CommonTipData;

  override InitData(data: CommonTipData): void {
    this.data = data;
    const { Board, Desc, BtnConfirm } = this.viewNode;
    Board.SetData(new BoardData(this, data.title));
    // False hides just the frame's button: the BgBlockClose mask still closes the window on a tap
    // beside it.
    Board.SetCloseVisible(data.hasClose);
    UH.SetText(Desc, data.desc);
    if (data.align !== undefined) Desc.align = data.align;
    BtnConfirm.onClick(this.OnClickConfirm, this);
  }

  OnClickConfirm(): void {
    this.closeView();
    this.data.confirm_func?.();
  }
}
