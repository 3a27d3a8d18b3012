/** True for nothing, 0, the empty text and an empty list. */
export function IsEmpty(value: unknown): value is null | undefined | 0 | '' | readonly [] {
  if (value === null || value === undefined || value === 0 || value === '') return true;
  return typeof value === 'object' && (value as { length?: unknown }).length === 0;
}
