import type { UIComponent } from '#platform/ui/UIComponent';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { child } from '../nodes';
import { UH } from '../UH';
import { ExtraLayer } from './ExtraLayer';
import { SimpleBoard } from './SimpleBoard';

const fontSize = 40;
const font_gap = 1;
/** What the title leaves free for the buttons in the frame's corners. */
const cornerWidth = 240;
/** The head of a frame that has no place for a title. */
const plainHead = 'Tou_BuDaiBiaoTi';

/** The frame of ordinary windows: a head with the title, a close and a help button. */
export class CommonBoard2 extends SimpleBoard {
  override viewNode: { BtnClose: UIObject; BtnHelp: UIObject; title: UIText; icon: UILoader; Bg?: UIObject } =
    {
      BtnClose: child<UIObject>(),
      BtnHelp: child<UIObject>(),
      title: child<UIText>(),
      icon: child<UILoader>(),
      Bg: child<UIObject>(),
    };
  protected readonly extra = new ExtraLayer(this, 1);

  /** The title's field is as wide as its characters; a title that is too long for the frame gets smaller ones. */
  override SetTitle(title: string): void {
    super.SetTitle(title);
    const { length } = [...title];
    const width = fontSize * length + font_gap * (length - 1);
    this.viewNode.title.width = Math.min(width, this.width - cornerWidth);
  }

  /** Shows another head, at the given height. */
  SetIcon(spriteName: string, y: number): void {
    const { icon, title } = this.viewNode;
    UH.SpriteName(icon, 'CommonBoard', spriteName);
    icon.y = y;
    title.visible = spriteName !== plainHead;
  }

  SetHelpVisible(show: boolean): void {
    this.viewNode.BtnHelp.visible = show;
  }

  SetBtnCloseVisible(show: boolean): void {
    this.viewNode.BtnClose.visible = show;
  }

  SetBgVisible(show: boolean): void {
    if (this.viewNode.Bg !== undefined) this.viewNode.Bg.visible = show;
  }

  addExtraCompent(component: UIComponent): void {
    this.extra.add(component);
  }

  removeExtraCompent(): void {
    this.extra.clear();
  }
}
