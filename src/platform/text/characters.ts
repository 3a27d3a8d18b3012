/** Text in which every code unit is a character of its own: no pairs, no combining marks, no joiners. */
const simple =
  /^[\t-\r -\u02ff\u0370-\u0482\u2010-\u2027\u2030-\u205e\u2070-\u20cf\u2100-\ud7ff\uf900-\ufdff\uff00-\uffef]*$/;

const segmenter = globalThis.Intl?.Segmenter && new Intl.Segmenter();

/** The characters as a reader counts them; an emoji made of several parts stays whole. */
export function characters(text: string): string[] {
  if (simple.test(text)) return text.split('');
  if (segmenter === undefined) return Array.from(text);
  return Array.from(segmenter.segment(text), ({ segment }) => segment);
}
