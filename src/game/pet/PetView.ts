/*
 * Frames the pet pages as tabs and adds a button that leads to the pet box. The board
 * configuration names the panel class for each tab, and the panels do their own drawing. The
 * window itself only keeps the button up to date, redrawing it at opening and whenever the role's
 * level or the red point flag changes. Closing the window stops a running guide.
 */
import { Language } from '#config/Language';
import { Mod } from '#framework/mod/Mod';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { RoleData } from '#game/role/RoleData';
import { openFeature } from '#game/unlocks/openFeature';
import { CommonButton } from '#game/widgets/CommonButton';
import { BaseView } from '#ui/BaseView';
import type { BoardCfg } from '#ui/frames/BoardCfg';
import { child } from '#ui/nodes';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { PetAdvencePanel } from './PetAdvencePanel';
import { PetData } from './PetData';
import { PetLevelUpPanel } from './PetLevelUpPanel';
import { PetModelShowItem } from './PetModelShowItem';
import { PetPanel } from './PetPanel';
import { PetSkillPanel } from './PetSkillPanel';
import { isPetBoxOpen, petBoxRed } from './petBox';

/** Looks after the player's pets. */
@registView
export class PetView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Pet',
    ViewName: 'PetView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * BtnPetBox needs its class named here because showBox calls ShowRedPoint on the button.
   */
  protected override extendsCfg = [
    { ResName: 'BtnPetBox', ExtendsClass: CommonButton },
    { ResName: 'PetModelShowItem', ExtendsClass: PetModelShowItem },
  ];
  protected override viewNode = { BtnBox: child<CommonButton>() };
  /**
   * An entry joins a tab's title, panel class and module key. The title texts are read from
   * Language when the view is constructed.
   */
  protected override boardCfg: BoardCfg = {
    TabberCfg: [
      {
        titleName: Language.Pet.PetInfo,
        panel: PetPanel,
        viewName: 'PetPanel',
        modKey: Mod.Pet.PetInfo,
        helpTips: 12,
      },
      {
        titleName: Language.Pet.PetLevelUp,
        panel: PetLevelUpPanel,
        viewName: 'PetLevelUpPanel',
        modKey: Mod.Pet.PetLevelUp,
        guide: 'PetLevelUp',
        helpTips: 13,
      },
      {
        titleName: Language.Pet.PetAdvence,
        panel: PetAdvencePanel,
        viewName: 'PetAdvencePanel',
        modKey: Mod.Pet.PetAdvence,
        guide: 'PetAdvence',
        helpTips: 14,
      },
      {
        titleName: Language.Pet.PetSkill,
        panel: PetSkillPanel,
        viewName: 'PetSkillPanel',
        modKey: Mod.Pet.PetSkill,
        guide: 'PetSkill',
        helpTips: 15,
      },
    ],
  };

  override InitData(): void {
    const { BtnBox } = this.viewNode;
    BtnBox.onClick(() => openFeature(Mod.Pet.PetBox));
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.showBox(), 'roleLevel');
    this.AddSmartDataCare(PetData.Inst().ResultData, () => this.showBox(), 'flush_ad_red');
    // Draws the button's first state without waiting for either of the watched values to change.
    this.showBox();
  }

  private showBox(): void {
    this.viewNode.BtnBox.visible = isPetBoxOpen();
    // The count serves only as a yes or no: 1 and 5 show the same point, 0 hides it.
    this.viewNode.BtnBox.ShowRedPoint(petBoxRed() > 0);
  }

  override CloseCallBack(): void {
    // Runs at every close, whichever tab was open and whether or not that tab names a guide.
    GuideCtrl.Inst().ForceStop();
  }
}
