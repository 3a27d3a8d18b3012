import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { ObjectPool, type Pooled } from '#framework/ObjectPool';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { Node } from '#platform/scene/Node';
import { EffectTool } from '#ui/effects/EffectTool';
import { PooledEffect } from '#ui/effects/PooledEffect';
import { PooledNode } from '#ui/effects/PooledNode';
import { ResPath } from '#ui/ResPath';
import { BodyDress } from './BodyDress';
import { SPINE_ANI_POINT, SPINE_ANI_SLOT, SPINE_ANI_STATE, SPINE_OBJ_STATE } from './ObjSpineConfig';
import { type AniCallback, type SceneObjAnimDataSpine, SceneObjFightAnimDataSpine } from './SceneObjVoSpine';
import { SpSkeleton } from './SpSkeleton';

/** An animation that waits for its turn. */
export interface OnceRequest {
  type: string;
  complete?: AniCallback;
  event?: AniCallback;
}

/** How far a rider sits below the mount's middle. */
const ridingDepth = -20;
/** The anchor above the head of puppets that bring none. */
const topGap = 30;

/**
 * The drawn body of one character: a puppet under its owner's node, dressed, perhaps on a mount and above a halo,
 * moving as its animation record says. Taken by `Create`, given back by `Destory`.
 */
export class BodyObjSpine implements Pooled<[root: Node, anim: SceneObjAnimDataSpine]> {
  private readonly handles = HandleCollector.Create();
  private readonly dress = new BodyDress();
  private readonly body = new PooledNode();
  private readonly ride = new PooledNode();
  private readonly halo = new PooledEffect();
  private skeleton: SpSkeleton | null = null;
  private rideSkeleton: SpSkeleton | null = null;
  private mountId = 0;
  private readonly onceQueue: OnceRequest[] = [];
  private state = SPINE_OBJ_STATE.NORMAL;
  private topNode: Node | null = null;
  private centerNode: Node | null = null;
  /** How high mount and rider have lifted the anchors. */
  private lift = 0;
  private onDressed: (() => void) | undefined;

  constructor(
    private root: Node,
    private anim: SceneObjAnimDataSpine,
  ) {}

  static Create(root: Node, anim: SceneObjAnimDataSpine): BodyObjSpine {
    return ObjectPool.Get(BodyObjSpine, root, anim);
  }

  /** Whether a mount's resource id stands for a mount. */
  static Check_Mont(id: number | undefined): boolean {
    return id !== undefined && id > 0;
  }

  reInit(root: Node, anim: SceneObjAnimDataSpine): void {
    this.root = root;
    this.anim = anim;
  }

  Destory(): void {
    ObjectPool.Push(this);
  }

  // ---- the puppet

  /**
   * Loads the puppet; `onLoaded` runs when it stands under the root, before or after it is ready to move, `onDressed`
   * when it can be seen there with all that it wears.
   */
  SetPath(path: string, onLoaded?: () => void, onDressed?: () => void): void {
    if (path === this.body.path) return;
    this.leavePuppet();
    this.onDressed = onDressed;
    this.body.request(path, (node) => {
      this.takePuppet(node);
      onLoaded?.();
    });
  }

  /** The puppet's node. */
  get node_ske(): Node | null {
    return this.body.node;
  }

  /** How much room it takes on the ground, with what it rides. */
  get width(): number {
    return (this.node_ske?.width ?? 0) + (this.ride.node?.width ?? 0) / 2;
  }

  /** Above the head. */
  get top(): Node | null {
    return this.topNode;
  }

  /** The middle of the body. */
  get center(): Node | null {
    return this.centerNode;
  }

  getEffectTool(): EffectTool | null {
    return this.node_ske?.getComponent(EffectTool) ?? null;
  }

  getSkinAttach(part: string, attach?: string): Node | null {
    return this.dress.attachOf(part, attach);
  }

  private get isFighter(): boolean {
    return this.anim instanceof SceneObjFightAnimDataSpine;
  }

  private takePuppet(node: Node): void {
    this.topNode = anchor(node, SPINE_ANI_POINT.TOP, node.height + topGap);
    this.centerNode = anchor(node, SPINE_ANI_POINT.CENTER, node.height / 2);
    if (this.isFighter) (this.getEffectTool() ?? node.addComponent(EffectTool)).enabled = true;
    const skeleton = node.getComponent(SpSkeleton);
    skeleton?.setOnPreLoad(() => this.begin(skeleton));
    node.tiltY = this.anim.dirX === SpineObjDirX.LEFT ? 0 : 180;
    this.root.addChild(node);
  }

