import { Language } from '#config/Language';
import { msgType, OPEM_PARAM } from '#framework/enums/OPEM_PARAM';
import type { CommonContext } from '#game/widgets/CommonContext';
import type { UIButton } from '#platform/ui/UIButton';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ChannelAgent } from './ChannelAgent';
import { GameToChannel } from './GameToChannel';

/** How strong the player's friends are; a program of the mini-game host draws the ranking. */
@registView
export class FriendsRankView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FriendsRank',
    ViewName: 'FriendsRankView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnShare: child<UIButton>(),
    Context: child<CommonContext>(),
  };

  override InitData(): void {
    this.viewNode.Board.SetData(new BoardData(this, Language.FriendsRank.Title));
    this.viewNode.BtnShare.onClick(() => ChannelAgent.Inst().OnMessage(GameToChannel.arouseShare, ''), this);
  }

  override OpenCallBack(): void {
    const message = new OPEM_PARAM();
    message.type = msgType.friendScore;
    this.viewNode.Context.postMessage(message);
  }
}
