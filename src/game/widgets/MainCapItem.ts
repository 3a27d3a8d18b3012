/*
 * Spells a power value in pictures: MainCapItem splits it into characters for its list, and each
 * digit cell turns one character into a sprite name. The digit classes differ only in sprite
 * prefix and width.
 */
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** One character of a power number, as a picture. */
class CapDigit extends BaseItem<string> {
  override viewNode = { NumShow: child<UILoader>() };
  /**
   * Typed as plain string, since the literal type "Cap" would keep a subclass from setting another
   * prefix.
   */
  protected readonly sprites: string = 'Cap';
  protected readonly digitWidth: number = 20;

  override SetData(character: string): void {
    super.SetData(character);
    UH.SpriteName(this.viewNode.NumShow, 'CommonAtlas', this.sprites + character);
    this.width = character === 'W' ? 29 : this.digitWidth;
  }
}

export class MainCapNumItem extends CapDigit {}

export class MainCapNumBigItem extends CapDigit {
  protected override readonly sprites = 'CapBig';
  protected override readonly digitWidth = 40;
}

/** A power value in picture digits; the package says which. */
export class MainCapItem extends BaseItem<number | string> {
  override viewNode = { CapShow: child<UIList>() };

  override SetData(value: number | string): void {
    super.SetData(value);
    // "12W" becomes "1", "2" and "W", so each character that a value can contain needs a sprite of
    // its own.
    this.viewNode.CapShow.SetData(Array.from(String(value)));
  }
}

export class MainCapBigItem extends MainCapItem {}
