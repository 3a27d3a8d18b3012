/** The growth systems that have a core. */
export enum CoreCrisisType {
  Mount = 1,
  Angel = 2,
  Gem = 3,
  StarMap = 4,
  Inscription = 5,
  ShenQi = 6,
}

/** The cores' pictures in "CommonAtlas"; their numbers do not follow the kinds. */
export const CoreSpCfg: Record<CoreCrisisType, string> = {
  [CoreCrisisType.Mount]: '1ZuoQiZhiXin',
  [CoreCrisisType.Angel]: '3FaZhenZhiXin',
  [CoreCrisisType.Gem]: '2BaoShiZhiXin',
  [CoreCrisisType.StarMap]: '5XingTuZhiXin',
  [CoreCrisisType.Inscription]: '4FuWenZhiXin',
  [CoreCrisisType.ShenQi]: '6ShenQiZhiXin',
};
