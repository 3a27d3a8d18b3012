import { playSound } from '../audio/sounds';
import { touches } from '../input/touches';
import type { ChildDef, ComponentDef } from './definitions';
import type { PageController } from './PageController';
import { UIEvent, type UITouch } from './UIEvent';
import { UILabel } from './UILabel';
import { UIPackage } from './UIPackage';

/** How much smaller a button without a look of its own for it gets while it is pressed, in UI units. */
const pressDepth = 8;

/** Common buttons are only tapped; check buttons turn on and off, radio buttons only on. */
export type ButtonMode = 'common' | 'check' | 'radio';

/**
 * A button. Its controller "button", where it has one, shows its looks: the pages "up", "down", "selected" and
 * "disabled". `UIEvent.Changed` tells that the player, not code, turned it on or off.
 */
export class UIButton extends UILabel {
  mode: ButtonMode = 'common';
  /** Off: a tap does not turn it on or off; lists see to their rows themselves. */
  togglesByTap = true;
  /** The package sound of a tap; none when empty. */
  sound = '';
  private _selected = false;
  private _selectedTitle = '';
  private _pressed = false;
  private page: { controller: PageController; index: number } | null = null;

  override define(def: ComponentDef): void {
    this.mode = (def.mode as ButtonMode | undefined) ?? this.mode;
    this.sound = this.soundAddress(def.sound) ?? '';
    this.refreshLook();
  }

  override setup(def: ChildDef): void {
    super.setup(def);
    this.mode = (def.mode as ButtonMode | undefined) ?? this.mode;
    this.sound = this.soundAddress(def.sound) ?? this.sound;
    if (def.selectedTitle !== undefined) this.selectedTitle = String(def.selectedTitle);
    if (def.selected === true) this.selected = true;
  }

  get selected(): boolean {
    return this._selected;
  }
  set selected(value: boolean) {
    if (value === this._selected) return;
    this._selected = value;
    if (this._selectedTitle !== '') this.showTitle(this.title);
    this.refreshLook();
    if (value && this.page !== null) this.page.controller.selectedIndex = this.page.index;
  }

  /** Shown in place of the title while the button is selected; none when empty. */
  get selectedTitle(): string {
    return this._selectedTitle;
  }
  set selectedTitle(value: string) {
    const { title } = this;
    this._selectedTitle = value;
    this.title = title;
  }

  protected override showTitle(title: string): void {
    super.showTitle(this._selected && this._selectedTitle !== '' ? this._selectedTitle : title);
  }

  /** Ties the button to a page of its parent: a tap shows the page, and the button is selected while it shows. */
  setPage(controller: PageController, index: number): void {
    this.page = { controller, index };
    controller.addGear(() => {
      this.selected = controller.selectedIndex === index;
    });
  }

  // ---- looks

  /** Looks pressed; while a finger is on it, or as long as its drop-down is open. */
  protected get pressed(): boolean {
    return this._pressed;
  }
  protected set pressed(value: boolean) {
    if (value === this._pressed || this.isDisposed) return;
    this._pressed = value;
    if (!this.getController('button')?.pages.includes('down')) this.sink(value);
    this.refreshLook();
  }

  /** Shrinks what is on the button towards its middle, and back. */
  private sink(isPressed: boolean): void {
    const { width, height, content } = this;
    const lost = isPressed ? pressDepth / Math.max(width, height, 2 * pressDepth) : 0;
    content.setScale(1 - lost);
    content.setPosition((lost * width) / 2, (-lost * height) / 2);
  }

  override refreshGrey(): void {
    super.refreshGrey();
    this.refreshLook();
  }

  private refreshLook(): void {
    const controller = this.getController('button');
    if (controller === null) return;
    const looks: string[] = [];
    if (this.isGreyed) looks.push('disabled');
    if (this._selected) looks.push('selected', 'down');
    if (this._pressed) looks.push('down');
    const look = looks.find((page) => controller.pages.includes(page));
    controller.selectedPage = look ?? 'up';
  }

  // ---- touches

  override receive(touch: UITouch): void {
    if (touch.type === UIEvent.TouchBegin) this.press(touch);
    if (touch.type === UIEvent.Click) this.tap();
    super.receive(touch);
  }

  /** What the button itself does on a tap, before its listeners hear of it. */
  protected tap(): void {
    const sound = this.sound === '' ? null : UIPackage.sound(this.sound);
    if (sound !== null) playSound(sound);
    const turns = this.togglesByTap && (this.mode === 'check' || (this.mode === 'radio' && !this._selected));
    if (turns) this.selected = !this._selected;
    if (this.page !== null) this.page.controller.selectedIndex = this.page.index;
    if (turns) this.emit(UIEvent.Changed, this);
  }

  private press(touch: UITouch): void {
    this.pressed = true;
    touches.get(touch.touchId)?.onRelease(() => {
      this.pressed = false;
    });
  }

  private soundAddress(sound: unknown): string | undefined {
    if (typeof sound !== 'string') return undefined;
    return sound === '' || sound.includes('/') ? sound : `${this.packageName}/${sound}`;
  }
}
