/*
 * Animates a layout being laid: pictures start one after another at a common height and fly up to
 * their places. PlayEff starts a frame timer whose tick sends the gems through fly, waits for the
 * rest of the time, then calls Stop and the caller's callback. The timer handle doubles as the
 * running flag.
 */
import { Timer, type TimerHandle } from '#framework/Timer';
import { Tween } from '#platform/tween/Tween';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { GemIconCfg, slotsOfDrawing } from './GemAtelierConfig';
import { columnOf, gemTypeOf, InsetCheckSize, rowOf } from './gemPlaces';
import type { LayoutGem } from './oneKeyInlay';

const riseEffect = 4164132;
const landingEffect = 4164133;

// Frames before the first gem, between two gems, and after them.
const startWait = 30;
const interval = 5;
const endWait = 100;

const startY = 792;
/** From the drawing's corner to this component's own. */
const offset = { x: -12, y: -42 };

/** The gems of a layout fly up to their places. */
export class GemInsetOneKeyOper extends BaseItem {
  override viewNode = {
    pic_1: child<UILoader>(),
    pic_2: child<UILoader>(),
    pic_3: child<UILoader>(),
    pic_4: child<UILoader>(),
    pic_5: child<UILoader>(),
    pic_6: child<UILoader>(),
    DownEff: child<UIEffectShow>(),
    CenterEff: child<UIEffectShow>(),
  };
  private timer: TimerHandle | undefined;

  get isRunning(): boolean {
    return this.timer !== undefined;
  }

  private get pictures(): UILoader[] {
    const { pic_1, pic_2, pic_3, pic_4, pic_5, pic_6 } = this.viewNode;
    return [pic_1, pic_2, pic_3, pic_4, pic_5, pic_6];
  }

  PlayEff(layout: readonly LayoutGem[], done: () => void): void {
    // Six gems take 30 + 5 × 6 + 100 = 160 frames.
    const total = startWait + interval * layout.length + endWait;
    let frame = 0;
    let sent = 0;
    this.viewNode.DownEff.PlayEff(riseEffect);
    const tick = () => {
      frame++;
      // At most one gem starts per tick: the first on frame 31, the second on 36, a sixth on 56.
      if (sent < layout.length && frame > startWait + interval * sent) this.fly(layout, sent++);
      if (frame < total) return;
      // Stop comes first, so the callback finds isRunning false and the flying pictures hidden.
      this.Stop();
      done();
    };
    this.timer = Timer.Inst().AddRunFrameTimer(tick, 1, total, false);
  }

  private fly(layout: readonly LayoutGem[], index: number): void {
    // There are six pictures, so a layout must not hold more gems than that.
    const picture = this.pictures[index]!;
    const { item_id, place } = layout[index]!;
    const y = rowOf(place) * InsetCheckSize + offset.y;
    const way = startY - y;
    UH.SpriteName(picture, 'GemAtelierInset', GemIconCfg[gemTypeOf(item_id)] ?? '');
    picture.setPosition(columnOf(place) * InsetCheckSize + offset.x, startY);
    picture.visible = true;
    // The duration grows more slowly than the way, so long flights are faster: a gem for row 11
    // flies 174 pixels in about 0.29, one for row 0 flies 834 in about 0.60.
    new Tween(picture)
      .to({ y }, way / (400 + 1.2 * way))
      .call(() => {
        if (index === layout.length - 1) this.viewNode.CenterEff.PlayEff(landingEffect);
      })
      .start();
  }

  /** The drawing itself shows the gems from now on. */
  Stop(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
    for (const picture of this.pictures.slice(0, slotsOfDrawing)) {
      // A tween still under way would go on moving a picture that the next run needs at its start.
      Tween.stopAll(picture);
      picture.visible = false;
    }
  }

  override onDestroy(): void {
    super.onDestroy();
    // Ends a flight that is still going on, without calling the callback.
    this.Stop();
  }
}
