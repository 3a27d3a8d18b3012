/*
 * Shows the opening celebration and sends its three kinds of request: claiming a task, exchanging,
 * and claiming a reward for the score. `flushinfo` reads one `CelebrateParam` and spreads it over
 * the lists, whose cells draw their rows. The clicks of the cells meet in `ask`, which watches the
 * part of the data that the request should change. Cells keep no state of their own beyond the row
 * last set.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import { claimEffect } from '#game/widgets/claimShow';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askChange } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { CarnivalPanel } from './CarnivalPanel';
import {
  type CelebrateExchange,
  type CelebrateParam,
  type CelebrateScoreReward,
  type CelebrateTask,
  exchangeState,
} from './celebrateLists';
import { OpenServerCtrl } from './OpenServerCtrl';
import { OpenServerData } from './OpenServerData';
import { CELEBRATE_REQ_TYPE } from './requestTypes';

/**
 * Read once, when the module loads, as are the titles further down.
 */
const { YiLingQu, LingQu, WeiDaCheng, Exchange } = Language.ActCommon;

/** Sends a request once; `mark` is what it changes in what is shown. */
function ask(
  type: CELEBRATE_REQ_TYPE,
  param: number,
  mark: (shown: CelebrateParam) => unknown,
  count?: number,
): void {
  // `mark` is a function because the lists come from the message last received: it must look its
  // row up anew at each call instead of holding on to the row that was clicked. The key joins type
  // and number, so requests for different rows don't stand in each other's way.
  const data = OpenServerData.Inst();
  askChange(
    `celebration ${type} ${param}`,
    data.flush_info,
    () => mark(data.GetCelebrateParam()),
    () => OpenServerCtrl.Inst().SendCSCelebrateReq(type, param, count),
  );
}

/** A task of the celebration. */
export class OpenServerCelebrateRewardCell extends BaseItem<CelebrateTask> {
  override viewNode = { title: child<UIText>(), btn: child<CommonButtonBuy>(), itemList: child<UIList>() };

  override onConstruct(): void {
    super.onConstruct();
    const { btn } = this.viewNode;
    btn.onClick(() => {
      // The click handler runs for a greyed button too, so the state that `SetData` left on the
      // button is checked here.
      if (btn.greyed) return;
      const { seq } = this.GetData();
      // A task that has gone from the list, as when the celebration is over, counts as claimed.
      const isClaimed = ({ reward_list }: CelebrateParam) =>
        reward_list.find((task) => task.seq === seq)?.fetch ?? true;
      ask(CELEBRATE_REQ_TYPE.FETCH_TASK_REWARD, seq, isClaimed);
    });
  }

  override SetData(task: CelebrateTask): void {
    super.SetData(task);
    const { title, btn, itemList } = this.viewNode;
    const { describe, progress, num, items, fetch, is_can } = task;
    UH.SetText(title, `${describe}(${progress}/${num})`);
    itemList.SetData(Item.DefaultCreateListItem(items));
    // `fetch` is asked first, so a claimed task says so whatever its progress.
    btn.SetTitle(fetch ? YiLingQu : is_can ? LingQu : WeiDaCheng);
    // Covers both the claimed task and the unfinished one; only the title tells them apart.
    btn.greyed = !is_can;
  }
}

/**
 * By the result of `exchangeState`; `short` shares its text with an unfinished task.
 */
const exchangeTitles = { done: YiLingQu, ready: Exchange, short: WeiDaCheng };

/** What the celebration's items are exchanged for. */
export class OpenServerCelebrateExchangeCell extends BaseItem<CelebrateExchange> {
  override viewNode = {
    title: child<UIText>(),
    btn: child<CommonButtonBuy>(),
    item: child<ItemCell>(),
    itemList: child<UIList>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    const { btn } = this.viewNode;
    btn.onClick(() => {
      if (btn.greyed) return;
      const { index } = this.GetData();
      // The number of exchanges made, which a successful request raises. A flag wouldn't do, as a
      // row can be exchanged until its limit.
      const count = ({ exchange_list }: CelebrateParam) =>
        exchange_list.find((row) => row.index === index)?.count;
      // The last argument asks for one exchange per click.
      ask(CELEBRATE_REQ_TYPE.EXCHANGE, index, count, 1);
    });
  }

  override SetData(row: CelebrateExchange): void {
    super.SetData(row);
    const { title, btn, item, itemList } = this.viewNode;
    const state = exchangeState(row);
    // Shows what is left of the limit: with a limit of 5 and a count of 2 it is 3 of 5.
    UH.SetText(title, Format(Language.OpenServer.CeleLeftExchange, row.limit - row.count, row.limit));
    item.SetData(Item.Create(row.item, { is_num: true }));
    // The list takes an array, hence the single item in brackets.
    itemList.SetData(Item.DefaultCreateListItem([row.exchange_item]));
    btn.SetTitle(exchangeTitles[state]);
    btn.greyed = state !== 'ready';
  }
}

/** A reward for the score. */
export class OpenServerCelebrateAccrewardCell extends BaseItem<CelebrateScoreReward> {
  override viewNode = { value: child<UIText>(), item: child<ItemCell>() };

  override onConstruct(): void {
    super.onConstruct();
    // The item itself serves as the button, so a click on a reward that can't be claimed sends
    // nothing.
    this.viewNode.item.onClick(() => {
      const { is_can, seq } = this.GetData();
      const isClaimed = ({ accReward_list }: CelebrateParam) =>
        accReward_list.find((reward) => reward.seq === seq)?.is_get;
      if (is_can) ask(CELEBRATE_REQ_TYPE.ACC_REWARD, seq, isClaimed);
    });
  }

  override SetData(reward: CelebrateScoreReward): void {
    super.SetData(reward);
    const { is_get, is_can, value, item } = reward;
    UH.SetText(this.viewNode.value, value);
    // `is_click` is set only while the reward can't be claimed, that is, when the handler in
    // `onConstruct` does nothing. The effect of a claimable reward is on at just the opposite
    // times.
    this.viewNode.item.SetData(
      Item.Create(item, {
        is_num: true,
        is_gray: is_get,
        is_click: !is_can,
        eff: claimEffect(is_can),
      }),
    );
  }
}

/** The opening celebration: tasks, an exchange, and rewards for the score. */
export class OpenServerCelebrate extends CarnivalPanel {
  override viewNode = {
    loader: child<UILoader>(),
    Progress: child<UIProgressBar>(),
    Timer: child<TimeMeter>(),
    Value: child<UIText>(),
    Bonus: child<UIList>(),
    RewardList: child<UIList>(),
    ExchangeList: child<UIList>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.loader.icon = 'loader/open_server/QingDianPeitu';
    // Raises the celebration's counter; the lists are filled by `flushinfo`.
    OpenServerData.Inst().ForceFlushCelebrate();
  }

  flushinfo(): void {
    const { Progress, Timer, Value, Bonus, RewardList, ExchangeList } = this.viewNode;
    // One reading feeds the bar, the lists and the timer, so they agree with each other.
    const lists = OpenServerData.Inst().GetCelebrateParam();
    Progress.max = lists.progressMax;
    Progress.value = lists.progressCur;
    UH.SetText(Value, lists.progressCur);
    Bonus.SetData(lists.accReward_list);
    RewardList.SetData(lists.reward_list);
    ExchangeList.SetData(lists.exchange_list);
    this.showEnd(Timer, lists.timer);
  }
}
