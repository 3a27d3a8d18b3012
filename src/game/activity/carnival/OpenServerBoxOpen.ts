/*
 * Shows the box goals and claims their rewards. The panel takes the finished list from
 * `OpenServerData.GetBoxOpenParam` and hands one goal to each cell, which only draws it. A click
 * sends a request through `OpenServerCtrl`; the answer replaces the stored info and raises a
 * counter in `flush_info`, from which a redraw can follow.
 */
import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { bit } from '#framework/helpers/bit';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { Mod } from '#framework/mod/Mod';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import { showClaim } from '#game/widgets/claimShow';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIRichText } from '#platform/ui/UIRichText';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askChange } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { CarnivalPanel } from './CarnivalPanel';
import { OpenServerCtrl } from './OpenServerCtrl';
import { type BoxGoalEntry, OpenServerData } from './OpenServerData';
import { BOX_OPEN_REQ_TYPE } from './requestTypes';

/** A goal with its reward. */
export class OpenServerBoxOpenCell extends BaseItem<BoxGoalEntry> {
  override viewNode = {
    title: child<UIRichText>(),
    progress: child<UIProgressBar>(),
    Rewards: child<ItemCell>(),
    btn_get: child<CommonButtonBuy>(),
    got: child<UIObject>(),
    wait_eff: child<UIEffectShow>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.btn_get.onClick(this.OnClickGet, this);
  }

  override SetData(goal: BoxGoalEntry): void {
    super.SetData(goal);
    const { title, progress, Rewards, btn_get, got, wait_eff } = this.viewNode;
    const { type_box_num, type_num, cur_num, is_get, is_can, reward_item } = goal;
    const target = ColorStr(type_num, COLORSTR.Green3);
    // `type_box_num` picks the sentence; a kind without one shows an empty title.
    UH.SetText(title, Format(Language.OpenServer.BoxOpenType[type_box_num] ?? '', target));
    progress.max = type_num;
    progress.value = cur_num;
    // The text stops at the target while the bar gets the true count: 12 boxes for a goal of 10
    // read "10/10".
    progress.title = `${Math.min(cur_num, type_num)}/${type_num}`;
    got.visible = is_get;
    btn_get.visible = !is_get;
    // Greyed but still clickable, since `OnClickGet` answers such a click with the reason.
    btn_get.greyed = !is_can;
    Rewards.SetData(Item.Create(reward_item, { is_num: true }));
    showClaim(wait_eff, is_can);
  }

  private OnClickGet(): void {
    const goal = this.GetData();
    const data = OpenServerData.Inst();
    if (goal.is_can) {
      // The goal's bit in `receive_flag` is what the request changes. It is read from `data` at
      // each call because every message replaces `box_open_info`.
      askChange(
        `box goal ${goal.type}`,
        data.flush_info,
        () => bit.hasflag(data.box_open_info?.receive_flag ?? 0, goal.type),
        () => OpenServerCtrl.Inst().SendCSLuckUnpackingReq(BOX_OPEN_REQ_TYPE.RECEIVE, goal.type),
      );
    } else {
      const { Over, LimitError } = Language.OpenServer;
      // The button is hidden once the reward is taken, so a refused goal is either past the end or
      // not reached yet.
      PublicPopupCtrl.Inst().Center(data.IsOver(Mod.OpenServer.OpenBox) ? Over : LimitError);
    }
  }
}

/** Goals for opened boxes and for the box's level. */
export class OpenServerBoxOpen extends CarnivalPanel {
  override viewNode = { Timer: child<TimeMeter>(), box_list: child<UIList>(), loader: child<UILoader>() };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.loader.icon = 'loader/open_server/KaiXiangPeiTu';
    // Fills nothing in itself; it raises the counter that tells followers of `flush_info` to look
    // again.
    OpenServerData.Inst().ForceFlushBoxOpen();
  }

  flushinfo(): void {
    const { Timer, box_list } = this.viewNode;
    const { timer, box_list: goals } = OpenServerData.Inst().GetBoxOpenParam();
    box_list.SetData(goals);
    // Unclaimed goals come first and by `type`, so this is the lowest one that can be claimed.
    // Without one the index is -1 and the list isn't scrolled.
    const ready = goals.findIndex(({ is_can }) => is_can);
    if (ready >= 0) box_list.scrollToView(ready, true, true);
    this.showEnd(Timer, timer);
  }
}
