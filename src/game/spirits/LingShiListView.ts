/*
 * Lists spirits under three combo boxes, one for the order and two that filter by field and stars.
 * A change in a box or in FlushData runs flushList, which reads all three boxes, builds a new
 * array and gives it to the list. The same array is kept in the view, so that a click can open the
 * spirit's details together with its neighbours. Backdrop figures are requested while the view
 * opens and go to the object pool when it closes.
 */
import { Language } from '#config/Language';
import type { LingShiRow } from '#config/tables/growth';
import { CommonId } from '#framework/enums/CommonId';
import { ObjectPool } from '#framework/ObjectPool';
import type { CommonComboBox } from '#game/widgets/CommonComboBox';
import type { Currency } from '#game/widgets/Currency';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import { awaitPicture } from '#ui/awaitPicture';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { UISpineShow } from '#ui/effects/UISpineShow';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { awaitSpirit } from './backdrop';
import { LingShiData } from './LingShiData';
import { LingShiDrawView } from './LingShiDrawView';
import { LingShiInfoView } from './LingShiInfoView';
import { type LingShiItem, listed } from './LingShiItem';
import { anySpirit, GetLingShiShowList, SpiritOrder } from './LingShiSorts';

const petals = 4163006;

/** Every spirit that there is, and those that the player has. */
@registView
export class LingShiListView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'LingShiList',
    ViewName: 'LingShiListView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = {
    Bg: child<UILoader>(),
    EffectShow: child<UIEffectShow>(),
    Diamond: child<Currency>(),
    Gold: child<Currency>(),
    CbCondition: child<CommonComboBox>(),
    CbField: child<CommonComboBox>(),
    CbStar: child<CommonComboBox>(),
    List: child<UIList>(),
    BtnDraw: child<UIObject>(),
    BtnReturn: child<UIObject>(),
  };
  /**
   * What the list shows now, in the same order. The index in each entry refers to this array, so
   * the two must be replaced together, as flushList does.
   */
  private list: readonly LingShiRow[] = [];
  private puppets: readonly UISpineShow[] = [];

  override InitData(): void {
    const { Diamond, Gold, CbCondition, CbField, CbStar, List, BtnDraw, BtnReturn } = this.viewNode;
    // Both counters are set up alike and only display an amount here, as their add buttons are
    // switched off.
    for (const [counter, id] of [[Diamond, CommonId.Diamond] as const, [Gold, CommonId.Gold] as const]) {
      counter.SetCurrencyId(id);
      counter.BtnAddShow(false);
    }
    const { LingShi } = Language;
    // The values run parallel to the labels, so a label and its number must move together. In the
    // star box 0 is a real choice, which is why an open filter needs the separate value anySpirit
    // and can't use 0.
    this.initFilter(CbCondition, LingShi.CbCondition, [0, 1, 2], SpiritOrder.Newest);
    this.initFilter(CbField, LingShi.CbField, [1, 2, 3, 4, 5, anySpirit], anySpirit);
    this.initFilter(CbStar, LingShi.CbStar, [5, 4, 3, 2, 1, 0, anySpirit], anySpirit);
    List.on(UIEvent.ClickItem, this.onItem, this);
    BtnDraw.onClick(() => ViewManager.Inst().OpenView(LingShiDrawView));
    BtnReturn.onClick(() => this.closeView());
    this.AddSmartDataCare(LingShiData.Inst().FlushData, () => this.flushList(), 'FlushLingShiInfo');
    this.flushList();
  }

  private initFilter(
    box: CommonComboBox,
    items: readonly string[],
    values: readonly number[],
    value: number,
  ): void {
    box.items = items;
    box.values = values;
    box.value = value;
    // All boxes share one handler, which reads them together; it therefore doesn't matter which of
    // them changed.
    box.on(UIEvent.Changed, this.flushList, this);
  }

  override DoOpenWaitHandle(): void {
    awaitPicture(this, this.viewNode.Bg, 'loader/lingshi/bg1');
    // Kept so that CloseCallBack can hand back these very objects. Before this runs the array is
    // empty, and closing then pushes nothing.
    this.puppets = [
      awaitSpirit(this, '80011', [500, -920], [0.7, 0.7]),
      awaitSpirit(this, '80017', [250, -915], [-0.7, 0.7]),
    ];
  }

  override OpenCallBack(): void {
    this.viewNode.EffectShow.PlayEff(petals);
  }

  private flushList(): void {
    const { CbCondition, CbField, CbStar, List } = this.viewNode;
    // The boxes must stay in the order of GetLingShiShowList's parameters: order, field, star.
    // Number matters because the filters there compare with ===, so a text '6' would not count as
    // anySpirit.
    const [order, field, star] = [CbCondition, CbField, CbStar].map(({ value }) => Number(value));
    this.list = GetLingShiShowList(order, field, star);
    // The flag turns on red dots, as this is where the player looks for spirits that can be
    // improved.
    List.SetData(listed(this.list, true));
  }

  private onItem(item: LingShiItem): void {
    // Hands over the list as filtered and sorted now. A later flushList assigns a new array and
    // leaves this one alone, so the opened view keeps its own sequence and its index stays right.
    ViewManager.Inst().OpenView(LingShiInfoView, { index: item.GetData().index, list: this.list });
  }

  override CloseCallBack(): void {
    for (const puppet of this.puppets) ObjectPool.Push(puppet);
  }
}
