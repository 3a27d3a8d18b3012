/*
 * Sells the package and hands out its day gifts on one page. The panel splits the gifts of the
 * player's level into a list of ordinary items and one special item, and redraws when the info
 * changes. Both kinds of item share their claim button through claimNodes, claimWith and
 * showClaim, which read the state from ShouChongDingZhiData and claim through
 * ShouChongDingZhiCtrl. Buying takes another way, through buyOffer.
 */
import { NumToWrord } from '#config/helpers/numberWords';
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { Format } from '#framework/helpers/Format';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { HubPanel } from '#game/activity/hub/HubPanel';
import { Item } from '#game/bag/Item';
import { FashionInfoView } from '#game/fashion/FashionInfoView';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { GiftState } from './SHOUCHONGDINGZHI_REQ_TYPE';
import { ShouChongDingZhiCtrl } from './ShouChongDingZhiCtrl';
import { type DayGift, ShouChongDingZhiData } from './ShouChongDingZhiData';

const mountEffects = { back: 4164142, front: 4164143 };
/** Gifts before the special one. */
const ordinaryGifts = 4;

/**
 * A function, so that each item gets nodes of its own instead of sharing one object.
 */
const claimNodes = () => ({ BtnRec: child<CommonButtonBuy>(), ImgZheZhao: child<UIObject>() });

/**
 * Call it once for each item, from onConstruct. The seq is read at the tap, so the button claims
 * the gift set last.
 */
function claimWith({ BtnRec }: ReturnType<typeof claimNodes>, item: BaseItem<DayGift>): void {
  BtnRec.onClick(() => ShouChongDingZhiCtrl.Inst().SendFetch(item.GetData().seq));
}

/** The lock lies over the button and takes its taps. */
function showClaim({ BtnRec, ImgZheZhao }: ReturnType<typeof claimNodes>, { seq }: DayGift): void {
  // Claimed is handled apart, since titles covers just the other two states. A claimable gift gets
  // LingQu, a red dot and no lock; a claimed one gets YiLingQu and a disabled button. A locked one
  // keeps its button enabled under the lock.
  const state = ShouChongDingZhiData.Inst().GetState(seq);
  const { LingQu, YiLingQu } = Language.ActCommon;
  const titles = { [GiftState.Locked]: Language.LeiChong.BtnTitle3, [GiftState.Claimable]: LingQu };
  BtnRec.SetTitle(state === GiftState.Claimed ? YiLingQu : titles[state]);
  BtnRec.enabled = state !== GiftState.Claimed;
  BtnRec.ShowRedPoint(state === GiftState.Claimable);
  ImgZheZhao.visible = state === GiftState.Locked;
}

class DingZhiPuTongItem extends BaseItem<DayGift> {
  override viewNode = { ...claimNodes(), LbTitle: child<UIText>(), ListCell: child<UIList>() };

  override onConstruct(): void {
    super.onConstruct();
    claimWith(this.viewNode, this);
  }

  override SetData(gift: DayGift): void {
    super.SetData(gift);
    const { LbTitle, ListCell } = this.viewNode;
    // The title goes by active_times, whereas states and claims go by seq.
    UH.SetText(LbTitle, Format(Language.AffordPresent.Days, NumToWrord(gift.active_times)));
    ListCell.SetData(Item.DefaultCreateListItem(gift.reward_item));
    showClaim(this.viewNode, gift);
  }
}

/** The last gift, with the mount that it brings. */
class DingZhiTeBieItem extends BaseItem<DayGift> {
  override viewNode = {
    ...claimNodes(),
    UIModel: child<UIModelShow>(),
    UIEff1: child<UIEffectShow>(),
    UIEff2: child<UIEffectShow>(),
    OnClickLoa: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    const { UIModel, UIEff1, UIEff2, OnClickLoa } = this.viewNode;
    claimWith(this.viewNode, this);
    UIEff1.PlayEff(mountEffects.back);
    UIEff2.PlayEff(mountEffects.front);
    // The model comes from the table's first other row and not from the gift, so setting it once
    // is enough. Without that row no path is set.
    const mount = Cfg.CfgShouChongDingZhiData?.other[0]?.res_id;
    if (mount !== undefined) UIModel.setPath(ResPath.Ride(mount));
    OnClickLoa.onClick(() => {
      const [reward] = this.GetData().reward_item;
      if (reward !== undefined) ViewManager.Inst().OpenView(FashionInfoView, reward);
    });
  }

