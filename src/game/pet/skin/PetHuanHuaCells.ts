/*
 * Draws the cells of the skin window: a skin to choose and a skill of the chosen skin. The config
 * rows say nothing about the player, so both ask PetClothData for a record of the skin, and no
 * record means locked. The cells subscribe to nothing; a change becomes visible when the list that
 * owns them is set again.
 */
import type { PetClothRow, PetSkillLevelRow } from '#config/tables/advance';
import { COLORSTR } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { PetClothData } from './PetClothData';

/** A skin to choose; a locked one is grey. */
export class PetHuanHuaCell extends BaseItemGB<PetClothRow> {
  override viewNode = {
    Cell: child<ItemCell>(),
    LbName: child<UIText>(),
    ImgLock: child<UIObject>(),
    redPoint: child<RedPoint>(),
  };

  override SetData(cloth: PetClothRow): void {
    super.SetData(cloth);
    const { Cell, LbName, ImgLock, redPoint } = this.viewNode;
    const isLocked = PetClothData.Inst().clothOf(cloth.id) === undefined;
    const show = { is_click: false, is_gray: isLocked, eff: isLocked ? -1 : 0 };
    Cell.SetData(Item.Create({ item_id: cloth.id }, show));
    ImgLock.visible = isLocked;
    LbName.greyed = isLocked;
    UH.SetText(LbName, cloth.name);
    // One dot serves both states, since canRise looks at the level after the present one: level 1
    // for a locked skin, level 4 for one at level 3.
    redPoint.SetNum(PetClothData.Inst().canRise(cloth.id));
  }
}

/** A skill of a skin. */
export class PetHuanHuaSkillItem extends BaseItem<PetSkillLevelRow> {
  override viewNode = {
    IconFrame: child<UILoader>(),
    IconSkill: child<UILoader>(),
    LbSkillName: child<UIText>(),
    LbSkillDesc: child<UIText>(),
    GpUnlocked: child<UIObject>(),
  };

  override SetData(skill: PetSkillLevelRow): void {
    super.SetData(skill);
    const { IconFrame, IconSkill, LbSkillName, LbSkillDesc, GpUnlocked } = this.viewNode;
    const data = PetClothData.Inst();
    // The id in a skill row is that of the skin it belongs to, which is why it fits clothOf. The
    // node is visible while the skin is still locked.
    GpUnlocked.visible = data.clothOf(skill.id) === undefined;
    UH.SpriteName(IconFrame, 'PetHuanHua', `skillFrame_${skill.skill_color}`);
    UH.SetIcon(IconSkill, skill.skill_icon, ICON_TYPE.SKILL);
    UH.SetText(LbSkillName, skill.skill_name);
    // Parts between "-" marks get the colour, so in "Adds -10- armour" only the 10 does; the marks
    // themselves vanish.
    UH.SetText(LbSkillDesc, data.GetText(skill.skill_txt, COLORSTR.Green3));
  }
}
