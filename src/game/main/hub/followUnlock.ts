import { hooks } from '#framework/hooks';
import { FunOpen } from '#game/role/funopen/FunOpen';

/** Tells whether a function is unlocked, now and once it gets unlocked. One caller a key. */
export function followUnlock(modKey: number, apply: (isOpen: boolean) => void): void {
  const { isOpen } = hooks.isFunctionOpen(modKey);
  apply(isOpen);
  if (isOpen) return;
  FunOpen.Inst().RgCheckFunc(modKey, (_key, isOpenNow) => {
    if (!isOpenNow) return;
    FunOpen.Inst().ClearRgFunc(modKey);
    apply(true);
  });
}
