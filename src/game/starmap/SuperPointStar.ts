/*
 * Draws one point of a talent map from its SuperPointInfo: icon, plate, level text and the effect
 * that marks a point ready to rise. SetData sets all of these anew, while the highlight and the
 * visibility of the level text are controlled separately through SetSelect and SetShowLevek and
 * survive a call of SetData.
 */
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { canRiseEffect } from './NomalPointStar';
import { StarMapAttrIcon } from './StarMapConfig';
import { highestStarLevel } from './starPoints';
import { GetSuperStarPointCanOper, type SuperPointInfo } from './superStar';

/** A point of the old talent map. */
export class SuperPointStar extends BaseItemGB<SuperPointInfo> {
  override viewNode = {
    attr_icon: child<UILoader>(),
    bg_nomal: child<UIObject>(),
    bg_special: child<UIObject>(),
    selected: child<UIObject>(),
    LevelShow: child<UIText>(),
    Eff: child<UIEffectShow>(),
    ex_special: child<UIObject>(),
  };

  override SetData(info: SuperPointInfo): void {
    super.SetData(info);
    const { attr_icon, bg_nomal, bg_special, LevelShow, Eff, ex_special } = this.viewNode;
    const { index, level, is_special, att_type, level_show } = info;
    const icon = StarMapAttrIcon[att_type as keyof typeof StarMapAttrIcon];
    // A type without an entry in the table leaves the loader untouched.
    if (icon !== undefined) UH.SpriteName(attr_icon, 'StarMap', icon);
    // Greying both plates is enough for either kind of point, as just one of them is made visible
    // below.
    for (const plate of [bg_nomal, bg_special]) plate.greyed = level === 0;
    bg_nomal.visible = !is_special;
    bg_special.visible = is_special;
    ex_special.visible = false;
    UH.SetText(LevelShow, level_show);
    // At the highest level the first test fails and GetSuperStarPointCanOper is not asked.
    Eff.visible = level < highestStarLevel && GetSuperStarPointCanOper(index);
    if (Eff.visible) Eff.PlayEff(canRiseEffect);
    else Eff.StopEff(canRiseEffect);
  }

  SetSelect(isSelected: boolean): void {
    this.viewNode.selected.visible = isSelected;
  }

  SetShowLevek(isShown: boolean): void {
    this.viewNode.LevelShow.visible = isShown;
  }
}
