import { COLORS, COLORSTR, type TextColorName } from './COLORS';
import { ItemColor } from './ItemColor';

type Names = Partial<Record<ItemColor, TextColorName>>;

/** The multi-coloured grade has no text colour: its names are white with a gradient. */
const TEXT: Names = {
  [ItemColor.None]: 'White',
  [ItemColor.Grey]: 'Gray2',
  [ItemColor.Green]: 'Green1',
  [ItemColor.Blue]: 'Blue1',
  [ItemColor.Purple]: 'Purple1',
  [ItemColor.Yellow]: 'Yellow3',
  [ItemColor.Orange]: 'Orange1',
  [ItemColor.Red]: 'Red1',
  [ItemColor.Pink]: 'Red3',
};

const OUTLINE: Names = {
  [ItemColor.None]: 'White',
  [ItemColor.Grey]: 'Black',
  [ItemColor.Green]: 'Green2',
  [ItemColor.Blue]: 'Blue3',
  [ItemColor.Purple]: 'Purple2',
  [ItemColor.Yellow]: 'Yellow2',
  [ItemColor.Orange]: 'Yellow2',
  [ItemColor.Red]: 'Red2',
  [ItemColor.Pink]: 'Red4',
  [ItemColor.Color]: 'Yellow2',
};

function take<Value>(names: Names, colors: Record<TextColorName, Value>): Record<number, Value> {
  return Object.fromEntries(Object.entries(names).map(([quality, name]) => [quality, colors[name]]));
}

/** The text colour of each quality. */
export const QualityColor: Readonly<Record<number, number | undefined>> = take(TEXT, COLORS);
/** The colour of the outline around it. */
export const QualityColorOL: Readonly<Record<number, number>> = take(OUTLINE, COLORS);
/** The same two for the rich-text markup. */
export const QualityColorStr: Readonly<Record<number, string | undefined>> = take(TEXT, COLORSTR);
export const QualityColorOLStr: Readonly<Record<number, string>> = take(OUTLINE, COLORSTR);
