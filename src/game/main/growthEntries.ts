import { Language } from '#config/Language';
import { Mod, type ModGroup } from '#framework/mod/Mod';
import { ModManger } from '#framework/mod/ModManger';
import { hubSources } from './hubSources';

/** An entry into a system with which the role grows. */
export interface GrowthEntry {
  /** The picture while it is unlocked; with a "1" behind it while it is not. */
  icon: string;
  name: string;
  modKey: number;
  /** Whose red dots it shows. */
  dots: ModGroup;
  view(): string;
  /** The name under which the tutorial points at it. */
  anchor?: string;
}

/** The entries in the order in which they are shown. */
export function growthEntries(): GrowthEntry[] {
  const { Fashion, Mount, LingShi, Block, Angel, ShenQi, Inscription } = Language;
  const entry = (icon: string, name: string, modKey: number, view: () => string, anchor?: string) => ({
    icon,
    name,
    modKey,
    view,
    anchor,
    dots: ModManger.TabMod(modKey),
  });
  return [
    entry('ShiZhuang', Fashion.MainTitle, Mod.Fashion.View, () => 'FashionView'),
    {
      ...entry('ZuoQi', Mount.MainTitle, Mod.Mount.View, () => 'MountMainView', 'MainCenterMount'),
      dots: Mod.Mount,
    },
    entry('LingShi', LingShi.MainTitle, Mod.LingShi.View, () => 'LingShiListView', 'MainCenterLingShi'),
    entry('JiMu', Block.MainTitle, Mod.Block.View, () => hubSources.blockView(), 'MainCenterBlock'),
    { ...entry('FaZhen', Angel.MainTitle, Mod.Angel.View, () => 'AngelView', 'BtnAngel'), dots: Mod.Angel },
    entry('ShenQi', ShenQi.MainTitle, Mod.ShenQi.Main, () => hubSources.artifactView(), 'MainCenterShenQi'),
    entry(
      'MingWen',
      Inscription.MainTitle,
      Mod.Inscription.Main,
      () => 'InscriptionView',
      'MainCenterInscription',
    ),
  ];
}
