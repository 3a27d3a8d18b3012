/** The course of a movement: from the share of its time to the share of its way. */
export type Easing = (share: number) => number;

export const easings: Record<string, Easing> = {
  linear: (share) => share,
  sineOut: (share) => Math.sin((share * Math.PI) / 2),
  quadOut: (share) => share * (2 - share),
  backOut: (share) => 1 + 2.7 * (share - 1) ** 3 + 1.7 * (share - 1) ** 2,
  bounceOut: (share) => {
    const step = 2.75;
    if (share < 1 / step) return 7.5625 * share ** 2;
    if (share < 2 / step) return 7.5625 * (share - 1.5 / step) ** 2 + 0.75;
    if (share < 2.5 / step) return 7.5625 * (share - 2.25 / step) ** 2 + 0.9375;
    return 7.5625 * (share - 2.625 / step) ** 2 + 0.984375;
  },
};
