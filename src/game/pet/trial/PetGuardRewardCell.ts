/*
 * Draws the reward of one level and sends the claim for it. The flags arrive ready from
 * PetGuardData, and SetData turns them into what is visible. A claim changes nothing in the cell
 * itself: it waits for a new entry to be set.
 */
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { PET_GUARD_OP_TYPE } from './PET_GUARD_OP_TYPE';
import { PetGuardCtrl } from './PetGuardCtrl';
import { PetGuardData, type PetGuardReward } from './PetGuardData';

/** A level's reward, to be claimed once the level is passed. */
export class PetGuardRewardCell extends BaseItem<PetGuardReward> {
  override viewNode = {
    title: child<UIText>(),
    item_cell: child<ItemCell>(),
    complete: child<UIObject>(),
    complete_g: child<UIObject>(),
    Lock: child<UIObject>(),
    RewardArea: child<UIObject>(),
    RedPoint: child<RedPoint>(),
    nomal_bg: child<UIObject>(),
    nomal_select: child<UIObject>(),
    sp_bg: child<UIObject>(),
    sp_select: child<UIObject>(),
  };

  /**
   * The handler is bound here and not in SetData, so redrawing adds no second one. It reads the
   * level at the click, from the entry set last.
   */
  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.RewardArea.onClick(this.OnClickFetch, this);
  }

  override SetData(reward: PetGuardReward): void {
    super.SetData(reward);
    const { viewNode: nodes } = this;
    const { is_complete, is_lock, is_challenge, is_last, show_oper, item_data } = reward;
    UH.SetText(nodes.title, reward.name);
    nodes.item_cell.SetData(item_data && Item.Create(item_data, { is_num: true }));
    nodes.complete_g.visible = is_complete;
    // The next level is not passed either, so is_lock holds for it too. With 3 levels passed,
    // level 4 shows no lock and level 5 does.
    nodes.Lock.visible = is_lock && !is_challenge;
    nodes.RewardArea.visible = show_oper;
    nodes.RedPoint.SetNum(show_oper);
    // Only one of the two backgrounds shows, and the selection follows it: the stage's last level
    // uses the sp pair.
    nodes.nomal_bg.visible = !is_last;
    nodes.nomal_select.visible = !is_last && is_challenge;
    nodes.sp_bg.visible = is_last;
    nodes.sp_select.visible = is_last && is_challenge;
  }

  private OnClickFetch(): void {
    const { level } = this.GetData();
    const data = PetGuardData.Inst();
    // A function, so that the claim bit can be read again after SetFbInfo has replaced the flags.
    const isClaimed = () => data.IsFetch(level);
    askOnce(`pet trial ${level}`, data.flush_info, isClaimed, () => {
      PetGuardCtrl.Inst().SendPetFbReq(PET_GUARD_OP_TYPE.REWARD, level);
    });
  }
}
