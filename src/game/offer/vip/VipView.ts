/*
 * Shows the player's VIP level with the way to the next one, and for the level picked in the tab
 * list its privileges and gift. Both a tab change and a VIP message run Flush, which redraws
 * everything from VipData and the picked row, so the view holds no copy of the level or the bought
 * flags. Buying goes through OnClickBuy to VipCtrl, and the answer returns as a change of
 * FlushData.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import type { VipRewardRow } from '#config/tables/cards';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RechargeData } from '#game/orders/RechargeData';
import { openFeature } from '#game/unlocks/openFeature';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { Currency } from '#game/widgets/Currency';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { BenefitCell } from '../BenefitCell';
import { VipCtrl } from './VipCtrl';
import { VipData } from './VipData';
import { VipReqType } from './VipReqType';

class TabVip extends BaseItemGB<VipRewardRow> {
  override SetData(row: VipRewardRow): void {
    super.SetData(row);
    this.title = Language.Vip.Vip + row.vip_level;
  }
}

/** The VIP levels: what each grants, and its gift, which can be bought once. */
@registView
export class VipView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Vip',
    ViewName: 'VipView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'TabVip', ExtendsClass: TabVip },
    { ResName: 'VipItem', ExtendsClass: BenefitCell },
  ];
  protected override viewNode = {
    Gold: child<Currency>(),
    Diamond: child<Currency>(),
    CurLevel: child<UIText>(),
    Progress: child<UIProgressBar>(),
    GpNext: child<UIObject>(),
    NextTip: child<UIText>(),
    TabList: child<UIList>(),
    PrivilegeTip: child<UIText>(),
    PrivilegeList: child<UIList>(),
    GiftLevel: child<UIText>(),
    RewardList: child<UIList>(),
    OriginalPrice: child<UIText>(),
    Price: child<UIText>(),
    BtnBuy: child<CommonButtonBuy>(),
    BtnRecharge: child<UIButton>(),
    BtnReturn: child<UIButton>(),
  };
  override InitData(): void {
    const { Gold, Diamond, TabList, BtnBuy, BtnRecharge, BtnReturn } = this.viewNode;
    const data = VipData.Inst();
    Gold.SetCurrencyId(CommonId.Gold);
    Diamond.SetCurrencyId(CommonId.Diamond);
    BtnBuy.onClick(this.OnClickBuy, this);
    BtnRecharge.onClick(() => openFeature(Mod.Shop.DiamondShop));
    BtnReturn.onClick(this.closeView, this);
    this.AddSmartDataCare(data.FlushData, () => this.Flush(), 'flush');
    // Rows start with the lowest level, so level 3 opens index 2. Level 0 has no row of its own
    // and opens the first.
    const current = Math.max(0, data.GetVipLevel() - 1);
    TabList.SetData(data.levels, () => this.Flush(), current);
    TabList.scrollToView(current);
  }

  private get selected(): VipRewardRow | undefined {
    // The lower bound turns a negative index, as a list without a selection gives, into the first
    // row. With no table loaded the result is undefined, which the callers check.
    return VipData.Inst().levels[Math.max(0, this.viewNode.TabList.selectedIndex)];
  }

  private Flush(): void {
    // Comes before the check for a picked row, because the player's own level does not depend on
    // the tabs.
    this.FlushLevel();
    const { selected } = this;
    if (selected === undefined) return;
    const { PrivilegeTip, PrivilegeList, GiftLevel, RewardList, OriginalPrice, Price, BtnBuy } =
      this.viewNode;
    const { vip_level, reward_item, original_price, price } = selected;
    const { YiLingQu, Buy } = Language.ActCommon;
    UH.SetText(PrivilegeTip, Format(Language.Vip.PrivilegeTip, vip_level));
    PrivilegeList.SetData(VipData.Inst().GetVipCfg(vip_level));
    UH.SetText(GiftLevel, vip_level);
    RewardList.SetData(Item.DefaultCreateListItem(reward_item));
    UH.SetText(OriginalPrice, `x${original_price}`);
    // Shows the amount of the first price entry, or 0 for an empty price, while OnClickBuy checks
    // every entry.
    UH.SetText(Price, `x${price[0]?.num ?? 0}`);
    BtnBuy.SetTitle(VipData.Inst().GetRewardFlag(vip_level) ? YiLingQu : Buy);
  }

  private FlushLevel(): void {
    const { CurLevel, Progress, GpNext, NextTip } = this.viewNode;
    const data = VipData.Inst();
    const level = data.GetVipLevel();
    const value = data.GetChongZhiValue();
    // The level doubles as the index of the next row: at level 3, index 3 holds level 4. At the
    // highest level there is no such row, so the block about the next level is hidden and the rest
    // is skipped.
    const next = data.levels[level];
    UH.SetText(CurLevel, level);
    GpNext.visible = next !== undefined;
    if (next === undefined) return;
    // The maximum never falls below the value, so the bar cannot run past its end. With 300 topped
    // up and 500 needed it stands at 300 of 500, and the tip names 200 as still missing.
    Progress.max = Math.max(next.pay_exp, value);
    Progress.value = value;
    const money = (amount: number) => DataHelper.ConverMoney(RechargeData.GoldToMoney(amount));
    UH.SetText(
      NextTip,
      Format(Language.Vip.NextTip, money(value), money(next.pay_exp - value), next.vip_level),
    );
  }

  private OnClickBuy(): void {
    const { selected } = this;
    const data = VipData.Inst();
    if (selected === undefined) return;
    const { vip_level, price } = selected;
    // Finds the first price entry that the bag cannot cover; an empty price leaves nothing
    // missing.
    const missing = price.find(({ item_id, num }) => Item.GetNum(item_id) < num);
    // The order decides which answer a tap gets: a level not yet reached is reported before
    // anything about the price, and a gift already bought ends silently even when its price could
    // no longer be paid.
    if (data.GetVipLevel() < vip_level) PublicPopupCtrl.Inst().Center(Language.Vip.LevelTip);
    else if (data.GetRewardFlag(vip_level)) return;
    else if (missing !== undefined) PublicPopupCtrl.Inst().ItemNotEnoughNotice(missing.item_id);
    else {
      // Reads the flag anew at each call, so it turns true once a VIP message has brought the
      // level's bit. The key carries the level, which keeps the requests for different gifts
      // apart.
      const isBought = () => data.GetRewardFlag(vip_level);
      askOnce(`vip gift ${vip_level}`, data.FlushData, isBought, () =>
        VipCtrl.Inst().SendVipReq(VipReqType.Buy, vip_level),
      );
    }
  }
}
