import type { ColorValue } from '../text/colors';
import type { ChildDef } from './definitions';
import { UIComponent } from './UIComponent';
import type { UILoader } from './UILoader';
import type { UIText } from './UIText';

/** A component with a title and an icon: its children "title" and "icon", where it has them. */
export class UILabel extends UIComponent {
  private _title: string | undefined;

  override setup(def: ChildDef): void {
    if (def.text !== undefined) this.title = def.text;
    if (def.icon !== undefined) this.icon = def.icon;
    if (def.color !== undefined) this.titleObject?.setInk(def.color);
    if (def.fontSize !== undefined) this.fontSize = def.fontSize;
  }

  get titleObject(): UIText | null {
    return this.getChild<UIText>('title');
  }

  get iconObject(): UILoader | null {
    return this.getChild<UILoader>('icon');
  }

  get title(): string {
    return this._title ?? this.titleObject?.text ?? '';
  }
  set title(value: string | number) {
    this._title = String(value);
    this.showTitle(this._title);
  }

  /** The title, under the name that all texts have. */
  get text(): string {
    return this.title;
  }
  set text(value: string | number) {
    this.title = value;
  }

  /** A package picture ("ui://Package/Item") or one of the bundle by its path. */
  get icon(): string {
    return this.iconObject?.icon ?? '';
  }
  set icon(value: string) {
    if (this.iconObject !== null) this.iconObject.icon = value;
  }

  get color(): number {
    return this.titleObject?.color ?? 0;
  }
  set color(value: ColorValue) {
    if (this.titleObject !== null) this.titleObject.color = value;
  }

  get fontSize(): number {
    return this.titleObject?.fontSize ?? 0;
  }
  set fontSize(value: number) {
    if (this.titleObject !== null) this.titleObject.fontSize = value;
  }

  protected showTitle(text: string): void {
    if (this.titleObject !== null) this.titleObject.text = text;
  }
}