  override SetData(gift: DayGift): void {
    super.SetData(gift);
    showClaim(this.viewNode, gift);
  }
}

/** The recharge hub's page of the package of day gifts. */
class ShouChongDingZhiPanel extends HubPanel {
  override viewNode = {
    Cell: child<ItemCell>(),
    ListItem: child<UIList>(),
    TeBieCell: child<DingZhiTeBieItem>(),
    BtnBuy: child<CommonButtonBuy>(),
    GPValue: child<UIObject>(),
    LbValue: child<UIText>(),
  };

  protected override InitPanel(): void {
    const data = ShouChongDingZhiData.Inst();
    this.viewNode.BtnBuy.onClick(() => this.buy());
    // Named for info alone: flush_red, which OnShow can raise, changes nothing that Flush draws.
    this.AddSmartDataCare(data.ResultData, () => this.Flush(), 'info');
    this.Flush();
  }

  override OnShow(): void {
    // Ends the red dot for an unseen offer. A claimable gift keeps its dot, as AllRed() counts
    // that separately.
    ShouChongDingZhiData.Inst().SetFlush_red();
  }

  private Flush(): void {
    const data = ShouChongDingZhiData.Inst();
    const { Cell, ListItem, TeBieCell, BtnBuy, GPValue, LbValue } = this.viewNode;
    const gifts = data.GetGiftData();
    const special = gifts.at(-1);
    const reward = data.GetMainReward();
    const offer = this.offer;
    // The list takes the first four gifts and the special item the last, so a level needs five
    // rows for each gift to show exactly once: 0 to 3 here, 4 there.
    ListItem.SetData(gifts.slice(0, ordinaryGifts));
    TeBieCell.visible = special !== undefined;
    if (special !== undefined) TeBieCell.SetData(special);
    Cell.visible = reward !== undefined;
    if (reward !== undefined) Cell.SetData(Item.Create(reward, { is_num: true }));
    BtnBuy.visible = offer !== undefined;
    GPValue.visible = offer !== undefined;
    // Button and value are hidden by now, so their old texts can stay.
    if (offer === undefined) return;
    const { BtnTitle2, ValueTip } = Language.LeiChong;
    BtnBuy.SetTitle(Format(BtnTitle2, RechargeData.GoldToMoney(offer.price)));
    UH.SetText(LbValue, Format(ValueTip, RechargeData.GoldToMoney(offer.value)));
  }

  /** What can be bought: the package, once, when it has gifts for the player. */
  private get offer() {
    const data = ShouChongDingZhiData.Inst();
    // Compared with false on purpose: before the info arrives hasBuyGift is undefined, and nothing
    // may be for sale then.
    const isForSale = data.ResultData.info?.hasBuyGift === false && data.GetGiftData().length > 0;
    return isForSale ? data.GetBuyData() : undefined;
  }

  private buy(): void {
    // The offer is worked out anew at the tap, so a package bought since the last redraw isn't
    // ordered again. The price goes out as the table has it; GoldToMoney serves the display only.
    const { offer } = this;
    if (offer !== undefined) buyOffer(ACTIVITY_TYPE.ShouChongDingZhi, offer.price, '');
  }
}

/** For the hub that shows the page. */
export const shouChongDingZhiComponents: ExtendCfg[] = [
  { ResName: 'ShouChongDingZhiView', ExtendsClass: ShouChongDingZhiPanel },
  { ResName: 'DingZhiPuTongItem', ExtendsClass: DingZhiPuTongItem },
  { ResName: 'DingZhiTeBieItem', ExtendsClass: DingZhiTeBieItem },
];
