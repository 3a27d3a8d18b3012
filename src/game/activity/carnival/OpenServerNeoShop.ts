import { Language } from '#config/Language';
import { TimeFormatType } from '#config/time/TimeFormat';
import { COLORSTR } from '#framework/enums/COLORS';
import { ColorStr } from '#framework/helpers/richText';
import { Mod } from '#framework/mod/Mod';
import { gameClock } from '#framework/time/gameClock';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { CarnivalPanel } from './CarnivalPanel';
import { OpenServerCtrl } from './OpenServerCtrl';
import { type NeoShopEntry, OpenServerData } from './OpenServerData';
import { marketPurchase, OpenServerNeoShopConfirmView } from './OpenServerNeoShopConfirmView';
import { NEO_SHOP_REQ_TYPE } from './requestTypes';

const isOver = () => OpenServerData.Inst().IsOver(Mod.OpenServer.NeoShop);

/** A good of the market shop. */
export class OpenServerNeoShopCell extends BaseItem<NeoShopEntry> {
  override viewNode = {
    nomal_name: child<UIText>(),
    ItemCall: child<ItemCell>(),
    offset: child<UIObject>(),
    off_set: child<UIText>(),
    btn_buy: child<CommonButtonBuy>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.btn_buy.onClick(this.OnClickBuy, this);
  }

  override SetData(good: NeoShopEntry): void {
    super.SetData(good);
    const { nomal_name, ItemCall, offset, off_set, btn_buy } = this.viewNode;
    const { item, buy_param, is_effect, is_offprice, offprice } = good;
    const { item_id, need_num } = buy_param;
    UH.SetText(nomal_name, Item.GetName(item.item_id));
    ItemCall.SetData(Item.Create(item, { is_num: true, is_click: true, is_gray: !is_effect }));
    UH.SetText(off_set, `${offprice}${Language.OpenServer.NeoShopOffShow}`);
    for (const badge of [offset, off_set]) badge.visible = is_offprice;
    if (item_id === 0) btn_buy.SetIcon(true, 'RenMinBiXiaoLv', 'CommonButton');
    else btn_buy.SetIcon(true, `Item${item_id}`);
    btn_buy.SetTitle(String(item_id === 0 ? RechargeData.GoldToMoney(need_num) : need_num));
    btn_buy.greyed = !is_effect || isOver();
  }

  private OnClickBuy(): void {
    const good = this.GetData();
    if (isOver()) PublicPopupCtrl.Inst().Center(Language.OpenServer.Over);
    else if (good.is_effect) ViewManager.Inst().OpenView(OpenServerNeoShopConfirmView, good);
    else PublicPopupCtrl.Inst().Center(Language.OpenServer.NeoShopSellDone);
  }
}

/** A few discounted goods at a time. Others take their place for free from time to time, or for a price. */
export class OpenServerNeoShop extends CarnivalPanel {
  override viewNode = {
    Timer: child<TimeMeter>(),
    loader: child<UILoader>(),
    shop_list: child<UIList>(),
    flush_timer: child<TimeMeter>(),
    BtnFlush: child<CommonButtonBuy>(),
    FlushShow: child<UIObject>(),
    FlushIcon: child<UILoader>(),
    FlushNeed: child<UIText>(),
    DayFlush: child<UIRichText>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    const { loader, flush_timer, BtnFlush } = this.viewNode;
    loader.icon = 'loader/open_server/ShangDianPeiTu';
    flush_timer.SetCallBack(() => this.showFreeRefresh());
    BtnFlush.onClick(this.OnClickFlush, this);
    OpenServerData.Inst().ForceFlushNeoShop();
  }

  flushinfo(): void {
    const { Timer, shop_list, FlushIcon, FlushNeed, DayFlush } = this.viewNode;
    const shop = OpenServerData.Inst().GetNeoShopParam();
    const left = `${shop.day_flush_show}/${shop.day_flush_max}`;
    const color = shop.day_flush_show === 0 ? COLORSTR.Red1 : COLORSTR.Green4;
    shop_list.SetData(shop.shop_list);
    UH.GoldIcon(FlushIcon, shop.flush_need_item_id);
    UH.SetText(FlushNeed, shop.flush_need_num);
    UH.SetText(DayFlush, Language.OpenServer.ShopDayFlush + ColorStr(left, color));
    this.showEnd(Timer, shop.timer);
    this.showFreeRefresh();
  }

  /** A refresh costs something until the next free one is due. */
  private showFreeRefresh(): void {
    const { flush_timer, FlushShow, BtnFlush } = this.viewNode;
    const { flush_timer: next } = OpenServerData.Inst().GetNeoShopParam();
    const { NeoShopFLushTime, NeoShopFlush, NeoShopFlushFree } = Language.OpenServer;
    const isPaid = next > gameClock.server;
    flush_timer.visible = isPaid;
    FlushShow.visible = isPaid;
    BtnFlush.SetTitle(isPaid ? NeoShopFlush : NeoShopFlushFree);
    if (isPaid) flush_timer.StampTime(next, TimeFormatType.TYPE_TIME_0, NeoShopFLushTime);
    else flush_timer.CloseCountDownTime();
  }

  private OnClickFlush(): void {
    const data = OpenServerData.Inst();
    const { shop_list, flush_timer, flush_need_item_id, flush_need_num } = data.GetNeoShopParam();
    const { Over, NeoShopFlushError, ShopDayFlushEnd } = Language.OpenServer;
    const isPaid = flush_timer > gameClock.server;
    const before = data.neo_shop_info;
    if (before === undefined) return;
    if (isOver()) PublicPopupCtrl.Inst().Center(Over);
    else if (isPaid && Item.GetNum(flush_need_item_id) < flush_need_num)
      PublicPopupCtrl.Inst().Center(NeoShopFlushError);
    else if (isPaid && data.CheckOpenShopDayFlushTimeDone()) PublicPopupCtrl.Inst().Center(ShopDayFlushEnd);
    else {
      const isRefreshed = () =>
        data.neo_shop_info?.random_cnts !== before.random_cnts ||
        data.neo_shop_info.next_free_refresh_timestamp !== before.next_free_refresh_timestamp;
      // Another good will lie in each slot.
      const names = ['market shop refresh', ...shop_list.map(({ seq }) => marketPurchase(seq))];
      askOnce(names, data.flush_info, isRefreshed, () =>
        OpenServerCtrl.Inst().SendCSMarketShopReq(NEO_SHOP_REQ_TYPE.REFRESH, 0),
      );
    }
  }
}
