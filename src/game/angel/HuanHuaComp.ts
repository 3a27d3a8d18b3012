/*
 * Connects a general skin page to the angel's data. InitData hands over the list once and the rest
 * as callbacks, which read AngelData again each time the page calls them. FlushData has the page
 * redraw itself, and does nothing as long as InitData hasn't run.
 */
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Mod } from '#framework/mod/Mod';
import { SkinPage, skinPageNodes } from '#game/widgets/SkinPage';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { AngelCtrl } from './AngelCtrl';
import { AngelData, usualAppearance } from './AngelData';
import { AngelReqType } from './AngelReqType';
import type { HolAttireCostCell } from './HolAttireCostCell';

/** The page on which appearances are activated, raised and worn. */
export class HuanHuaComp extends BaseItem {
  override viewNode = { ...skinPageNodes(), Icon: child<UILoader>(), Cost: child<HolAttireCostCell>() };
  private page: SkinPage | undefined;

  InitData(): void {
    const data = AngelData.Inst();
    this.page = new SkinPage(this.viewNode, {
      list: data.GetResList().map(({ angle_skin_seq, jihuo_item_id, name }) => ({
        id: angle_skin_seq,
        itemId: jihuo_item_id,
        name,
      })),
      level: (id) => data.GetResLevel(id),
      attrs: (id) => data.GetNextAppearanceAtt(id),
      // Undefined stands for an appearance at its last level, which has no further step to pay
      // for.
      cost: (id) => (data.IsResMax(id) ? undefined : data.GetResUpCost(id)),
      isWorn: (id) => data.Info.useAppearance === id,
      wear: (id) => data.sendHuanHua(id),
      // Taking one off means wearing the usual appearance, through the same call as any other.
      takeOff: () => data.sendHuanHua(usualAppearance),
      raise: (id) => AngelCtrl.Inst().SendAngelReq(AngelReqType.APPEARANCE_LEVEL_UP, id),
      record: data.result_info,
      shop: Mod.ClothShopView.AngelShop,
      showSkin: (id) => this.showHalo(id),
      showCost: (cost) => this.viewNode.Cost.SetData(cost),
    });
  }

  /** An appearance without a halo of its own keeps the picture on show. */
  private showHalo(appearance: number): void {
    const row = AngelData.Inst().GetCfgRes(appearance);
    // Both an unknown appearance, which has no row, and a row whose angle_res_id is 0 leave the
    // icon untouched.
    if (row?.angle_res_id) UH.SetIcon(this.viewNode.Icon, row.fazhen_show, ICON_TYPE.FaZhen);
  }

  FlushData(): void {
    this.page?.Flush();
  }
}
