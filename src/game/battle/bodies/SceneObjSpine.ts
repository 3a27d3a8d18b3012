import { ObjectPool, type Pooled } from '#framework/ObjectPool';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import type { Node } from '#platform/scene/Node';
import { Tween } from '#platform/tween/Tween';
import { PooledNode } from '#ui/effects/PooledNode';
import { ResPath } from '#ui/ResPath';
import type { BodyObjSpine } from './BodyObjSpine';
import { SPINE_ANI_STATE } from './ObjSpineConfig';
import { SceneObjDrawerSpine } from './SceneObjDrawerSpine';
import { SceneObjRootCom } from './SceneObjRootCom';
import { type AniCallback, ENUM_BATTLE_CHARACTER, type SceneObjVoBaseSpine } from './SceneObjVoSpine';

export const rootPath = ResPath.Actors('root_node_spine');
/** The puppet of every role in battle reports. */
export const role_prefab = '10001';

/** In front of a target: this share of the attacker's width away. */
const reach = 1 / 1.5;

/** A character that stands and moves in a scene. Taken by `Create`, given back by `Destory`. */
export class SceneObjSpine<Vo extends SceneObjVoBaseSpine = SceneObjVoBaseSpine>
  implements Pooled<[vo: Vo, parent?: Node, onBodyLoaded?: (vo: Vo) => void]>
{
  private readonly root = new PooledNode();
  protected rootCom: SceneObjRootCom | null = null;
  private drawer: SceneObjDrawerSpine | null = null;
  protected vo!: Vo;

  constructor(vo: Vo, parent?: Node, onBodyLoaded?: (vo: Vo) => void) {
    this.reInit(vo, parent, onBodyLoaded);
  }

  /** `onBodyLoaded` runs once the body can be seen; without a parent the character waits for `setNode`. */
  static Create<Vo extends SceneObjVoBaseSpine, T extends SceneObjSpine<Vo>>(
    this: new (
      vo: Vo,
      parent?: Node,
      onBodyLoaded?: (vo: Vo) => void,
    ) => T,
    vo: Vo,
    parent?: Node,
    onBodyLoaded?: (vo: Vo) => void,
  ): T {
    return ObjectPool.Get(this, vo, parent, onBodyLoaded);
  }

  reInit(vo: Vo, parent?: Node, onBodyLoaded?: (vo: Vo) => void): void {
    this.vo = vo;
    this.root.request(rootPath, (node) => {
      const root = node.getComponent(SceneObjRootCom)!;
      this.rootCom = root;
      if (parent !== undefined) this.setNode(parent);
      root.SetPos(vo.pos.x, vo.pos.y);
      this.drawer = SceneObjDrawerSpine.Create(vo.drawer, root.AttachNode, () => {
        this.OnLoadBody();
        onBodyLoaded?.(vo);
      });
      const isRole = vo.type === ENUM_BATTLE_CHARACTER.ROLE;
      const arm = vo.drawer.id_arm ?? role_prefab;
      this.drawer.flushMain(isRole ? ResPath.ActorRole(arm) : ResPath.Npc(arm));
    });
  }

  Destory(): void {
    ObjectPool.Push(this);
  }

  onPoolReset(): void {
    this.rootCom?.Stop();
    if (this.body?.node_ske) Tween.stopAll(this.body.node_ske);
    this.drawer?.Destroy();
    this.drawer = null;
    this.rootCom = null;
    this.root.clear();
  }

  /** The body has loaded; runs before its owner is told. */
  protected OnLoadBody(): void {}

  get body(): BodyObjSpine | null {
    return this.drawer?.body ?? null;
  }

  /** Above the head. */
  get top(): Node | null {
    return this.body?.top ?? null;
  }

  get center(): Node | null {
    return this.body?.center ?? null;
  }

  // ---- place

  /** Puts the character into a parent, at an index when one is given; without a parent, takes it out. */
  setNode(parent?: Node, index?: number): void {
    const { node } = this.root;
    if (parent === undefined) node?.detach();
    else if (node !== null) parent.insertChild(node, index ?? parent.children.length);
  }

  setIndex(index?: number): void {
    this.rootCom?.setIndex(index);
  }

  /** Gives it another home: it moves there, or stands there at once when that takes no time. */
  setPos(x: number, y: number, duration = 0, callback?: () => void): void {
    this.vo.pos = { x, y };
    if (duration > 0) this.rootCom?.Move(x, y, undefined, duration, callback);
    else this.rootCom?.SetPos(x, y);
  }

  /** Back home. */
  reSetPos(callback?: () => void): void {
    const { pos, move_speed } = this.vo;
    this.rootCom?.Move(pos.x, pos.y, undefined, move_speed, callback);
  }

  /** Runs somewhere and stands still there; home stays where it is. */
  moveTo(x?: number, y?: number, duration = 1, callback?: () => void): void {
    this.playLoop(SPINE_ANI_STATE.RUN);
    this.rootCom?.Move(x, y, undefined, duration, () => {
      this.stopMove();
      callback?.();
    });
  }

  /** Moves the body alone, forwards when x is positive: a dodge. */
  moveToSelf(x: number, y?: number, duration = this.vo.move_speed, callback?: () => void): void {
    const node = this.body?.node_ske;
    if (node) this.rootCom?.Move(this.toPosByDirX(x, true), y, node, duration, callback);
  }

  /** Runs in front of another character. */
  moveToVo(target: SceneObjVoBaseSpine, duration = this.vo.move_speed, callback?: () => void): void {
    const distance = (this.body?.width ?? 0) * reach;
    this.moveTo(target.pos.x + this.toPosByDirX(distance), target.pos.y, duration, callback);
  }

  /** A distance towards the own side, or with `own` one in the direction that the character faces. */
  toPosByDirX(value: number, own = false): number {
    return value * (own ? 1 : -1) * this.vo.drawer.anim.dirX;
  }

  // ---- animations

  /** Plays once, after what was asked for before; `onEvent` hears of a blow that lands. */
  playOnce(animation: string, onComplete?: AniCallback, onEvent?: AniCallback): void {
    this.body?.playOnce({ type: animation, complete: onComplete, event: onEvent });
  }

  playLoop(animation: string): void {
    const { anim } = this.vo.drawer;
    if (anim.loopState === animation) SMDTriggerNotify(anim, 'loopState');
    else anim.loopState = animation;
  }

  stopMove(): void {
    this.vo.drawer.anim.loopState = SPINE_ANI_STATE.IDLE;
  }
}
