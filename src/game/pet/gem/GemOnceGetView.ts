/*
 * Shows a list of rewards with a sound at opening, and tells the opener when the window is closed.
 * The rewards and the optional callback arrive together in the view's parameter.
 */
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import type { RewardParam } from '#game/bag/BagNoticeFun';
import { CommonRewardCell } from '#game/dialogs/CommonRewardView';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** More lines of gems than these are scrolled. */
const mostShown = 16;

/** The gems that were composed all at once. */
@registView
export class GemOnceGetView extends BaseView<RewardParam> {
  protected override viewRegcfg = {
    UIPackName: 'CommonAccount',
    ViewName: 'GemOnceGetView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'CommonRewardCell', ExtendsClass: CommonRewardCell }];
  protected override viewNode = { ListReward: child<UIList>() };

  override InitData({ reward_data }: RewardParam): void {
    this.viewNode.ListReward.SetData(reward_data);
    // Comes after SetData, since the height is fitted to the rows that the list holds by then.
    this.viewNode.ListReward.fitContent(mostShown);
  }

  override OpenCallBack(): void {
    AudioManager.Inst()?.Play(AudioTag.HuoDeJingLi);
  }

  override CloseCallBack(): void {
    // Both steps are optional, so a caller that needs no word of the closing can leave call_back
    // out.
    this.ViewParams?.call_back?.();
  }
}
