/*
 * Numbers the carnival's tabs and gives each its title, picture and panel by position.
 */
import { Language } from '#config/Language';

/**
 * Must keep the order of the rows below, whose `index` is their position.
 */
export enum CarnivalTab {
  SevenDays,
  BoxOpen,
  NeoServer,
  Celebrate,
  NeoShop,
}

/** The window's tabs: their names, pictures and panels. */
export const OpenServerBase = [
  { icon: 'QiRiDengLu', panel_res: 'ex_SevenDays' },
  { icon: 'KaiXiangDaJi', panel_res: 'ex_BoxOpen' },
  { icon: 'XinFuTeHui', panel_res: 'ex_NeoServer' },
  { icon: 'KaiFuQingDian', panel_res: 'ex_Celebrate' },
  { icon: 'JiShiShangDian', panel_res: 'ex_NeoShop' },
].map((row, index) => ({ index, name: Language.OpenServer.Title[index]!, ...row }));
