import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { AttrItem } from '#game/widgets/AttrItem';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCPetRemainsNode } from '#proto';
import { BaseItemGB } from '#ui/BaseItem';
import { BasePanel } from '#ui/BasePanel';
import { BaseView } from '#ui/BaseView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PetRelicsData } from './PetRelicsData';

const itemOf = ({ seq }: PB_SCPetRemainsNode, is_click: boolean) =>
  Item.Create({ item_id: PetRelicsData.Inst().GetCfgPetWeapon(seq)?.pet_weapon_item ?? 0 }, { is_click });

class PetRelicsBagItem extends BaseItemGB<PB_SCPetRemainsNode> {
  override viewNode = { ItemCell: child<ItemCell>(), grade: child<UIText>(), worn: child<UIObject>() };

  override SetData(relic: PB_SCPetRemainsNode): void {
    super.SetData(relic);
    const { ItemCell, grade, worn } = this.viewNode;
    ItemCell.SetData(itemOf(relic, false));
    UH.SetText(grade, Format(Language.PetRelics.GradeShow, relic.grade));
    worn.visible = relic.cloth_id > 0;
  }
}

/** All relics, and what the chosen one does. */
class PetRelicsMain extends BasePanel {
  protected override extendsCfg = [{ ResName: 'RelicsBagItem', ExtendsClass: PetRelicsBagItem }];
  protected override viewNode = {
    ItemCell: child<ItemCell>(),
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
    AttrShow: child<AttrItem>(),
    TxtSkill: child<UIText>(),
    List: child<UIList>(),
    Empty: child<UIObject>(),
  };
  private index: number | undefined;

  override InitPanel(): void {
    this.AddSmartDataCare(PetRelicsData.Inst().flush_info, () => this.flush());
    this.flush();
  }

  private flush(): void {
    const { List, Empty } = this.viewNode;
    const { relics_list: relics } = PetRelicsData.Inst();
    const place = relics.findIndex(({ index }) => index === this.index);
    Empty.visible = relics.length === 0;
    List.SetData(relics, (cell: PetRelicsBagItem) => this.show(cell.GetData()), place);
    List.selectedIndex = Math.max(place, 0);
    this.show(relics[Math.max(place, 0)]);
  }

  private show(relic: PB_SCPetRemainsNode | undefined): void {
    const { ItemCell, TxtName, TxtLevel, AttrShow, TxtSkill } = this.viewNode;
    const data = PetRelicsData.Inst();
    const { EmptyName, LevelShow } = Language.PetRelics;
    this.index = relic?.index;
    ItemCell.SetData(relic && itemOf(relic, true));
    UH.SetText(TxtName, relic === undefined ? EmptyName : data.GetCfgPetWeapon(relic.seq)?.name);
    UH.SetText(TxtLevel, relic && Format(LevelShow, relic.level, relic.grade));
    AttrShow.SetData(relic === undefined ? [] : data.attrsOf(relic));
    UH.SetText(TxtSkill, relic && data.skillText(relic));
  }
}

/** Relics can't be raised yet. */
class PetRelicsLevel extends BasePanel {}

/** The relics of pet skins. */
@registView
export class PetRelicsView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'PetRelics',
    ViewName: 'PetRelicsView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      { panel: PetRelicsMain, viewName: 'RelicsMain' },
      { panel: PetRelicsLevel, viewName: 'RelicsLevel' },
      { panel: PetRelicsLevel, viewName: 'RelicsGrade' },
    ].map((tab, index) => ({
      ...tab,
      titleName: Language.PetRelics.MainTag[index]!,
      tileShowName: Language.PetRelics.MainTitle,
    })),
  };
}
