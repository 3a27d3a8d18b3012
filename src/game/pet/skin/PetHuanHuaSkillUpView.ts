/*
 * Raises one skin by a level and sets each of its skills as it is now beside what it will be. The
 * skin's row comes in when the view opens and stays the same, while level and price are read again
 * at each Flush. A press checks the items and starts a ClothRise; when the new level arrives, the
 * watched flags lead back to Flush, which redraws or, if no level is left, closes the view.
 */
import { Language } from '#config/Language';
import type { PetClothRow, PetSkillLevelRow } from '#config/tables/advance';
import { COLORS, COLORSTR } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PetData } from '../PetData';
import { ClothRise } from './ClothRise';
import { skinNeedText } from './itemNeed';
import { PetClothData } from './PetClothData';

interface SkillDesc {
  /**
   * Undefined when the table has no row for that level; the text is then empty.
   */
  skill: PetSkillLevelRow | undefined;
  isNext: boolean;
}

/** What a skill does, now or at the next level. */
class SkillDescItem extends BaseItem<SkillDesc> {
  override viewNode = { LbDesc: child<UIText>() };

  override SetData({ skill, isNext }: SkillDesc): void {
    // The first colour is for the whole text, the second for the numbers that GetText marks within
    // it.
    const [text, numbers] = isNext ? [COLORS.Blue2, COLORSTR.Green3] : [COLORS.Yellow5, COLORSTR.Yellow7];
    this.viewNode.LbDesc.color = text;
    UH.SetText(this.viewNode.LbDesc, PetClothData.Inst().GetText(skill?.skill_txt ?? '', numbers));
  }
}

class PetHuanHuaSkillUpItem extends BaseItem<PetSkillLevelRow> {
  override viewNode = {
    IconFrame: child<UILoader>(),
    IconSkill: child<UILoader>(),
    LbSkillName: child<UIText>(),
    Listdesc: child<UIList>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The middle row takes another resource, which extendsCfg ties to no class here. SkillDescItem
    // takes its data apart at once and would fail on the null that SetData puts there, so this
    // index and the order of the three entries must stay in step.
    this.viewNode.Listdesc.rowFor = (index) => (index === 1 ? 'SkillUpItem2' : 'SkillDescItem');
  }

  override SetData(skill: PetSkillLevelRow): void {
    super.SetData(skill);
    const { IconFrame, IconSkill, LbSkillName, Listdesc } = this.viewNode;
    const data = PetClothData.Inst();
    // The row handed in is the one for level 1, so only its name, colour and icon are used. The
    // texts depend on the player's level, which is looked up here.
    const level = data.clothOf(skill.id)?.level ?? 0;
    // The rows of one skill share an icon over its levels, so the icon finds the others. For a
    // skin at level 2 the list below gets the rows of levels 2 and 3.
    const at = (other: number) => data.GetSkillDataBySkillIconAndLevel(skill.skill_icon, other);
    UH.SpriteName(IconFrame, 'PetHuanHua', `skillFrame_${skill.skill_color}`);
    UH.SetIcon(IconSkill, skill.skill_icon, ICON_TYPE.SKILL);
    UH.SetText(LbSkillName, skill.skill_name);
    Listdesc.SetData([
      { skill: at(level), isNext: false },
      null,
      { skill: at(level + 1), isNext: true },
    ] satisfies (SkillDesc | null)[]);
  }
}

/** Raises a skin, and with it its skills. */
@registView
export class PetHuanHuaSkillUpView extends BaseView<PetClothRow> {
  protected override viewRegcfg = {
    UIPackName: 'PetHuanHuaSkillUp,PetHuanHua',
    ViewName: 'PetHuanHuaSkillUpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [
    { ResName: 'PetHuanHuaSkillUpItem', ExtendsClass: PetHuanHuaSkillUpItem },
    { ResName: 'SkillDescItem', ExtendsClass: SkillDescItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Cell: child<ItemCell>(),
    LbName: child<UIText>(),
    BtnUpLevel: child<UIObject>(),
    ListSkill: child<UIList>(),
    LbNum: child<UIText>(),
    EffectShow: child<UIEffectShow>(),
    ModelShow: child<UIModelShow>(),
    LevelEffect: child<UIObject>(),
    BtnLeave: child<UIObject>(),
  };
  private rise: ClothRise | undefined;

  override InitData(cloth: PetClothRow): void {
    const { Board, BtnUpLevel, BtnLeave, LevelEffect, EffectShow } = this.viewNode;
    Board.SetData(new BoardData(this));
    this.rise = new ClothRise(LevelEffect, EffectShow);
    BtnUpLevel.onClick(() => this.OnClickUp(cloth));
    BtnLeave.onClick(() => this.closeView());
    const flush = () => this.Flush(cloth);
    // Wearing is not watched, since nothing in this view depends on it.
    this.AddSmartDataCare(PetData.Inst().ResultData, flush, 'flush_cloth_up', 'flush_cloth_red');
    this.Flush(cloth);
  }

  /**
   * The price of the next level: a skin at level 3 gets that of level 4, and one without a record
   * that of level 1. Undefined means that there is no further level.
   */
  private needOf({ id }: PetClothRow): number | undefined {
    const data = PetClothData.Inst();
    return data.GetUpSkillLevelData(id, (data.clothOf(id)?.level ?? 0) + 1);
  }

  private Flush(cloth: PetClothRow): void {
    const need = this.needOf(cloth);
    // Reached after the last level has been gained. Leaving here keeps the code below from drawing
    // a price that does not exist.
    if (need === undefined) {
      this.closeView();
      return;
    }
    const { Cell, LbName, ListSkill, LbNum, ModelShow } = this.viewNode;
    ModelShow.setPath(ResPath.Npc(cloth.res_id));
    Cell.SetData(Item.Create({ item_id: cloth.id, num: need }, { is_num: true }));
    UH.SetText(LbName, cloth.name);
    UH.SetText(LbNum, skinNeedText(cloth.id, need));
    // Level 1 is enough to get one row for each skill; the cells find the texts for the real level
    // themselves.
    ListSkill.SetData(PetClothData.Inst().GetSkillDataByIdAndLevel(cloth.id, 1));
  }

  private OnClickUp(cloth: PetClothRow): void {
    const { Tip1, upTips } = Language.PetHuanHua;
    // Holding exactly the price is enough: with 20 needed, 20 starts the rise and 19 brings the
    // notice. Repeated presses do no harm, as begin ignores them while the effect runs or a
    // request is unanswered.
    if (Item.GetNum(cloth.id) >= (this.needOf(cloth) ?? 0)) this.rise?.begin(cloth.id, upTips);
    else PublicPopupCtrl.Inst().Center(Format(Tip1, cloth.name));
  }

  override CloseCallBack(): void {
    // Also runs the stage down when the view goes in the middle of the effect, so no request is
    // sent from a closed view.
    this.rise?.end();
  }
}
