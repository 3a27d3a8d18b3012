import { UIEvent } from './UIEvent';
import type { UIObject } from './UIObject';

/**
 * What of the target the owner follows: its growth (`width`, `height`), its right or lower edge,
 * its middle (`center`, `middle`), or a sibling's movement (`x`, `y`).
 */
export type RelationKind = 'width' | 'height' | 'right' | 'bottom' | 'center' | 'middle' | 'x' | 'y';

class Relation {
  constructor(
    private readonly owner: UIObject,
    private readonly target: UIObject,
    private readonly kinds: ReadonlySet<RelationKind>,
  ) {
    target.on(UIEvent.SizeChanged, this.resized, this);
    if (kinds.has('x') || kinds.has('y')) target.on(UIEvent.PlaceChanged, this.moved, this);
  }

  end(): void {
    this.target.off(UIEvent.SizeChanged, this.resized, this);
    this.target.off(UIEvent.PlaceChanged, this.moved, this);
  }

  private resized(dw: number, dh: number): void {
    const { owner, kinds } = this;
    const width = owner.width + (kinds.has('width') ? dw : 0);
    const height = owner.height + (kinds.has('height') ? dh : 0);
    owner.setSize(Math.max(0, width), Math.max(0, height));
    const dx = kinds.has('right') ? dw : kinds.has('center') ? dw / 2 : 0;
    const dy = kinds.has('bottom') ? dh : kinds.has('middle') ? dh / 2 : 0;
    owner.setPosition(owner.x + dx, owner.y + dy);
  }

  private moved(dx: number, dy: number): void {
    const { owner, kinds } = this;
    owner.setPosition(owner.x + (kinds.has('x') ? dx : 0), owner.y + (kinds.has('y') ? dy : 0));
  }
}

/** The rules by which one object follows its parent's size or a sibling's place and size. */
export class Relations {
  private readonly list: Relation[] = [];

  constructor(private readonly owner: UIObject) {}

  add(target: UIObject, kinds: Iterable<RelationKind>): void {
    this.list.push(new Relation(this.owner, target, new Set(kinds)));
  }

  clear(): void {
    for (const relation of this.list) relation.end();
    this.list.length = 0;
  }
}
