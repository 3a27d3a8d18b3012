/*
 * Fills a frame from the `BoardData` its window hands over and wires the close and help buttons to
 * it. Both handlers read the stored data at click time, so a later `SetData` changes which window
 * closes and which help opens.
 */
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItemGL } from '../BaseItem';
import type { BoardData } from '../BoardData';
import { child } from '../nodes';
import { ViewManager } from '../ViewManager';
import { openHelp } from './openHelp';

/** The base of the frames that a window fills itself, with a `BoardData` in its `InitData`. */
export abstract class SimpleBoard extends BaseItemGL<BoardData> {
  override viewNode: { BtnClose: UIObject; BtnHelp?: UIObject } = { BtnClose: child<UIObject>() };

  override SetData(data: BoardData): void {
    super.SetData(data);
    // A null title keeps the one already shown.
    if (data.title != null) this.SetTitle(data.title);
    this.viewNode.BtnClose.onClick(this.closeFun, this);
    const { BtnHelp } = this.viewNode;
    if (BtnHelp == null) return;
    BtnHelp.onClick(this.helpFun, this);
    // Key 0 still counts as help.
    BtnHelp.visible = data.help_key != null;
  }

  SetTitle(title: string): void {
    this.title = title;
  }

  closeFun(): void {
    if (this._data !== undefined) ViewManager.Inst().CloseView(this._data.view);
  }

  helpFun(): void {
    openHelp(this._data?.help_key);
  }
}
