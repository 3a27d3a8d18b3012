/*
 * Fits the mount skins to the shared SkinPage, which receives the list, the lookups and the
 * actions as functions. Wearing, taking off and raising go out as requests; once a reply has
 * changed MountData, needflush makes the page draw itself again.
 */
import { Mod } from '#framework/mod/Mod';
import { showHeld } from '#game/bag/heldText';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import { SkinPage, skinPageNodes } from '#game/widgets/SkinPage';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIText } from '#platform/ui/UIText';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { MOUNR_REQ_TYPE } from './MOUNR_REQ_TYPE';
import { MountCtrl } from './MountCtrl';
import { MountData } from './MountData';
import {
  cancelHuanHua,
  GetNextAppearanceAtt,
  GetResLevel,
  GetResList,
  GetResUpCost,
  isShown,
  sendHuanHua,
  skinRow,
} from './mountSkins';

/** The page on which skins are activated, raised and shown. */
export class MountHuanHuaShow extends BasePanel {
  protected override viewNode = {
    ...skinPageNodes(),
    Model: child<UIModelShow>(),
    CostCell: child<ItemCell>(),
    TxtCost: child<UIText>(),
  };

  override InitPanel(): void {
    const { Model, CostCell, TxtCost } = this.viewNode;
    const { flush_info } = MountData.Inst();
    // The list is mapped once, when the panel is set up, while levels, costs and the worn state
    // are functions and can be asked for again at each Flush.
    const page = new SkinPage(this.viewNode, {
      list: GetResList().map(({ mount_skin_seq, jihuo_item_id, name }) => ({
        id: mount_skin_seq,
        itemId: jihuo_item_id,
        name,
      })),
      level: GetResLevel,
      attrs: GetNextAppearanceAtt,
      cost: GetResUpCost,
      isWorn: isShown,
      wear: sendHuanHua,
      takeOff: cancelHuanHua,
      // The reply to PIFU_UP writes the new level into pifu_list at this same skin index.
      raise: (skin) => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.PIFU_UP, skin),
      record: flush_info,
      shop: Mod.ClothShopView.MountShop,
      // The `!` relies on the skin being one of the ids listed above, for which a row exists.
      showSkin: (skin) => Model.setPath(ResPath.Ride(skinRow(skin)!.res_id)),
      showCost: (cost) => {
        CostCell.SetData(Item.Create({ item_id: cost.item_id }));
        showHeld(TxtCost, cost);
      },
    });
    this.AddSmartDataCare(flush_info, () => page.Flush(), 'needflush');
  }
}