  private begin(skeleton: SpSkeleton): void {
    const { anim, handles } = this;
    this.skeleton = skeleton;
    const setSpeed = () => {
      skeleton.timeScale = anim.ani_time_scale;
    };
    setSpeed();
    skeleton.setCompleteListener((name) => this.onComplete(name));
    skeleton.setEventListener((name) => anim.getAniEventComp(name)?.(name));
    handles.Add(SMDHandle.Create(anim, () => this.playLoopState(), 'loopState'));
    handles.Add(SMDHandle.Create(anim, () => this.playOnceState(), 'onceState'));
    handles.Add(SMDHandle.Create(anim, setSpeed, 'ani_time_scale'));
    this.playLoopState();
    this.playOnceState();
    this.dress.putOn(skeleton);
    this.flushMont();
    if (this.isFighter) skeleton.Check();
    skeleton.showDressed(() => this.onDressed?.());
  }

  private leavePuppet(): void {
    this.onDressed = undefined;
    this.handles.RemoveAll();
    this.dismount();
    this.showFallenHelmet(false);
    this.dress.takeOff();
    const { node_ske: node, skeleton } = this;
    skeleton?.clearTracks();
    skeleton?.setCompleteListener(null);
    skeleton?.setEventListener(null);
    this.skeleton = null;
    const tool = this.getEffectTool();
    if (tool !== null) {
      tool.enabled = false;
      tool.clean();
    }
    if (node !== null) {
      node.getComponent(SpSkeleton)?.setOnPreLoad(null);
      node.tiltY = 0;
    }
    this.topNode = null;
    this.centerNode = null;
    this.body.clear();
  }

  onPoolReset(): void {
    this.leavePuppet();
    this.halo.clear();
    this.mountId = 0;
    this.onceQueue.length = 0;
    this.state = SPINE_OBJ_STATE.NORMAL;
  }

  // ---- what it wears: ids of resources, 0 for the usual part, none for what it wears already

  flushWeapon(id?: number): void {
    this.dress.flush('weapon', id);
  }

  flushShield(id?: number): void {
    this.dress.flush('shield', id);
  }

  flushHead(id?: number): void {
    this.dress.flush('head', id);
  }

  flushBody(id?: number): void {
    this.dress.flush('body', id);
  }

  /** Puts something besides the costume on a part. */
  setSkin2(part: string, path: string): void {
    this.dress.setSkin2(part, path);
  }

  /** The halo lies beneath the body and is never mirrored; -1 for none. */
  flushFazhen(id?: number): void {
    if (!id) return;
    const path = id === -1 ? '' : ResPath.Fazheng(id);
    if (path === this.halo.path) return;
    if (path === '') this.halo.clear();
    else
      this.halo.request(path, (node) => {
        this.root.insertChild(node, 0);
        this.halo.conf?.play();
      });
  }

  // ---- riding

  /** 0 or less gets off. */
  flushMont(id = this.mountId): void {
    if (id !== this.mountId) this.dismount();
    this.mountId = id;
    const path = BodyObjSpine.Check_Mont(id) ? ResPath.Ride(id) : '';
    if (path === '' || path === this.ride.path || this.skeleton === null) return;
    this.ride.request(path, (node) => {
      const mount = node.getComponent(SpSkeleton);
      this.rideSkeleton = mount;
      mount?.setCompleteListener((name) => {
        if (this.anim.loopState === SPINE_ANI_STATE.RUN) this.anim.getAniComp(name)?.(name);
      });
      mount?.setOnPreLoad(() => this.mount(mount));
      this.node_ske?.find(`${SPINE_ANI_SLOT.SKIN}/ride`)?.addChild(node);
    });
  }

  private mount(mount: SpSkeleton): void {
    const lift = this.skeleton?.bindBone(mount, SPINE_ANI_SLOT.ZUOQI, SPINE_ANI_SLOT.HIP) ?? 0;
    this.liftAnchors(lift);
    this.node_ske?.setPosition(0, ridingDepth);
    this.showRiding(true);
    // It may have begun to run by itself.
    if (this.anim.loopState === SPINE_ANI_STATE.RUN)
      this.skeleton?.setAnimation(0, SPINE_ANI_STATE.IDLE, true);
    this.playLoopState();
  }

