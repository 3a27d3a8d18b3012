import { pictureFrame } from '../assets/pictures';
import { Component } from '../scene/Component';
import { Node } from '../scene/Node';
import { type Key, valueAt } from '../tween/keys';

type Range = readonly [least: number, most: number];

interface Particle {
  node: Node;
  age: number;
  life: number;
  speedX: number;
  speedY: number;
  spin: number;
  size: number;
}

const RADIANS = Math.PI / 180;
const within = ([least, most]: Range): number => least + (most - least) * Math.random();
const pick = <T>(list: readonly T[]): T => list[Math.floor(Math.random() * list.length)]!;

/** Throws out small pictures that fly, turn and fade. */
export class ParticleSystem extends Component {
  playOnAwake = false;
  /** Seconds for which particles come; a loop begins again. */
  duration = 1;
  loop = false;
  /** Particles that come at once at the start, and then in every second. */
  burst = 0;
  rate = 10;
  /** Seconds that a particle lasts. */
  life: Range = [0.6, 1];
  /** Where particles start: in a rectangle around the node, or on a ring. */
  area: readonly [width: number, height: number] = [0, 0];
  ring = 0;
  /** Degrees, 90 is upwards; with a ring, 0 flies outwards. */
  direction: Range = [0, 360];
  speed: Range = [50, 100];
  /** Units per second squared, downwards. */
  gravity = 0;
  scale: Range = [0.5, 1];
  /** Shares of the particle's scale and opacity over its life, from 0 to 1. */
  grow: Key[] = [
    [0, 0.4],
    [0.3, 1],
    [1, 0.2],
  ];
  fade: Key[] = [
    [0, 0],
    [0.15, 1],
    [0.6, 1],
    [1, 0],
  ];
  /** Degrees per second about each axis; only that of depth turns a flat picture. */
  rotationOverTime = { enabled: false, x: 0, y: 0, z: 0 };
  pictures: string[] = ['effect/parts/spark'];
  colors: string[] = ['#ffffff'];

  private readonly particles: Particle[] = [];
  private readonly spare: Node[] = [];
  private time = 0;
  private due = 0;
  private emitting = false;

  get isPlaying(): boolean {
    return this.emitting || this.particles.length > 0;
  }

  override onLoad(): void {
    if (this.playOnAwake) this.play();
  }

  play(): void {
    this.time = 0;
    this.due = this.burst;
    this.emitting = true;
  }

  /** Ends at once; no particle stays. */
  stop(): void {
    this.emitting = false;
    while (this.particles.length > 0) this.remove(0);
  }

  override update(seconds: number): void {
    if (this.emitting) this.emit(seconds);
    for (let index = this.particles.length - 1; index >= 0; index--) {
      const particle = this.particles[index]!;
      particle.age += seconds;
      if (particle.age < particle.life) this.move(particle, seconds);
      else this.remove(index);
    }
  }

  private emit(seconds: number): void {
    this.time += seconds;
    this.due += seconds * this.rate;
    for (; this.due >= 1; this.due -= 1) this.add();
    if (this.time < this.duration) return;
    if (this.loop) {
      this.time = 0;
      this.due += this.burst;
    } else {
      this.emitting = false;
    }
  }

  private add(): void {
    const node = this.spare.pop() ?? new Node('particle');
    const frame = pictureFrame(pick(this.pictures));
    const { width, height } = frame;
    const tint = Number.parseInt(pick(this.colors).slice(1), 16);
    node.visual = { kind: 'picture', frame, width, height, left: -width / 2, top: height / 2, tint };
    const turn = this.ring > 0 ? Math.random() * 360 : 0;
    const angle = (within(this.direction) + turn) * RADIANS;
    const speed = within(this.speed);
    node.setPosition(
      (Math.random() - 0.5) * this.area[0] + Math.cos(turn * RADIANS) * this.ring,
      (Math.random() - 0.5) * this.area[1] + Math.sin(turn * RADIANS) * this.ring,
    );
    node.angle = this.rotationOverTime.enabled ? Math.random() * 360 : 0;
    const particle: Particle = {
      node,
      age: 0,
      life: within(this.life),
      speedX: Math.cos(angle) * speed,
      speedY: Math.sin(angle) * speed,
      spin: this.rotationOverTime.enabled ? this.rotationOverTime.z : 0,
      size: within(this.scale),
    };
    this.particles.push(particle);
    this.node.addChild(node);
  }

  private move(particle: Particle, seconds: number): void {
    const { node, age, life, size } = particle;
    particle.speedY -= this.gravity * seconds;
    node.setPosition(node.x + particle.speedX * seconds, node.y + particle.speedY * seconds);
    node.angle += particle.spin * seconds;
    node.alpha = valueAt(this.fade, age / life);
    node.setScale(size * valueAt(this.grow, age / life));
  }

  private remove(index: number): void {
    const [particle] = this.particles.splice(index, 1);
    particle!.node.detach();
    this.spare.push(particle!.node);
  }
}
