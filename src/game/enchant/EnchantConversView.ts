/*
 * Lets the player choose amounts of up to three materials and sends them as one conversion
 * request. A row keeps its amount nowhere but in its input field; a change there raises
 * changeflush in EnChantData, and the view answers by adding up the price again. Changes in the
 * bag renew the held amounts and the colour of the price. After sending, the rows go back to 0.
 */
import { Language } from '#config/Language';
import type { FumoChangeRow } from '#config/tables/advance';
import { COLORS } from '#framework/enums/COLORS';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { EQUIP_OP_TYPE } from '#game/equip/EQUIP_OP_TYPE';
import { EquipBagCtrl } from '#game/equip/EquipBagCtrl';
import type { Currency2 } from '#game/widgets/Currency';
import type { ItemCell } from '#game/widgets/ItemCell';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIInput } from '#platform/ui/UIInput';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { EnChantData } from './EnChantData';
import { EnchantCost } from './EnchantCost';
import { showMaterials } from './showMaterials';

/** A material and how much of it the player wants. */
class EnchantConversRender extends BaseItem<FumoChangeRow> {
  override viewNode = {
    Cell: child<ItemCell>(),
    btn_reduce: child<UIObject>(),
    btn_add: child<UIObject>(),
    Num: child<UIInput>(),
  };

  /**
   * The handlers are attached here and not in SetData, because SetData runs again after each
   * conversion, when clearRows resets the rows.
   */
  override onConstruct(): void {
    super.onConstruct();
    const { btn_reduce, btn_add, Num } = this.viewNode;
    btn_reduce.onClick(() => this.setAmount(this.amount - 1));
    btn_add.onClick(() => this.setAmount(this.amount + 1));
    // Typed text does not pass through setAmount, so the field has to announce the change itself
    // for the total to follow.
    Num.on(UIEvent.Changed, () => EnChantData.Inst().SetChangeViewFlush());
  }

  override SetData(row: FumoChangeRow): void {
    super.SetData(row);
    this.viewNode.Cell.SetData(Item.Create({ item_id: row.target_item }));
    this.setAmount(0);
  }

  /**
   * An emptied field counts as 0, since Number turns empty text into 0.
   */
  get amount(): number {
    return Number(this.viewNode.Num.text);
  }

  /** What more than the field can hold changes nothing. */
  private setAmount(amount: number): void {
    const { Num } = this.viewNode;
    // The limit is the number of digits. With a maxLength of 3, a step up from 999 would need four
    // characters and is ignored, as is a step down from 0.
    if (amount < 0 || String(amount).length > Num.maxLength) return;
    UH.SetText(Num, amount);
    EnChantData.Inst().SetChangeViewFlush();
  }
}

/** Turns magic powder into the other materials of enchanting. */
@registView
export class EnchantConversView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'EnchantConvers',
    ViewName: 'EnchantConversView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'EnchantConversRender', ExtendsClass: EnchantConversRender }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    BtnZhuanHua: child<UIObject>(),
    itemnum_1: child<Currency2>(),
    itemnum_2: child<Currency2>(),
    itemnum_3: child<Currency2>(),
    itemnum_4: child<Currency2>(),
    cost_num: child<UIText>(),
    ChangeItem1: child<EnchantConversRender>(),
    ChangeItem2: child<EnchantConversRender>(),
    ChangeItem3: child<EnchantConversRender>(),
  };

  override InitData(): void {
    const { Board, BtnZhuanHua } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnZhuanHua.onClick(this.OnClickConvert, this);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.showHeld(), 'OtherChange');
    this.AddSmartDataCare(EnChantData.Inst().ResultData, () => this.showTotal(), 'changeflush');
    // The rows need their data before showHeld runs, because it ends in showTotal, which reads
    // item_num from each row.
    this.clearRows();
    this.showHeld();
  }

  private get rows(): EnchantConversRender[] {
    const { ChangeItem1, ChangeItem2, ChangeItem3 } = this.viewNode;
    return [ChangeItem1, ChangeItem2, ChangeItem3];
  }

  private clearRows(): void {
    // Table rows are matched to the three widgets by position. A table row beyond the third finds
    // no widget and is skipped.
    for (const [index, row] of EnChantData.Inst().GetChangeData().entries()) this.rows[index]?.SetData(row);
    this.showTotal();
  }

  private showHeld(): void {
    const { itemnum_1, itemnum_2, itemnum_3, itemnum_4 } = this.viewNode;
    showMaterials(itemnum_1, itemnum_2, itemnum_3, itemnum_4);
    this.showTotal();
  }

  private showTotal(): void {
    // Each amount is multiplied by the price of one piece. Amounts of 2, 0 and 1 at prices of 10,
    // 20 and 50 make 70, shown in white if the player holds at least 70 and in red otherwise.
    const total = this.rows.reduce((sum, row) => sum + row.amount * row.GetData().item_num, 0);
    const isEnough = Item.GetNum(EnchantCost.MOFEN) >= total;
    UH.SetText(this.viewNode.cost_num, total, isEnough ? COLORS.White : COLORS.Red1);
  }

  OnClickConvert(): void {
    // The request carries bare amounts without item ids, so their order is what tells the
    // materials apart. It must stay the order of rows, which is also the order in which clearRows
    // hands out the table.
    const [first = 0, second = 0, third = 0] = this.rows.map(({ amount }) => amount);
    if (first + second + third === 0) {
      PublicPopupCtrl.Inst().Center(Language.Enchant.NoNum);
      return;
    }
    EquipBagCtrl.Inst().SendEquipReq(EQUIP_OP_TYPE.CHange, first, second, third);
    // The rows are reset without waiting for the answer, so a quick second click finds a sum of 0
    // and gets the message instead of converting twice. The held amounts follow when the bag
    // changes.
    this.clearRows();
  }
}
