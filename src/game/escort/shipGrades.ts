/*
 * Turns a ship grade, counted from 0, into what the player sees of it: a coloured name, a badge
 * sprite and a ship sprite. Words and sprite names are numbered from one, while the colours are
 * indexed by the grade itself: grade 0 takes word 1, `1JiBie`, `ChuanDa1` and Yellow1.
 */
import { Language } from '#config/Language';
import { TextHelperWord } from '#config/names/numberWords';
import { COLORS } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { UH } from '#ui/UH';

/**
 * Equals the last index of `name_color`, which has one colour for each grade from 0 to 5.
 */
export const highestGrade = 5;

/** The text colours of the grades. */
export const name_color = [
  COLORS.Yellow1,
  COLORS.Green4,
  COLORS.Blue4,
  COLORS.Purple3,
  COLORS.Red6,
  COLORS.Yellow8,
] as const;

/** Grades count from 0, their names from one. */
export const gradeWord = (grade: number): string => TextHelperWord[grade + 1] ?? '';

export const shipName = (grade: number): string => Format(Language.Escort.BoatName, gradeWord(grade));

export function showShipName(field: UIText, grade: number): void {
  UH.SetText(field, shipName(grade), name_color[grade]);
}

export const showBadge = (loader: UILoader, grade: number): void =>
  UH.SpriteName(loader, 'Escort', `${grade + 1}JiBie`);

export const showShip = (loader: UILoader, grade: number): void =>
  UH.SpriteName(loader, 'Escort', `ChuanDa${grade + 1}`);
