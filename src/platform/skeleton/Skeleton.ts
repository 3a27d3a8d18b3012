import type { Frame } from '../assets/Frame';
import { guard } from '../events';
import { Component } from '../scene/Component';
import { Node } from '../scene/Node';
import { FramePhase, stage } from '../scene/Stage';
import { valueAt } from '../tween/keys';
import { Bone } from './Bone';
import type { AnimationDef, BoneValue, SkeletonData } from './SkeletonData';
import { placeAt, SlotNode } from './SlotNode';
import { TrackEntry } from './TrackEntry';

/** Seconds in which one animation passes into the next. */
const blendTime = 0.12;

type Pose = Record<BoneValue, number>;

/**
 * A puppet: bones that animations move, slots drawn on them, and part nodes ("skin/head") that move along.
 * Bones, slots, parts and animations that it lacks change nothing.
 */
export class Skeleton extends Component {
  /** How fast it plays. */
  timeScale = 1;
  private _data: SkeletonData = { bones: {}, animations: {} };
  private isPreloaded = false;
  private preloadCallback: (() => void) | null = null;
  private completeListener: ((animation: string) => void) | null = null;
  private eventListener: ((animation: string, event: string) => void) | null = null;
  private readonly tracks: (TrackEntry | null)[] = [];
  private readonly bones = new Map<string, Bone>();
  private readonly slots = new Map<string, SlotNode>();
  private readonly parts: [node: Node, bone: Bone][] = [];
  /** Skeletons whose bones carry some of ours. */
  private readonly carriers = new Map<Bone, Skeleton>();
  private blendFrom: Map<Bone, Pose> | null = null;
  private blended = 0;
  private isStale = true;

  get data(): SkeletonData {
    return this._data;
  }
  set data(data: SkeletonData) {
    this._data = data;
  }

  override onPreload(): void {
    this.build();
    this.isPreloaded = true;
    this.runPreloadCallback();
  }

  /** Called once the puppet is ready to play: at once when it already is. */
  setOnPreLoad(callback: (() => void) | null): void {
    this.preloadCallback = callback;
    if (this.isPreloaded) this.runPreloadCallback();
  }

  protected runPreloadCallback(): void {
    if (this.preloadCallback !== null) guard(this, this.preloadCallback);
  }

  /** Gives this puppet data of its own, so that added events stay with it. */
  copyData(): void {
    const animations = Object.entries(this._data.animations).map(([name, animation]) => [
      name,
      { ...animation },
    ]);
    this._data = { ...this._data, animations: Object.fromEntries(animations) };
  }

  // ---- animations

  /** Plays an animation from its start, in place of what the track plays; `null` when the puppet has none such. */
  setAnimation(track: number, name: string, loop: boolean): TrackEntry | null {
    const entry = this.entryFor(name, loop);
    if (entry === null) return null;
    this.keepPose();
    this.replace(track, entry);
    return entry;
  }

  /** Plays an animation after the current one; a loop ends with its current round. */
  addAnimation(track: number, name: string, loop: boolean): TrackEntry | null {
    let last = this.tracks[track] ?? null;
    if (last === null) return this.setAnimation(track, name, loop);
    const entry = this.entryFor(name, loop);
    while (last.next !== null) last = last.next;
    last.next = entry;
    return entry;
  }

  /** The puppet stays as it stands. */
  clearTracks(): void {
    for (const entry of this.tracks) if (entry !== null) entry.isReplaced = true;
    this.tracks.length = 0;
  }

  getCurrent(track: number): TrackEntry | null {
    return this.tracks[track] ?? null;
  }

  /** Told at every end of an animation, also at that of every round of a loop. */
  setCompleteListener(listener: ((animation: string) => void) | null): void {
    this.completeListener = listener;
  }

  setEventListener(listener: ((animation: string, event: string) => void) | null): void {
    this.eventListener = listener;
  }

  /** The animations with their lengths in seconds. */
  get animations(): { name: string; duration: number }[] {
    return Object.entries(this._data.animations).map(([name, { duration }]) => ({ name, duration }));
  }

  /** The names of all events that animations tell. */
  get events(): string[] {
    const all = Object.values(this._data.animations).flatMap(({ events = [] }) =>
      events.map(([, name]) => name),
    );
    return [...new Set(all)];
  }

  addEvent(animation: string, name: string, time: number): void {
    const def = this._data.animations[animation];
    if (def !== undefined) def.events = [...(def.events ?? []), [time, name]];
  }

  private entryFor(name: string, loop: boolean): TrackEntry | null {
    const { animations, fallback = '' } = this._data;
    const animation: AnimationDef | undefined = animations[name] ?? animations[fallback];
    return animation === undefined ? null : new TrackEntry(name, animation, loop);
  }

  private replace(track: number, entry: TrackEntry): void {
    const current = this.tracks[track];
    if (current) current.isReplaced = true;
    this.tracks[track] = entry;
    this.isStale = true;
  }

