/*
 * Draws the ships on the sea: the player's own at once, those of others one per step of a frame
 * timer. OnShipListChange starts a round: it stops the placing under way, redraws the own ships
 * and moves the other boats to a pool, from which beginPlacing takes them again after a short
 * pause. Own boats live in an array of their own with their name tags and don't enter the pool.
 * Boats are hidden and reused when the lists change, not destroyed.
 */
import { Timer, type TimerHandle } from '#framework/Timer';
import { RoleData } from '#game/role/RoleData';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { UIComponent } from '#platform/ui/UIComponent';
import { UIPackage } from '#platform/ui/UIPackage';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { EscortData } from './EscortData';
import type { EscortMapBoatItem } from './EscortMapBoatItem';

/** From a ship's middle up to its owner's tag. */
const tagOffset = -50;
/** Seconds from a new list to the first ship on the map. */
const pause = 0.1;

/** Whose ship it is: the player's own. */
export class EscortBoatName extends BaseItem<undefined> {
  override viewNode = { Name: child<UIText>(), AvatarCell: child<AvatarCell>() };

  override SetData(): void {
    this.viewNode.AvatarCell.DefaultShow();
    UH.SetText(this.viewNode.Name, RoleData.Inst().GetRoleName());
  }
}

/** The ships on the map. Those of others appear one by one, so that a long list doesn't stall a frame. */
export class EscortBoatFrame extends BaseItem {
  /**
   * Slots are reused by position: slot 0 shows whichever ship is first in MyShip. The array grows
   * when needed and doesn't shrink.
   */
  private readonly own: { boat: EscortMapBoatItem; tag: EscortBoatName }[] = [];
  private placed: EscortMapBoatItem[] = [];
  private readonly pool: EscortMapBoatItem[] = [];
  private placing: TimerHandle | undefined;

  OnShipListChange(map: UIComponent): void {
    // Placing from the former list must stop first, or its remaining steps would put old ships
    // among the new ones.
    Timer.Inst().CancelTimer(this.placing);
    this.showOwn(map);
    // The boats go to the pool still visible, so the sea doesn't look empty during the pause.
    // Those not needed again are hidden at the end of beginPlacing.
    this.pool.push(...this.placed);
    this.placed = [];
    this.placing = Timer.Inst().AddRunTimer(() => this.beginPlacing(), pause, 1, false);
  }

  private showOwn(map: UIComponent): void {
    const { MyShip } = EscortData.Inst();
    // All slots are hidden first because there may be fewer ships than before; the next loop shows
    // those in use.
    for (const { boat, tag } of this.own) {
      boat.visible = false;
      tag.visible = false;
    }
    for (const [index, ship] of MyShip.entries()) {
      this.own[index] ??= {
        boat: this.createBoat(),
        tag: map.addChild(UIPackage.create('Escort/BoatName', this.bindings) as EscortBoatName),
      };
      const { boat, tag } = this.own[index];
      boat.visible = true;
      boat.SetData(ship);
      tag.visible = true;
      tag.SetData();
      // The tag is a child of the map but the boat one of this frame, so the frame's position is
      // added. With the frame at (0, 100) and the boat at (200, 300), the tag goes to (200, 350).
      tag.setPosition(this.x + boat.x, this.y + boat.y + tagOffset);
    }
  }

  private beginPlacing(): void {
    const ships = [...EscortData.Inst().ShipList];
    // An empty list still needs one step, since the last step hides what is left in the pool. With
    // 5 pooled boats and 2 ships, two are reused and three are hidden.
    const steps = Math.max(1, ships.length);
    let step = 0;
    const placeNext = () => {
      const ship = ships[step];
      step++;
      if (ship !== undefined) this.showNext(ship);
      if (step < steps) return;
      for (const boat of this.pool) boat.visible = false;
    };
    this.placing = Timer.Inst().AddRunFrameTimer(placeNext, 1, steps, false);
  }

  private showNext(ship: ReturnType<EscortMapBoatItem['GetData']>): void {
    const boat = this.pool.pop() ?? this.createBoat();
    boat.visible = true;
    boat.SetData(ship);
    this.placed.push(boat);
  }

  private createBoat(): EscortMapBoatItem {
    return this.addChild(UIPackage.create('Escort/BoatItem', this.bindings) as EscortMapBoatItem);
  }

  override onDestroy(): void {
    super.onDestroy();
    // The pause or the steps could otherwise still fire on a destroyed frame.
    Timer.Inst().CancelTimer(this.placing);
  }
}
