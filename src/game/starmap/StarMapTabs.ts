/*
 * Fills the two kinds of tabs of the star map, one for a set of constellations and one for a
 * single constellation. SetData hands the entry to the base class and then derives texts, lock
 * state and red point from it, so a tab has to be given its data again to show a change.
 */
import { hooks } from '#framework/hooks';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { StarMapGrade, StarMapTag } from './starPoints';
import { GetGradeIsRed, GetTagIsRed } from './starRemind';

/** The tab of a set of constellations. */
export class StarMapTypeBtn extends BaseItemGB<StarMapTag> {
  override viewNode = {
    Name: child<UIText>(),
    SelectName: child<UIText>(),
    nomal: child<UIObject>(),
    selected: child<UIObject>(),
    RedPoint: child<RedPoint>(),
  };

  override SetData(tag: StarMapTag): void {
    super.SetData(tag);
    const { Name, SelectName, nomal, selected, RedPoint } = this.viewNode;
    UH.SetText(Name, tag.name);
    // The name stands in two text fields, one of them for the selected look.
    UH.SetText(SelectName, tag.name);
    const { isOpen } = hooks.isFunctionOpen(tag.mod);
    // Both looks are greyed, so a closed set appears closed whether or not its tab is selected.
    nomal.greyed = !isOpen;
    selected.greyed = !isOpen;
    RedPoint.SetNum(GetTagIsRed(tag.type));
  }
}

/** The tab of a constellation. */
export class StarMapGradeBtn extends BaseItemGB<StarMapGrade> {
  override viewNode = { name: child<UIText>(), Lock: child<UIObject>(), RedPoint: child<RedPoint>() };

  override SetData(grade: StarMapGrade): void {
    super.SetData(grade);
    const { name, Lock, RedPoint } = this.viewNode;
    UH.SetText(name, grade.name);
    // Unlike the set's tab, which asks the hook on each call, this one relies on the unlock flag
    // in its entry.
    Lock.visible = !grade.unlock;
    RedPoint.SetNum(GetGradeIsRed(grade.type, grade.grade));
  }
}
