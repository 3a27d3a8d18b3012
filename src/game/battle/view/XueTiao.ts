import { clock } from '#platform/clock';
import { NodeFollower } from '#platform/scene/NodeFollower';
import { delayCall, Tween } from '#platform/tween/Tween';
import type { UIImage } from '#platform/ui/UIImage';
import type { UIObject } from '#platform/ui/UIObject';
import { UIPackage } from '#platform/ui/UIPackage';
import { uiRoot } from '#platform/ui/UIRoot';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { BodyObjSpine } from '../bodies/BodyObjSpine';
import type { SceneObjVoFightSpine } from '../bodies/SceneObjVoSpine';
import type { BattleEventData } from '../report/BattleEventData';
import { floatingNumber } from './floatingNumber';
import type { XueTiaoTip } from './XueTiaoTip';

/** Riders carry their bar lower. */
const ridingDrop = 20;
/** The least that is seen of a fighter's life. */
const leastFill = 0.07;
/** Seconds between numbers on the same bar. */
const pauseBetweenTips = 0.3;
/** Seconds in which the shadow of what was lost shrinks. */
const loss = 0.45;
/** Where the numbers start, from the bar's corner: at the fighter's chest. */
const tipPlace = [55, 150] as const;
/** How far the letters of the numbers reach beyond their width. */
const outline = 8;

/** The bar above a fighter, with all that floats up from it. */
export class XueTiao extends BaseItem<SceneObjVoFightSpine | undefined> {
  override viewNode = { gp: child<UIObject>(), n1: child<UIImage>(), lost: child<UIImage>() };
  private readonly idleTips: XueTiaoTip[] = [];
  /** When the next number may appear. */
  private freeAt = 0;

  /** Follows a fighter from now on; without one the bar is hidden. */
  init(vo: SceneObjVoFightSpine | undefined): void {
    this.visible = vo !== undefined;
    if (vo === undefined) return;
    const { gp } = this.viewNode;
    const follower = this.node.getComponent(NodeFollower) ?? this.node.addComponent(NodeFollower);
    follower.target = vo.node?.top ?? null;
    gp.y = BodyObjSpine.Check_Mont(vo.drawer.Appearance.surfaceMount) ? ridingDrop : 0;
    gp.visible = true;
  }

  /** Shows the fighter's life; the bar of a dead one goes away. */
  override SetData(vo: SceneObjVoFightSpine): void {
    super.SetData(vo);
    const { gp, n1, lost } = this.viewNode;
    gp.visible = vo.hp > 0;
    n1.fillAmount = Math.max(leastFill, vo.hp / vo.hp_max);
    Tween.stopAll(lost);
    new Tween(lost).to({ fillAmount: n1.fillAmount }, loss).start();
  }

  /** Numbers that come together appear one after the other. */
  hpChange(record: BattleEventData): void {
    const number = floatingNumber(record);
    const now = clock.sinceStart / 1000;
    const wait = Math.max(0, this.freeAt - now);
    this.freeAt = now + wait + pauseBetweenTips;
    const show = () =>
      this.showTip((tip, done) => {
        tip.showNumber(number, done);
        this.keepInside(tip);
      });
    if (wait === 0) show();
    else delayCall(wait, show, this);
  }

  passiveChange(icons: readonly string[]): void {
    if (icons.length > 0) this.showTip((tip, done) => tip.SetPassive(icons, done));
  }

  private showTip(play: (tip: XueTiaoTip, done: () => void) => void): void {
    const tip = this.idleTips.pop() ?? this.makeTip();
    tip.visible = true;
    tip.setPosition(...tipPlace);
    play(tip, () => {
      tip.visible = false;
      this.idleTips.push(tip);
    });
  }

  private makeTip(): XueTiaoTip {
    return this.addChild(UIPackage.create('Battle/XueTiaoTip', this.bindings) as XueTiaoTip);
  }

  /** A long number at the edge of the screen moves inwards. */
  private keepInside(tip: XueTiaoTip): void {
    const middle = tip.localToRoot().x;
    const half = tip.numberWidth / 2 + outline;
    tip.x += Math.min(Math.max(middle, half), uiRoot.width - half) - middle;
  }

  override onDestroy(): void {
    super.onDestroy();
    Tween.stopAll(this);
    Tween.stopAll(this.viewNode.lost);
  }
}
