/** What the client reads as a `Pack`. */
export function joinTexts(texts: ReadonlyMap<string, string>): string {
  const lengths = [...texts].map(([path, text]) => [path, Buffer.byteLength(text)]);
  return `${JSON.stringify(Object.fromEntries(lengths))}\n${[...texts.values()].join('')}`;
}
