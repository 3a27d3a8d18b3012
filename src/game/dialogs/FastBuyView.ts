/*
 * Lets the player choose how many of one shop item to buy and sends the purchase. CountView keeps
 * cur_num and steps it up and down; this class supplies the ceiling and the drawing. FlushMax
 * works out max_num again when the bag or the shop's quota changes, then SetNum stores the fitted
 * count and redraws through FlushNum. Holding the plus button chains timers until the ceiling, the
 * release or the closing of the window ends them.
 */
import type { ShopRow } from '#config/tables/shops';
import { ActCommon, FastBuy, FastUse } from '#config/texts/shared';
import { Format } from '#framework/helpers/Format';
import { Timer, type TimerHandle } from '#framework/Timer';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { ShopCtrl } from '#game/offer/shop/ShopCtrl';
import { ShopData } from '#game/offer/shop/ShopData';
import { touches } from '#platform/input/touches';
import { UIEvent, type UITouch } from '#platform/ui/UIEvent';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BoardData } from '#ui/BoardData';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { registView } from '#ui/ViewRegistry';
import { CountView } from './CountView';
import { fastNodes, fastWindow } from './FastUseView';
import { PublicPopupCtrl } from './PublicPopupCtrl';

const MAX_USE_NUM = 100;
/** A held button adds again after the first pause, then faster. */
const pauses = { first: 1, next: 0.5 };

/** Buys goods of the shop without going there; stays open for more. */
@registView
export class FastBuyView extends CountView<ShopRow> {
  protected override viewRegcfg = fastWindow;
  protected override viewNode = {
    ...fastNodes(),
    GpCost: child<UIObject>(),
    IconCost: child<UILoader>(),
    TxtCost: child<UIText>(),
  };
  protected override readonly leastText = FastUse.tip2;
  private _data!: ShopRow;
  private max_num = 0;
  private add_timer: TimerHandle | undefined;

  override InitData(row: ShopRow): void {
    this._data = row;
    const { Board, BtnAdd, BtnReduce, BtnUse, Cell, GpCost, IconCost } = this.viewNode;
    Board.SetData(new BoardData(this, FastBuy.FastBuy));
    Cell.SetData(Item.Create({ item_id: row.item_id }, { is_click: false }));
    BtnUse.SetTitle(ActCommon.Buy);
    GpCost.visible = true;
    UH.GoldIcon(IconCost, row.exchange_item_id);
    BtnAdd.on(UIEvent.TouchBegin, this.OnPressAdd, this);
    BtnReduce.onClick(this.OnClickReduce, this);
    BtnUse.onClick(this.OnClickBuy, this);
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushMax(), 'OtherChange');
    this.AddSmartDataCare(ShopData.Inst().ResultData, () => this.FlushMax(), 'is_limit_change');
    this.FlushMax();
  }

  /** What the bag can pay and the quota leaves. */
  private FlushMax(): void {
    const { index, exchange_item_id, exchange_item_num, quota_type, param } = this._data;
    // Only whole pieces count: 250 of the currency at 60 each pays for 4.
    const payable = Math.floor(Item.GetNum(exchange_item_id) / exchange_item_num);
    // With a quota, param is the total allowed, so a param of 5 with 3 already bought leaves 2.
    // Without one, only the general cap applies.
    const left = quota_type ? param - ShopData.Inst().GetBuyCount(index) : MAX_USE_NUM;
    this.max_num = Math.max(0, Math.min(payable, left, MAX_USE_NUM));
    // The count stays at 1 or more while something can be bought and falls to 0 when max_num is 0.
    // Once the player can pay again, the inner maximum lifts it from 0 back to 1.
    this.SetNum(Math.min(Math.max(this.cur_num, 1), this.max_num));
  }

  protected override refuseMore(): string | undefined {
    return this.cur_num >= this.max_num ? FastUse.tip1 : undefined;
  }

  protected override FlushNum(): void {
    const { TxtNum, TxtDesc, TxtCost } = this.viewNode;
    const { item_id, exchange_item_num } = this._data;
    TxtNum.title = `${this.cur_num}/${this.max_num}`;
    UH.SetText(TxtDesc, Format(FastBuy.desc, this.cur_num, Item.QuaNameOL(item_id)));
    UH.SetText(TxtCost, this.cur_num * exchange_item_num);
  }

  // ---- the plus button, which adds for as long as it is held

  private OnPressAdd({ touchId }: UITouch): void {
    // The first piece is added as the finger goes down, so a short tap adds exactly one.
    this.OnClickAdd();
    touches.get(touchId)?.onRelease(() => this.stopAdding());
    this.addLater(pauses.first);
  }

  private addLater(seconds: number): void {
    // Cancelling first keeps at most one addition pending, even if the button is pressed again.
    this.stopAdding();
    // At the ceiling no timer is started, so holding on does not repeat the refusal notice.
    if (this.cur_num >= this.max_num) return;
    const add = () => {
      this.OnClickAdd();
      // Each addition plans the next one, which lets the pause change: a button held for 2 seconds
      // adds at 0, 1, 1.5 and 2.
      this.addLater(pauses.next);
    };
    this.add_timer = Timer.Inst().AddRunTimer(add, seconds, 1, false);
  }

  private stopAdding(): void {
    Timer.Inst().CancelTimer(this.add_timer);
    this.add_timer = undefined;
  }

  override CloseCallBack(): void {
    // If the window closes while the button is held, a pending timer would still change the count
    // and draw into the closed window.
    this.stopAdding();
  }

  // ---- buying

  private OnClickBuy(): void {
    // A count of 0 comes only from FlushMax, when money or quota allows no piece at all; no
    // request is sent then.
    if (this.cur_num === 0) PublicPopupCtrl.Inst().Center(FastBuy.tip);
    else ShopCtrl.Inst().SendBuyReq(this._data.index, this.cur_num);
  }
}
