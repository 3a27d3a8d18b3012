/*
 * Draws one point of a constellation and is filled again whenever its data changes hands. SetData
 * looks up the config row of the next level, takes the icon from that row, and sets the level text
 * and the rise effect. The selection mark stays out of SetData and is switched by SetSelect alone,
 * so new data leaves it as it was.
 */
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { StarMapAttrIcon } from './StarMapConfig';
import type { StarPoint } from './StarMapData';
import { GetStarMapPointCanOper, GetStarMapRoleStar, highestStarLevel } from './starPoints';

/** Plays on what can be raised. */
export const canRiseEffect = 4164040;

/** A point of a constellation, with what its next level adds to. */
export class NomalPointStar extends BaseItemGB<StarPoint | undefined> {
  override viewNode = {
    attr_icon: child<UILoader>(),
    bg: child<UIObject>(),
    acted: child<UIObject>(),
    selected: child<UIObject>(),
    LevelShow: child<UIText>(),
    Eff: child<UIEffectShow>(),
    Effect: child<UIObject>(),
  };

  override SetData(point: StarPoint | undefined): void {
    super.SetData(point);
    if (point === undefined) return;
    const { type, grade, id, level } = point;
    const { attr_icon, acted, LevelShow, Eff, Effect } = this.viewNode;
    // A point at level 0 looks up the row of level 1; the cap keeps a point at the highest level
    // on the row of that level.
    const row = GetStarMapRoleStar(type, grade, id, Math.min(level + 1, highestStarLevel));
    const icon = StarMapAttrIcon[row?.jihuo_att[0]?.type as keyof typeof StarMapAttrIcon];
    if (icon !== undefined) UH.SpriteName(attr_icon, 'StarMap', icon);
    acted.visible = level > 0;
    Effect.visible = false;
    UH.SetText(LevelShow, `${level}/${highestStarLevel}`);
    // A point that could rise at the last call may not be able to now, so the effect is stopped as
    // well as started.
    if (GetStarMapPointCanOper(type, grade, id)) Eff.PlayEff(canRiseEffect);
    else Eff.StopEff(canRiseEffect);
  }

  SetSelect(isSelected: boolean): void {
    this.viewNode.selected.visible = isSelected;
  }
}
