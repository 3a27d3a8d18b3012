/*
 * Presents one spirit for as long as a transition lasts. InitData reads the record and fills in
 * the texts, the picture and the positions for the side the spirit faces, while OpenCallBack
 * starts the effect and the transition. The end of that transition closes the window.
 */
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import type { SceneObjShiVo } from '../report/SceneObjShiVo';

const flash = 4169048;

/** Where name and battle cry stand for a spirit of either side. */
const places = {
  [SpineObjDirX.LEFT]: { name: 370, title: 0 },
  [SpineObjDirX.RIGHT]: { name: 0, title: 280 },
};

/** A spirit flashes over the field before it strikes. */
@registView
export class BattleLingShi extends BaseView<SceneObjShiVo> {
  protected override viewRegcfg = {
    UIPackName: 'Battle',
    ViewName: 'BattleLingShi',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = {
    img_lh: child<UILoader>(),
    img_lhr: child<UILoader>(),
    gp_title: child<UIObject>(),
    gp_name: child<UIObject>(),
    lb_title: child<UIText>(),
    lb_name: child<UIText>(),
    uiEffect: child<UIEffectShow>(),
  };

  override InitData({ cfg, dir }: SceneObjShiVo): void {
    const { img_lh, img_lhr, gp_title, gp_name, lb_title, lb_name, uiEffect } = this.viewNode;
    const isLeft = dir === SpineObjDirX.LEFT;
    UH.SetText(lb_name, cfg?.skill_name);
    UH.SetText(lb_title, cfg?.skill_talk);
    // Each side has a picture loader of its own; just the one for this spirit's side is filled and
    // the other stays as it is.
    UH.SetIcon(isLeft ? img_lh : img_lhr, cfg?.id, ICON_TYPE.LingShiPicture);
    gp_name.x = places[dir].name;
    gp_title.x = places[dir].title;
    // A negative horizontal scale mirrors the effect for the right side, while the left side keeps
    // the scale it already has.
    if (!isLeft) uiEffect.setScale(-1, 1);
  }

  override OpenCallBack(): void {
    this.viewNode.uiEffect.PlayEff(flash);
    // Closing hangs on the end of the transition, so its length decides how long the spirit is
    // seen.
    this.view?.getTransition('start')?.play(() => this.closeView());
  }
}
