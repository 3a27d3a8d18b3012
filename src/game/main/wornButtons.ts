/*
 * Two buttons that show a worn item by its icon and a frame for its quality, and hide when there
 * is none. Both draw through the same helper. The mount button can also show the player's own
 * mount, which it reads from the hub's sources, and then follows the red dots of the mount group
 * until it is destroyed.
 */
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { hubSources, type WornItem } from './hubSources';

/**
 * The quality is part of the frame's sprite name: quality 4 asks for "PinZhi4".
 */
function showWorn(frame: UILoader, icon: UILoader, worn: WornItem): void {
  UH.SpriteName(frame, 'CommonAtlas', `PinZhi${worn.quality}`);
  UH.SetIcon(icon, worn.icon, ICON_TYPE.ITEM);
}

/** The angel that a role wears; hidden without one. */
export class MainAngelButton extends BaseItemGB<WornItem | undefined> {
  override viewNode = { IconBg: child<UILoader>(), AngelIcon: child<UILoader>() };

  override SetData(worn: WornItem | undefined): void {
    super.SetData(worn);
    // Without an item the old pictures stay on the nodes, unseen, until the next item overwrites
    // them.
    this.visible = worn !== undefined;
    if (worn !== undefined) showWorn(this.viewNode.IconBg, this.viewNode.AngelIcon, worn);
  }
}

/** The mount that a role rides; hidden without one. */
export class MainMountButton extends BaseItemGB<WornItem | undefined> {
  override viewNode = {
    QuaIcon: child<UILoader>(),
    Icon: child<UILoader>(),
    RedPoint: child<RedPoint>(),
  };
  private readonly handleCollector = HandleCollector.Create();

  override SetData(worn: WornItem | undefined): void {
    super.SetData(worn);
    this.visible = worn !== undefined;
    if (worn !== undefined) showWorn(this.viewNode.QuaIcon, this.viewNode.Icon, worn);
  }

  /** The player's own mount, with the red dots of all that belongs to mounts. */
  ShowOwn(): void {
    // The mount is read once per call, so a later change needs another call. Until the source is
    // filled in it answers undefined, which hides the button.
    this.SetData(hubSources.mount.get());
    const showDots = () => this.viewNode.RedPoint.SetNum(RemindCtrl.Inst().GetGroupNum(Mod.Mount));
    this.handleCollector.KeyAdd('dots', RemindGroupMonitor.Create(Mod.Mount, showDots, true));
  }

  override onDestroy(): void {
    super.onDestroy();
    // The dot monitor's callback writes to this button's nodes, so its handle goes when the button
    // does.
    HandleCollector.Destory(this.handleCollector);
  }
}
