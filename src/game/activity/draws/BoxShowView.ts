import { ObjectPool } from '#framework/ObjectPool';
import { TimerGroup } from '#framework/TimerGroup';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { RoleCtrl } from '#game/role/RoleCtrl';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { UISpineShow } from '#ui/effects/UISpineShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { cardsPerBox } from './OpenedBox';

export enum BoxDrawState {
  None = 0,
  OpenBox = 1,
  ShowCard1 = 2,
  ShowCard2 = 3,
  ShowCard3 = 4,
  ShowRet = 5,
}

/** The box lies above the background. Its place is with y upwards. */
const box = { at: [400, -750], order: 2 } as const;
/** Seconds. */
const times = { untilBurst: 1.3, afterBurst: 0.3, untilCard: 1 };

/** The children that every such window has. */
export const boxShowNodes = () => ({
  LrMask: child<UIObject>(),
  GgRetCards: child<UIObject>(),
  EffectShow: child<UIEffectShow>(),
  GgBoxNum: child<UIObject>(),
  LrBoxNum: child<UILoader>(),
});

/**
 * A box opens and shows its cards one after another, and all at the end; a tap goes on. The package has the movements
 * "CardAlpha" for a card and "FinalRetShow" for all, and the numbers of cards that are left as pictures.
 */
export abstract class BoxShowView extends BaseView {
  protected abstract override viewNode: ReturnType<typeof boxShowNodes>;
  protected abstract readonly effects: { burst: number; card: number };
  private readonly puppet = ObjectPool.Get(UISpineShow);
  /** They end with the window. */
  protected readonly timers = new TimerGroup();
  private state = BoxDrawState.None;
  private displayRunning = false;

  protected abstract get puppetName(): string;
  /** The single card. */
  protected abstract get card(): UIObject;
  /** So many cards came out of the box. */
  protected get cardCount(): number {
    return cardsPerBox;
  }
  /** Gives the single card its data. */
  protected abstract fillCard(index: number): void;
  /** Gives all cards their data. */
  protected abstract fillCards(): void;

  /** The single card has appeared; calls back when the player may go on. */
  protected afterCard(_index: number, done: () => void): void {
    done();
  }

  override InitData(): void {
    const { LrMask, GgRetCards, GgBoxNum } = this.viewNode;
    for (const part of [this.card, GgRetCards, GgBoxNum]) part.visible = false;
    LrMask.onClick(this.onTap, this);
  }

  override OpenCallBack(): void {
    this.next();
  }

  private onTap(): void {
    if (this.displayRunning) return;
    if (this.state < BoxDrawState.ShowRet) this.next();
    else this.closeView();
  }

  private next(): void {
    const isLast = this.state >= BoxDrawState.OpenBox + this.cardCount;
    this.state = isLast ? BoxDrawState.ShowRet : this.state + 1;
    this.displayRunning = true;
    if (this.state === BoxDrawState.OpenBox) this.openBox();
    else if (this.state === BoxDrawState.ShowRet) this.showAll();
    else this.showCard(this.state - BoxDrawState.ShowCard1);
  }

  private openBox(): void {
    this.puppet.reInit(ResPath.Spine(this.puppetName), (node) => {
      node.setPosition(...box.at);
      this.view!.content.insertChild(node, box.order);
    });
    const rest = () => this.puppet.play({ name: 'open_idle', loop: true });
    this.puppet.play({ name: 'reveal', comp: rest });
    AudioManager.Inst()?.Play(AudioTag.KaiXiangXuLi);
    this.timers.after(times.untilBurst, () => {
      this.viewNode.EffectShow.PlayEff(this.effects.burst);
      this.viewNode.GgBoxNum.visible = true;
      this.showLeft(this.cardCount);
      AudioManager.Inst()?.Play(AudioTag.KaiXiangZi);
      this.timers.after(times.afterBurst, () => this.next());
    });
  }

  private showLeft(cards: number): void {
    UH.SpriteName(this.viewNode.LrBoxNum, this.view!.packageName, `KaPianShuLiang${cards}`);
  }

  private showCard(index: number): void {
    const { EffectShow } = this.viewNode;
    const { card, effects } = this;
    this.showLeft(this.cardCount - 1 - index);
    this.fillCard(index);
    card.visible = true;
    card.alpha = 0;
    EffectShow.StopEff(effects.card);
    EffectShow.PlayEff(effects.card);
    this.timers.after(times.untilCard, () => {
      this.view!.getTransition('CardAlpha')!.play(() => {
        AudioManager.Inst()?.Play(AudioTag.HuoDeJingLi);
        this.afterCard(index, this.rest);
      });
    });
  }

  private showAll(): void {
    this.card.visible = false;
    this.fillCards();
    this.viewNode.GgRetCards.visible = true;
    this.view!.getTransition('FinalRetShow')!.play(this.rest);
  }

  private readonly rest = () => {
    this.displayRunning = false;
  };

  override CloseCallBack(): void {
    this.timers.cancel();
    ObjectPool.Push(this.puppet);
    RoleCtrl.Inst().checkAdCard();
  }
}
