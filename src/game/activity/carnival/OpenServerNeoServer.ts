import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { currencyOf } from '#game/offer/PriceType';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import { RechargeType } from '#game/orders/RechargeType';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { CarnivalPanel } from './CarnivalPanel';
import { OpenServerCtrl } from './OpenServerCtrl';
import { type NeoServerEntry, OpenServerData } from './OpenServerData';
import { NEO_SERVER_REQ_TYPE } from './requestTypes';

const buyableEffect = 4164061;

const isOver = () => OpenServerData.Inst().IsOver(Mod.OpenServer.NeoServer);
const isLeft = ({ buy_times, buyed_times }: NeoServerEntry) => buy_times === 0 || buyed_times < buy_times;

/** A pack for sale. */
export class OpenServerNeoServerCell extends BaseItem<NeoServerEntry> {
  override viewNode = {
    title: child<UIText>(),
    reward_list: child<UIList>(),
    btn_buy: child<CommonButtonBuy>(),
    limited: child<UIText>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.btn_buy.onClick(this.OnClickBuy, this);
  }

  override SetData(offer: NeoServerEntry): void {
    super.SetData(offer);
    const { title, reward_list, btn_buy, limited } = this.viewNode;
    const { name_box, limit_type, buy_times, buyed_times, buy_money, reward_item, is_direct } = offer;
    const limit = Language.OpenServer.NeoServerLimitType[limit_type] ?? '';
    UH.SetText(title, name_box);
    UH.SetText(limited, `${limit}${Math.max(0, buy_times - buyed_times)}/${buy_times}`);
    limited.visible = buy_times > 0;
    reward_list.SetData(Item.DefaultCreateListItem(reward_item));
    if (is_direct) btn_buy.SetIcon(true, 'RenMinBiZhongLv', 'CommonButton');
    else btn_buy.SetIcon(true, `Item${currencyOf(offer.price_type)}`);
    btn_buy.SetTitle(String(is_direct ? RechargeData.GoldToMoney(buy_money) : buy_money));
    const isBuyable = isLeft(offer) && !isOver();
    btn_buy.greyed = !isBuyable;
    btn_buy.playEffect(isBuyable ? buyableEffect : undefined);
  }

  private OnClickBuy(): void {
    const offer = this.GetData();
    const { type, seq, name_box, buy_times, buy_money, is_direct, buyed_times } = offer;
    const { Over, NeoServerTimeError, NeoServerNeedError, NeoShopbuyError } = Language.OpenServer;
    const popups = PublicPopupCtrl.Inst();
    const canPay = is_direct || BagData.Inst().getItemNum(currencyOf(offer.price_type)) >= buy_money;
    if (isOver()) popups.Center(Over);
    else if (!isLeft(offer)) popups.Center(NeoServerTimeError);
    else if (!canPay) popups.Center(buy_times > 0 ? NeoServerNeedError : NeoShopbuyError);
    else if (is_direct) buyOffer(RechargeType.NEW_AREA_PREFERENTIAL, buy_money, name_box, seq);
    else {
      const data = OpenServerData.Inst();
      const isBought = () => (data.neo_server_info?.buy_times[seq] ?? 0) > buyed_times;
      askOnce(`carnival offer ${seq}`, data.flush_info, isBought, () =>
        OpenServerCtrl.Inst().SendCSNewAreaPreferentialReq(NEO_SERVER_REQ_TYPE.BUY_GIFT, type),
      );
    }
  }
}

/** Packs for the player's level. */
export class OpenServerNeoServer extends CarnivalPanel {
  override viewNode = { Timer: child<TimeMeter>(), server_list: child<UIList>(), loader: child<UILoader>() };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.loader.icon = 'loader/open_server/TeHuiPeiTu';
    OpenServerData.Inst().ForceFlushNeoServer();
  }

  flushinfo(): void {
    const { timer, server_list } = OpenServerData.Inst().GetNeoServerParam();
    this.viewNode.server_list.SetData(server_list);
    this.showEnd(this.viewNode.Timer, timer);
  }
}
