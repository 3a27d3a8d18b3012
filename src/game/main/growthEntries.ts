import { Language } from '#config/Language';
import { Mod, type ModGroup } from '#framework/mod/Mod';
import { ModManger } from '#framework/mod/ModManger';

/** An entry into a system with which the role grows. */
export interface GrowthEntry {
  /** The picture while it is unlocked; with a "1" behind it while it is not. */
  icon: string;
  name: string;
  modKey: number;
  /** Whose red dots it shows. */
  dots: ModGroup;
  /** The name under which the tutorial points at it. */
  anchor?: string;
}

/** The entries in the order in which they are shown. */
export function growthEntries(): GrowthEntry[] {
  const { Fashion, Mount, LingShi, Block, Angel, ShenQi, Inscription } = Language;
  const entry = (icon: string, name: string, modKey: number, anchor?: string) => ({
    icon,
    name,
    modKey,
    anchor,
    dots: ModManger.TabMod(modKey),
  });
  return [
    entry('ShiZhuang', Fashion.MainTitle, Mod.Fashion.View),
    { ...entry('ZuoQi', Mount.MainTitle, Mod.Mount.View, 'MainCenterMount'), dots: Mod.Mount },
    entry('LingShi', LingShi.MainTitle, Mod.LingShi.View, 'MainCenterLingShi'),
    entry('JiMu', Block.MainTitle, Mod.Block.View, 'MainCenterBlock'),
    { ...entry('FaZhen', Angel.MainTitle, Mod.Angel.View, 'BtnAngel'), dots: Mod.Angel },
    entry('ShenQi', ShenQi.MainTitle, Mod.ShenQi.Main, 'MainCenterShenQi'),
    entry('MingWen', Inscription.MainTitle, Mod.Inscription.Main, 'MainCenterInscription'),
  ];
}
