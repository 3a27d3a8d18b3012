/*
 * Drives a buy button whose parts are set one by one: title, icon, background, text colours, red
 * dot and effect. There is no SetData here; callers use the setters they need. Only the lacking
 * look keeps state, since it must be able to put the normal one back.
 */
import { COLORS } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import type { ColorValue } from '#platform/text/colors';
import { parseColor } from '#platform/text/colors';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { spacedTitle } from './CommonButton';
import { effectPlayer } from './EffectPlayer';
import type { RedPoint } from './RedPoint';

const outlineWidth = 2;
/**
 * Holds the same two properties as the saved look, so that switching either way replaces both and
 * leaves nothing of the other.
 */
const lackingLook = { color: COLORS.Red1, outline: { color: COLORS.White, width: 3 } };

/** The coloured buttons: a title, and before it what a tap costs. */
export class CommonButtonBuy extends BaseItemGB {
  override viewNode = {
    Bg: child<UILoader>(),
    icon: child<UILoader>(),
    RedPoint: child<RedPoint>(),
    title: child<UIText>(),
  };

  /**
   * The title's normal look, unset until MarkLack is first called.
   */
  private look: Pick<UIText, 'color' | 'outline'> | undefined;

  override onSetup(): void {
    super.onSetup();
    this.title = spacedTitle(this.title);
  }

  SetTitle(title: string): void {
    this.title = spacedTitle(title);
  }

  SetIcon(show: boolean, sprite?: string, packageName = 'CommonAtlas'): void {
    const { icon } = this.viewNode;
    icon.visible = show;
    // Without a sprite only the visibility changes and the icon keeps its picture.
    if (!show || sprite === undefined) return;
    UH.SpriteName(icon, packageName, sprite);
  }

  /** The icon of the item that the button takes. */
  SetIcon2(show: boolean, itemId?: number): void {
    const { icon } = this.viewNode;
    icon.visible = show;
    if (!show || itemId === undefined) return;
    UH.SetIcon(icon, Item.GetIconId(itemId), ICON_TYPE.ITEM);
  }

  SetBg(sprite: string, packageName: string): void {
    UH.SpriteName(this.viewNode.Bg, packageName, sprite);
  }

  SetStroke(_width: number, color: ColorValue): void {
    this.viewNode.title.outline = { color: parseColor(color), width: outlineWidth };
  }

  SetColor(color: ColorValue): void {
    this.viewNode.title.color = color;
  }

  /** The price stands out while the player can't pay it. */
  MarkLack(isLacking: boolean): void {
    const { title } = this.viewNode;
    // Saved once, before the first change, so that a second call with true can't save the red look
    // as the normal one. Colours set after that are not in it, and MarkLack(false) goes back to
    // the saved ones.
    this.look ??= { color: title.color, outline: title.outline };
    Object.assign(title, isLacking ? lackingLook : this.look);
  }

  GetIcon(): UILoader {
    return this.viewNode.icon;
  }
  GetTitle(): UIText {
    return this.viewNode.title;
  }
  GetRedPoint(): RedPoint {
    return this.viewNode.RedPoint;
  }

  /** Without an id the effects stop. */
  playEffect(id?: number): void {
    const player = effectPlayer(this, 'EffectShow');
    // An id of 0 stops the effects too. A button without the effect child does nothing.
    if (id) player?.PlayEff(id);
    else player?.StopAllEff();
  }

  ShowRedPoint(show: boolean): void {
    this.viewNode.RedPoint.SetNum(show);
  }
}