  private dismount(): void {
    const { rideSkeleton, skeleton } = this;
    this.rideSkeleton = null;
    if (rideSkeleton !== null) {
      rideSkeleton.setCompleteListener(null);
      rideSkeleton.setOnPreLoad(null);
      rideSkeleton.clearTracks();
      skeleton?.bindBone(skeleton, SPINE_ANI_SLOT.ROOT, SPINE_ANI_SLOT.HIP);
      this.liftAnchors(0);
      this.node_ske?.setPosition(0, 0);
      this.showRiding(false);
    }
    this.ride.clear();
  }

  private liftAnchors(lift: number): void {
    for (const node of [this.topNode, this.centerNode]) if (node !== null) node.y += lift - this.lift;
    this.lift = lift;
  }

  /** A rider shows the leg that hangs before the mount, and leaves the shadow to the mount. */
  private showRiding(isRiding: boolean): void {
    const leg = this.node_ske?.find(`${SPINE_ANI_SLOT.SKIN}/${SPINE_ANI_SLOT.zuoTui}`);
    if (leg) leg.active = isRiding;
    this.skeleton?.showSlot('shadow', !isRiding);
  }

  // ---- moving

  updateState(state: SPINE_OBJ_STATE): void {
    this.state = state;
  }

  /** Plays an animation once, after those that were asked for before it. */
  playOnce(request: OnceRequest): void {
    this.onceQueue.push(request);
    if (this.onceQueue.length === 1) this.startOnce(request);
  }

  private startOnce({ type, complete, event }: OnceRequest): void {
    const { anim } = this;
    anim.setComp(type, complete, event);
    if (anim.onceState === type) SMDTriggerNotify(anim, 'onceState');
    else anim.onceState = type;
  }

  /** While something plays once, the loop waits for its end. */
  private playLoopState(): void {
    const { skeleton, rideSkeleton, anim } = this;
    const { loopState, onceState } = anim;
    this.showFallenHelmet(false);
    rideSkeleton?.setAnimation(0, loopState, true);
    if (skeleton === null || (rideSkeleton !== null && loopState === SPINE_ANI_STATE.RUN)) return;
    const current = skeleton.getCurrent(0);
    if (current !== null && !current.loop && !current.isComplete) return;
    const isFighting = onceState === SPINE_ANI_STATE.ATTACK || onceState === SPINE_ANI_STATE.HIT;
    if (isFighting) skeleton.addAnimation(0, loopState, true);
    else skeleton.setAnimation(0, loopState, true);
  }

  private playOnceState(): void {
    const { skeleton, rideSkeleton, anim } = this;
    const { onceState } = anim;
    if (!onceState) return;
    this.showFallenHelmet(false);
    rideSkeleton?.setAnimation(0, onceState, false);
    if (rideSkeleton === null || onceState !== SPINE_ANI_STATE.RUN)
      skeleton?.setAnimation(0, onceState, false);
  }

  private onComplete(name: string): void {
    const { anim, onceQueue } = this;
    const { onceState } = anim;
    if (name === SPINE_ANI_STATE.IDLE && onceState !== name) return;
    let isIdleNext = false;
    if (name === SPINE_ANI_STATE.HIT || name === SPINE_ANI_STATE.ATTACK) {
      if (onceState === name && anim.loopState === SPINE_ANI_STATE.IDLE) {
        anim.onceState = SPINE_ANI_STATE.None;
        this.playLoopState();
      } else {
        isIdleNext = this.state !== SPINE_OBJ_STATE.ALIVE;
      }
    }
    if (name === SPINE_ANI_STATE.DIE) this.showFallenHelmet(true);
    const complete = anim.getAniComp(name);
    if (complete !== undefined) {
      anim.setComp(name);
      complete(name);
    }
    if (onceQueue[0]?.type === name && name === onceState) onceQueue.shift();
    if (onceQueue[0] !== undefined) this.startOnce(onceQueue[0]);
    else if (isIdleNext) anim.loopState = SPINE_ANI_STATE.IDLE;
  }

  /** A helmet may look different once its wearer lies on the ground. */
  private showFallenHelmet(isFallen: boolean): void {
    const fallen = this.getSkinAttach(SPINE_ANI_SLOT.HEAD, 'attach-1');
    const helmet = this.getSkinAttach(SPINE_ANI_SLOT.HEAD);
    if (fallen === null || helmet === null) return;
    fallen.active = isFallen;
    helmet.active = !isFallen;
  }
}

/** The puppet's own anchor, or a new one. */
function anchor(puppet: Node, name: string, y: number): Node {
  const own = puppet.find(name);
  if (own !== null) return own;
  const made = new Node(name);
  made.setPosition(0, y);
  puppet.addChild(made);
  return made;
}
