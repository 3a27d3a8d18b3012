/*
 * Lets the player raise or lower a count of goods and hands that count to the callback in the
 * data. InitData stores the data first, because the redraw and both checks read prices and limits
 * from it. The count, cur_num, comes from CountView; this class supplies the reason to refuse one
 * more and the redraw of the number with its cost.
 */
import { Common, FastUse } from '#config/texts/shared';
import { COLORS } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILabel } from '#platform/ui/UILabel';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { CountView } from './CountView';
import { goodsNodes, showGoods } from './goods';
import { PublicPopupCtrl } from './PublicPopupCtrl';
import { purchaseSources, type ShopConfirmData, unlimited } from './ShopConfirmData';

/** How many can be bought at once where no limit is known. */
const MAX_Buy_NUM = 100;

/** Sells as many goods at once as the player chooses. */
@registView
export class ShopBuyConfirmView extends CountView<ShopConfirmData> {
  protected override viewRegcfg = {
    UIPackName: 'ShopBuyConfirm',
    ViewName: 'ShopBuyConfirmView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    ...goodsNodes(),
    TxtBuyNum: child<UILabel>(),
    BtnJianShao: child<UIButton>(),
    BtnZengJia: child<UIButton>(),
  };
  protected override readonly leastText = FastUse.tip2;
  private confirm_data!: ShopConfirmData;

  override InitData(data: ShopConfirmData): void {
    this.confirm_data = data;
    const { BtnBuy, BtnJianShao, BtnZengJia } = this.viewNode;
    showGoods(this, this.viewNode, data);
    BtnBuy.onClick(this.OnClickBuy, this);
    BtnJianShao.onClick(this.OnClickReduce, this);
    BtnZengJia.onClick(this.OnClickAdd, this);
    this.FlushNum();
  }

  private canPay(count: number): boolean {
    const { exchange_item_id, exchange_item_num } = this.confirm_data;
    return Item.GetNum(exchange_item_id) >= exchange_item_num * count;
  }

  /**
   * Gives the text that refuses one more, or undefined when one more may be added. The first check
   * that fails names the reason: with limit_times 3 and cur_num 3 it is tip1, however much
   * currency is held.
   */
  protected override refuseMore(): string | undefined {
    const { limit_times, item_id, exchange_item_id } = this.confirm_data;
    const most = limit_times === unlimited ? MAX_Buy_NUM : limit_times;
    if (this.cur_num >= most) return FastUse.tip1;
    const room = purchaseSources.ticketRoom(item_id);
    // An undefined room sets no cap, while a room of 0 is a real one and refuses.
    if (room !== undefined && this.cur_num >= room) return FastUse.tip5;
    // Asks for the price after the step: at 10 each and a count of 4, 50 must be held.
    return this.canPay(this.cur_num + 1) ? undefined : Format(FastUse.tip4, Item.GetName(exchange_item_id));
  }

  protected override FlushNum(): void {
    const { TxtBuyNum, TxtCost } = this.viewNode;
    TxtBuyNum.title = this.cur_num;
    const color = this.canPay(this.cur_num) ? COLORS.White : COLORS.Red1;
    UH.SetText(TxtCost, this.cur_num * this.confirm_data.exchange_item_num, color);
  }

  private OnClickBuy(): void {
    const data = this.confirm_data;
    if (data.limit_times === 0) {
      PublicPopupCtrl.Inst().Center(Common.buy_limit);
      return;
    }
    this.closeView();
    if (!this.canPay(1)) {
      PublicPopupCtrl.Inst().ItemNotEnoughNotice(data.exchange_item_id);
      return;
    }
    // The mark for no limit must not be counted down: -1 less 2 would be -3, which refuseMore
    // would take for a limit already reached.
    if (data.limit_times !== unlimited) data.limit_times -= this.cur_num;
    data.buy_fun(this.cur_num);
  }
}
