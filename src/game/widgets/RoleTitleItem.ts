/*
 * Shows a title as a badge, or the empty state when the title id has no row. The abstract base
 * does all the drawing, and the colour of the row picks the background and level mark from two
 * tables that each subclass supplies. The two badges thus differ in their tables and in how they
 * treat absent values.
 */
import { RoleConfig } from '#game/role/RoleConfig';
import { RoleData } from '#game/role/RoleData';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** A worn title by its item id, and the level of the knight who wears it. */
export interface TitleInfo {
  title?: number;
  level?: number;
}

type Sprites = Readonly<Record<number, string | undefined>>;

abstract class RoleTitleItem extends BaseItem<TitleInfo> {
  override viewNode = {
    BgSp: child<UILoader>(),
    LevelSp: child<UILoader>(),
    LevelShow: child<UIText>(),
    TitleShow: child<UIText>(),
    GpHave: child<UIObject>(),
    GpEmpty: child<UIObject>(),
  };
  /**
   * Subclass fields are set only after the base constructor has run, so these tables must not be
   * read from a constructor.
   */
  protected abstract readonly backgrounds: Sprites;
  protected abstract readonly levelMarks: Sprites;

  override SetData(info: TitleInfo): void {
    super.SetData(info);
    const { BgSp, LevelSp, LevelShow, TitleShow, GpHave, GpEmpty } = this.viewNode;
    const row = RoleData.Inst().GetRoleTitleInfo(info.title ?? 0);
    // Without a row colour 0 is used, so it is looked up in both tables as well.
    const color = row?.title_color ?? 0;
    // The `!` demands a background for every colour in use, 0 included; a level mark, in contrast,
    // may be absent.
    UH.SpriteName(BgSp, 'CommonAtlas', this.backgrounds[color]!);
    const mark = this.levelMarks[color];
    if (mark === undefined) LevelSp.icon = '';
    else UH.SpriteName(LevelSp, 'CommonAtlas', mark);
    UH.SetText(TitleShow, row?.name);
    UH.SetText(LevelShow, info.level);
    GpHave.visible = row !== undefined;
    GpEmpty.visible = row === undefined;
  }
}

/** The small badge. */
export class RoleTitleItem1 extends RoleTitleItem {
  protected override readonly backgrounds = RoleConfig.TitleColor2BgSp1;
  protected override readonly levelMarks = RoleConfig.TitleColor2LevelSp1;

  /**
   * Absent values become 0 here, so this badge writes 0 for an absent level, where the big one
   * passes undefined on.
   */
  override SetData({ title = 0, level = 0 }: TitleInfo): void {
    super.SetData({ title, level });
  }
}

/** The big badge. */
export class RoleTitleItem2 extends RoleTitleItem {
  protected override readonly backgrounds = RoleConfig.TitleColor2BgSp2;
  protected override readonly levelMarks = RoleConfig.TitleColor2LevelSp2;
}
