/** Text that a player wrote goes through this before it enters rich text: it is shown as it was typed. */
export { escapeMarkup } from '#platform/text/markup';

// Colours are six hexadecimal digits without "#".

export function ColorStr(text: string | number, color: string): string {
  return `<color=#${color}>${text}</color>`;
}

export function RichTextOutLine(text: string | number, color: string, width?: number | null): string {
  return `<outline color=#${color} width=${width ?? 2}>${text}</outline>`;
}

/** A picture of a UI package within the text. */
export function RichTextImg(packageName: string, itemName: string): string {
  return `<img src='ui://${packageName}/${itemName}'/>`;
}

export function SizeStr(text: string | number, size: number): string {
  return `<size=${size}>${text}</size>`;
}
