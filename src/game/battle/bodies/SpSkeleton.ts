import '#platform/components';
import { getOrMake } from '#framework/getOrMake';
import type { Frame } from '#platform/assets/Frame';
import { resources } from '#platform/assets/Resources';
import { registerClass } from '#platform/scene/classNames';
import { Sprite } from '#platform/scene/Sprite';
import { Skeleton } from '#platform/skeleton/Skeleton';
import { SPINE_ANI_EVENT_STATE, SPINE_ANI_SLOT, SPINE_ANI_STATE } from './ObjSpineConfig';

/** A place on the puppet whose picture was swapped. */
interface Swap {
  /** What was asked for last. */
  path: string;
  /** The picture on show, on which one reference is held. */
  frame: Frame | null;
  show(frame: Frame | null): void;
}

/** The puppet of a character, mount or pet, whose parts can be swapped. Each works on data of its own. */
export class SpSkeleton extends Skeleton {
  private readonly slotSwaps = new Map<string, Swap>();
  private readonly partSwaps = new Map<string, Swap>();

  /** Pictures on their way. */
  private loading = 0;
  /** Waits for the last of them. */
  private onDressed: (() => void) | null = null;

  override onPreload(): void {
    this.copyData();
    super.onPreload();
  }

  /**
   * Hangs an own bone under one of another puppet (back under an own one with `this`).
   * Answers how high the bone stands by itself, 0 when one of them is missing.
   */
  bindBone(other: Skeleton, otherBone: string, ownBone: string): number {
    return this.attachBone(ownBone, other, otherBone);
  }

  /** Shows another picture on a slot; it stays with the puppet. */
  changSkin(slot: string, path: string): void {
    if (!this.hasSlot(slot)) return;
    this.swap(this.slotSwaps, slot, path, (frame) => {
      if (frame !== null) this.setSlotPicture(slot, frame);
    });
  }

  /** Shows another picture on the sprite of a part. */
  changSkin2(part: string, path: string, attach = 'attach'): void {
    const place = `${SPINE_ANI_SLOT.SKIN}/${part}/${attach}`;
    const sprite = this.node.find(place)?.getComponent(Sprite);
    if (!sprite) return;
    this.swap(this.partSwaps, place, path, (frame) => {
      sprite.frame = frame;
    });
  }

  /** Empties the sprites of all parts. */
  cleanSkin2(): void {
    this.onDressed = null;
    release(this.partSwaps);
  }

  /** Keeps the puppet out of sight until everything that it was told to wear has loaded, and tells when it has. */
  showDressed(done: () => void): void {
    this.onDressed = done;
    this.node.visible = false;
    this.showWhenLoaded();
  }

  private showWhenLoaded(): void {
    if (this.loading > 0) return;
    this.node.visible = true;
    const done = this.onDressed;
    this.onDressed = null;
    done?.();
  }

  /** Of several requests for a place the last one counts. */
  private swap(swaps: Map<string, Swap>, place: string, path: string, show: Swap['show']): void {
    const swap = getOrMake(swaps, place, () => ({ path: '', frame: null, show }));
    if (swap.path === path) return;
    swap.path = path;
    this.loading++;
    resources.load(path, 'picture', (_error, frame) => {
      this.loading--;
      const isWanted = swaps.get(place) === swap && swap.path === path;
      if (frame === null) {
        if (isWanted) swap.path = '';
      } else if (isWanted) {
        if (swap.frame !== null) resources.decRef(swap.frame);
        swap.frame = frame;
        show(frame);
      } else {
        resources.decRef(frame);
      }
      this.showWhenLoaded();
    });
  }

  /** Makes sure that attacks tell when the blow lands: at their half when the puppet does not say. */
  Check(): void {
    const event = SPINE_ANI_EVENT_STATE.ATTACK;
    if (this.events.includes(event)) return;
    for (const { name, duration } of this.animations) {
      if (name === SPINE_ANI_STATE.ATTACK) this.addEvent(name, event, duration / 2);
    }
  }

  override onDestroy(): void {
    release(this.partSwaps);
    release(this.slotSwaps);
  }
}

function release(swaps: Map<string, Swap>): void {
  for (const { frame, show } of swaps.values()) {
    show(null);
    if (frame !== null) resources.decRef(frame);
  }
  swaps.clear();
}

registerClass('Skeleton', SpSkeleton);
