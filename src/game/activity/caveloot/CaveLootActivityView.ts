/*
 * Shows three pages: tasks, tiers of recharged money and packs. Tasks and tiers come from
 * CaveLootData in different shapes and are both turned into a Goal, so one kind of cell can draw
 * either. Each Goal carries its own claim function, which sends the fitting request through
 * CaveLootCtrl. The answer is not awaited here: when ResultData changes, Flush builds all lists
 * and red points anew.
 */
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { RechargeData } from '#game/orders/RechargeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ActivityData } from '../ActivityData';
import { showTimeLeft } from '../showTimeLeft';
import { CaveLootCtrl } from './CaveLootCtrl';
import { CaveLootData } from './CaveLootData';

/** A task or a tier of recharged money, with the tokens that it brings. */
interface Goal {
  /**
   * progress and goal are in the same unit, since the cell compares them and prints them side by
   * side.
   */
  desc: string;
  progress: number;
  goal: number;
  reward_item: readonly ItemAmount[];
  isClaimable: boolean;
  isFetched: boolean;
  claim(): void;
}

/**
 * The spread passes on the fields that already fit, and only the differently named ones are set by
 * hand.
 */
function tasks(): Goal[] {
  return CaveLootData.Inst()
    .GetTaskList()
    .map((task) => ({
      ...task,
      desc: task.describe,
      goal: task.parameter,
      // A task is claimed by its type, whereas a tier below is claimed by its seq.
      claim: () => CaveLootCtrl.Inst().SendTaskGift(task.task_type),
    }));
}

/**
 * The data counts in diamonds. Both progress and goal are converted to money, so the bar shows
 * what the player has paid and still has to pay.
 */
function rechargeTiers(): Goal[] {
  return CaveLootData.Inst()
    .GetRechargeList()
    .map((tier) => ({
      ...tier,
      desc: Format(Language.CaveLoot.RechargeDesc, RechargeData.UnitStrByGold(tier.diamond)),
      progress: RechargeData.GoldToMoney(tier.progress),
      goal: RechargeData.GoldToMoney(tier.diamond),
      claim: () => CaveLootCtrl.Inst().SendRechargeReward(tier.seq),
    }));
}

class CaveLootTaskItem extends BaseItem<Goal> {
  override viewNode = {
    Desc: child<UIText>(),
    TaskPro: child<UIProgressBar>(),
    RewardList: child<UIList>(),
    BtnLingQu: child<CommonButtonBuy>(),
    YiLingQu: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The handler is added once and reads the entry at the moment of the tap, so a cell that has
    // been given other data claims the entry it shows now.
    this.viewNode.BtnLingQu.onClick(() => this.GetData().claim());
  }

  override SetData(entry: Goal): void {
    super.SetData(entry);
    const { desc, progress, goal, reward_item, isClaimable, isFetched } = entry;
    const { Desc, TaskPro, RewardList, BtnLingQu, YiLingQu } = this.viewNode;
    // Progress beyond the goal is cut off: 12 of 10 shows as 10/10 and a full bar.
    const value = Math.min(progress, goal);
    UH.SetText(Desc, desc);
    TaskPro.max = goal;
    TaskPro.value = value;
    TaskPro.title = `${value}/${goal}`;
    RewardList.SetData(Item.DefaultCreateListItem(reward_item, { is_num: true }));
    // A cell has three states: fetched shows YiLingQu in place of the button, claimable shows the
    // button with a red point, and anything else shows it greyed.
    BtnLingQu.visible = !isFetched;
    BtnLingQu.greyed = !isClaimable;
    BtnLingQu.ShowRedPoint(isClaimable);
    YiLingQu.visible = isFetched;
  }
}

/**
 * The numbers are the page indexes of the view's Page controller, so their order must match the
 * layout.
 */
export enum CaveLootPage {
  Tasks = 0,
  Recharge = 1,
  Shop = 2,
}

/** Where tokens come from: tasks, recharged money and the shop. */
@registView
export class CaveLootActivityView extends BaseView<{ sel: CaveLootPage } | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'CaveLootActiveView',
    ViewName: 'CaveLootActiveView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [{ ResName: 'CaveLootTaskItem', ExtendsClass: CaveLootTaskItem }];
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    tasklist: child<UIList>(),
    RechargeList: child<UIList>(),
    ShopList: child<UIList>(),
    timer: child<TimeMeter>(),
    redPoint1: child<RedPoint>(),
    redPoint2: child<RedPoint>(),
    num: child<UIText>(),
  };

  override InitData(param?: { sel: CaveLootPage }): void {
    this.viewNode.Board.SetData(new BoardData(this));
    // Opens on the tasks when the caller names no page.
    this.view!.getController('Page')!.selectedIndex = param?.sel ?? CaveLootPage.Tasks;
    this.AddSmartDataCare(CaveLootData.Inst().ResultData, () => this.Flush());
    // The subscription is for later changes, and this call fills the window at opening.
    this.Flush();
  }

  /**
   * Refills all pages, not just the selected one, so changing the page needs no further work.
   */
  private Flush(): void {
    const { tasklist, RechargeList, ShopList, timer, redPoint1, redPoint2, num } = this.viewNode;
    const data = CaveLootData.Inst();
    tasklist.SetData(tasks());
    RechargeList.SetData(rechargeTiers());
    ShopList.SetData(data.GetPackList());
    redPoint1.SetNum(data.GetTaskRed());
    redPoint2.SetNum(data.GetRechagreRed());
    UH.SetText(num, RechargeData.GoldToMoney(data.GetRechargeNum()));
    // The result of showTimeLeft decides whether the timer is visible.
    timer.visible = showTimeLeft(timer, ActivityData.Inst().GetEndStampTime(data.type));
  }
}
