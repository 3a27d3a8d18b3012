/*
 * Draws the experience bar, the realm's name and the hint that the role may rise. It subscribes to
 * nothing itself: its owner calls FlushShow, which reads everything afresh, so repeated calls are
 * fine.
 */
import { RoleData } from '#game/role/RoleData';
import { openFeature } from '#game/unlocks/openFeature';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { hubSources } from './hubSources';

const riseEffect = 4169059;

/** The role's experience and its realm. */
export class MainRealm extends BaseItem {
  override viewNode = {
    ExpShow: child<UIProgressBar>(),
    Name: child<UIText>(),
    BthRealm: child<UIObject>(),
    EffectShow: child<UIEffectShow>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BthRealm.onClick(() => openFeature('RealmView'));
  }

  FlushShow(): void {
    const { ExpShow, Name, BthRealm, EffectShow } = this.viewNode;
    const role = RoleData.Inst();
    const exp = role.GetRoleExp();
    // When nothing is needed the bar is drawn full or empty: experience of 250 gives a maximum of
    // 250, and experience of 0 gives 1, which keeps the maximum above zero.
    const need = role.GetRoleExpByLevel(role.GetRoleLevel());
    // Beyond the last level, and before the role has arrived, nothing is needed.
    ExpShow.max = need > 0 ? need : Math.max(exp, 1);
    ExpShow.value = exp;
    const { name, mayRise, isHighest } = hubSources.realm.get();
    UH.SetText(Name, name);
    BthRealm.visible = !isHighest;
    // At the highest realm the effect stays off even if mayRise is set, since the button it
    // belongs to is hidden.
    EffectShow.visible = mayRise && !isHighest;
    if (EffectShow.visible) EffectShow.PlayEff(riseEffect);
    else EffectShow.StopEff(riseEffect);
  }
}
