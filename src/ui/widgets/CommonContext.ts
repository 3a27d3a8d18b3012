import { ChannelAgent } from '#boot/host/ChannelAgent';
import type { OPEM_PARAM } from '#framework/enums/OPEM_PARAM';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '../BaseItem';
import { child } from '../nodes';

/** The place in which the host's own program draws the ranking of the player's friends. */
export class CommonContext extends BaseItem {
  override viewNode = { Bg: child<UIObject>() };

  postMessage(message: OPEM_PARAM): void {
    ChannelAgent.Inst().postMessageToOD(message);
  }

  visibleBg(show: boolean): void {
    this.viewNode.Bg.visible = show;
  }
}
