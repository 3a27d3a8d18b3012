/*
 * Takes a new notice from the player and sends it once the word check lets it through. The field
 * starts empty and doesn't show the present notice.
 */
import { WordFilterType } from '#game/host/GameToChannel';
import type { UIInput } from '#platform/ui/UIInput';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GuildCtrl } from './GuildCtrl';
import { whenClean } from './whenClean';

/** Writes what the guild's members read first. */
@registView
export class GuildNoticeView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GuildNotice',
    ViewName: 'GuildNoticeView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnConfirm: child<UIObject>(),
    InputField: child<UIInput>(),
  };

  override InitData(): void {
    const { Board, BtnConfirm, InputField } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnConfirm.onClick(this.OnClickConfirm, this);
    InputField.text = '';
  }

  private OnClickConfirm(): void {
    // The text is read once, so what is checked is also what is sent, even if the field changes in
    // the meantime.
    const { text } = this.viewNode.InputField;
    whenClean(text, WordFilterType.GUILD_NOTICE, () => {
      GuildCtrl.Inst().SendGuildReqSetNotice(text);
      // Closing belongs to the callback: until it runs, the window stays open with the player's
      // text in it.
      this.closeView();
    });
  }
}
