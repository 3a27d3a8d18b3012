/*
 * Shows what one turn of the wheel costs and offers it for an advert, with one button to watch and
 * another to skip. Both actions and the state of the advert button live in the shared advert
 * module; this window wires them to its nodes. The display is drawn once on opening and again
 * whenever the role's advert data changes.
 */
import { RoleData } from '#game/role/RoleData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2_2 } from '#ui/frames/CommonBoard2_2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { AdvertDisplay, skipAdvert, watchAdvert } from './inscriptionAdvert';
import { CfgTowerPriceCost } from './towerRows';

/** Offers a turn of the wheel for an advert. */
@registView
export class InscriptionTurntableAdView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'InscriptionTurntableAd',
    ViewName: 'InscriptionTurntableAdView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard2_2>(),
    IconCost: child<UILoader>(),
    NumShow: child<UIText>(),
    TimesShow: child<UIText>(),
    BtnAd: child<CommonButtonBuy>(),
    BtnFree: child<UIObject>(),
  };
  private display: AdvertDisplay | undefined;

  override InitData(): void {
    const { Board, IconCost, NumShow, TimesShow, BtnAd, BtnFree } = this.viewNode;
    const { item_id, num } = CfgTowerPriceCost();
    Board.SetData(new BoardData(this));
    UH.GoldIcon(IconCost, item_id);
    UH.SetText(NumShow, num);
    BtnAd.onClick(watchAdvert);
    BtnFree.onClick(skipAdvert);
    const display = new AdvertDisplay(BtnAd, TimesShow);
    // Kept in a field so that CloseCallBack can stop the display.
    this.display = display;
    this.AddSmartDataCare(RoleData.Inst().AdFlush, () => display.flush());
    display.flush();
  }

  override CloseCallBack(): void {
    // The optional call covers a close before InitData has made the display.
    this.display?.stop();
  }
}