  override update(seconds: number): void {
    const passed = seconds * this.timeScale;
    this.blended += passed;
    for (let track = 0; track < this.tracks.length; track++) this.advance(track, passed);
    this.isStale = true;
  }

  private advance(track: number, seconds: number): void {
    const entry = this.tracks[track];
    if (!entry) return;
    const left = entry.advance(
      seconds,
      (event) => guard(this, this.eventListener ?? nothing, undefined, entry.name, event),
      () => guard(this, this.completeListener ?? nothing, undefined, entry.name),
    );
    if (
      entry.isReplaced ||
      entry.next === null ||
      !entry.isComplete ||
      (entry.loop && entry.time < entry.end)
    )
      return;
    this.keepPose();
    this.replace(track, entry.next);
    this.advance(track, left);
  }

  // ---- bones

  findBone(name: string): Bone | null {
    return this.bones.get(name) ?? null;
  }

  /**
   * Hangs a bone under a bone of another skeleton whose node stands at the same place, or back under one of its own.
   * Answers how high the bone stands on its own, 0 when either is missing.
   */
  attachBone(name: string, carrier: Skeleton, carrierBone: string): number {
    const bone = this.bones.get(name);
    const parent = carrier.findBone(carrierBone);
    if (bone === undefined || parent === null) return 0;
    bone.parent = parent;
    if (carrier === this) this.carriers.delete(bone);
    else this.carriers.set(bone, carrier);
    this.isStale = true;
    return bone.y;
  }

  // ---- slots

  hasSlot(name: string): boolean {
    return this.slots.has(name);
  }

  showSlot(name: string, isShown: boolean): void {
    const slot = this.slots.get(name);
    if (slot !== undefined) slot.visible = isShown;
  }

  /** Shows another picture on a slot: the upper left quarter of it, as large as the whole picture. */
  setSlotPicture(name: string, picture: Frame): void {
    const region = { x: 0, y: 0, width: picture.width / 2, height: picture.height / 2 };
    this.slots.get(name)?.showFrame({ ...picture, region });
  }

  // ---- drawing

  override onEnable(): void {
    this.isStale = true;
    stage.onFrame(FramePhase.Animate, this.pose);
  }

  override onDisable(): void {
    stage.offFrame(FramePhase.Animate, this.pose);
  }

  private build(): void {
    this.node.isWhole = true;
    const { bones, slots = {}, parts = {} } = this._data;
    for (const [name, def] of Object.entries(bones)) {
      const bone = new Bone(def);
      bone.parent = this.bones.get(def.parent ?? '') ?? null;
      this.bones.set(name, bone);
    }
    const container = new Node('slots');
    this.node.insertChild(container, 0);
    for (const [name, def] of Object.entries(slots)) {
      const bone = this.bones.get(def.bone);
      if (bone === undefined) continue;
      const slot = new SlotNode(name, bone, def);
      this.slots.set(name, slot);
      container.addChild(slot);
    }
    for (const [path, name] of Object.entries(parts)) {
      const node = this.node.find(path);
      const bone = this.bones.get(name);
      if (node !== null && bone !== undefined) this.parts.push([node, bone]);
    }
  }

  private readonly pose = (): void => {
    if (!this.isStale) return;
    this.isStale = false;
    this.applyAnimations();
    for (const carrier of this.carriers.values()) carrier.pose();
    for (const bone of this.bones.values()) bone.place();
    for (const slot of this.slots.values()) slot.move();
    for (const [node, bone] of this.parts) placeAt(node, bone);
  };

  private applyAnimations(): void {
    if (!this.tracks.some((entry) => entry !== null)) return;
    for (const bone of this.bones.values()) Object.assign(bone.pose, rest);
    for (const slot of this.slots.values()) slot.setAlpha();
    for (const entry of this.tracks) {
      if (!entry) continue;
      for (const [name, values] of Object.entries(entry.animation.bones ?? {})) {
        const pose = this.bones.get(name)?.pose;
        if (pose === undefined) continue;
        for (const key in values) pose[key as BoneValue] = valueAt(values[key as BoneValue]!, entry.time);
      }
      for (const [name, keys] of Object.entries(entry.animation.alpha ?? {})) {
        this.slots.get(name)?.setAlpha(valueAt(keys, entry.time));
      }
    }
    this.blend();
  }

  private keepPose(): void {
    if (this.tracks.length === 0) return;
    this.blendFrom = new Map([...this.bones.values()].map((bone) => [bone, { ...bone.pose }]));
    this.blended = 0;
  }

  private blend(): void {
    if (this.blendFrom === null) return;
    const share = this.blended / blendTime;
    if (share >= 1) {
      this.blendFrom = null;
      return;
    }
    for (const [{ pose }, from] of this.blendFrom) {
      for (const key in pose) {
        const value = key as BoneValue;
        pose[value] = from[value] + (pose[value] - from[value]) * share;
      }
    }
  }
}

const rest: Pose = { x: 0, y: 0, angle: 0, scaleX: 1, scaleY: 1 };
const nothing = () => {};
