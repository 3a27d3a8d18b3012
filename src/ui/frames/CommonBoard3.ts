import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { child } from '../nodes';
import { SimpleBoard } from './SimpleBoard';

/** The frame of dialogs. */
export class CommonBoard3 extends SimpleBoard {
  override viewNode = { BtnClose: child<UIObject>(), title: child<UIText>(), TitleShow: child<UIObject>() };

  /** The window is closed before its callback runs, which may open the next one. */
  override closeFun(): void {
    super.closeFun();
    this._data?.colse_callback?.();
  }

  SetTitleShow(show: boolean): void {
    this.viewNode.TitleShow.visible = show;
  }

  SetCloseVisible(show: boolean): void {
    this.viewNode.BtnClose.visible = show;
  }
}
