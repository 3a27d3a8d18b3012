/*
 * Lists the digging orders of the day, where each can be exchanged for another or, once fulfilled,
 * turned into its reward. The window fills the list from `FishData` on opening and again whenever
 * `WaBaoTaskInfo` changes, and each row draws its own order. A row's buttons do not change what it
 * shows: they send a request, and the next server message brings the redraw. Both requests of an
 * order go under one key made from its index.
 */
import { Language } from '#config/Language';
import { TimeFormatType } from '#config/time/TimeFormat';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { Currency } from '#game/widgets/Currency';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askAnother } from '#ui/popups/askAnother';
import { askChange } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';
import type { FishOrder } from '../FishState';
import { orderName, orderSubject } from './orderText';

const texts = Language.Fish.FishOrder;
/** What an order is changed by. */
const orderRequest = (index: number) => `dig order ${index}`;

class FishOrderViewOrderItem extends BaseItem<FishOrder> {
  override viewNode = {
    NameShow: child<UIText>(),
    DescShow: child<UIText>(),
    ProgressShow: child<UIText>(),
    StarShow1: child<UIObject>(),
    StarShow2: child<UIObject>(),
    StarShow3: child<UIObject>(),
    StarShow4: child<UIObject>(),
    StarShow5: child<UIObject>(),
    GetedObj: child<UIObject>(),
    BtnFlush: child<UIButton>(),
    BtnGet: child<UIButton>(),
    CellShow: child<ItemCell>(),
    RedPointShow: child<RedPoint>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The handlers are bound once per row and read the current order through `GetData`, so they
    // stay right when the row is filled anew.
    this.viewNode.BtnFlush.onClick(this.OnClickFlush, this);
    this.viewNode.BtnGet.onClick(this.OnClickGet, this);
  }

  override SetData(order: FishOrder): void {
    // Unlike a row that only displays, this one needs the base call, because the click handlers
    // ask for the order later.
    super.SetData(order);
    const { viewNode: nodes } = this;
    const { flag, progress, co } = order;
    const isDone = progress >= co.param_1;
    const count = ColorStr(progress, isDone ? COLORSTR.Yellow2 : COLORSTR.Red1);
    // Only the first reward is shown. An empty list leaves `reward` undefined, and the cell is
    // given that instead of an item.
    const [reward] = co.task_item;
    UH.SetText(nodes.NameShow, orderName(co));
    UH.SetText(nodes.DescShow, Format(texts.DescShow, co.param_1, orderSubject(co)));
    UH.SetText(nodes.ProgressShow, Format(texts.OrderProgressShow, count, co.param_1));
    nodes.CellShow.SetData(reward && Item.Create(reward, { is_num: true }));
    nodes.GetedObj.visible = flag;
    nodes.BtnGet.visible = !flag;
    // An order has three looks. While it runs, it shows the exchange button and a greyed reward
    // button; with 3 of 5 found, for example. At 5 of 5 the exchange button goes, and the reward
    // button lights up with a red point. Once `flag` is set, only the mark `GetedObj` is left of
    // these.
    nodes.BtnFlush.visible = !flag && !isDone;
    nodes.BtnGet.greyed = !isDone;
    nodes.RedPointShow.SetNum(!flag && isDone);
    const stars = [nodes.StarShow1, nodes.StarShow2, nodes.StarShow3, nodes.StarShow4, nodes.StarShow5];
    // The colour is the number of stars: colour 3 shows the first three, 0 shows none, and
    // anything above 5 shows all five.
    for (const [index, star] of stars.entries()) star.visible = index < co.color;
  }

  /** Asks for another order in place of this one. */
  private OnClickFlush(): void {
    const { index } = this.GetData();
    // Looks the entry up on each call, so the caller can compare the order before the request with
    // the one after it.
    const seq = () => FishData.Inst().ResultData.WaBaoTaskInfo.taskList[index];
    askAnother(orderRequest(index), FishData.Inst().ResultData, seq, () =>
      FishCtrl.Inst().SendWaBaoReqFreshTask(index),
    );
  }

  private OnClickGet(): void {
    // These are the values at the time of the press. The check for the reward message below uses
    // this progress, not a later one.
    const { index, progress, co } = this.GetData();
    const [reward] = co.task_item;
    // Searches by the order's own index, so the place of the row in the shown list does not
    // matter.
    const isFetched = () =>
      FishData.Inst()
        .GetWaBaoTaskListShow()
        .some((order) => order.index === index && order.flag);
    this.ask(
      index,
      isFetched,
      () => FishCtrl.Inst().SendWaBaoReqFetchTask(index),
      () => {
        // The message names the reward only if there is one, the order was fulfilled when pressed,
        // and the server now shows it as fetched.
        if (reward === undefined || progress < co.param_1 || !isFetched()) return;
        PublicPopupCtrl.Inst().Center(Format(texts.GetTips, Item.GetName(reward.item_id), reward.num));
      },
    );
  }

  /** Each find is counted for the orders too: `mark` is what only this request changes. */
  private ask(index: number, mark: () => unknown, send: () => void, done?: () => void): void {
    askChange(orderRequest(index), FishData.Inst().ResultData, mark, send, done);
  }
}

/** The day's orders: who finds what they ask for is rewarded. */
@registView
export class FishOrderView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FishOrder',
    ViewName: 'FishOrderView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'ItemOrder', ExtendsClass: FishOrderViewOrderItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    OrderList: child<UIList>(),
    Currency: child<Currency>(),
    TimeShow: child<TimeMeter>(),
  };

  override InitData(): void {
    const { Board, Currency, TimeShow } = this.viewNode;
    const data = FishData.Inst();
    Board.SetData(new BoardData(this));
    Currency.SetCurrencyId(data.CfgOtherShuaXinItem(), true);
    // A change redraws the whole list, which also covers progress that grows while the window is
    // open.
    this.AddSmartDataCare(data.ResultData, () => this.FlushOrders(), 'WaBaoTaskInfo');
    this.FlushOrders();
    // Given as a function, so the time is read when the meter asks for it and not fixed at
    // opening.
    const nextDay = () => TimeCtrl.Inst().tomorrowStarTime;
    TimeShow.StampTime(nextDay, TimeFormatType.TYPE_TIME_0, texts.TimeShow);
  }

  private FlushOrders(): void {
    this.viewNode.OrderList.SetData(FishData.Inst().GetWaBaoTaskListShow());
  }
}
