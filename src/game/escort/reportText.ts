import { Item } from '#game/bag/Item';

/** Writes the items of a report, "{i;id;count}" each, by their names. Other marks of the text say nothing. */
export function reportText(text: string): string {
  const span = /\{.*\}/.exec(text);
  if (span === null) return text;
  const items = span[0].split(',').map((piece) => {
    const [kind, id, count = ''] = piece.split(';');
    return kind === '{i' ? `${Item.GetName(Number(id))}x${count.slice(0, -1)}` : '';
  });
  return text.slice(0, span.index) + items.join(',');
}
