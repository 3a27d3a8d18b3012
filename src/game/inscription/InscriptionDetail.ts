/*
 * Draws what the chosen slot wears: name and level, a line on its state, the skill text, and an
 * attribute with its value now and a level later. InscriptionDetail gets a finished SlotDetail and
 * passes one AttrStep down to InscriptionNeoAttrItem. The effect is kept apart from SetData, so an
 * ordinary redraw doesn't play it.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { AttrStep, SlotDetail } from './slotPage';

const risenEffect = 4164074;

/** An attribute, and what it is a level later. */
export class InscriptionNeoAttrItem extends BaseItem<AttrStep> {
  override viewNode = {
    attr_type: child<UIText>(),
    attr_value: child<UIText>(),
    arrow: child<UIObject>(),
    next_value: child<UIText>(),
  };

  override SetData(step: AttrStep): void {
    super.SetData(step);
    const { attr_type, attr_value, arrow, next_value } = this.viewNode;
    const { is_max, att_type, att_value, next_value: next } = step;
    UH.SetText(attr_type, `${AttrListName[att_type]}:`);
    UH.SetText(attr_value, AttrHelper.Percent(att_type, att_value));
    // At the top level there is no later value to show, so the arrow and the number beside it are
    // hidden.
    arrow.visible = !is_max;
    next_value.visible = !is_max;
    UH.SetText(next_value, AttrHelper.Percent(att_type, next));
  }
}

/** What the slot on show wears. */
export class InscriptionDetail extends BaseItem<SlotDetail> {
  override viewNode = {
    empty_show: child<UIObject>(),
    nomal_show: child<UIText>(),
    cur_show: child<UIText>(),
    attr_1: child<InscriptionNeoAttrItem>(),
    skill_neo_show: child<UIText>(),
    EffShow: child<UIEffectShow>(),
  };

  override SetData(detail: SlotDetail): void {
    super.SetData(detail);
    const { empty_show, nomal_show, cur_show, attr_1, skill_neo_show } = this.viewNode;
    const { is_empty, is_ts, name, level, skill, attr_list } = detail;
    // There is one row, so entries after the first are not drawn. With an empty list the row is
    // hidden and keeps its former data.
    const [attr] = attr_list;
    empty_show.visible = is_empty;
    UH.SetText(nomal_show, is_empty ? '' : `${name} Lv.${level}`);
    // The flag serves as a place in the table: false takes entry 0, true entry 1.
    UH.SetText(cur_show, is_empty ? '' : Language.Inscription.DetailCurShow[Number(is_ts)]);
    UH.SetText(skill_neo_show, skill);
    attr_1.visible = attr !== undefined;
    if (attr !== undefined) attr_1.SetData(attr);
  }

  ShowEff(): void {
    this.viewNode.EffShow.PlayEff(risenEffect);
  }
}
