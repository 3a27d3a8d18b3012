/*
 * Shows a spirit's skills beside their next level, with the cost of the rise. InitData keeps the
 * id, wires the button to a request that goes through askSpirit, and calls flush. The view doesn't
 * change anything itself after a click: it waits for FlushData, and flush then draws the new state
 * or closes the view. The item class extends the plain skill item with a line for the next level.
 */
import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { askSpirit } from './askSpirit';
import { LingShiCtrl } from './LingShiCtrl';
import { LingShiData } from './LingShiData';
import { LingShiSkillItem } from './LingShiSkillItem';
import { GetLingShiSkillUpShow, GetText, type SpiritSkill } from './skillShow';

/** A skill now and at its next level. */
class LingShiSkillUpViewSkillItem extends LingShiSkillItem {
  override viewNode = {
    Frame: child<UILoader>(),
    Icon: child<UILoader>(),
    TxtName: child<UIText>(),
    TxtDesc: child<UIText>(),
    MaskShow: child<UIObject>(),
    TxtNext: child<UIText>(),
  };

  override SetData(skill: SpiritSkill): void {
    super.SetData(skill);
    // Must come after super.SetData, which has already written this text in Green3. The current
    // level is redrawn in Yellow7, so that green is left for the next one.
    UH.SetText(this.viewNode.TxtDesc, GetText(skill.text, COLORSTR.Yellow7));
    UH.SetText(this.viewNode.TxtNext, GetText(skill.next, COLORSTR.Green3));
  }
}

/** Raises a spirit's skills; it closes itself once they are at their top. */
@registView
export class LingShiSkillUpView extends BaseView<{ id: number }> {
  /**
   * LingShiInfo is named as well because the inherited skill item takes its frame sprites from
   * that package.
   */
  protected override viewRegcfg = {
    UIPackName: 'LingShiSkillUp,LingShiInfo',
    ViewName: 'LingShiSkillUpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'SkillItem', ExtendsClass: LingShiSkillUpViewSkillItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    SkillList: child<UIList>(),
    Cell: child<ItemCell>(),
    TxtCostName: child<UIText>(),
    TxtCost: child<UIText>(),
    BtnUp: child<UIObject>(),
  };
  private id = 0;

  override InitData({ id }: { id: number }): void {
    this.id = id;
    const { Board, BtnUp } = this.viewNode;
    Board.SetData(new BoardData(this));
    // The sending call is passed as a callback, so askSpirit decides whether and when it runs.
    BtnUp.onClick(() => askSpirit(id, 'skill', () => LingShiCtrl.Inst().SendLingShiReqSkillUp(id)));
    this.AddSmartDataCare(LingShiData.Inst().FlushData, () => this.flush(), 'FlushLingShiInfo');
    this.flush();
  }

  private flush(): void {
    const data = LingShiData.Inst();
    const spirit = data.GetLingShiInfoById(this.id);
    // An id without a row is treated like a spirit at its top, so the view closes and doesn't stay
    // open empty.
    const { skills, row, isTop } = spirit
      ? GetLingShiSkillUpShow(spirit, data.GetLingShiInfo(this.id))
      : { skills: [], row: undefined, isTop: true };
    // Since InitData ends in flush, this also applies on opening: a spirit already at its top
    // closes the view at once.
    if (isTop) {
      this.closeView();
      return;
    }
    const { SkillList, Cell, TxtCostName, TxtCost } = this.viewNode;
    SkillList.SetData(skills);
    // Only the first entry of the cost is displayed. Without a row or an entry the skills are
    // still drawn, while the cost nodes stay as they were.
    const cost = row?.up_skill[0];
    if (cost === undefined) return;
    const held = Item.GetNum(cost.item_id);
    const { numTip0, numTip1 } = Language.LingShi;
    Cell.SetData(Item.Create(cost));
    UH.SetText(TxtCostName, Item.GetName(cost.item_id));
    // Exactly enough counts as enough: 5 held of 5 uses numTip1, 3 held of 5 uses numTip0. Both
    // texts receive the held amount first, then the needed one.
    UH.SetText(TxtCost, Format(held >= cost.num ? numTip1 : numTip0, held, cost.num));
  }
}
