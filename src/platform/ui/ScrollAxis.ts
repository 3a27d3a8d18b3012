import { easings } from '../tween/easings';

/** The share of its speed that a let go content keeps in a sixtieth of a second; far less beyond the edges. */
const slowDown = 0.967;
const slowDownBeyond = 0.8;
/** Slower than this, in units per second, the content stands still. */
const leastSpeed = 30;
const bounceTime = 0.3;

interface Glide {
  from: number;
  to: number;
  time: number;
  duration: number;
}

/** One direction of a scroll pane: where its content stands, and how it moves by itself. */
export class ScrollAxis {
  position = 0;
  view = 0;
  content = 0;
  /** The content follows itself again after this length; 0 ends it where it ends. */
  loop = 0;
  private speed = 0;
  private glide: Glide | null = null;

  /** The farthest position. */
  get end(): number {
    return Math.max(0, this.content - this.view);
  }

  /** Where the content comes to rest, as far as that is settled. */
  get goal(): number {
    return this.glide?.to ?? this.position;
  }

  get isMoving(): boolean {
    return this.speed !== 0 || this.glide !== null;
  }

  get isFlying(): boolean {
    return this.speed !== 0;
  }

  get isAtEnd(): boolean {
    return this.loop === 0 && this.position >= this.end - 1;
  }

  get hasRoom(): boolean {
    return this.loop > 0 || this.end > 0;
  }

  clamp(position: number): number {
    return this.loop > 0 ? position : Math.max(0, Math.min(position, this.end));
  }

  stop(): void {
    this.speed = 0;
    this.glide = null;
  }

  /** Goes to the nearest position that there is. */
  jump(position: number): void {
    this.stop();
    this.position = this.clamp(position);
  }

  glideTo(position: number, duration: number): void {
    this.speed = 0;
    this.glide = { from: this.position, to: this.clamp(position), time: 0, duration };
  }

  /** Follows a finger; beyond the edges only half as far. */
  follow(position: number): void {
    const inside = this.clamp(position);
    this.position = inside + (position - inside) / 2;
  }

  /** Moves on by itself, at so many units per second. */
  fly(speed: number): void {
    this.speed = Math.abs(speed) < leastSpeed ? 0 : speed;
    if (this.speed === 0) this.comeBack();
  }

  /** Moves the whole axis, what is under way included. */
  shift(distance: number): void {
    this.position += distance;
    if (this.glide === null) return;
    this.glide.from += distance;
    this.glide.to += distance;
  }

  step(seconds: number): void {
    if (this.glide !== null) this.stepGlide(this.glide, seconds);
    else if (this.speed !== 0) this.stepFlight(seconds);
  }

  private stepGlide(glide: Glide, seconds: number): void {
    glide.time += seconds;
    const share = Math.min(1, glide.time / glide.duration);
    this.position = share === 1 ? glide.to : glide.from + (glide.to - glide.from) * easings.quadOut!(share);
    if (share < 1) return;
    this.glide = null;
    // The content may have become shorter on the way.
    this.comeBack();
  }

  private stepFlight(seconds: number): void {
    this.position += this.speed * seconds;
    const isBeyond = this.clamp(this.position) !== this.position;
    this.speed *= (isBeyond ? slowDownBeyond : slowDown) ** (seconds * 60);
    if (Math.abs(this.speed) >= leastSpeed) return;
    this.speed = 0;
    this.comeBack();
  }

  private comeBack(): void {
    const inside = this.clamp(this.position);
    if (inside !== this.position) this.glideTo(inside, bounceTime);
  }
}
