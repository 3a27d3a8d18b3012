import { Language } from '#config/Language';
import { BagData } from '#game/bag/BagData';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { askGems } from './askGems';
import { GEM_ATELIER_REQ_TYPE } from './GEM_ATELIER_REQ_TYPE';
import { GemAtelierCtrl } from './GemAtelierCtrl';
import { GemAtelierData } from './GemAtelierData';
import { GemChangeTargetView } from './GemChangeTargetView';
import { GemShowItem } from './GemShowItem';
import { GemShowPart } from './GemShowPart';
import { type GemEntry, GetChangeSelectList, GetGemUpList } from './gemLists';

/** Turns a gem into another of its level and kind. */
@registView
export class GemAtelierGemChangeView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'GemAtelierUpGrade',
    ViewName: 'GemAtelierGemChangeView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { PkgName: 'CommonItem', ResName: 'GemShowItem', ExtendsClass: GemShowItem },
    { ResName: 'GemShowPart', ExtendsClass: GemShowPart },
  ];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    GemShowSelect: child<GemShowPart>(),
    GemShowNext: child<GemShowPart>(),
    GemList: child<UIList>(),
    BtnChange: child<UIButton>(),
  };
  private source: GemEntry | undefined;

  override InitData(): void {
    const { Board, GemList, GemShowNext, BtnChange } = this.viewNode;
    this.source = undefined;
    Board.SetData(new BoardData(this, Language.GemAtelier.ChangeGem));
    GemShowNext.onClick(this.onTarget, this);
    BtnChange.onClick(this.onChange, this);
    GemList.on(UIEvent.ClickItem, (row: GemShowItem) => this.onSource(row.GetData()));
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'GemItemChange');
    this.AddSmartDataCare(GemAtelierData.Inst().flush_info, () => this.showPair(), 'flush_change');
    this.flush();
  }

  private flush(): void {
    const { GemList } = this.viewNode;
    const entries = GetGemUpList();
    GemList.SetData(entries);
    GemList.selectedIndex = entries.findIndex(({ item_id }) => item_id === this.source?.item_id);
    this.showPair();
  }

  private showPair(): void {
    this.viewNode.GemShowSelect.SetData(this.source);
    this.viewNode.GemShowNext.SetData(this.source && GemAtelierData.Inst().GetChangeSelect());
  }

  /** What was chosen for another gem stays chosen where this one can become it too. */
  private onSource(source: GemEntry): void {
    const data = GemAtelierData.Inst();
    const target = data.GetChangeSelect()?.item_id;
    this.source = source;
    if (GetChangeSelectList(source.item_id).some(({ item_id }) => item_id === target)) this.showPair();
    else data.SetChangeSelect(undefined);
  }

  private onTarget(): void {
    if (this.source === undefined) PublicPopupCtrl.Inst().Center(Language.GemAtelier.GemChangeEmpty);
    else ViewManager.Inst().OpenView(GemChangeTargetView, { item_id: this.source.item_id });
  }

  private onChange(): void {
    const { source } = this;
    const data = GemAtelierData.Inst();
    const target = data.GetChangeSelect();
    if (source === undefined || target === undefined) {
      PublicPopupCtrl.Inst().Center(Language.GemAtelier.ChangeEmpty);
      return;
    }
    askGems([source.item_id], () => {
      const { TRANSFORM } = GEM_ATELIER_REQ_TYPE;
      GemAtelierCtrl.Inst().SendCSGemReq(TRANSFORM, source.item_id, target.item_id);
      this.source = undefined;
      data.SetChangeSelect(undefined);
    });
  }
}
