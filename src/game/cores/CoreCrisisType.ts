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

/** The core that each chip item raises. */
export const CoreCrisisChipToType: Readonly<Record<number, CoreCrisisType | undefined>> = {
  40500: CoreCrisisType.Mount,
  40501: CoreCrisisType.Angel,
  40502: CoreCrisisType.Gem,
  40503: CoreCrisisType.StarMap,
  40504: CoreCrisisType.Inscription,
  40505: CoreCrisisType.ShenQi,
};

/** The cores' cards, in "CoreCrisisCard". */
export const CoreCardSpCfg: Record<CoreCrisisType, string> = {
  [CoreCrisisType.Mount]: 'Ka-ZuoQi',
  [CoreCrisisType.Angel]: 'Ka-FaZhen',
  [CoreCrisisType.Gem]: 'Ka-BaoShi',
  [CoreCrisisType.StarMap]: 'Ka-XingTu',
  [CoreCrisisType.Inscription]: 'Ka-FuWen',
  [CoreCrisisType.ShenQi]: 'Ka-ShenQi',
};
