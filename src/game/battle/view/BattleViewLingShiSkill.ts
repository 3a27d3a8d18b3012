import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Tween } from '#platform/tween/Tween';
import type { UIImage } from '#platform/ui/UIImage';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { SceneObjShiVo } from '../report/SceneObjShiVo';

const castEffect = '4208003';
/** From here on a waiting time means that the skill never comes. */
const endless = 100;
/** Seconds in which new energy shows. */
const charging = 0.08;

export class BattleViewLingShiSkillIcon extends BaseItem {
  override viewNode = { icon: child<UILoader>() };

  set skillIcon({ cfg }: SceneObjShiVo) {
    UH.SetIcon(this.viewNode.icon, cfg?.id, ICON_TYPE.ITEM);
  }
}

/** A spirit beside the field: its energy, and the rounds until its skill is ready. */
export class BattleViewLingShiSkill extends BaseItem<SceneObjShiVo> {
  override viewNode = {
    MaskShow: child<UIImage>(),
    icon: child<BattleViewLingShiSkillIcon>(),
    uieffect: child<UIEffectShow>(),
    lb_cd: child<UIText>(),
  };

  /** Takes the record when it is that of this spirit. */
  updataData(spirit: SceneObjShiVo): boolean {
    if (spirit.key !== this._data?.key) return false;
    this.SetData(spirit);
    return true;
  }

  override SetData(spirit: SceneObjShiVo): void {
    super.SetData(spirit);
    const { icon, lb_cd } = this.viewNode;
    icon.skillIcon = spirit;
    const isWaiting = spirit.cd > 0 && spirit.cd < endless;
    UH.SetText(lb_cd, isWaiting ? spirit.cd : '');
    this.showEnergy(spirit);
  }

  /** The mask covers the share that is still missing. */
  private showEnergy({ energy, cfgSkill }: SceneObjShiVo): void {
    const { MaskShow } = this.viewNode;
    const need = cfgSkill?.energy ?? 0;
    Tween.stopAll(MaskShow);
    if (need === 0) MaskShow.fillAmount = 0;
    else new Tween(MaskShow).to({ fillAmount: 1 - Math.min(energy, need) / need }, charging).start();
  }

  onSKill(key: string): void {
    if (key === this._data?.key && this._data.cd === 0) this.viewNode.uieffect.PlayEff(castEffect);
  }

  override onDestroy(): void {
    super.onDestroy();
    Tween.stopAll(this.viewNode.MaskShow);
  }
}
