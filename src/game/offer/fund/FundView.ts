/*
 * Draws one fund's page and lets the player move between its phases. The index in `selected` is
 * the shared state: rows, price, purchase and preview all follow the phase at that place.
 * InitPanel binds the buttons and draws once; later a change of the fund's ResultData redraws
 * through Flush, while a tap on a tab goes through choose, which redraws the rows and the price
 * but not the tabs. Subclasses supply the fund's data and its kind of preview, and the exported
 * lists pair the pages and their parts with resource names.
 */
import { HubPanel } from '#game/activity/hub/HubPanel';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { ExtendCfg } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { ViewManager } from '#ui/ViewManager';
import { BoxFundData } from './BoxFundData';
import { BoxFundRewardView, FundPreview } from './BoxFundRewardView';
import { FundChoose, type FundTab } from './FundChoose';
import type { FundData, FundPhase } from './FundData';
import { FundItem, ScoreFundItem } from './FundItem';
import { FundCell, type FundRowData } from './FundPanel';
import { LevelFundData } from './LevelFundData';
import { ScoreFundData } from './ScoreFundData';

const coinShower = 4164027;

/** The welfare hub's page of a fund: a tab for each phase, the phase's rows, and the way to buy it. */
abstract class FundView extends HubPanel {
  override viewNode = {
    Reward_list: child<UIList>(),
    btnlist: child<UIList>(),
    BtnPay: child<CommonButtonBuy>(),
    BtnReward: child<UIObject>(),
  };
  /**
   * An index into prices(), not a phase number. It moves only in choose, after the unlock check,
   * and survives a Flush, so a purchase or a claim leaves the player on the same tab.
   */
  private selected = 0;

  protected abstract get fundData(): FundData;
  protected abstract readonly preview: FundPreview;

  /**
   * Looked up anew on each read, so the handlers bound once in InitPanel act on the tab that is
   * selected at the click. The price list must have an entry at this index, since the callers read
   * its fields without a check.
   */
  private get phase(): FundPhase {
    return this.fundData.prices()[this.selected]!;
  }

  protected override InitPanel(): void {
    const { BtnPay, BtnReward } = this.viewNode;
    BtnPay.onClick(() => this.fundData.GetFund(this.phase.phase).Buy());
    BtnReward.onClick(() =>
      ViewManager.Inst().OpenView(BoxFundRewardView, { type: this.preview, pause: this.phase.phase }),
    );
    this.AddSmartDataCare(this.fundData.ResultData, () => this.Flush());
    this.Flush();
  }

  private Flush(): void {
    const { btnlist } = this.viewNode;
    const data = this.fundData;
    const tabs = data.prices().map((phase): FundTab => ({ data, phase }));
    btnlist.SetData(tabs, () => this.choose(btnlist.selectedIndex), -1);
    // The tabs were just set again, so the selection is put back to the one the rows below belong
    // to.
    btnlist.selectedIndex = this.selected;
    this.FlushRows();
  }

  private choose(index: number): void {
    const phase = this.fundData.prices()[index];
    // An index outside the list, such as -1, finds no phase and ends here. So does the current
    // tab, which keeps its scroll position.
    if (phase === undefined || index === this.selected) return;
    if (this.fundData.IsUnlocked(phase)) {
      this.selected = index;
      this.FlushRows();
      this.viewNode.Reward_list.scrollToView(0);
    } else {
      // The list has already moved its selection to the locked tab, so it is set back to match the
      // rows still on show.
      this.viewNode.btnlist.selectedIndex = this.selected;
      PublicPopupCtrl.Inst().Center(this.fundData.lockedTip(phase));
    }
  }

  private FlushRows(): void {
    const { Reward_list, BtnPay } = this.viewNode;
    const { phase, buy_money } = this.phase;
    const fund = this.fundData.GetFund(phase);
    // Each entry carries its fund along with the row, so a cell needs nothing from the page to
    // draw itself.
    Reward_list.SetData(fund.rows.map((row): FundRowData => ({ fund, row })));
    BtnPay.SetTitle(RechargeData.UnitStrByGold(buy_money));
    BtnPay.visible = !fund.IsBought();
  }
}

/** A fund whose page begins with a shower of coins. */
abstract class CoinFundView extends FundView {
  protected override InitPanel(): void {
    super.InitPanel();
    // Played once per InitPanel and not on a Flush, so new data doesn't repeat it. The page's
    // resource must have a child of this name.
    this.getChild<UIEffectShow>('highEffect')!.PlayEff(coinShower);
  }
}

class LevelFundView extends CoinFundView {
  protected readonly preview = FundPreview.LevelFund;
  protected get fundData(): FundData {
    return LevelFundData.Inst();
  }
}

class BoxFundView extends CoinFundView {
  protected readonly preview = FundPreview.BoxFund;
  protected get fundData(): FundData {
    return BoxFundData.Inst();
  }
}

class ScoreFundView extends FundView {
  protected readonly preview = FundPreview.ScoreFund;
  protected get fundData(): FundData {
    return ScoreFundData.Inst();
  }
}

/**
 * Every page's list takes these in, because the pages are built from the same tabs, items and
 * cells.
 */
const parts: ExtendCfg[] = [
  { ResName: 'FundChoose', ExtendsClass: FundChoose },
  { ResName: 'FundItem', ExtendsClass: FundItem },
  { ResName: 'ScoreFundItem', ExtendsClass: ScoreFundItem },
  { ResName: 'FundCell', ExtendsClass: FundCell },
];

/** For the hub that shows the pages. */
export const levelFundComponents: ExtendCfg[] = [
  { ResName: 'LevelFundView', ExtendsClass: LevelFundView },
  ...parts,
];
export const boxFundComponents: ExtendCfg[] = [
  { ResName: 'BoxFundView', ExtendsClass: BoxFundView },
  ...parts,
];
export const scoreFundComponents: ExtendCfg[] = [
  { ResName: 'ScoreFundView', ExtendsClass: ScoreFundView },
  ...parts,
];
