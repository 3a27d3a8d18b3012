import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { easings } from '#platform/tween/easings';
import { Tween } from '#platform/tween/Tween';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** What flies; any other value is an item's id. */
export enum FlyKind {
  Exp = 0,
  Coin = 1,
}

const sprites: Readonly<Record<number, string | undefined>> = {
  [FlyKind.Exp]: 'JingYan',
  [FlyKind.Coin]: 'JinBi',
};

/** Units a second on the way to the side. */
const speed = 150;
const seconds = { rest: 0.2, rise: 0.5 };
const riseHeight = 120;
const jumpHeight = 100;

/** A whole number between two others, both included. */
const between = (low: number, high: number): number => low + Math.floor(Math.random() * (high - low + 1));

/** A gain that jumps out of something, comes to rest and then rises as a number. */
export class MainFlyIcon extends BaseItem {
  override viewNode = { Icon: child<UILoader>(), ValueCoin: child<UIText>(), ValueExp: child<UIText>() };

  override onConstruct(): void {
    super.onConstruct();
    // It flies over buttons.
    this.touchable = false;
  }

  PlayTween(kind: FlyKind | number, amount: number, x = 395, y = 170, icon = '', isItemIcon = false): void {
    const { Icon, ValueCoin, ValueExp } = this.viewNode;
    Tween.stopAll(this);
    if (isItemIcon) UH.SetIcon(Icon, icon, ICON_TYPE.ITEM);
    else UH.SpriteName(Icon, 'Main', icon || (sprites[kind] ?? String(kind)));
    UH.SetText(ValueCoin, '');
    UH.SetText(ValueExp, '');
    Icon.visible = true;
    this.visible = true;
    this.setPosition(x - 10 + Math.random() * 21, y);

    const distance = between(10, 150);
    const duration = distance / speed;
    const side = Math.random() < 0.5 ? -1 : 1;
    const showAmount = () => {
      Icon.visible = false;
      UH.SetText(kind === FlyKind.Coin ? ValueCoin : ValueExp, `+${amount}`);
    };
    new Tween(this as MainFlyIcon)
      .to({ x: x + side * distance }, duration, easings.sineOut)
      .wait(seconds.rest)
      .call(showAmount)
      .to({ y: y - riseHeight }, seconds.rise)
      .call(() => {
        this.visible = false;
      })
      .start();
    new Tween(this as MainFlyIcon)
      .to({ y: y - jumpHeight - between(0, 44) }, duration * 0.3, easings.sineOut)
      .to({ y: y - between(0, 44) }, duration * 0.7, easings.bounceOut)
      .start();
  }
}
