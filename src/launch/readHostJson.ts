/** A record that the host sends as JSON. A text that is none is only named: it may hold the account's token. */
export function readHostJson<Value extends object>(operation: string, text: string): Value | undefined {
  try {
    const value: unknown = JSON.parse(text);
    if (typeof value === 'object' && value !== null) return value as Value;
  } catch {
    // Told below, like every other unreadable text.
  }
  console.error(`${operation}: the host sent no readable record`);
  return undefined;
}
