/*
 * Fills the shared window of draw chances with the wheel's own title and the rows of the rarity
 * asked for.
 */
import { Language } from '#config/Language';
import { registView } from '#ui/ViewRegistry';
import { type DrawRate, DrawRatesView } from '../draws/DrawRatesView';
import { IntegralTurntableData } from './IntegralTurntableData';

@registView
export class TurntableView extends DrawRatesView {
  protected readonly title = Language.IntegralTurntable.probability;

  protected rates(rarity: number): readonly DrawRate[] {
    return IntegralTurntableData.Inst().GetRewardPreviewShowData(rarity);
  }
}
