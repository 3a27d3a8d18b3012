/*
 * Frames three tabs for the relics of one skin and tells `PetRelicsData` which skin that is. The
 * skin is set on opening and cleared on closing, so it is known just while the window is open.
 */
import { Language } from '#config/Language';
import { BaseView } from '#ui/BaseView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PetRelicsData } from './PetRelicsData';
import { PetRelicsGrade, PetRelicsLevel, PetRelicsMain } from './relicsPanels';
import { relicsHelp } from './relicsRecords';

/** The relics of pet skins, opened for one of the skins. */
@registView
export class PetRelicsView extends BaseView<{ cloth_id?: number } | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'PetRelics',
    ViewName: 'PetRelicsView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Tab titles are taken by position, so the panels must stay in the order of `MainTag`.
   */
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      { panel: PetRelicsMain, viewName: 'RelicsMain' },
      { panel: PetRelicsLevel, viewName: 'RelicsLevel' },
      { panel: PetRelicsGrade, viewName: 'RelicsGrade' },
    ].map((tab, index) => ({
      ...tab,
      titleName: Language.PetRelics.MainTag[index]!,
      tileShowName: Language.PetRelics.MainTitle,
      helpTips: relicsHelp,
    })),
  };

  override InitData(param?: { cloth_id?: number }): void {
    // Opened without a skin, the window has no current relic.
    PetRelicsData.Inst().SetOperCloth(param?.cloth_id);
  }

  override CloseCallBack(): void {
    // Otherwise relic lists shown later would still mark this skin's relic as their own.
    PetRelicsData.Inst().SetOperCloth(undefined);
  }
}
