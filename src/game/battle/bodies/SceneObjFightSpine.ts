import { Timer, type TimerHandle } from '#framework/Timer';
import type { Node } from '#platform/scene/Node';
import { easings } from '#platform/tween/easings';
import { Tween } from '#platform/tween/Tween';
import { SPINE_ANI_STATE, SPINE_OBJ_STATE } from './ObjSpineConfig';
import { SceneObjSpine } from './SceneObjSpine';
import type { SceneObjVoFightSpine } from './SceneObjVoSpine';

/** How a winner jumps for joy; the times are seconds. */
const joy = { jumps: 3, height: 50, up: 0.16, down: 0.13 };

/** A fighter on the battlefield. */
export class SceneObjFightSpine extends SceneObjSpine<SceneObjVoFightSpine> {
  private reviveTimer: TimerHandle | undefined;

  protected override OnLoadBody(): void {
    const tool = this.body?.getEffectTool();
    if (tool) tool.dirX = this.vo.drawer.anim.dirX;
  }

  /** Runs in from its own edge of the field. */
  Approach(callback?: () => void): void {
    const { rootCom, vo } = this;
    const field = rootCom?.node.parent;
    if (!field) return;
    rootCom?.SetPos(this.toPosByDirX(field.width / 2));
    this.moveTo(vo.pos.x, undefined, vo.drawer.anim.move_speed, callback);
  }

  /** Jumps for joy. */
  cheer(): void {
    const node = this.body?.node_ske;
    if (!node) return;
    const ground = node.y;
    const jumps = new Tween(node);
    for (let jump = 0; jump < joy.jumps; jump++) {
      jumps.to({ y: ground + joy.height }, joy.up, easings.quadOut).to({ y: ground }, joy.down);
    }
    jumps.start();
  }

  /** Plays an effect of the body under one of its nodes. */
  playEffect(
    id: string | number,
    parent?: Node,
    loadWhenMissing = false,
    path?: string,
    target?: Node | null,
  ): void {
    this.body?.getEffectTool()?.playEffect(id, parent, loadWhenMissing, path, target);
  }

  stopEffect(id: string | number): void {
    this.body?.getEffectTool()?.stopEffect(id);
  }

  stopAllEffect(): void {
    this.body?.getEffectTool()?.stopAllEffect();
  }

  /** Gets up again, after a while when `delay` says so. */
  doAlive(callback?: () => void, delay = 0): void {
    this.body?.updateState(SPINE_OBJ_STATE.ALIVE);
    const rise = () => {
      this.playOnce(SPINE_ANI_STATE.IDLE, () => {
        this.body?.updateState(SPINE_OBJ_STATE.NORMAL);
        this.playLoop(SPINE_ANI_STATE.IDLE);
        callback?.();
      });
    };
    Timer.Inst().CancelTimer(this.reviveTimer);
    if (delay === 0) rise();
    else this.reviveTimer = Timer.Inst().AddRunTimer(rise, delay, 1, false);
  }

  override onPoolReset(): void {
    super.onPoolReset();
    Timer.Inst().CancelTimer(this.reviveTimer);
  }
}
