/** Answers how far a character moves the pen, in shares of the font size. */
export type Measurer = (character: string, font: string, bold: boolean) => number;

const widths: [characters: string, width: number][] = [
  [" !'|,.:;iIjl", 0.28],
  ['()[]{}/\\"-`frt', 0.37],
  ['mwMW%@', 0.88],
  ['ABCDEFGHJKLNOPQRSTUVXYZ&+<=>~#', 0.64],
];
const latin = new Map(
  widths.flatMap(([group, width]) => [...group].map((character) => [character, width] as const)),
);

const firstWide = 0x2e80;

/** Good enough to lay out windows where no fonts are at hand. */
export const estimate: Measurer = (character) => {
  if (character.charCodeAt(0) >= firstWide) return 1;
  return latin.get(character) ?? 0.56;
};

let measurer: Measurer = estimate;

/** Whoever draws with real fonts measures with them too. */
export function useMeasurer(next: Measurer): void {
  measurer = next;
}

export function advance(character: string, font: string, bold: boolean): number {
  return measurer(character, font, bold);
}
