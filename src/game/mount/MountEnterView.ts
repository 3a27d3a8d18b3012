/*
 * Shows one mount with its level, name and summed attributes, and leads on to MountMainView.
 * GetEnterParam picks the mount and gathers its values from MountData and the config; InitData
 * draws them once. Nothing is subscribed to, so a change that arrives while the window is open is
 * not drawn.
 */
import { sumAttrs } from '#config/helpers/sumAttrs';
import { Language } from '#config/Language';
import type { AttrAmount } from '#config/tables/cells';
import { AttrItemCell } from '#game/widgets/AttrItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { MountData } from './MountData';
import { MountMainView } from './MountMainView';
import { showMount } from './MountShowCell';
import { GetMainMountList, GetMountDetail } from './mountList';

/** The ridden mount, or else the best one, with all that it gives. */
export function GetEnterParam() {
  // appearance_id can also be noMount or the id of a skin, so a missing detail here is an ordinary
  // case and leads to the fallback.
  const ridden = GetMountDetail(MountData.Inst().appearance_id);
  const detail = ridden ?? GetMountDetail(GetMainMountList()[0]?.id ?? -1);
  if (detail === undefined) return undefined;
  const { id, level, cur_cfg, cur_g_cfg } = detail;
  // The grade row always contributes; cur_cfg may be absent, and then the grade's attributes stand
  // alone.
  const attr_list: AttrAmount[] = sumAttrs([...cur_g_cfg.up_att, ...(cur_cfg?.up_att ?? [])]);
  return { mount_id: id, color: cur_g_cfg.color, level, name: cur_g_cfg.name, attr_list };
}

/** A short look at the mount, on the way to its window. */
@registView
export class MountEnterView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'MountMain',
    ViewName: 'MountEnter',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'MountEnterAttr', ExtendsClass: AttrItemCell }];
  protected override viewNode = {
    BtnClose: child<UIObject>(),
    QuaIcon: child<UILoader>(),
    Icon: child<UILoader>(),
    TxtName: child<UIText>(),
    TxtLevel: child<UIText>(),
    AttrList: child<UIList>(),
    BtnEnter: child<UIObject>(),
  };

  override InitData(): void {
    const { BtnClose, QuaIcon, Icon, TxtName, TxtLevel, AttrList, BtnEnter } = this.viewNode;
    BtnClose.onClick(this.closeView, this);
    // Closes this window first, so that it does not stay open beside MountMainView.
    BtnEnter.onClick(() => {
      this.closeView();
      ViewManager.Inst().OpenView(MountMainView);
    });
    // The buttons are wired before this early return, so without a mount the window can still be
    // closed or left for MountMainView.
    const param = GetEnterParam();
    if (param === undefined) return;
    showMount(QuaIcon, Icon, param.mount_id, param.color);
    UH.SetText(TxtName, param.name);
    UH.SetText(TxtLevel, Language.Mount.LvTitle + param.level);
    AttrList.SetData(param.attr_list);
  }
}
