import { COLORSTR } from '#framework/enums/COLORS';
import { QualityColorOLStr, QualityColorStr } from '#framework/enums/QualityColor';
import { ColorStr, RichTextOutLine } from '#framework/helpers/richText';
import type { DrawingDetail } from './drawings';

/** A drawing's name in the colours of the quality that it has reached. */
export function drawingName({ name, color }: DrawingDetail): string {
  const text = ColorStr(name, QualityColorStr[color] ?? COLORSTR.White);
  return RichTextOutLine(text, QualityColorOLStr[color] ?? COLORSTR.Black);
}
