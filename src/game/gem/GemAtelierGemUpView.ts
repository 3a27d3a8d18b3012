import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { askGems } from './askGems';
import { GEM_ATELIER_REQ_TYPE } from './GEM_ATELIER_REQ_TYPE';
import { gemsOfStep } from './GemAtelierConfig';
import { GemAtelierCtrl } from './GemAtelierCtrl';
import { GemAtelierOneKeyView } from './GemAtelierOneKeyView';
import { GemShowItem } from './GemShowItem';
import { GemShowPart } from './GemShowPart';
import { type GemEntry, GetGemUpList } from './gemLists';

/** Makes a gem of the next level from three equal ones. */
@registView
export class GemAtelierGemUpView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelierUpGrade',
    ViewName: 'GemAtelierGemUpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { PkgName: 'CommonItem', ResName: 'GemShowItem', ExtendsClass: GemShowItem },
    { ResName: 'GemShowPart', ExtendsClass: GemShowPart },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    GemShow: child<GemShowPart>(),
    GemList: child<UIList>(),
    BtnUp: child<UIButton>(),
    BtnOneKey: child<UIButton>(),
    next_name: child<UIText>(),
    need_num_show: child<UIText>(),
    can_level_up: child<UIObject>(),
  };
  private chosen: GemEntry | undefined;

  override InitData(): void {
    const { Board, GemList, BtnUp, BtnOneKey } = this.viewNode;
    this.chosen = undefined;
    Board.SetData(new BoardData(this, Language.GemAtelier.UpGradeTitle));
    BtnUp.onClick(this.onUp, this);
    BtnOneKey.onClick(() => ViewManager.Inst().OpenView(GemAtelierOneKeyView));
    GemList.on(UIEvent.ClickItem, (row: GemShowItem) => {
      this.chosen = row.GetData();
      this.showChosen();
    });
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'GemItemChange');
    this.flush();
  }

  private flush(): void {
    const { GemList } = this.viewNode;
    const entries = GetGemUpList();
    GemList.SetData(entries);
    GemList.selectedIndex = entries.findIndex(({ item_id }) => item_id === this.chosen?.item_id);
    this.showChosen();
  }

  private showChosen(): void {
    const { GemShow, next_name, need_num_show, can_level_up } = this.viewNode;
    const { chosen } = this;
    GemShow.SetData(chosen);
    for (const text of [next_name, need_num_show]) text.visible = chosen !== undefined;
    can_level_up.visible = chosen !== undefined && Item.GetNum(chosen.item_id) >= gemsOfStep;
    if (chosen === undefined) return;
    UH.SetText(next_name, Item.GetName(chosen.item_id));
    UH.SetText(need_num_show, Format(Language.GemAtelier.GemUpNeed, gemsOfStep, chosen.level));
  }

  private onUp(): void {
    const { chosen } = this;
    if (chosen === undefined) {
      PublicPopupCtrl.Inst().Center(Language.GemAtelier.GemUpEmpty);
      return;
    }
    const { item_id } = chosen;
    const send = () => GemAtelierCtrl.Inst().SendCSGemReq(GEM_ATELIER_REQ_TYPE.LEVEL_UP, item_id);
    if (askGems([item_id], send) && Item.GetNum(item_id) >= gemsOfStep) this.chosen = undefined;
  }
}
