import type { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { ColorStr } from '#framework/helpers/richText';
import { type ColorValue, parseColor } from '#platform/text/colors';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import { UIRichText } from '#platform/ui/UIRichText';
import { uiRoot } from '#platform/ui/UIRoot';
import type { UIText } from '#platform/ui/UIText';
import { IconGeterFuncs } from './IconGeterFuncs';

type Field = UIText | null | undefined;

/** Sets texts, pictures and places of UI objects; what is shown already is not set again. */
export class UH {
  /** The factor at which an area of the given size fits into the screen. */
  static GetScreenAdapter(width: number, height: number): number {
    return Math.min(uiRoot.width / width, uiRoot.height / height);
  }

  /** A missing text shows as an empty one. In rich text the colour becomes markup around the text. */
  static SetText(field: Field, text: string | number | null | undefined, color?: ColorValue): void {
    if (!field) return;
    const plain = String(text ?? '');
    if (color === undefined) {
      field.text = plain;
    } else if (field instanceof UIRichText) {
      field.text = ColorStr(plain, parseColor(color).toString(16).padStart(6, '0'));
    } else {
      field.text = plain;
      field.color = color;
    }
  }

  /** Shows the icon of an id, 0 included; without an id nothing changes. `loaded` is told when the picture is on show. */
  static SetIcon(
    loader: UILoader,
    id: string | number | null | undefined,
    type: ICON_TYPE,
    loaded?: () => void,
  ): void {
    if (id === null || id === undefined) return;
    const path = IconGeterFuncs[type](id);
    if (loaded !== undefined) {
      loader.setLoadedCallback(loaded);
      if (loader.icon === path && loader.frame !== null) loaded();
    }
    loader.icon = path;
  }

  /** Shows a package's picture. One of the same name that is shown already stays, whatever its package. */
  static SpriteName(loader: UILoader, packageName: string, name: string): void {
    if (loader.itemName !== name) loader.icon = `ui://${packageName}/${name}`;
  }

  static SpriteNameLoader(loader: UILoader, address: string): void {
    if (loader.itemName !== address) loader.icon = address;
  }

  /** The small picture of a currency or of an item that prices name. */
  static GoldIcon(loader: UILoader, itemId: string | number): void {
    UH.SpriteName(loader, 'CommonAtlas', `Item${itemId}`);
  }

  static ActivatorPosition(
    object: UIObject,
    condition: boolean,
    x1: number,
    y1: number,
    x2: number,
    y2: number,
  ): void {
    if (condition) object.setPosition(x1, y1);
    else object.setPosition(x2, y2);
  }

  static FontName(field: UIText, packageName: string, name: string): void {
    field.font = `ui://${packageName}/${name}`;
  }
}
