/*
 * Shows a canvas that another program draws on. Enabling fits the canvas to this component, wraps
 * it in a frame and redraws it on every frame until disabling; postMessage passes requests on
 * through ChannelAgent. Without an open data canvas nothing is set up.
 */
import type { OPEM_PARAM } from '#framework/enums/OPEM_PARAM';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { environment } from '#platform/env/Environment';
import { FramePhase, stage } from '#platform/scene/Stage';
import { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';

/** The place in which the host's own program draws the ranking of the player's friends. */
export class CommonContext extends BaseItem {
  override viewNode = { Bg: child<UIObject>() };
  private readonly drawing = new UILoader();

  override onConstruct(): void {
    super.onConstruct();
    this.addChild(this.drawing);
  }

  override onEnable(): void {
    const { canvas } = environment().openData ?? {};
    if (canvas === undefined) return;
    const { width, height } = this;
    // The canvas, the loader and the frame get the same size, so the picture is shown unscaled.
    Object.assign(canvas, { width, height });
    this.drawing.setSize(width, height);
    this.drawing.frame = { name: 'friends', width, height, source: null, canvas };
    stage.onFrame(FramePhase.Animate, this.redraw);
  }

  override onDisable(): void {
    // Takes off the same function that onEnable put on; redraw is an arrow field so that both see
    // one reference.
    stage.offFrame(FramePhase.Animate, this.redraw);
  }

  /** Nobody tells when the other program has drawn. */
  private readonly redraw = (): void => this.drawing.node.redraw();

  postMessage(message: OPEM_PARAM): void {
    ChannelAgent.Inst().postMessageToOD(message);
  }

  visibleBg(show: boolean): void {
    this.viewNode.Bg.visible = show;
  }
}
