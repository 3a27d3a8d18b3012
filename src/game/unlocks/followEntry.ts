import type { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import type { ModGroup } from '#framework/mod/Mod';
import { ModManger } from '#framework/mod/ModManger';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import { UnlockHandle } from './UnlockHandle';

/**
 * Keeps the way into a function up to date for as long as the collector holds it: whether it is unlocked, and its red
 * dots, those of its key unless a group is given. A locked one has no dot.
 */
export function followEntry(
  handles: HandleCollector,
  modKey: number,
  redPoint: RedPoint,
  showUnlocked: (isOpen: boolean) => void,
  group: ModGroup = ModManger.TabMod(modKey),
): void {
  let isUnlocked = false;
  const showDots = () => redPoint.SetNum(isUnlocked ? RemindCtrl.Inst().GetGroupNum(group) : 0);
  const unlock = (isOpen: boolean) => {
    isUnlocked = isOpen;
    showUnlocked(isOpen);
    showDots();
  };
  // The dots first: only a watched group counts them.
  handles.KeyAdd('entry dots', RemindGroupMonitor.Create(group, showDots));
  handles.KeyAdd('entry unlock', UnlockHandle.Create(modKey, unlock));
}
