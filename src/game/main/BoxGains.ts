import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import type { UIComponent } from '#platform/ui/UIComponent';
import { UIPackage } from '#platform/ui/UIPackage';
import type { PB_ItemData } from '#proto';
import { FlyKind, type MainFlyIcon } from './MainFlyIcon';

const mostIcons = 5;

/** What the box's pieces bring, flying out of it. */
export class BoxGains {
  /** Made at their first flight and used again. */
  private readonly icons: MainFlyIcon[] = [];

  constructor(private readonly parent: UIComponent) {}

  flySale({ coin, exp }: Readonly<{ coin: number; exp: number }>): void {
    this.fly([
      [FlyKind.Coin, coin],
      [FlyKind.Exp, exp],
    ]);
  }

  flyItems(items: readonly PB_ItemData[]): void {
    this.fly(items.map(({ itemId, num }) => [itemId, Number(num)]));
  }

  /** Each gain flies as up to five icons that show an equal share. */
  private fly(gains: [kind: number, amount: number][]): void {
    for (const [row, [kind, amount]] of gains.entries()) {
      const share = Math.max(1, Math.floor(amount / mostIcons));
      const count = Math.min(mostIcons, amount);
      for (let index = 0; index < count; index++) this.iconAt(row * mostIcons + index).PlayTween(kind, share);
    }
    AudioManager.Inst()?.Play(AudioTag.JinBi);
  }

  private iconAt(slot: number): MainFlyIcon {
    this.icons[slot] ??= this.parent.addChild(UIPackage.create('Main/FlyIcon')) as MainFlyIcon;
    return this.icons[slot];
  }
}
