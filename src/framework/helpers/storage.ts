import { environment } from '#platform/env/Environment';

/** What the device did not take lives until the program ends. */
const unsaved = new Map<string, string>();

/** Nothing when nothing is stored. Never throws. */
export function storedText(key: string): string | null {
  const kept = unsaved.get(key);
  if (kept !== undefined) return kept;
  try {
    return environment().storage.get(key);
  } catch {
    return null;
  }
}

/** Never throws: a full or refused storage, for which it answers false, only loses the value at the next start. */
export function storeText(key: string, text: string): boolean {
  try {
    environment().storage.set(key, text);
    unsaved.delete(key);
    return true;
  } catch (error) {
    console.warn(`"${key}" is kept for this run only:`, error);
    unsaved.set(key, text);
    return false;
  }
}
