import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import type { FloatingNumber } from './floatingNumber';

/** From here on the numbers of buffs are effects on the fighter, not icons. */
const firstEffect = 1000;

/** What floats up from a fighter: a number, or the icons of buffs one after the other. */
export class XueTiaoTip extends BaseItem {
  override viewNode = { lb_hp: child<UIText>(), img_buff: child<UILoader>() };

  get numberWidth(): number {
    return this.viewNode.lb_hp.textWidth;
  }

  showNumber({ font, text }: FloatingNumber, done: () => void): void {
    const { lb_hp, img_buff } = this.viewNode;
    img_buff.visible = false;
    lb_hp.visible = true;
    UH.FontName(lb_hp, 'Battle', font);
    UH.SetText(lb_hp, text);
    this.getTransition('ani_hp')?.play(done);
  }

  /** The last icon comes first. */
  SetPassive(icons: readonly string[], done: () => void): void {
    const { lb_hp, img_buff } = this.viewNode;
    const left = icons.filter((icon) => Number(icon) > 0 && Number(icon) < firstEffect);
    lb_hp.visible = false;
    img_buff.visible = true;
    const next = () => {
      const icon = left.pop();
      if (icon === undefined) {
        done();
        return;
      }
      img_buff.icon = ResPath.BattleBuff(icon);
      this.getTransition('ani_buff')?.play(next);
    };
    next();
  }
}
