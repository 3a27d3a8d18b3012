/*
 * Keeps the mystery shop's last offer and turns it into goods for the view. The server sends table
 * rows by place and one bit for each place that is bought; `GetShopInfo` joins both with the
 * config. A purchase goes from `sendBuy` through a confirmation to the request, and a refresh goes
 * through `askAnother`. Both are handed the offer record, together with a reading that changes
 * when the server has carried them out.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import type { ShenMiShopRow } from '#config/tables/shops';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { Item } from '#game/bag/Item';
import { BuyConfirmView } from '#game/dialogs/BuyConfirmView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { purchaseSources, ShopConfirmData } from '#game/dialogs/ShopConfirmData';
import type { PB_SCMysteryShopInfo } from '#proto';
import { askAnother } from '#ui/popups/askAnother';
import { askOnce, isUnanswered } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import { MysteryShopCtrl } from './MysteryShopCtrl';
import { MysteryShopReq } from './MysteryShopReq';

/** What the purchase of the goods in a place is asked by. */
const purchaseOf = (index: number) => `mystery shop ${index}`;

export interface MysteryShopListData {
  cfg: ShenMiShopRow;
  isBought: boolean;
  /** The place in the server's offer; purchases go by it. */
  index: number;
}

export class MysteryShopResultData {
  /** None before the first offer. */
  @smartdata shop_info: PB_SCMysteryShopInfo | undefined;
}

/** What the mystery shop offers now. */
export class MysteryShopeData extends DataBase {
  readonly mystery_shop_result_info = CreateSMD(MysteryShopResultData);

  setMysteryShopInfo(info: PB_SCMysteryShopInfo): void {
    // The message replaces the old one whole, so places and bought bits in the record belong to
    // the same offer.
    this.mystery_shop_result_info.shop_info = info;
  }

  GetShopInfo(): MysteryShopListData[] {
    const { indexList = [], buyFlag = 0 } = this.mystery_shop_result_info.shop_info ?? {};
    return indexList.flatMap((row, index) => {
      const cfg = Cfg.CfgShenMiData?.shop[row];
      // A row missing from the config is dropped, but `index` still counts the server's places.
      // For rows 4, 9 and 7 with 9 unknown, the entries have index 0 and 2; a `buyFlag` of 5,
      // binary 101, marks both as bought.
      return cfg === undefined ? [] : { cfg, index, isBought: (buyFlag & (1 << index)) !== 0 };
    });
  }

  /** How often the player can pay for a new offer. */
  getReFreshTime(): number {
    const other = Cfg.CfgShenMiData?.other[0];
    // Rounds down to whole exchanges: 7 tickets at 3 each give 2. Without the config there are
    // none.
    return other === undefined ? 0 : Math.floor(Item.GetNum(other.shuaxinjuan_id) / other.shuaxinjuan_num);
  }

  getRefreshId(): number {
    return Cfg.CfgShenMiData?.other[0]?.shuaxinjuan_id ?? 0;
  }

  sendBuy({ cfg, isBought, index }: MysteryShopListData): void {
    const purchase = purchaseOf(index);
    if (isBought || isUnanswered(purchase)) return;
    const { item_id, item_num, exchange_item_id, exchange_item_num } = cfg;
    const send = () => MysteryShopCtrl.Inst().SendMysteryShopReq(MysteryShopReq.Buy, index);
    // Looks the place up again instead of using `isBought` from the entry, which was built from an
    // earlier message and does not change.
    const isSold = () => this.GetShopInfo().some((now) => now.index === index && now.isBought);
    const buy = () => {
      // Checked at confirmation and not when the dialog opens, as the room may have changed in
      // between. With no room a notice appears and no request is sent.
      if (purchaseSources.ticketRoom(item_id) === 0) PublicPopupCtrl.Inst().Center(Language.Box.tip5);
      else askOnce(purchase, this.mystery_shop_result_info, isSold, send);
    };
    ViewManager.Inst().OpenView(
      BuyConfirmView,
      new ShopConfirmData(item_id, item_num, exchange_item_id, exchange_item_num, buy, 1, {
        data: this.mystery_shop_result_info,
        // Entries are rebuilt on each call, but `cfg` is the table's own row, so comparing it by
        // identity works. It turns false when the place holds other goods.
        isSame: () => this.GetShopInfo().some((now) => now.index === index && now.cfg === cfg),
      }),
    );
  }

  /** Exchanges all goods for others, for a ticket. */
  refresh(): void {
    // An exchange replaces the goods in all places, so the names of their purchases go along with
    // its own. Three goods give four names.
    const names = ['refresh mystery shop', ...this.GetShopInfo().map(({ index }) => purchaseOf(index))];
    const tickets = () => Item.GetNum(this.getRefreshId());
    const send = () => MysteryShopCtrl.Inst().SendMysteryShopReq(MysteryShopReq.Refresh);
    askAnother(names, this.mystery_shop_result_info, tickets, send);
  }

  override onSwitch(): void {
    // Drops the last offer, so the goods of one player do not show for the next.
    ResetSMD(this.mystery_shop_result_info);
  }
}
