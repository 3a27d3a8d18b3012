import { UIComboBox } from '#platform/ui/UIComboBox';

/** A combo box whose options may have colours of their own. */
export class CommonComboBox extends UIComboBox {
  /** A colour per option as "#rrggbb"; options without one look plain. */
  get items_rich(): readonly (string | undefined)[] {
    return this.colors as readonly (string | undefined)[];
  }
  set items_rich(colors: readonly (string | undefined)[]) {
    this.colors = colors;
  }
}
