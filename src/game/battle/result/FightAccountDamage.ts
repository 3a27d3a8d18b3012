/*
 * Shows the totals of a fight, its rounds and its damage, as two texts read straight from the
 * battle report. ResultView plays the effect first, here the default Won one, and then calls
 * showResult; reward_data is not used.
 */
import type { UIText } from '#platform/ui/UIText';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { registView } from '#ui/ViewRegistry';
import { type ResultParam, ResultView } from './ResultView';

/** How much damage a fight did that is not about winning. */
@registView
export class FightAccountDamage extends ResultView {
  protected override viewNode = {
    EffectShow: child<UIEffectShow>(),
    Actions: child<UIText>(),
    Damage: child<UIText>(),
  };

  protected override showResult({ rep }: ResultParam): void {
    UH.SetText(this.viewNode.Actions, rep.total_round);
    UH.SetText(this.viewNode.Damage, rep.total_damage);
  }
}
