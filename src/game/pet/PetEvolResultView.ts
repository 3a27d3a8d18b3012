import { Cfg } from '#config/tables/index';
import type { PetEvoRow } from '#config/tables/pets';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import { PackageData } from '#launch/PackageData';
import { environment } from '#platform/env/Environment';
import { Tween, tweenNumber } from '#platform/tween/Tween';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

const shineEffect = 4164140;
/** The pet spins so many times within so many seconds, and changes on the way. */
const spin = { turns: 4, seconds: 2.65 };

/** Shows a pet as it turns into another one. */
@registView
export class PetEvolResultView extends BaseView<{ petId: number }> {
  protected override viewRegcfg = {
    UIPackName: 'PetEvolResult',
    ViewName: 'PetEvolResultView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = { ModelShow: child<UIModelShow>(), EffectShow: child<UIEffectShow>() };

  override InitData(): void {
    this.viewNode.ModelShow.setPath(ResPath.Npc(this.row?.pet_res_before ?? 0));
  }

  override OpenCallBack(): void {
    const { ModelShow, EffectShow } = this.viewNode;
    const change = this.view!.getTransition('t0');
    EffectShow.PlayEff(shineEffect);
    // A turn about the upright axis, seen from the front.
    const { scaleX, scaleY } = ModelShow;
    const turn = (angle: number) => ModelShow.setScale(scaleX * Math.cos(angle), scaleY);
    tweenNumber(0, spin.turns * 2 * Math.PI, spin.seconds, turn, undefined, this);
    change?.setHook('change_res', () => this.showNewBody());
    change?.play();
  }

  private showNewBody(): void {
    this.viewNode.ModelShow.setPath(ResPath.Npc(this.row?.pet_res_after ?? 0));
    environment().vibrate?.(PackageData.Inst().getWxVibrate());
  }

  /** The evolution that led to the pet. */
  private get row(): PetEvoRow | undefined {
    const rows = Cfg.CfgPetData?.pet_evo ?? [];
    return rows.find(({ pet_type_after }) => pet_type_after === this.ViewParams?.petId) ?? rows.at(-1);
  }

  override CloseCallBack(): void {
    Tween.stopAll(this);
  }
}
