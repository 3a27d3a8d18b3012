/*
 * Covers the screen with a looping animation and a text during a wait. The text comes from the
 * shared data of FloatingTextDate instead of an argument, so it can change while the window is
 * open. The animation is taken from the ObjectPool on opening and goes back on closing.
 */
import { ObjectPool } from '#framework/ObjectPool';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '../BaseView';
import { UISpineShow } from '../effects/UISpineShow';
import { child } from '../nodes';
import { ResPath } from '../ResPath';
import { UH } from '../UH';
import { ViewLayer, ViewMask } from '../ViewLayer';
import { registView } from '../ViewRegistry';
import { FloatingTextDate } from './FloatingTextDate';

/** Keeps the player from tapping while the client waits for something. */
@registView
export class WaitView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Wait',
    ViewName: 'WaitView',
    LayerType: ViewLayer.Notice,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = { DescShow: child<UIText>() };
  private spine: UISpineShow | undefined;

  override InitData(): void {
    this.InitSpineAnim();
    this.AddSmartDataCare(FloatingTextDate.Inst().WaitData, () => this.flushDesc(), 'desc');
    // The text may have been set before the window opened, so it is read once without waiting for
    // a change.
    this.flushDesc();
  }

  private InitSpineAnim(): void {
    this.spine = ObjectPool.Get(UISpineShow, ResPath.Spine('sp_load'), (node) => {
      node.setPosition(400, -750);
      // Index 0 puts the animation behind the window's other children.
      this.view?.node.insertChild(node, 0);
    });
    this.spine.play({ loop: true });
  }

  private flushDesc(): void {
    UH.SetText(this.viewNode.DescShow, FloatingTextDate.Inst().WaitDesc);
  }

  override CloseCallBack(): void {
    if (this.spine !== undefined) ObjectPool.Push(this.spine);
  }
}
