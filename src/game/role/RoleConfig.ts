/** The sprites of title badges in "CommonAtlas", by the title's colour; a badge without a title has colour 0. */
type ByColor = Readonly<Record<number, string | undefined>>;

const badge = (prefix: string, withEmpty: boolean): ByColor => ({
  0: withEmpty ? `${prefix}Wu` : undefined,
  1: `${prefix}Lv`,
  2: `${prefix}Zi`,
  3: `${prefix}Hong`,
  4: `${prefix}Fen`,
});

export const RoleConfig = {
  /** The small badge: its background, and the mark with the level. */
  TitleColor2BgSp1: badge('XiaoChenHaoDi_', true),
  TitleColor2LevelSp1: badge('XiaoChenHao_', false),
  /** The big badge. */
  TitleColor2BgSp2: badge('DaChenHaoDi_', true),
  TitleColor2LevelSp2: badge('DaChenHao_', false),
};
