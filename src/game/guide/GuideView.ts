import { clock, type TimerId } from '#platform/clock';
import type { Point } from '#platform/scene/Affine';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIObject } from '#platform/ui/UIObject';
import { uiRoot } from '#platform/ui/UIRoot';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { ViewLayer } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { GuideCtrl } from './GuideCtrl';
import type { GuideShow } from './GuideData';
import { MeiZiItem } from './MeiZiItem';

/** Seconds after which the character goes on without a tap. */
const readingTime = 10;
const tapEffect = 4164001;
/** How far the hand reaches to the right of and below the place that it points at. */
const handReach = 165;

/** Lies above all windows: the tutorial's finger, or its character with a text. */
@registView
export class GuideView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Guide',
    isVital: true,
    ViewName: 'GuideView',
    LayerType: ViewLayer.Top,
  };
  protected override extendsCfg = [{ ResName: 'MeiZi', ExtendsClass: MeiZiItem }];
  protected override viewNode = {
    BG: child<UIObject>(),
    Block: child<UIObject>(),
    Leader: child<MeiZiItem>(),
    Finger: child<UIComponent>(),
  };
  private nextTimer: TimerId | undefined;

  override InitUI(): void {
    const { Finger, Block } = this.viewNode;
    Block.onClick(this.OnTap, this);
    Finger.getChild('ClickFrame')!.onClick(this.OnTap, this);
    Finger.getChild<UIEffectShow>('EffectShow')!.PlayEff(tapEffect);
    this.WindowSizeChange();
    GuideCtrl.Inst().SetGuideView(this);
  }

  /** Shows it in place of what was shown before. */
  Flush(shown: GuideShow | undefined): void {
    const { BG, Block, Leader, Finger } = this.viewNode;
    const isFinger = shown !== undefined && 'finger' in shown;
    const isLeader = shown !== undefined && 'leader' in shown;
    clock.clear(this.nextTimer);
    Finger.visible = isFinger;
    for (const part of [BG, Block, Leader]) part.visible = isLeader;
    if (isFinger) this.pointAt(shown.finger);
    if (!isLeader) return;
    Leader.SetData(shown.leader);
    this.SetAutoNext(readingTime);
  }

  /** The hand comes from the side on which the screen has room for it. */
  private pointAt({ x, y }: Point): void {
    const { Finger } = this.viewNode;
    Finger.setPosition(x, y);
    Finger.setScale(x + handReach > uiRoot.width ? -1 : 1, y + handReach > uiRoot.height ? -1 : 1);
  }

  SetAutoNext(seconds: number): void {
    clock.clear(this.nextTimer);
    this.nextTimer = clock.setTimeout(() => this.OnTap(), seconds * 1000);
  }

  OnTap(): void {
    const { Leader } = this.viewNode;
    const goOn = () => GuideCtrl.Inst().OnTap();
    clock.clear(this.nextTimer);
    if (Leader.visible) Leader.Leave(goOn);
    else goOn();
  }

  /** Covers the whole screen, so that its places are those of the screen. */
  override WindowSizeChange(): void {
    this.view!.setSize(uiRoot.width, uiRoot.height);
    this.view!.center(uiRoot);
  }

  override CloseCallBack(): void {
    clock.clear(this.nextTimer);
  }
}
