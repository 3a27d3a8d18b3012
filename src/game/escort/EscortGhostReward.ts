/*
 * Lists the damage rewards of the ghost boat and lets the player fetch those that are open. The
 * outer item fills the list, scrolls it and folds its preview; each cell draws one reward and
 * sends the request for it. FlushList should come before FlushScrPoY, because the position only
 * makes sense for rows that are already in the list.
 */
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ESCORT_OPER_TYPE } from './ESCORT_OPER_TYPE';
import { EscortCtrl } from './EscortCtrl';
import { EscortData, type GhostReward } from './EscortData';

/**
 * The height of one row and of the visible part of the list, from which FlushScrPoY reckons how
 * far it may scroll.
 */
const list = { row: 63, height: 262 };
const turned = 90;

/** Large numbers in whole tens of thousands or of millions. */
export function damageText(damage: number): string {
  // The larger unit is tested first and both round down: 25,600,000 gives 2千万, 19,999 gives 1万,
  // and 9,999 is written out.
  if (damage >= 10_000_000) return `${Math.floor(damage / 10_000_000)}千万`;
  return damage >= 10_000 ? `${Math.floor(damage / 10_000)}万` : String(damage);
}

export class EscortGhostRewardCell extends BaseItem<GhostReward> {
  override viewNode = {
    TxtDamage: child<UIText>(),
    RewardCell: child<ItemCell>(),
    ImgLock: child<UIObject>(),
    ImgFetched: child<UIObject>(),
    Block: child<UIObject>(),
    redPoint: child<RedPoint>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.Block.onClick(this.onFetch, this);
  }

  override SetData(reward: GhostReward): void {
    super.SetData(reward);
    const { TxtDamage, RewardCell, ImgLock, ImgFetched, Block, redPoint } = this.viewNode;
    const { show_hart, win, is_lock, is_fetch } = reward;
    // Neither locked nor fetched: the cell then has its full colour, takes taps through Block and
    // shows the dot.
    const isClaimable = !is_lock && !is_fetch;
    UH.SetText(TxtDamage, damageText(show_hart));
    RewardCell.SetData(Item.Create(win, { is_num: true }));
    RewardCell.greyed = !isClaimable;
    ImgLock.visible = is_lock;
    ImgFetched.visible = is_fetch;
    Block.visible = isClaimable;
    redPoint.SetNum(isClaimable);
  }

  /**
   * The reward's seq doubles as its index in the list. The check reads the list anew instead of
   * the reward held by the cell, so it sees is_fetch even after the list has been replaced.
   */
  private onFetch(): void {
    const { seq } = this.GetData();
    const data = EscortData.Inst();
    askOnce(
      `damage reward ${seq}`,
      data.FlushData,
      () => data.GetGhostRewardList()[seq]?.is_fetch === true,
      () => EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.OPER_HARM_REWARD, seq),
    );
  }
}

/** What the best damage against the ghost boat brings. */
export class EscortGhostRewardItem extends BaseItem {
  override viewNode = {
    ListReward: child<UIList>(),
    BtnPreView: child<UIButton>(),
    GpPreView: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnPreView.onClick(this.ChangePreView, this);
  }

  FlushList(): void {
    this.viewNode.ListReward.SetData(EscortData.Inst().GetGhostRewardList());
  }

  FlushScrPoY(): void {
    const data = EscortData.Inst();
    // Ten rows can scroll by 63 * 10 - 262 = 368, so index 8, which would need 504, stops at 368.
    // Four rows take 252, fit whole and give 0.
    const largest = Math.max(0, list.row * data.GetGhostRewardList().length - list.height);
    this.viewNode.ListReward.scrollPane.posY = Math.min(largest, list.row * data.GetGhostRewardScrIdx());
  }

  private ChangePreView(): void {
    const { GpPreView, BtnPreView } = this.viewNode;
    GpPreView.visible = !GpPreView.visible;
    // The angle is derived from the panel's visibility and not turned step by step, so the two
    // cannot drift apart.
    BtnPreView.rotation = GpPreView.visible ? 0 : turned;
  }
}
