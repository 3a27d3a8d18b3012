import { Common } from '#config/texts/shared';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { DialogTipsTypes } from '#ui/popups/DialogTipsTypes';
import { PublicPopupData } from '#ui/popups/PublicPopupData';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

export interface DialogTipsParam {
  /** May carry rich-text markup. */
  desc: string;
  type?: DialogTipsTypes;
  /** Runs on confirm; a tap beside the dialog only closes it. */
  cb?: () => void;
  /** Offers the player not to be asked again. */
  not_tips?: boolean;
  confirmText?: string;
  hasCancel?: boolean;
}

/** Asks the player to confirm something. */
@registView
export class DialogTipsView extends BaseView<DialogTipsParam | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'DialogTips',
    ViewName: 'DialogTipsView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnConfirm: child<CommonButtonBuy>(),
    BtnCancel: child<UIButton>(),
    BtnNotTip: child<UIButton>(),
    DescShow: child<UIRichText>(),
    GpNotTips: child<UIObject>(),
  };
  private type = DialogTipsTypes.Invalid;
  private cb: (() => void) | undefined;

  override InitData(param: DialogTipsParam = { desc: '' }): void {
    this.type = param.type ?? DialogTipsTypes.Invalid;
    this.cb = param.cb;
    const { Board, BtnConfirm, BtnCancel, BtnNotTip, DescShow, GpNotTips } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnConfirm.onClick(this.OnClickConfirm, this);
    BtnCancel.onClick(this.OnClickCancel, this);
    BtnNotTip.on(UIEvent.Changed, this.OnClickNotTip, this);
    UH.SetText(DescShow, param.desc);
    GpNotTips.visible = param.not_tips ?? false;
    BtnConfirm.SetTitle(param.confirmText ?? Common.Confirm);
    BtnCancel.visible = param.hasCancel ?? false;
  }

  /** The callback may ask the next question, so the dialog is closed by then. */
  OnClickConfirm(): void {
    const { cb } = this;
    this.closeView();
    cb?.();
  }

  OnClickCancel(): void {
    this.closeView();
  }

  /** The answer holds whatever the player does with the question itself. */
  OnClickNotTip(): void {
    PublicPopupData.Inst().SetDialogTipsNotTips(this.type, this.viewNode.BtnNotTip.selected);
  }
}
