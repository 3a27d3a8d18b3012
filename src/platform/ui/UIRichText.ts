import type { TextPiece } from '../text/layout';
import { parseMarkup } from '../text/markup';
import type { ChildDef } from './definitions';
import { UIEvent } from './UIEvent';
import { UIPackage } from './UIPackage';
import { UIText } from './UIText';

/** A text with markup: colours, sizes, outlines, pictures and links. */
export class UIRichText extends UIText {
  override setup(def: ChildDef): void {
    this.valign = 'top';
    super.setup(def);
  }

  protected override pieces(): TextPiece[] {
    return parseMarkup(this.text, this.look).map(({ text, look, picture }) => {
      const frame = picture === undefined ? null : UIPackage.picture(picture);
      return frame === null ? { text, look } : { text, look, picture: frame };
    });
  }

  /** The target of the link at a point of the field. */
  linkAt(x: number, y: number): string | undefined {
    const { runs } = this.textLayout;
    return runs.find(
      (run) =>
        run.link !== undefined && x >= run.x && y >= run.y && x < run.x + run.width && y < run.y + run.height,
    )?.link;
  }

  /** A tap at a point of the UI root; told to the field before anybody else when a touch ends on it. */
  tap(x: number, y: number): void {
    const point = this.rootToLocal({ x, y });
    const link = this.linkAt(point.x, point.y);
    if (link !== undefined) this.emit(UIEvent.Link, link);
  }
}
