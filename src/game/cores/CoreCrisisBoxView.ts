import { ObjectPool } from '#framework/ObjectPool';
import { Timer, type TimerHandle } from '#framework/Timer';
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
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { CoreCrisisBoxData, gainsPerBox } from './CoreCrisisBoxData';
import { CoreCrisisCard } from './CoreCrisisCard';
import { CoreGainCard, CoreGainCards } from './CoreGainCards';

enum CoreCrisisBoxViewState {
  None = 0,
  OpenBox = 1,
  ShowCard1 = 2,
  ShowCard2 = 3,
  ShowCard3 = 4,
  ShowRet = 5,
}

const effects = { burst: 4164119, card: 4164120 };
/** The box lies above the background. Its place is with y upwards. */
const box = { at: [400, -750], order: 2 } as const;
/** Seconds. */
const times = { untilBurst: 1.3, afterBurst: 0.3, untilCard: 1, perChip: 0.075 };

/** A box of core chips opens and shows its cards one after another; a tap goes on. */
@registView
export class CoreCrisisBoxView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'CoreCrisisBox,CoreCrisisCard',
    ViewName: 'CoreCrisisBox',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.Block,
  };
  protected override extendsCfg = [
    { PkgName: 'CoreCrisisCard', ResName: 'CoreCrisisCard', ExtendsClass: CoreCrisisCard },
    { ResName: 'GainCard', ExtendsClass: CoreGainCard },
    { ResName: 'GainCards', ExtendsClass: CoreGainCards },
  ];
  protected override viewNode = {
    LrMask: child<UIObject>(),
    GgCard: child<CoreGainCard>(),
    GgRetCards: child<CoreGainCards>(),
    GgBoxNum: child<UIObject>(),
    LrBoxNum: child<UILoader>(),
    EffectShow: child<UIEffectShow>(),
  };
  private readonly puppet = ObjectPool.Get(UISpineShow);
  private readonly timers = new Set<TimerHandle | undefined>();
  private state = CoreCrisisBoxViewState.None;
  private displayRunning = false;

  override InitData(): void {
    const { LrMask, GgCard, GgRetCards, GgBoxNum } = this.viewNode;
    this.state = CoreCrisisBoxViewState.None;
    for (const part of [GgCard, GgRetCards, GgBoxNum]) part.visible = false;
    LrMask.onClick(this.onTap, this);
  }

  override OpenCallBack(): void {
    this.next();
  }

  private onTap(): void {
    if (this.displayRunning) return;
    if (this.state < CoreCrisisBoxViewState.ShowRet) this.next();
    else this.closeView();
  }

  private next(): void {
    this.state++;
    this.displayRunning = true;
    if (this.state === CoreCrisisBoxViewState.OpenBox) this.openBox();
    else if (this.state === CoreCrisisBoxViewState.ShowRet) this.showAll();
    else this.showCard(this.state - CoreCrisisBoxViewState.ShowCard1);
  }

  private openBox(): void {
    const { GgBoxNum, EffectShow } = this.viewNode;
    this.puppet.reInit(ResPath.Spine(`core_crisis_box${CoreCrisisBoxData.Inst().BoxQuality}`), (node) => {
      node.setPosition(...box.at);
      this.view!.content.insertChild(node, box.order);
    });
    const rest = () => this.puppet.play({ name: 'open_idle', loop: true });
    this.puppet.play({ name: 'reveal', comp: rest });
    AudioManager.Inst()?.Play(AudioTag.KaiXiangXuLi);
    this.after(times.untilBurst, () => {
      EffectShow.PlayEff(effects.burst);
      GgBoxNum.visible = true;
      this.showLeft(gainsPerBox);
      AudioManager.Inst()?.Play(AudioTag.KaiXiangZi);
      this.after(times.afterBurst, () => this.next());
    });
  }

  private showLeft(cards: number): void {
    UH.SpriteName(this.viewNode.LrBoxNum, 'CoreCrisisBox', `KaPianShuLiang${cards}`);
  }

  private showCard(index: number): void {
    const { GgCard, EffectShow } = this.viewNode;
    const gain = CoreCrisisBoxData.Inst().OpenBoxRet[index]!;
    this.showLeft(gainsPerBox - 1 - index);
    GgCard.SetData(gain);
    GgCard.visible = true;
    GgCard.alpha = 0;
    EffectShow.StopEff(effects.card);
    EffectShow.PlayEff(effects.card);
    this.after(times.untilCard, () => {
      this.view!.getTransition('CardAlpha')!.play(() => this.countChips(gain.num));
    });
  }

  private countChips(num: number): void {
    const { GgCard } = this.viewNode;
    let counted = 0;
    AudioManager.Inst()?.Play(AudioTag.HuoDeJingLi);
    const tick = () => GgCard.showCounted(++counted);
    const end = () => {
      GgCard.showCounted(num);
      this.displayRunning = false;
    };
    this.timers.add(Timer.Inst().AddCountDownTT(tick, end, times.perChip * num, times.perChip, false));
  }

  private showAll(): void {
    const { GgCard, GgRetCards } = this.viewNode;
    GgCard.visible = false;
    GgRetCards.SetData(CoreCrisisBoxData.Inst().OpenBoxRet);
    GgRetCards.visible = true;
    this.view!.getTransition('FinalRetShow')!.play(() => {
      this.displayRunning = false;
    });
  }

  private after(seconds: number, callback: () => void): void {
    this.timers.add(Timer.Inst().AddRunTimer(callback, seconds, 1, false));
  }

  override CloseCallBack(): void {
    for (const timer of this.timers) Timer.Inst().CancelTimer(timer);
    this.timers.clear();
    ObjectPool.Push(this.puppet);
    RoleCtrl.Inst().checkAdCard();
  }
}
