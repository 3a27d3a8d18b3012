/*
 * Draws the window of one fund and turns taps into purchases and claims. `FundPanel` gives its
 * list one entry per row, `FundRender` spreads a row over a free cell and up to two paid ones, and
 * `FundCell` decides what its button shows and does. No cell marks itself as claimed: requests go
 * out through the fund's source, and a change of the source's record leads back to `Flush`, which
 * hands out fresh data.
 */
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { Item } from '#game/bag/Item';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import { showClaim } from '#game/widgets/claimShow';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askChange, askOnce } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import type { Fund, FundRow } from './Fund';
import { TrailRewardPreview } from './TrailRewardPreview';

interface FundReward {
  fund: Fund;
  item: ItemAmount | undefined;
  is_get: boolean;
  is_lock: boolean;
  row: FundRow;
  isHigher: boolean;
}

/** One reward of a row. */
export class FundCell extends BaseItem<FundReward> {
  override viewNode = {
    Cell: child<ItemCell>(),
    lock: child<UIObject>(),
    get: child<UIObject>(),
    BtnGet: child<UIButton>(),
    redPoint: child<RedPoint>(),
    effect: child<UIEffectShow>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnGet.onClick(this.OnClickGet, this);
  }

  override SetData(reward: FundReward): void {
    super.SetData(reward);
    const { Cell, lock, get, BtnGet, redPoint, effect } = this.viewNode;
    const { fund, row, isHigher, item, is_get, is_lock } = reward;
    const isClaimable = !is_get && !is_lock;
    Cell.SetData(item && Item.Create(item, { is_num: true }));
    lock.visible = is_lock;
    get.visible = is_get;
    // An offer exists only while the phase is not bought, when `FundRender` locks the paid cells.
    // The button therefore appears on a locked cell, with the price as its title, and neither the
    // red dot nor the claim effect lights up for it.
    const isOffer = isHigher && fund.IsOfferedBy(row);
    BtnGet.visible = isClaimable || isOffer;
    BtnGet.title = isOffer ? RechargeData.UnitStrByGold(fund.GetCost()) : Language.ActCommon.LingQu;
    redPoint.SetNum(isClaimable);
    showClaim(effect, isClaimable);
  }

  private OnClickGet(): void {
    const { fund, row, isHigher } = this.GetData();
    // The same test as in `SetData`, so that a button showing a price buys and does not claim.
    if (isHigher && fund.IsOfferedBy(row)) {
      fund.Buy();
      return;
    }
    const { source } = fund;
    const { seq } = row;
    // Both flags are watched because one tap can claim both rewards of the row: "false false" may
    // first become "true false", which already counts as a change.
    const state = () => `${fund.IsCommonGet(seq)} ${fund.IsHigherGet(seq)}`;
    // Taken at the tap, since `claim` may run later, from the advert window.
    const before = state();
    const claim = () =>
      askOnce(
        `fund ${source.activity} ${seq}`,
        source.record,
        () => state() !== before,
        () => source.claim(row, isHigher),
      );
    // A paid reward is claimed at once. For a free one, `offerDouble` returning true means that
    // its window has taken over and calls `claim` only if the plain way is chosen; false, or a
    // source without the method, claims right here.
    if (isHigher || !source.offerDouble?.(row, claim)) claim();
  }
}

/** What a fund's row needs to show itself. */
export interface FundRowData {
  fund: Fund;
  row: FundRow;
}

/** A row of a fund; each tower's own row adds how it tells the progress that is needed. */
export abstract class FundRender extends BaseItem<FundRowData> {
  override viewNode: { Common: FundCell; Higher1: FundCell; Higher2: FundCell } = {
    Common: child<FundCell>(),
    Higher1: child<FundCell>(),
    Higher2: child<FundCell>(),
  };

  override SetData(data: FundRowData): void {
    super.SetData(data);
    const { Common, Higher1, Higher2 } = this.viewNode;
    const { fund, row } = data;
    const { seq, reward, higher_reward } = row;
    const is_lock = !fund.IsReached(row);
    // Both paid cells share one state, because the flags hold a single senior bit per row. On a
    // reached row of a phase that is not bought, the free cell is open while these stay locked.
    const higher = {
      fund,
      row,
      isHigher: true,
      is_get: fund.IsHigherGet(seq),
      is_lock: is_lock || !fund.IsBought(),
    };
    Common.SetData({ fund, row, isHigher: false, item: reward, is_get: fund.IsCommonGet(seq), is_lock });
    Higher1.SetData({ ...higher, item: higher_reward[0] });
    // `FundItem` reads this visibility to place `Higher1`, so it has to be set on every call, also
    // when a row is reused.
    Higher2.visible = higher_reward.length > 1;
    if (Higher2.visible) Higher2.SetData({ ...higher, item: higher_reward[1] });
  }
}

/** The window of a fund: its rows, and the ways to buy it, to claim everything and to see all that it brings. */
export abstract class FundPanel extends BaseView {
  protected override viewNode: {
    RewardList: UIList;
    BtnBuy: CommonButtonBuy;
    BtnYiJian: UIObject;
    BtnRewardShow: UIObject;
    BtnClose: UIObject;
  } = {
    RewardList: child<UIList>(),
    BtnBuy: child<CommonButtonBuy>(),
    BtnYiJian: child<UIObject>(),
    BtnRewardShow: child<UIObject>(),
    BtnClose: child<UIObject>(),
  };

  protected abstract get fund(): Fund;

  override InitData(): void {
    const { BtnBuy, BtnYiJian, BtnRewardShow, BtnClose } = this.viewNode;
    // The buy and preview handlers keep this fund, while `claimAll` and `Flush` ask the getter
    // again, so the getter must give the same fund as long as the window is open.
    const { fund } = this;
    BtnBuy.onClick(() => fund.Buy());
    BtnYiJian.onClick(this.claimAll, this);
    BtnRewardShow.onClick(() =>
      ViewManager.Inst().OpenView(TrailRewardPreview, {
        common_list: fund.GetRewardPreviewShowData(1),
        special_list: fund.GetRewardPreviewShowData(2),
      }),
    );
    BtnClose.onClick(() => this.closeView());
    this.AddSmartDataCare(fund.source.record, () => this.Flush());
    this.Flush();
  }

  private claimAll(): void {
    const { source } = this.fund;
    // Unlike a cell's key, this one has no `seq`, as the request concerns the whole fund. It
    // watches all the flags, and a source without `claimAll` sends nothing.
    askChange(
      `fund ${source.activity}`,
      source.record,
      () => source.flags(),
      () => source.claimAll?.(),
    );
  }

  protected Flush(): void {
    const { RewardList, BtnBuy } = this.viewNode;
    const { fund } = this;
    // A row holds configuration only, so the fund travels with it to answer what is reached,
    // bought and claimed.
    RewardList.SetData(fund.GetRewardData().map((row): FundRowData => ({ fund, row })));
    BtnBuy.SetTitle(RechargeData.UnitStrByGold(fund.GetCost()));
    BtnBuy.visible = !fund.IsBought();
  }
}
