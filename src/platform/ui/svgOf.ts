/** The drawing whose elements a package lists. */
export const svgOf = (elements: string, width: number, height: number): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${elements}</svg>`;
