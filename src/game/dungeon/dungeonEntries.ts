import { Dungeon } from '#config/texts/dungeon';
import { Mod } from '#framework/mod/Mod';

/** A way into one of the dungeons. The pictures are those of the package "Dungeon". */
export interface DungeonEntry {
  title: string;
  /** The key of the window that it opens. */
  view: string;
  icon: string;
  background: string;
  modKey: number;
  hasDots: boolean;
  /** The name by which guides know the entry. */
  guide?: string;
}

const { EnterNames } = Dungeon;

export const petGuardGuide = 'DungeonEnterBtnPetGuard';

/** In the order of the list. */
export const dungeonEntries: readonly DungeonEntry[] = [
  {
    title: EnterNames[1]!,
    view: 'TrialView',
    icon: 'ShiLianZhiTa',
    background: 'HuangDi',
    modKey: Mod.Trial.TrialTower,
    hasDots: false,
    guide: 'DungeonEnterBtnTrial',
  },
  {
    title: EnterNames[0]!,
    view: 'ChiefDungeonView',
    icon: 'YeWaiShouLing',
    background: 'HongDi',
    modKey: Mod.Chief.View,
    hasDots: true,
    guide: 'DungeonEnterBtnDungeon',
  },
  {
    title: EnterNames[2]!,
    view: 'EscortView',
    icon: 'HuSongTuBiao',
    background: 'LanDi',
    modKey: Mod.Escort.View,
    hasDots: true,
    guide: 'EscortMainBtn',
  },
  {
    title: EnterNames[6]!,
    view: 'PetGuardView',
    icon: 'ChongWuShouHu',
    background: 'HongDi',
    modKey: Mod.PetGuard.Main,
    hasDots: true,
    guide: petGuardGuide,
  },
  {
    title: EnterNames[4]!,
    view: 'InscriptionTowerView',
    icon: 'MingWenZhiTa',
    background: 'ZiDi',
    modKey: Mod.InscriptionTower.Main,
    hasDots: true,
    guide: 'DungeonEnterBtnInscriptionTower',
  },
  {
    title: EnterNames[3]!,
    view: 'GuMoView',
    icon: 'GuMoZhiTa',
    background: 'LvDI',
    modKey: Mod.GuMo.View,
    hasDots: true,
    guide: 'DungeonEnterBtnGuMo',
  },
  {
    title: EnterNames[7]!,
    view: 'ShuXingBossListView',
    icon: 'IconShuXingBoss',
    background: 'ZiDi',
    modKey: Mod.ShuXingBoss.View,
    hasDots: true,
  },
];
