/*
 * Shows the package's main reward in a popup, with one button to close it and one that leads to
 * the page in the hub. Opening it also stores a time, under a key with the role's id, so that
 * roles on one device are kept apart. That happens whichever button is tapped later.
 */
import { storeText } from '#framework/helpers/storage';
import { Mod } from '#framework/mod/Mod';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { Item } from '#game/bag/Item';
import { RoleData } from '#game/role/RoleData';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { LeiChongView } from '../leichong/LeiChongView';
import { ShouChongDingZhiData } from './ShouChongDingZhiData';

/** Reminds the player of the package of day gifts. */
@registView
export class ZhuanShuDingZhiPop extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'ZhuanShuDingZhi',
    ViewName: 'ZhuanShuDingZhiPop',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    CloseBtn: child<UIObject>(),
    Cell: child<ItemCell>(),
    BtnGoTo: child<UIObject>(),
  };

  override InitData(): void {
    const { CloseBtn, Cell, BtnGoTo } = this.viewNode;
    // Undefined before the info arrives or when the level has no gifts; the cell then gets
    // undefined and Item.Create is skipped.
    const reward = ShouChongDingZhiData.Inst().GetMainReward();
    Cell.SetData(reward && Item.Create(reward, { is_num: true }));
    CloseBtn.onClick(this.closeView, this);
    // The modkey is the one under which ShouChongDingZhiCtrl joins the page to the hub.
    BtnGoTo.onClick(() =>
      ViewManager.Inst().OpenView(LeiChongView, { modkey: Mod.LeiChong.ShouChongDingZhi }),
    );
    // Not before tomorrow again.
    storeText(`DingZhiPopTime${RoleData.Inst().GetRoleId()}`, String(TimeCtrl.Inst().tomorrowStarTime));
  }
}
