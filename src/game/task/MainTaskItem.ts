/*
 * Shows the current main quest and lets a tap act on it. FlushData reads TaskData and redraws
 * text, progress, effect and reward; a tap reads the data again and either claims the reward
 * through TaskCtrl or starts the task's guide. Nothing here subscribes to the data, so FlushData
 * has to be called after a change.
 */
import { TextHelper } from '#config/helpers/TextHelper';
import type { ItemAmount } from '#config/tables/cells';
import { COLORSTR } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { hooks } from '#framework/hooks';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { Item } from '#game/bag/Item';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { TaskCtrl } from './TaskCtrl';
import { TaskData } from './TaskData';

const doneEffect = 4164039;

/** The picture of a pet, cut to a round. */
export class TaskIconItem extends BaseItem<number> {
  override viewNode = { icon: child<UILoader>() };

  override SetData(itemId: number): void {
    super.SetData(itemId);
    UH.SetIcon(this.viewNode.icon, Item.GetIconId(itemId), ICON_TYPE.ITEM);
  }
}

/** The strip of the main quest: what to do, how far it is, and what it brings. */
export class MainTaskItem extends BaseItem {
  override viewNode = {
    Block: child<UIObject>(),
    ConditionShow: child<UIText>(),
    TxtRewardNum: child<UIText>(),
    RewardIcon: child<UILoader>(),
    RewardIconItem: child<TaskIconItem>(),
    ProgressShow1: child<UIObject>(),
    ProgressShow2: child<UIText>(),
    ProgressShow3: child<UIText>(),
    EffectShow: child<UIEffectShow>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    const { Block, RewardIcon } = this.viewNode;
    Block.onClick(this.OnClick, this);
    RewardIcon.onClick(() => {
      AudioManager.Inst()?.Play(AudioTag.TongYongClick);
      this.OnClick();
    });
    // The guide finds the button under this name; onDestroy clears the entry so that it does not
    // point at a destroyed strip.
    hooks.guideAnchor('TaskFetchButton', Block);
  }

  FlushData(): void {
    const task = TaskData.Inst().GetCurTaskInfo();
    this.visible = task !== undefined;
    if (task === undefined) return;
    const { cfg, pro } = task;
    // The goal is param, whereas task_plan is only the number shown.
    const isDone = pro >= cfg.param;
    const last = TaskData.Inst().getLastTaskInfo();
    // The first message after login has no predecessor, so it does not count as a new task and
    // starts no guide by itself.
    const isNew = last !== undefined && last.id !== cfg.task_id;
    if (isNew && !isDone && cfg.is_auto === 1) GuideCtrl.Inst().StartOnMain(cfg.guide_id);

    const { ConditionShow, ProgressShow1, ProgressShow2, ProgressShow3, EffectShow } = this.viewNode;
    UH.SetText(ConditionShow, TextHelper.RichTextOutLine(cfg.task_des, COLORSTR.Yellow2, 2));
    ProgressShow1.visible = isDone;
    const isStage = cfg.task_plan === 1;
    // Tasks with a plan of 1 show 0 until they are done: with a param of 5 and a progress of 4 the
    // strip reads 0/1, not 4/1.
    UH.SetText(ProgressShow2, isDone ? '' : isStage ? 0 : pro);
    UH.SetText(ProgressShow3, isDone ? '' : `/${cfg.task_plan}`);
    if (isDone) EffectShow.PlayEff(doneEffect);
    else EffectShow.StopEff(doneEffect);
    this.showReward(cfg.reward[0]);
  }

  /**
   * At most one of the two pictures is visible: pets use the round one, other items the plain
   * loader, and without a reward both stay hidden.
   */
  private showReward(reward: ItemAmount | undefined): void {
    const { TxtRewardNum, RewardIcon, RewardIconItem } = this.viewNode;
    const isPet = reward !== undefined && Item.GetBigType(reward.item_id) === ITEM_BIG_TYPE.PET;
    UH.SetText(TxtRewardNum, reward && `x${reward.num}`);
    RewardIconItem.visible = isPet;
    RewardIcon.visible = reward !== undefined && !isPet;
    if (isPet) RewardIconItem.SetData(reward.item_id);
    else if (reward !== undefined) UH.SetIcon(RewardIcon, Item.GetIconId(reward.item_id), ICON_TYPE.ITEM);
  }

  private OnClick(): void {
    const task = TaskData.Inst().GetCurTaskInfo();
    if (task === undefined) return;
    // A task without a guide ignores the tap until its goal is reached.
    if (task.pro >= task.cfg.param) TaskCtrl.Inst().SendFetchTaskReq();
    else if (task.cfg.guide_id > 0) GuideCtrl.Inst().Start(task.cfg.guide_id);
  }

  override onDestroy(): void {
    super.onDestroy();
    hooks.guideAnchor('TaskFetchButton', null);
  }
}
