/*
 * Lets the player pick how many pass levels to buy and shows the level that results, the price and
 * the rewards. The add and reduce buttons and any news of the pass all go through choose, which
 * clamps the count, stores it and redraws. The buy button sends the stored count, and when the
 * pass data then shows a higher level, the choice starts over from there.
 */
import { Item } from '#game/bag/Item';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { WarOrder_OP_TYPE } from './WarOrder_OP_TYPE';
import { WarOrderCtrl } from './WarOrderCtrl';
import { WarOrderData } from './WarOrderData';

/** Buys levels of the battle pass. */
@registView
export class buyLevelView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'WarOrder',
    ViewName: 'buyLevelView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    lb_level: child<UIText>(),
    itemList: child<UIList>(),
    lb_buyLevel: child<UIText>(),
    btn_buy: child<UIButton>(),
    add: child<UIButton>(),
    reduce: child<UIButton>(),
    lb_values: child<UIText>(),
  };
  private buy_level = 1;
  /** The pass level that the choice counts from. */
  private from: number | undefined;

  override InitData(): void {
    const { Board, btn_buy, add, reduce } = this.viewNode;
    Board.SetData(new BoardData(this));
    add.onClick(() => this.choose(this.buy_level + 1));
    reduce.onClick(() => this.choose(this.buy_level - 1));
    btn_buy.onClick(this.OnClickBuy, this);
    this.AddSmartDataCare(WarOrderData.Inst().WarOrderSmartData, () => this.follow());
    this.follow();
  }

  /** Another level has other ones after it; any other news of the pass leaves the player's choice alone. */
  private follow(): void {
    const level = WarOrderData.Inst().GetCurLevel();
    // On the first call from is still undefined, so the choice starts at 1. The old level must be
    // compared before the next line overwrites it, or a new level would never reset the choice.
    this.choose(level === this.from ? this.buy_level : 1);
    this.from = level;
  }

  private choose(count: number): void {
    const data = WarOrderData.Inst();
    const level = data.GetCurLevel();
    // At the top level nothing is left to choose, so the stored count and the texts stay as they
    // were.
    if (level >= data.maxLevel) return;
    // Keeps the count between 1 and the levels that are left: at level 48 of 50, asking for 5
    // gives 2 and asking for 0 gives 1.
    this.buy_level = Math.max(1, Math.min(count, data.maxLevel - level));
    const { lb_level, itemList, lb_buyLevel, lb_values } = this.viewNode;
    UH.SetText(lb_level, level + this.buy_level);
    UH.SetText(lb_buyLevel, this.buy_level);
    UH.SetText(lb_values, data.GetBuyLevelValue(data.GetLevelRewradListByBuyLevel(level, this.buy_level)));
    itemList.SetData(Item.DefaultCreateListItem(data.GetBuyLevelReward(this.buy_level)));
  }

  private OnClickBuy(): void {
    const data = WarOrderData.Inst();
    const level = data.GetCurLevel();
    // The level is captured before the request goes out, so any rise above it counts as the
    // answer.
    const isBought = () => data.GetCurLevel() > level;
    const buy = () => WarOrderCtrl.Inst().SendWarOrderReward(WarOrder_OP_TYPE.BUY_LEVELS, this.buy_level);
    askOnce('battle pass levels', data.WarOrderSmartData, isBought, buy, () => {
      if (data.GetCurLevel() >= data.maxLevel) this.closeView();
    });
  }
}
