import { UIObject } from './UIObject';

/** Several siblings that are shown, hidden and moved as one; it has no box and draws nothing. */
export class UIGroup extends UIObject {
  readonly members: UIObject[] = [];

  add(member: UIObject): void {
    member.group = this;
    this.members.push(member);
    member.refreshVisible();
  }

  override refreshVisible(): void {
    super.refreshVisible();
    for (const member of this.members) member.refreshVisible();
  }

  protected override onPlaceChanged(dx: number, dy: number): void {
    for (const member of this.members) member.setPosition(member.x + dx, member.y + dy);
  }

  override hitTest(): null {
    return null;
  }
}
