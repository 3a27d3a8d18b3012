import { TextHelper } from '#config/helpers/TextHelper';
import { COLORS } from '#framework/enums/COLORS';
import { ItemColor } from '#framework/enums/ItemColor';
import { QualityColor } from '#framework/enums/QualityColor';
import type { UIText } from '#platform/ui/UIText';

/** Gives a name the colour of its quality; the highest one has several. */
export function paintName(field: UIText, quality: number): void {
  const { ColorDown, ColorUp, White } = COLORS;
  const isMany = quality === ItemColor.Color;
  field.color = isMany ? White : (QualityColor[quality] ?? White);
  TextHelper.TextGradualChange(
    field,
    isMany ? [ColorDown, ColorDown, ColorUp, ColorUp] : [White, White, White, White],
  );
}
