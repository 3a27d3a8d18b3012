import type { OPEM_PARAM } from '#framework/enums/OPEM_PARAM';
import { ChannelAgent } from '#game/host/ChannelAgent';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';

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
