import './EventAnimation';
import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import { ConstValue } from '#framework/helpers/ConstValue';
import { ClipAnimation } from '#platform/clip/ClipAnimation';
import type { TimerId } from '#platform/clock';
import { ParticleSystem } from '#platform/particles/ParticleSystem';
import { Component } from '#platform/scene/Component';
import { registerClass } from '#platform/scene/classNames';
import type { Node } from '#platform/scene/Node';
import { NodeFollower } from '#platform/scene/NodeFollower';

/** Stands on every effect template: plays, stops and turns the effect as a whole. */
export class UIEffectConf extends Component {
  /** What holds the effect; the child "UItexiao_" and the template's name when not set. */
  EffectNode: Node | null = null;
  /** The effect node's own animation when not set. */
  Anim: ClipAnimation | null = null;
  playOnAwake = false;
  /** Seconds after which a play stops; 0 never. */
  playTime = 0;
  /** Seconds between a play's call and its start. */
  delayPlayTime = 0;
  /** What the effect stays on from its next play on. */
  target: Node | null = null;

  private particles: ParticleSystem[] | null = null;
  private dirX = SpineObjDirX.LEFT;
  private delayTimer: TimerId | undefined;
  private stopTimer: TimerId | undefined;

  override onLoad(): void {
    if (this.particles === null) this.init(this.playOnAwake);
  }

  /** Finds what belongs to the effect and says whether it plays by itself when it is first shown. */
  init(playOnAwake = false): void {
    this.EffectNode ??= this.node.find(`${ConstValue.NameEffect}${this.node.name}`);
    this.Anim ??= this.EffectNode?.getComponent(ClipAnimation) ?? null;
    this.particles = this.EffectNode?.getComponentsInChildren(ParticleSystem) ?? [];
    if (this.Anim !== null) this.Anim.playOnLoad = playOnAwake;
    for (const particle of this.particles) particle.playOnAwake = playOnAwake;
  }

  /** Plays from the start, under the given parent when there is one. */
  play(parent?: Node): void {
    if (this.delayPlayTime === 0) {
      this.playNow(parent);
      return;
    }
    if (this.delayTimer !== undefined) this.stop();
    this.delayTimer = this.scheduleOnce(() => {
      this.delayTimer = undefined;
      this.playNow(parent);
    }, this.delayPlayTime);
  }

  stop(): void {
    this.node.active = false;
    this.Anim?.stop();
    for (const particle of this.particles ?? []) particle.stop();
    this.cancelTimers();
  }

  /** Particles that turn do so the other way round on the other side. */
  setDirX(dirX: SpineObjDirX): void {
    if (dirX === this.dirX) return;
    this.dirX = dirX;
    for (const { rotationOverTime } of this.particles ?? []) {
      if (rotationOverTime.enabled) rotationOverTime.z *= -1;
    }
  }

  /** Leaves the effect as its template made it, for its next user. */
  clean(): void {
    this.stop();
    this.setDirX(SpineObjDirX.LEFT);
    this.stayOn(null);
  }

  private playNow(parent: Node | undefined): void {
    if (this.particles === null) this.init();
    this.node.active = true;
    parent?.addChild(this.node);
    this.Anim?.stop();
    this.Anim?.play();
    for (const particle of this.particles ?? []) particle.play();
    this.stayOn(this.target);
    if (this.playTime === 0) return;
    if (this.stopTimer !== undefined) this.unschedule(this.stopTimer);
    this.stopTimer = this.scheduleOnce(() => this.stop(), this.playTime);
  }

  private stayOn(target: Node | null): void {
    this.target = target;
    const follower = this.node.getComponent(NodeFollower);
    if (follower !== null) follower.target = target;
    else if (target !== null) this.node.addComponent(NodeFollower).target = target;
  }

  private cancelTimers(): void {
    for (const timer of [this.delayTimer, this.stopTimer]) if (timer !== undefined) this.unschedule(timer);
    this.delayTimer = undefined;
    this.stopTimer = undefined;
  }
}

registerClass('UIEffectConf', UIEffectConf);
