/*
 * Draws the parts that the relic pages are built from: icon, level line, name, progress bars,
 * attribute rows and skill text. A page hands one record to a composite part, which passes each
 * piece on to the child that shows it; the children only set texts, icons and visibility. Level
 * texts must arrive ready made, while attribute names and values are formatted here. The list at
 * the end ties resource names to these classes, and the pages spread it into their own
 * registration.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { PetWeaponAttr } from '#config/tables/pets';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import {
  type RelicsIcon,
  type RelicsInfo,
  RelicsInfoType,
  type RelicsProgress,
  type RelicsShow,
  type RelicsText,
} from './relicsRecords';

class PetRelicsIconBase extends BaseItem<RelicsIcon> {
  override viewNode = {
    with_bg: child<UIObject>(),
    empty_type0: child<UIObject>(),
    empty_type1: child<UIObject>(),
    model_icon: child<UILoader>(),
  };

  /**
   * An empty place shows the picture that empty_type picks: with is_empty true and empty_type 1
   * only empty_type1 is visible, and a value other than 0 or 1 shows neither. The item's icon
   * depends on the id alone, not on is_empty.
   */
  override SetData(icon: RelicsIcon): void {
    super.SetData(icon);
    const { with_bg, empty_type0, empty_type1, model_icon } = this.viewNode;
    with_bg.visible = !icon.is_empty;
    empty_type0.visible = icon.is_empty && icon.empty_type === 0;
    empty_type1.visible = icon.is_empty && icon.empty_type === 1;
    model_icon.visible = icon.id > 0;
    // An id of 0 has no icon to load; the loader is hidden above, so an icon set earlier does not
    // show.
    if (icon.id > 0) UH.SetIcon(model_icon, icon.id, ICON_TYPE.ITEM);
  }
}

class PetRelicsInfoBase extends BaseItem<RelicsInfo> {
  override viewNode = {
    base_info: child<UIObject>(),
    level_info: child<UIObject>(),
    grade_info: child<UIObject>(),
    level: child<UIText>(),
    grade: child<UIText>(),
    level_pre_level: child<UIText>(),
    level_next: child<UIText>(),
    level_grade: child<UIText>(),
    grade_left: child<UIObject>(),
    grade_right: child<UIObject>(),
    empty: child<UIObject>(),
  };

  /**
   * At most one of the three groups is visible, picked by type; is_empty hides them all and shows
   * the empty node instead. The texts are set in every case, with undefined for those that the
   * record leaves out, so no text of an earlier relic stays behind in a group that appears later.
   */
  override SetData(info: RelicsInfo): void {
    super.SetData(info);
    const { viewNode: nodes } = this;
    const { type, is_empty, is_left = false } = info;
    nodes.base_info.visible = !is_empty && type === RelicsInfoType.Now;
    nodes.level_info.visible = !is_empty && type === RelicsInfoType.NextLevel;
    nodes.grade_info.visible = !is_empty && type === RelicsInfoType.Grade;
    nodes.empty.visible = is_empty;
    UH.SetText(nodes.level, info.level_show);
    UH.SetText(nodes.grade, info.grade_show);
    UH.SetText(nodes.level_pre_level, info.pre_level);
    UH.SetText(nodes.level_next, info.next_level);
    // The same grade text goes to two nodes, one for the plain form and one for the grade form.
    UH.SetText(nodes.level_grade, info.grade_show);
    // Exactly one side is on; a record without is_left counts as the right one.
    nodes.grade_left.visible = is_left;
    nodes.grade_right.visible = !is_left;
  }
}

class PetRelicsNameBase extends BaseItem<{ name: string }> {
  override viewNode = { title: child<UIText>() };

  override SetData(info: { name: string }): void {
    super.SetData(info);
    UH.SetText(this.viewNode.title, info.name);
  }
}

class PetRelicsLevelProg extends UIProgressBar {
  SetData({ value, max }: RelicsProgress): void {
    this.visible = true;
    // The range goes first, so the new value is never paired with the old maximum.
    this.max = max;
    this.value = value;
  }
}

