/*
 * Gives the shared window for draw rates its title and, for each rarity, the rates that
 * CaveLootData holds.
 */
import { Language } from '#config/Language';
import { registView } from '#ui/ViewRegistry';
import { type DrawRate, DrawRatesView } from '../draws/DrawRatesView';
import { CaveLootData } from './CaveLootData';

@registView
export class CaveLootCapView extends DrawRatesView {
  protected readonly title = Language.FuLiBi.TurnRateTitle;

  protected rates(rarity: number): readonly DrawRate[] {
    return CaveLootData.Inst().GetShowProData(rarity);
  }
}
