/*
 * Frames the three mount pages as tabs: the mounts themselves, their harness and their skins. The
 * window holds little logic of its own; boardCfg names the panel and red dot of each tab, and the
 * panels do their own drawing.
 */
import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { CommonButton } from '#game/widgets/CommonButton';
import type { CoreCrisisBgShow, CoreCrisisNameShow } from '#game/widgets/CoreCrisisBadges';
import { BaseView } from '#ui/BaseView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { MountEquipDetailAttr, MountEquipDetailShow } from './harness/MountEquipDetailShow';
import { MountEquipMainAttr, MountEquipShow } from './harness/MountEquipShow';
import { MountBase } from './MountBase';
import { MountHuanHuaShow } from './MountHuanHuaShow';
import { MountShowCellMain } from './MountShowCell';

/**
 * One value for all three tabs, which take it up by the shorthand property `helpTips`.
 */
const helpTips = 19;

/** The mounts, their harness and their skins. */
@registView
export class MountMainView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'MountMain',
    ViewName: 'MountMainView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Cells are bound to classes by resource name. The mount list uses MountShowCellMain here, whose
   * dot also covers main_red, unlike the plain MountShowCell of the explore window.
   */
  protected override extendsCfg = [
    { ResName: 'MountShowCellMain', ExtendsClass: MountShowCellMain },
    { ResName: 'SideButton', ExtendsClass: CommonButton },
    { ResName: 'EquipDetail', ExtendsClass: MountEquipDetailShow },
    { ResName: 'EquipAttr', ExtendsClass: MountEquipDetailAttr },
    { ResName: 'EquipMainAttr', ExtendsClass: MountEquipMainAttr },
  ];
  /**
   * Tabs stand in the order of this array, while the titles are picked by index: MainTag[1] comes
   * first, then MainTag[0] and MainTag[2]. Moving a tab therefore means moving its whole entry.
   * Each modKey has to match a key registered in MountCtrl.initCtrl, or the tab's dot has no
   * source.
   */
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      {
        titleName: Language.Mount.MainTag[1]!,
        panel: MountBase,
        viewName: 'MountBase',
        modKey: Mod.Mount.Up,
        isRemind: true,
        helpTips,
      },
      {
        titleName: Language.Mount.MainTag[0]!,
        panel: MountEquipShow,
        viewName: 'MountEquip',
        modKey: Mod.Mount.Equip,
        isRemind: true,
        guide: 'MountMainTabEquip',
        helpTips,
      },
      {
        titleName: Language.Mount.MainTag[2]!,
        panel: MountHuanHuaShow,
        viewName: 'HuanHuaComp',
        modKey: Mod.Mount.HuanHua,
        isRemind: true,
        helpTips,
      },
    ],
  };
  protected override viewNode = {
    cc_bgshow: child<CoreCrisisBgShow>(),
    cc_nameshow: child<CoreCrisisNameShow>(),
  };

  override InitData(): void {
    const { cc_bgshow, cc_nameshow } = this.viewNode;
    for (const badge of [cc_bgshow, cc_nameshow]) badge.SetData({ core_mark: CoreCrisisType.Mount });
  }

  /**
   * A guide can point at the harness tab of this window, so a running one is stopped when the
   * window goes.
   */
  override CloseCallBack(): void {
    GuideCtrl.Inst().ForceStop();
  }
}