/** A relic's picture with its name and level. */
export class PetRelicsMainShow extends BaseItem<RelicsShow> {
  override viewNode = {
    IconBase: child<PetRelicsIconBase>(),
    InfoBase: child<PetRelicsInfoBase>(),
    NameBase: child<PetRelicsNameBase>(),
  };

  /**
   * A piece that the record leaves out leaves its child as it was. Whoever reuses a picture for
   * another relic must therefore pass every piece that has to change.
   */
  override SetData(show: RelicsShow): void {
    super.SetData(show);
    const { IconBase, InfoBase, NameBase } = this.viewNode;
    if (show.icon_info !== undefined) IconBase.SetData(show.icon_info);
    if (show.level_info !== undefined) InfoBase.SetData(show.level_info);
    if (show.name_info !== undefined) NameBase.SetData(show.name_info);
  }
}

/** The same with the way to the next level. */
class PetRelicsLevelShow extends PetRelicsMainShow {
  override SetData(show: RelicsShow): void {
    super.SetData(show);
    // The bars are looked up by name because viewNode is inherited and lists only the three common
    // nodes. They are fetched only when the record brings progress, and the resource must then
    // contain them under these names.
    if (show.pre_prog !== undefined) this.getChild<PetRelicsLevelProg>('PreProg')!.SetData(show.pre_prog);
    if (show.prog !== undefined) this.getChild<PetRelicsLevelProg>('Prog')!.SetData(show.prog);
  }
}

class PetRelicsAttrItem extends BaseItem<PetWeaponAttr & { pre_show: boolean }> {
  override viewNode = {
    attr_type: child<UIText>(),
    attr_value: child<UIText>(),
    pre_value: child<UIText>(),
    pre_show: child<UIObject>(),
  };

  override SetData(attr: PetWeaponAttr & { pre_show: boolean }): void {
    super.SetData(attr);
    const { attr_type, attr_value, pre_value, pre_show } = this.viewNode;
    UH.SetText(attr_type, AttrListName[attr.type]);
    // Both numbers are formatted by the attribute's type. For a row with type 1, add 130 and
    // change 150, the first text comes from 130 and the second from 150.
    UH.SetText(attr_value, AttrHelper.Percent(attr.type, attr.add));
    UH.SetText(pre_value, AttrHelper.Percent(attr.type, attr.change));
    // Switches the node only; the text of pre_value is set whether or not it is on.
    pre_show.visible = attr.pre_show;
  }
}

/** What a relic does: its attributes and its skill. */
export class PetRelicsAttrShow extends BaseItem<RelicsText> {
  override viewNode = { attrList: child<UIList>(), skill_desc: child<UIText>(), empty: child<UIObject>() };

  override SetData(text: RelicsText): void {
    super.SetData(text);
    const { attrList, skill_desc, empty } = this.viewNode;
    // A missing list counts as an empty one, so the rows of the relic shown before are cleared and
    // the empty node appears. The skill text does not depend on this.
    const { attr_list = [] } = text;
    attrList.SetData(attr_list);
    empty.visible = attr_list.length === 0;
    UH.SetText(skill_desc, text.skill_desc);
  }
}

/** The classes of the parts that the pages of the window share. */
export const relicsShows = [
  { ResName: 'RelicsMainShow', ExtendsClass: PetRelicsMainShow },
  { ResName: 'RelicsLevelShow', ExtendsClass: PetRelicsLevelShow },
  { ResName: 'RelicsGradeShow', ExtendsClass: PetRelicsMainShow },
  { ResName: 'RelicsIconBase', ExtendsClass: PetRelicsIconBase },
  { ResName: 'RelicsInfoBase', ExtendsClass: PetRelicsInfoBase },
  { ResName: 'RelicsNameBase', ExtendsClass: PetRelicsNameBase },
  { ResName: 'LevelPreProg', ExtendsClass: PetRelicsLevelProg },
  { ResName: 'LevelProg', ExtendsClass: PetRelicsLevelProg },
  { ResName: 'RelicsAttrItem', ExtendsClass: PetRelicsAttrItem },
  { ResName: 'RelicsAttrShow', ExtendsClass: PetRelicsAttrShow },
  { ResName: 'RelicsAttrLevelShow', ExtendsClass: PetRelicsAttrShow },
];
