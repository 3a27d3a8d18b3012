/*
 * Draws the recharge page: the cost of each tier, a row for each day, the rewards of all days,
 * today's amount and the time left. The panel redraws all of it whenever the smart data changes
 * and hands the reward lists down to rows and cells, and each cell asks WeekLianChongData for its
 * state. A tap goes to Fetch and changes nothing here by itself; the next change of the data
 * brings the new look. The list at the end ties the classes to their resource names.
 */
import { GetDaXie } from '#config/helpers/numberWords';
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { HubPanel } from '#game/activity/hub/HubPanel';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child, childList } from '#ui/nodes';
import { UH } from '#ui/UH';
import { WeekLianChongData, type WeekLianChongReward, ZMLC_RewardState } from './WeekLianChongData';

const claimableEffect = 4164110;
const pageEffect = 4164111;
/**
 * How many cells and cost texts the layout has in a group, whatever the number of table rows.
 */
const tiers = 3;

/** A reward with its state; a tap claims it. */
class WeekLianChongItem extends BaseItem<WeekLianChongReward> {
  override viewNode = {
    BtnGet: child<UIObject>(),
    buling: child<UIObject>(),
    yilingqu: child<UIObject>(),
    Effect: child<UIEffectShow>(),
    Cell: child<ItemCell>(),
    recharge_num: child<UIText>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // Attached once, but the reward is read at the tap, so a cell that was given another reward
    // claims the current one.
    this.viewNode.BtnGet.onClick(() => WeekLianChongData.Inst().Fetch(this.GetData()));
  }

  override SetData(reward: WeekLianChongReward): void {
    super.SetData(reward);
    const data = WeekLianChongData.Inst();
    const { BtnGet, buling, yilingqu, Effect, Cell, recharge_num } = this.viewNode;
    const state = data.StateOf(reward);
    const isClaimable = state === ZMLC_RewardState.CanGet;
    const isMissed = data.IsMissed(reward);
    // While the reward is claimable, a click on the item itself is turned off and BtnGet takes the
    // tap.
    const show = { is_num: true, is_click: !isClaimable, is_gray: state === ZMLC_RewardState.HasGet };
    // A reward without an item passes undefined on to the cell.
    Cell.SetData(reward.item && Item.Create(reward.item, show));
    yilingqu.visible = state === ZMLC_RewardState.HasGet;
    BtnGet.visible = isClaimable;
    buling.visible = isMissed;
    // The amount shows only while it still has to be recharged. A missed tier that has become
    // claimable keeps buling but drops the amount.
    recharge_num.visible = isMissed && !isClaimable;
    UH.SetText(recharge_num, Format(Language.WeekLianChong.NeedRecharge, data.GetDailyCost(reward.tier)));
    // SetData runs again at every redraw, so the effect of an earlier state has to stop before a
    // claimable reward starts its own.
    Effect.StopAllEff();
    if (isClaimable) Effect.PlayEff(claimableEffect);
  }
}

/** One day with the rewards of its tiers. */
class WeekLianChongRender extends BaseItem<WeekLianChongReward[]> {
  override viewNode = {
    open_tip: child<UIObject>(),
    day_desc: child<UIText>(),
    Cell: childList<WeekLianChongItem>(tiers),
  };

  override SetData(rewards: WeekLianChongReward[]): void {
    super.SetData(rewards);
    const { open_tip, day_desc, Cell } = this.viewNode;
    // The rewards carry their day from 0, while the text and GetFunOpenDay count from 1. An empty
    // list is shown as day 1.
    const day = (rewards[0]?.day ?? 0) + 1;
    open_tip.visible = WeekLianChongData.Inst().GetFunOpenDay() === day;
    UH.SetText(day_desc, Format(Language.WeekLianChong.DayDesc, GetDaXie(day)));
    showRewards(Cell, rewards);
  }
}

/** The page of the rewards for recharging on each day of a weekend. */
class WeekLianChongView extends HubPanel {
  override viewNode = {
    RewardList: child<UIList>(),
    timer: child<TimeMeter>(),
    Cost: childList<UIText>(tiers),
    HistoryRecharge: child<UIText>(),
    ContinueItem: childList<WeekLianChongItem>(tiers),
    timeeffect: child<UIEffectShow>(),
  };

  protected override InitPanel(): void {
    this.viewNode.timeeffect.PlayEff(pageEffect);
    this.AddSmartDataCare(WeekLianChongData.Inst().WeekLianChongSmartData, () => this.Flush());
    // Draws what is already stored, since the message may have come before the page was opened.
    this.Flush();
  }

  private Flush(): void {
    const data = WeekLianChongData.Inst();
    const { RewardList, timer, Cost, HistoryRecharge, ContinueItem } = this.viewNode;
    const { OneDayNeedRecharge1, OneDayNeedRecharge2, OneDayNeedRecharge3, TodatRecharge } =
      Language.WeekLianChong;
    // These texts stay visible even for a tier without a table row, which then shows a cost of 0.
    for (const [tier, text] of [OneDayNeedRecharge1, OneDayNeedRecharge2, OneDayNeedRecharge3].entries())
      UH.SetText(Cost[tier]!, Format(text, data.GetDailyCost(tier)));
    RewardList.SetData(data.GetDailyRewardList());
    showRewards(ContinueItem, data.GetSpecialRewardData());
    UH.SetText(HistoryRecharge, Format(TodatRecharge, data.GetTodayRechargeNum()));
    this.showTimeLeft(timer, ACTIVITY_TYPE.WeekLianChong, Language.WeekHaoLi.TimeLimit);
  }
}

/**
 * Goes by the cells, not the rewards: with three cells and two rewards the third cell is hidden,
 * and rewards beyond the last cell are left out. A cell is matched to a reward by position, so the
 * lists have to be in tier order.
 */
function showRewards(cells: readonly WeekLianChongItem[], rewards: readonly WeekLianChongReward[]): void {
  for (const [tier, cell] of cells.entries()) {
    const reward = rewards[tier];
    cell.visible = reward !== undefined;
    // A hidden cell keeps its former data until it gets a reward again.
    if (reward !== undefined) cell.SetData(reward);
  }
}

/** For the hub that shows the page. */
export const weekLianChongComponents: ExtendCfg[] = [
  { ResName: 'WeekLianChongView', ExtendsClass: WeekLianChongView },
  { ResName: 'WeekLianChongRender', ExtendsClass: WeekLianChongRender },
  { ResName: 'WeekLianChongItem', ExtendsClass: WeekLianChongItem },
];
