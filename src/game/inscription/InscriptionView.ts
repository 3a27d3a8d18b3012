/*
 * Sets up the main inscription window, whose four tabs are declared as data in boardCfg. Three
 * tabs name a panel, while the box tab has none and runs openInscriptionBox, which opens a view of
 * its own. The view itself only fills the two badges; the contents of the tabs are the work of the
 * panels.
 */
import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import type { CoreCrisisBgShow, CoreCrisisNameShow } from '#game/widgets/CoreCrisisBadges';
import { BaseView } from '#ui/BaseView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { InscriptionAtlasPanel } from './InscriptionAtlasPanel';
import { InscriptionDetail, InscriptionNeoAttrItem } from './InscriptionDetail';
import { InscriptionEquip, InscriptionEquipShow } from './InscriptionEquip';
import { InscriptionMainPanel } from './InscriptionMainPanel';
import { InscriptionResolvePanel } from './InscriptionResolvePanel';
import { openInscriptionBox } from './openInscriptionBox';

/**
 * The titles are taken by place, so the order of MainTag in the language table has to match these
 * names. The cast does no check: the table must hold four titles.
 */
const [slots, atlas, decompose, box] = Language.Inscription.MainTag as [string, string, string, string];

/** The inscriptions: worn, known and to be decomposed. */
@registView
export class InscriptionView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'InscriptionMain',
    ViewName: 'InscriptionView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * One class serves both InscriptionEquipShow and InscriptionCoreShow, so a change to it shows in
   * both.
   */
  protected override extendsCfg = [
    { ResName: 'InscriptionEquip', ExtendsClass: InscriptionEquip },
    { ResName: 'InscriptionEquipShow', ExtendsClass: InscriptionEquipShow },
    { ResName: 'InscriptionCoreShow', ExtendsClass: InscriptionEquipShow },
    { ResName: 'InscriptionDetail', ExtendsClass: InscriptionDetail },
    { ResName: 'InscriptionNeoAttrItem', ExtendsClass: InscriptionNeoAttrItem },
  ];
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      {
        titleName: slots,
        panel: InscriptionMainPanel,
        viewName: 'InscriptionMainPanel',
        modKey: Mod.Inscription.Center,
        isRemind: true,
      },
      {
        titleName: atlas,
        panel: InscriptionAtlasPanel,
        viewName: 'InscriptionAtlasPanel',
        modKey: Mod.Inscription.Atlas,
        isRemind: true,
      },
      {
        titleName: decompose,
        panel: InscriptionResolvePanel,
        viewName: 'InscriptionResolvePanel',
        modKey: Mod.Inscription.Resolve,
        isRemind: true,
      },
      {
        titleName: box,
        modKey: Mod.Inscription.Turntable,
        isRemind: true,
        click_func: openInscriptionBox,
      },
    ],
  };
  protected override viewNode = {
    cc_bgshow: child<CoreCrisisBgShow>(),
    cc_nameshow: child<CoreCrisisNameShow>(),
  };

  override InitData(): void {
    const { cc_bgshow, cc_nameshow } = this.viewNode;
    // Both badges get the same mark, so they can't name different cores.
    for (const badge of [cc_bgshow, cc_nameshow]) badge.SetData({ core_mark: CoreCrisisType.Inscription });
  }
}
