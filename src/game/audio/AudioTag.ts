/** The names of the music and sounds: items of the package "Audio", and for music packages of their own. */
export const AudioTag = {
  /** Music of the main screen and the login. */
  ZhuJieMian: 'zhujiemian',
  /** The common click. */
  TongYongClick: 'tongyongdianji',
  /** Music of battles. */
  FbZhanDou: 'fb_zhandou',
  GongJi: 'gongji',
  WaBao: 'wabao',
  /** Something is activated or unlocked. */
  JiHuo: 'jihuo',
  ShengJi: 'shengji',
  /** A box gathers strength to open. */
  KaiXiangXuLi: 'kaixiangxuli',
  /** A box bursts open. */
  KaiXiangZi: 'kaixiangzi',
  /** Music of digging. */
  WaBaoBg: 'wabaobg',
  WaBaoHuiChuTou: 'wabaohuichutou',
  JinBi: 'jinbi',
  ChuanDaiZhaungBei: 'chuandaizhuangbei',
  HuoDeJingLi: 'huodejingli',
} as const;

export type AudioTag = (typeof AudioTag)[keyof typeof AudioTag];
