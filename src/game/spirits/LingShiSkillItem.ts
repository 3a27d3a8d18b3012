/*
 * Draws one skill from a SpiritSkill: frame, icon, name, text and a mask while it is locked.
 * Nothing is looked up here, so the caller must build the data again when a skill changes.
 */
import { COLORSTR } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { GetText, type SpiritSkill } from './skillShow';

/** A skill's icon, name and text. */
export class LingShiSkillItem extends BaseItem<SpiritSkill> {
  /**
   * A subclass may add nodes but has to keep these, because the inherited SetData writes to them.
   */
  override viewNode: {
    Frame: UILoader;
    Icon: UILoader;
    TxtName: UIText;
    TxtDesc: UIText;
    MaskShow: UIObject;
  } = {
    Frame: child<UILoader>(),
    Icon: child<UILoader>(),
    TxtName: child<UIText>(),
    TxtDesc: child<UIText>(),
    MaskShow: child<UIObject>(),
  };

  override SetData(skill: SpiritSkill): void {
    super.SetData(skill);
    const { Frame, Icon, TxtName, TxtDesc, MaskShow } = this.viewNode;
    // The skill's color picks the sprite by name: 3 gives skillFrame_3, so the LingShiInfo package
    // needs a frame for each color in use.
    UH.SpriteName(Frame, 'LingShiInfo', `skillFrame_${skill.color}`);
    UH.SetIcon(Icon, skill.icon, ICON_TYPE.SKILL);
    UH.SetText(TxtName, skill.name);
    UH.SetText(TxtDesc, GetText(skill.text, COLORSTR.Green3));
    MaskShow.visible = skill.isLocked;
  }
}
