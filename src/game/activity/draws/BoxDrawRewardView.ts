import { ObjectPool } from '#framework/ObjectPool';
import { Timer, type TimerHandle } from '#framework/Timer';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import type { CfgItem } from '#game/bag/CfgItem';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { Item } from '#game/bag/Item';
import { RoleCtrl } from '#game/role/RoleCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { UISpineShow } from '#ui/effects/UISpineShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { BoxDrawData, cardsPerBox } from './BoxDrawData';
import { BoxDrawType } from './BoxDrawType';

enum BoxDrawState {
  None = 0,
  OpenBox = 1,
  ShowCard1 = 2,
  ShowCard2 = 3,
  ShowCard3 = 4,
  ShowRet = 5,
}

const effects = { burst: 4164121, card: 4164122 };
/** The box lies above the background. Its place is with y upwards. */
const box = { at: [400, -750], order: 2 } as const;
/** Seconds. */
const times = { untilBurst: 1.3, afterBurst: 0.3, untilCard: 1 };

/** A card out of the box: its item stays hidden until `ShowItem`. */
class BoxDrawRewardtem extends BaseItem<CfgItem> {
  override viewNode = { Cell: child<ItemCell>(), TxtName: child<UIText>() };

  override SetData(item: CfgItem): void {
    super.SetData(item);
    const { Cell, TxtName } = this.viewNode;
    Cell.SetData(Item.Create(item, { is_num: true }));
    UH.SetText(TxtName, Item.GetName(item.item_id));
    this.ShowItem(false);
  }

  ShowItem(isShown = true): void {
    this.viewNode.Cell.visible = isShown;
    this.viewNode.TxtName.visible = isShown;
  }
}

/** A box opens and shows its cards one after another; a tap goes on. */
@registView
export class BoxDrawRewardView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'BoxDrawReward',
    ViewName: 'BoxDrawRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.Block,
  };
  protected override extendsCfg = [
    { ResName: 'BoxDrawRewardItem', ExtendsClass: BoxDrawRewardtem },
    { ResName: 'BoxDrawRewardItem2', ExtendsClass: BoxDrawRewardtem },
  ];
  protected override viewNode = {
    LrMask: child<UIObject>(),
    Card: child<BoxDrawRewardtem>(),
    GgRetCards: child<UIObject>(),
    Card0: child<BoxDrawRewardtem>(),
    Card1: child<BoxDrawRewardtem>(),
    Card2: child<BoxDrawRewardtem>(),
    EffectShow: child<UIEffectShow>(),
    GgBoxNum: child<UIObject>(),
    LrBoxNum: child<UILoader>(),
  };
  private readonly puppet = ObjectPool.Get(UISpineShow);
  private readonly timers = new Set<TimerHandle>();
  private state = BoxDrawState.None;
  private displayRunning = false;

  override InitData(): void {
    const { LrMask, Card, GgRetCards, GgBoxNum } = this.viewNode;
    for (const part of [Card, GgRetCards, GgBoxNum]) part.visible = false;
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
    this.state++;
    this.displayRunning = true;
    if (this.state === BoxDrawState.OpenBox) this.openBox();
    else if (this.state === BoxDrawState.ShowRet) this.showAll();
    else this.showCard(this.state - BoxDrawState.ShowCard1);
  }

  private openBox(): void {
    const { BoxGetType, BoxQuality = BoxDrawType.Normal } = BoxDrawData.Inst();
    const hasInscriptions = BoxGetType === GET_TYPE.PUT_REASON_INSCRIPTION_BOX;
    const puppet = hasInscriptions ? `MingWen_Box${BoxQuality}` : 'sp_pet_box0';
    this.puppet.reInit(ResPath.Spine(puppet), (node) => {
      node.setPosition(...box.at);
      this.view!.content.insertChild(node, box.order);
    });
    const rest = () => this.puppet.play({ name: 'open_idle', loop: true });
    this.puppet.play({ name: 'reveal', comp: rest });
    AudioManager.Inst()?.Play(AudioTag.KaiXiangXuLi);
    this.after(times.untilBurst, () => {
      this.viewNode.EffectShow.PlayEff(effects.burst);
      this.viewNode.GgBoxNum.visible = true;
      this.showLeft(cardsPerBox);
      AudioManager.Inst()?.Play(AudioTag.KaiXiangZi);
      this.after(times.afterBurst, () => this.next());
    });
  }

  private showLeft(cards: number): void {
    UH.SpriteName(this.viewNode.LrBoxNum, 'BoxDrawReward', `KaPianShuLiang${cards}`);
  }

  private showCard(index: number): void {
    const { Card, EffectShow } = this.viewNode;
    this.showLeft(cardsPerBox - 1 - index);
    Card.SetData(BoxDrawData.Inst().GetBoxRet(index)!);
    Card.visible = true;
    Card.alpha = 0;
    EffectShow.StopEff(effects.card);
    EffectShow.PlayEff(effects.card);
    this.after(times.untilCard, () => {
      Card.ShowItem();
      this.view!.getTransition('CardAlpha')!.play(() => {
        AudioManager.Inst()?.Play(AudioTag.HuoDeJingLi);
        this.displayRunning = false;
      });
    });
  }

  private showAll(): void {
    const { Card, GgRetCards, Card0, Card1, Card2 } = this.viewNode;
    const movement = this.view!.getTransition('FinalRetShow')!;
    const hooks = ['One', 'Two', 'Three'];
    Card.visible = false;
    for (const [index, card] of [Card0, Card1, Card2].entries()) {
      card.SetData(BoxDrawData.Inst().GetBoxRet(index)!);
      movement.setHook(hooks[index]!, () => card.ShowItem());
    }
    GgRetCards.visible = true;
    movement.play(() => {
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
