/*
 * Shows the rewards of a won fight and, for one battle type, up to three stars. InitData in
 * ResultView plays the Won effect before showResult fills the rest from the report and
 * reward_data. The star count does not come with the report but from resultSources.
 */
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { registView } from '#ui/ViewRegistry';
import { ENUM_BATTLE } from '../ENUM_BATTLE';
import { type ResultParam, ResultView } from './ResultView';
import { resultSources } from './resultSources';

const starEffect = 4164057;

/** A victory and what it brings. */
@registView
export class FightAccountWinView extends ResultView {
  protected override viewNode = {
    EffectShow: child<UIEffectShow>(),
    Band: child<UIObject>(),
    TxtReward: child<UIObject>(),
    ListReward: child<UIList>(),
    GpStars: child<UIObject>(),
    StarShow1: child<UIEffectShow>(),
    StarShow2: child<UIEffectShow>(),
    StarShow3: child<UIEffectShow>(),
  };

  protected override showResult(param: ResultParam): void {
    const { rep, reward_data } = param;
    const { Band, GpStars, StarShow1, StarShow2, StarShow3 } = this.viewNode;
    this.showRewards(param);
    // Band follows the same condition as the reward title in showRewards, so a fight without
    // rewards shows neither.
    Band.visible = reward_data.length > 0;
    this.leaveFirstStage(rep);
    GpStars.visible = rep.type === ENUM_BATTLE.HERO_BATTLE_TYPE_GU_MO_PAGODA;
    if (!GpStars.visible) return;
    // With 2 stars the slice keeps StarShow1 and StarShow2; with 0 it is empty and no star effect
    // plays.
    const lit = [StarShow1, StarShow2, StarShow3].slice(0, resultSources.towerStars());
    for (const star of lit) star.PlayEff(starEffect);
  }
}
