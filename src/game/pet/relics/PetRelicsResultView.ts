/*
 * Shows the outcome for one relic: its item and name, what was done, the level before and after,
 * the skill text and the attributes. The relic, its former level and its attributes come from
 * `PetRelicsData` by index, while the caller passes the new level and the texts. Once filled, the
 * window starts a timer that closes it.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { AttrListName } from '#config/names/AttrNames';
import type { PetWeaponAttr } from '#config/tables/pets';
import { Item } from '#game/bag/Item';
import { startCloseTimer } from '#game/dialogs/closeTimer';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PetRelicsData } from './PetRelicsData';

/**
 * One attribute line, with its name and its value after a plus sign; `AttrHelper.Percent` formats
 * the value according to the attribute's type.
 */
class PetRelicsResultAttrItem extends BaseItem<PetWeaponAttr> {
  override viewNode = { type: child<UIText>(), add: child<UIText>() };

  override SetData(attr: PetWeaponAttr): void {
    super.SetData(attr);
    UH.SetText(this.viewNode.type, AttrListName[attr.type]);
    UH.SetText(this.viewNode.add, `+${AttrHelper.Percent(attr.type, attr.add)}`);
  }
}

/**
 * What the caller hands over at opening. `index` has to be that of a held relic for the item, the
 * name and the attributes to appear.
 */
interface RelicsResult {
  index: number;
  /** What was done to the relic. */
  oper_text: string;
  level: number;
  skill_desc: string;
}

/** Celebrates a relic that was raised. */
@registView
export class PetRelicsResultView extends BaseView<RelicsResult> {
  protected override viewRegcfg = {
    UIPackName: 'PetRelicsResult',
    ViewName: 'PetRelicsResultView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ResultAttrItem', ExtendsClass: PetRelicsResultAttrItem }];
  protected override viewNode = {
    ItemCell: child<ItemCell>(),
    itemName: child<UIText>(),
    operName: child<UIText>(),
    preLevel: child<UIText>(),
    Level: child<UIText>(),
    SkillDesc: child<UIText>(),
    attrList: child<UIList>(),
    CloseTimer: child<TimeMeter>(),
  };

  override InitData({ index, oper_text, level, skill_desc }: RelicsResult): void {
    const { ItemCell, itemName, operName, preLevel, Level, SkillDesc, attrList, CloseTimer } = this.viewNode;
    const { relic, pre_level, attrs } = PetRelicsData.Inst().GetRelicsResultInfo(index);
    // Without a known relic the cell is not filled and the attribute list is empty, but the
    // caller's texts and level still show.
    if (relic !== undefined) ItemCell.SetData(Item.Create({ item_id: relic.item_id }));
    UH.SetText(itemName, relic?.name);
    UH.SetText(operName, oper_text);
    UH.SetText(preLevel, pre_level);
    UH.SetText(Level, level);
    UH.SetText(SkillDesc, skill_desc);
    attrList.SetData(attrs);
    // The arrow function keeps `this` bound to the window when the timer calls it.
    startCloseTimer(CloseTimer, () => this.closeView());
  }
}
