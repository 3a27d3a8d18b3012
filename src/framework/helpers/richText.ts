/** Colours are six hexadecimal digits without "#". */
export function ColorStr(text: string | number, color: string): string {
  return `<color=#${color}>${text}</color>`;
}

export function RichTextOutLine(text: string | number, color: string, width?: number | null): string {
  return `<outline color=#${color} width=${width ?? 2}>${text}</outline>`;
}

export function SizeStr(text: string | number, size: number): string {
  return `<size=${size}>${text}</size>`;
}
